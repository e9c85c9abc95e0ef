/*
 * Tests the planning of shifts and opening hours through the page, on a desktop and on a phone,
 * and compares the result with the rows in the server's store. Tests that need an untouched month
 * share one beyond the sample data, worked out from today's date. Small helpers open the planner,
 * find a person's boxes and turn stored shifts into short sorted texts. Failing answers and rows
 * added behind the page's back show what happens to unsaved work and to that of others.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Locator, Page, Route } from 'playwright-core';
import type { StandInServer } from '../../server/server';
import { applicationForTests, emptyPage, type Layout } from '../helpers/application';
import { today } from '../helpers/days';
import { expectEventually } from '../helpers/expect-eventually';
import { choose, confirm, dialog, pick, press } from '../helpers/words';

const open = applicationForTests();

/** The sample data has shifts for this month and the next two. */
const monthsToEmpty = 3;
/**
 * Months count from one in the text and from zero in the date, hence the subtraction. Date.UTC
 * carries a surplus into the next year: for November, 11 - 1 + 3 is 13, which is February of the
 * year after. Working in UTC throughout keeps the first day from slipping into the month before.
 */
const [year, monthOfYear] = today.split('-').map(Number) as [number, number];
const month = new Date(Date.UTC(year, monthOfYear - 1 + monthsToEmpty, 1)).toISOString().slice(0, 7);

/**
 * Loads the planner anew, which drops what the page held, and goes forward from the month it opens
 * on. A person's group has to be there before the first step, so that the presses meet a planner
 * that is ready.
 */
async function openShifts(page: Page, layout: Layout, steps = monthsToEmpty): Promise<void> {
  await page.goto(layout === 'phone' ? '/mobile-navigation?key=settings-working-hours' : '/working-hours');
  if (layout === 'phone') await page.locator('vn-mobile-table-row').filter({ hasText: 'By Employees' }).click();
  await worker(page, 'Ivan Markov').waitFor();
  for (let step = 0; step < steps; step++) await press(page, 'Next month');
}

const worker = (page: Page, name: string) => page.getByRole('group', { name, exact: true });
/**
 * The space after the number matters: without it, 1 would also find the boxes of the 10th to the
 * 19th.
 */
const box = (page: Page, name: string, period: string, date: number): Locator =>
  worker(page, name)
    .getByRole('group', { name: period })
    .getByRole('checkbox', { name: new RegExp(`^${date} `) });

/** "Ivan 2027-03-01 10:00-16:00" for each shift of the empty month. */
function shiftsIn({ store }: StandInServer, wanted = month): string[] {
  // Rows without an employee are left out, because the opening hours of locations are kept in the
  // same table.
  return store
    .rows('working-hours')
    .filter(({ attributes, links }) => links['employee'] && String(attributes['start']).startsWith(wanted))
    .map(({ attributes, links }) => {
      const employee = store.rows('employees').find(({ id }) => id === links['employee'])!;
      const [start, end] = [String(attributes['start']), String(attributes['end'])];
      // From "2027-03-01T10:00:00.000Z" this takes "01" and "10:00". Year and month are not in the
      // text, so the shifts of two months can be compared with each other, as the check of the
      // copy does.
      return `${String(employee.attributes['first_name'])} ${start.slice(8, 10)} ${start.slice(11, 16)}-${end.slice(11, 16)}`;
    })
    .sort();
}

describe('the shifts of a month', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`are planned, changed and copied, beside a colleague who plans the same people (${layout})`, async () => {
      const { page, server, errors } = await open({ layout, user: 'owner', path: '/settings.js' });
      const saved = () => Promise.resolve(shiftsIn(server));
      await openShifts(page, layout);
      await page.getByText('select the days on which they are performed').waitFor();
      await page.getByLabel('From').selectOption('10:00');
      await page.getByLabel('To', { exact: true }).selectOption('16:00');
      await press(page, 'Add shift');
      // Where the button goes off, the focus goes on.
      if (layout === 'desktop') await page.locator(':focus').and(page.getByLabel('From')).waitFor();
      await box(page, 'Ivan Markov', '10:00 - 16:00', 1).check();
      // By keys the boxes of one person are one stop, from which the arrows lead on.
      const nextDay = layout === 'phone' ? 'ArrowDown' : 'ArrowRight';
      // The focus starts on Ivan's 1st. One arrow and a space tick his 2nd, two tabs lead to
      // Maria's boxes, and two arrows and a space tick her 3rd.
      for (const key of [nextDay, 'Space', 'Tab', 'Tab', nextDay, nextDay, 'Space']) await page.keyboard.press(key);
      assert.ok(await box(page, 'Maria Doneva', '10:00 - 16:00', 3).isChecked());

      for (const name of ['Ivan', 'Todor']) {
        const worker = server.store.rows('employees').find(({ attributes }) => attributes['first_name'] === name)!;
        // An existing shift lends its attributes and links, so the new row belongs to the same
        // employee and only its times differ.
        const [shift] = server.store.linked(worker, 'workingHours');
        const times = { start: `${month}-05T09:00:00.000Z`, end: `${month}-05T12:00:00.000Z` };
        server.store.add('working-hours', { ...shift!.attributes, ...times }, shift!.links);
      }
      await press(page, 'Save');
      const others = ['Ivan 05 09:00-12:00', 'Maria 03 10:00-16:00', 'Todor 05 09:00-12:00'];
      await expectEventually(saved, ['Ivan 01 10:00-16:00', 'Ivan 02 10:00-16:00', ...others]);

      await openShifts(page, layout);
      // Changing the period moves all shifts in it at once, so Maria's 3rd also ends at 17:00. The
      // colleague's shifts lie in a period of their own and keep their times.
      await page.getByRole('button', { name: '10:00 - 16:00', exact: true }).click();
      await dialog(page).getByLabel('To').last().selectOption('17:00');
      await press(dialog(page), 'Save');
      await box(page, 'Ivan Markov', '10:00 - 17:00', 2).uncheck();
      await press(page, 'Save');
      await expectEventually(saved, ['Ivan 01 10:00-17:00', others[0]!, 'Maria 03 10:00-17:00', others[2]!]);

      // One month further on there are no shifts yet, so whatever is found there afterwards came
      // from the copy.
      await openShifts(page, layout, monthsToEmpty + 1);
      await page.getByText('select the days on which they are performed').waitFor();
      await press(page, 'Copy');
      await pick(page, 'Previous month by date');
      await confirm(page);
      await page.getByText('Previous shifts are copied successfully').waitFor();
      await press(page, 'Save');
      const next = new Date(`${month}-01T00:00:00Z`);
      // The date is the first of a month, so adding a month cannot skip one, as it would from the
      // 31st. December runs on into January.
      next.setUTCMonth(next.getUTCMonth() + 1);
      await expectEventually(() => Promise.resolve(shiftsIn(server, next.toISOString().slice(0, 7))), shiftsIn(server));
      assert.deepEqual(errors, []);
    });

    it(`stay on the screen when they cannot be saved, until the user gives them up (${layout})`, async () => {
      const { page, server } = await open({ layout, user: 'owner', path: '/settings.js' });
      await openShifts(page, layout, 0);
      // The box may be ticked or not, depending on the sample data, so the test remembers its
      // state and later expects the opposite.
      const first = worker(page, 'Ivan Markov').getByRole('checkbox').first();
      const wasWorked = await first.isChecked();
      await first.click();
      // The route stays in place for the rest of the test, so the change can never be saved.
      await page.route('**/working-hours/batch/update', (route) => route.fulfill({ status: 500, json: {} }));
      await press(page, 'Save');
      await page.locator('[vn-toast-component]').first().waitFor();

      // Taken after the failed save; the same number at the end shows that giving up the changes
      // stored and deleted nothing.
      const before = shiftsIn(server, '').length;
      await press(page, 'Next month');
      const question = page.getByRole('alertdialog', { name: 'Change date' });
      await press(question, 'Cancel');
      await question.waitFor({ state: 'detached' });
      // Leaving the planner altogether asks another question than changing the month does, and
      // cancelling it must also keep the user there.
      if (layout === 'phone') await page.goBack();
      else await page.getByRole('link', { name: 'Calendar' }).click();
      const farewell = page.getByRole('alertdialog', { name: 'Want to close' });
      await press(farewell, 'Cancel');
      await farewell.waitFor({ state: 'detached' });
      if (layout === 'desktop') await staysBesideProfileAndBusinesses(page);
      // Checked after all the cancelled attempts to leave: the unsaved tick has to have outlived
      // each of them.
      assert.equal(await first.isChecked(), !wasWorked);

      // Choosing another employee would drop the changes too. This time the question is confirmed,
      // and only then may the other people go from the screen.
      await page.getByLabel('Employee', { exact: true }).selectOption('Maria Doneva');
      await press(page.getByRole('alertdialog', { name: 'Are you sure?' }), 'Confirm');
      await worker(page, 'Ivan Markov').waitFor({ state: 'detached' });
      await worker(page, 'Maria Doneva').getByRole('checkbox').first().waitFor();
      assert.equal(shiftsIn(server, '').length, before);
    });
  }
});

/** Both make the page anew, unless it would lose something. */
async function staysBesideProfileAndBusinesses(page: Page): Promise<void> {
  // Saving the profile must go through without a question and leave the planner alone. Logging out
  // and changing the business would lose the unsaved shifts, so both have to ask first, and after
  // a cancel the old business is still the chosen one.
  const top = page.getByRole('banner');
  await press(top, 'Nadia Kirova');
  await press(page, 'Edit profile');
  await dialog(page).getByLabel('Last Name').fill('Petrova');
  await press(dialog(page), 'Save');
  // It closes once the session is loaded again.
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await press(top, 'Nadia Petrova');
  await press(page, 'Logout');
  const farewell = page.getByRole('alertdialog', { name: 'Want to close' });
  await press(farewell, 'Cancel');
  await farewell.waitFor({ state: 'detached' });
  const menu = page.locator('app-side-menu');
  await menu.getByRole('button', { name: 'Studio Varnel' }).click();
  await menu.getByRole('button', { name: 'Solo Chair' }).click();
  const question = page.getByRole('alertdialog', { name: 'Want to close' });
  await press(question, 'Cancel');
  await question.waitFor({ state: 'detached' });
  await menu.getByRole('button', { name: 'Studio Varnel' }).waitFor();
}

it('the shifts open on the month that has just begun in the salon, or on the one that the address names', async () => {
  // An empty page comes first, so that the clock is already set when the planner loads.
  const { page } = await open({ user: 'owner', path: emptyPage, timezoneId: 'America/Los_Angeles' });
  // This moment is 22:30 UTC on 31 January, and 14:30 of the same day on the device. Only the
  // salon's own time is in February already, so a month taken from the device or from UTC would be
  // wrong.
  await page.clock.setFixedTime('2026-02-01T00:30:00+02:00');
  await page.goto('/working-hours');
  await page.getByText('February 2026').waitFor();
  await page.goto('/working-hours?date=2026-06-01');
  await page.getByText('June 2026').waitFor();
});

describe('a month in which nobody works any more', () => {
  it('is not left unasked after its planner thought better of saving it', async () => {
    const { page, server } = await open({ user: 'owner', path: '/working-hours' });
    const before = shiftsIn(server, '').length;
    await page.getByLabel('Employee', { exact: true }).selectOption('Ivan Markov');
    await worker(page, 'Maria Doneva').waitFor({ state: 'detached' });
    const periods = worker(page, 'Ivan Markov').getByRole('group');
    await periods.first().waitFor();
    // Listing the groups does not wait for them, which is why the first one is awaited above.
    for (const period of await periods.all()) {
      // One button changes its name with the state of the boxes. A period that is only partly
      // ticked offers "Select all", so it is filled first; after that the button reads "Unselect
      // all" and empties it.
      const all = period.getByRole('button', { name: /^(Uns|S)elect all$/ });
      if ((await all.getAttribute('aria-label')) === 'Select all') await all.click();
      await press(period, 'Unselect all');
    }
    await press(page, 'Save');
    await press(page.getByRole('alertdialog', { name: 'There are no shifts selected' }), 'Cancel');
    // The cancelled save has to leave the month marked as changed. Without that, moving on would
    // drop the emptied month without a word.
    await press(page, 'Next month');
    await page.getByRole('alertdialog', { name: 'Change date' }).waitFor();
    assert.equal(shiftsIn(server, '').length, before);
  });
});

/** What the calendar says of ten o'clock in the column of Ivan. */
async function tenOfIvan(page: Page): Promise<string> {
  const slot = page.locator('vn-slot-cursor [role=gridcell]');
  const label = async () => (await slot.getAttribute('aria-label')) ?? '';
  await slot.press('Home');
  // The column is looked for first and then the hour. The label is read before each press, so the
  // cursor stays where it is once it fits. After 24 presses the search gives up, and the label
  // returned then fails the caller's comparison.
  for (const [key, wanted] of [
    ['ArrowRight', 'I. Markov'],
    ['PageDown', '10:00'],
  ] as const) {
    for (let step = 0; step < 24 && !(await label()).includes(wanted); step++) await slot.press(key);
  }
  return label();
}

describe('saved shifts', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`open the calendar that was closed on that day (${layout})`, async () => {
      // The month has no shifts in the sample data, so Ivan's column starts out as closed all day.
      const { page, errors } = await open({ layout, user: 'owner', path: `/calendar?date=${month}-01` });
      const head = page.locator('vn-calendar-grid .column-head').filter({ hasText: 'Markov' });
      await head.waitFor();
      assert.match(await tenOfIvan(page), /^10:00, I. Markov, .*Outside working hours/);

      await choose(head, 'Edit work schedule');
      // The month is filled in explicitly, so the shift lands on the very day that the calendar
      // showed.
      await page.locator('vn-month-stepper input').fill(month);
      await page.getByText('select the days on which they are performed').waitFor();
      await page.getByLabel('From').selectOption('10:00');
      await page.getByLabel('To', { exact: true }).selectOption('16:00');
      await press(page, 'Add shift');
      await box(page, 'Ivan Markov', '10:00 - 16:00', 1).check();
      await press(page, 'Save');
      await page.getByText('The work schedule was saved successfully!').waitFor();

      // On a phone the calendar comes back by itself after saving.
      if (layout === 'desktop') await page.goBack();
      await head.waitFor();
      // The lookahead refuses a label that still says "Outside" anywhere after the name. The whole
      // walk to the cell is repeated at each attempt, as the calendar may still be taking in the
      // new shifts.
      await expectEventually(async () => /^10:00, I. Markov, (?!.*Outside)/.test(await tenOfIvan(page)), true);
      assert.deepEqual(errors, []);
    });

    it(`are mailed for everybody to one employee, and printed (${layout})`, async () => {
      const { page, errors } = await open({ layout, user: 'owner', path: '/settings.js' });
      await openShifts(page, layout, 0);
      // The wait begins before the press, so a request that goes out at once is not missed; it is
      // awaited only after the choices are made.
      const sent = page.waitForRequest('**/working-hours/send');
      if (layout === 'phone') await press(page, 'Options');
      await press(page, 'Send');
      const choices = ['For all employees', /Ivan Markov$/];
      // The phone asks for the same two choices in the opposite order.
      for (const choice of layout === 'phone' ? choices.reverse() : choices) await pick(page, choice);
      await confirm(page);
      const { for_employee_id, to_employee_id } = (await sent).postDataJSON() as Record<string, string | null>;
      // Null as the employee whose shifts are sent means everybody, while the receiver is named by
      // an id.
      assert.deepEqual([for_employee_id, typeof to_employee_id], [null, 'string']);
      await page.getByText('The shifts were sent.').waitFor();
      // While a menu fades away no other opens.
      await page.locator('vn-dropdown-menu, ngb-modal-window vn-action-sheet').waitFor({ state: 'detached' });

      if (layout === 'phone') await press(page, 'Options');
      await press(page, 'Download');
      // The wait is set up before the last choices, as the download may start right after the
      // confirmation.
      const file = page.waitForEvent('download');
      await pick(page, 'Ivan Markov');
      await confirm(page);
      assert.equal((await file).suggestedFilename(), 'Ivan Markovworking-hours.pdf');
      assert.deepEqual(errors, []);
    });
  }
});

describe('the opening hours', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`of one location change and all others stay (${layout})`, async () => {
      const path =
        layout === 'phone' ? '/mobile-navigation?key=settings-working-hours' : '/working-hours/location-working-hours';
      const { page, server, errors } = await open({ layout, user: 'owner', path });
      if (layout === 'phone') await page.locator('vn-mobile-table-row').filter({ hasText: 'By Location' }).click();
      // Opening hours are the rows without an employee. Each becomes "location day start end", so
      // "1 0 09:00 19:00" is the Sunday of location 1.
      const hours = () => {
        const rows = server.store.rows('working-hours').filter(({ links }) => !links['employee']);
        return rows
          .map(({ attributes: { day, start, end }, links }) => [links['location'], day, start, end].join(' '))
          .sort();
      };
      const before = hours();
      const lake = worker(page, 'Lake Street').getByRole('group', { name: '09:00 - 19:00' });
      await lake.getByRole('checkbox', { name: 'Sun' }).uncheck();
      const refuse = (route: Route) => route.fulfill({ status: 500, json: {} });
      // Only the first save is refused; the second one reaches the server, with the same change
      // still on the screen.
      await page.route('**/working-hours/batch/update', refuse, { times: 1 });
      await press(page, 'Save');
      const notices = page.locator('[vn-toast-component]');
      await notices.first().waitFor();
      // The refused save may have left errors behind. The array is emptied in place, because it is
      // the one that the last check reads.
      errors.length = 0;
      await press(page, 'Save');
      await page.getByText(/^The work schedule was saved successfully!$/i).waitFor();
      // The notice of the failure has to be gone by now, leaving only the one of success.
      assert.equal(await notices.count(), 1);
      // Exactly the unticked Sunday is missing; the hours of the other days and of other locations
      // must be as before.
      await expectEventually(
        () => Promise.resolve(hours()),
        before.filter((row) => row !== '1 0 09:00 19:00'),
      );
      assert.deepEqual(errors, []);
    });
  }
});
