/*
 * Drives the calendar as its users do: moving between days, views and locations, opening links,
 * using keyboard and mouse, and losing the connection. openCalendar brings the page up to its
 * first column, and book puts further bookings straight into the server's store. Such rows are
 * seen only after the next load, so tests that use book go to the page, or reload it, afterwards.
 * The first group runs on both layouts, the second mostly on the default one.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import type { StandInServer } from '../../server/server';
import { applicationForTests, emptyPage, type ApplicationOptions } from '../helpers/application';
import { emptyDay, shortNight } from '../helpers/days';
import { holdAnswer } from '../helpers/hold-answer';
import { choose, press } from '../helpers/words';

const open = applicationForTests();

/**
 * Waits for a column and not for bookings; tests that need boxes wait for those themselves.
 */
async function openCalendar(options: ApplicationOptions = {}) {
  const application = await open({ user: 'owner', ...options });
  await application.page.locator('vn-calendar-grid .column').first().waitFor();
  return application;
}

const boxes = (page: Page) => page.locator('vn-appointment');

/** Books the first service of the studio again, for its first client and with its first employees. */
function book({ store }: StandInServer, start: string, end: string, employees = 1): void {
  // The model is a booking with exactly one employee. A link may hold one id or a list, and
  // wrapping it before flat makes a list of both.
  const [like] = store.rows('appointment-services').filter(({ links }) => [links['employees']].flat().length === 1);
  const appointment = store.get('appointments', like!.links['appointment'] as string);
  // The date is the day part of start, so 2026-01-02T10:00 gives 2026-01-02. The links of the
  // model are kept, and with them its location.
  const copy = store.add('appointments', { ...appointment.attributes, date: start.slice(0, 10) }, appointment.links);
  const [client] = store.linked(appointment, 'clients');
  // The client hangs on a row between the two, so that row is copied too and pointed at the new
  // appointment.
  store.add('appointment-clients', client!.attributes, { ...client!.links, appointment: copy.id });
  // Employees who are not shown have no column of their own, so they are left out before the first
  // few are taken.
  const team = store.linked(store.get('businesses', '1'), 'employees').filter(isShown).slice(0, employees);
  // The overrides come after the spreads and win over the values of the model. One row may have
  // several employees, and the calendar then draws a box for each.
  store.add(
    'appointment-services',
    { ...like!.attributes, start_at: `${start}:00.000000Z`, end_at: `${end}:00.000000Z`, appointment_id: copy.id },
    { ...like!.links, appointment: copy.id, employees: team.map(({ id }) => id) },
  );
}

const isShown = ({ attributes }: { attributes: Record<string, unknown> }) =>
  Boolean(attributes['active'] && attributes['in_appointments'] && !attributes['deleted_at']);

for (const layout of ['desktop', 'phone'] as const) {
  describe(`the calendar on a ${layout}`, () => {
    it('leads to other days and back, and finds the chosen view again', async () => {
      const { page, errors } = await openCalendar({ layout });
      await boxes(page).first().waitFor();
      const title = page.locator('vn-date-title .title');
      const today = await title.innerText();

      await page.getByRole('button', { name: 'Next' }).click();
      // The old title has to go first, or the later wait for today would be met without any move.
      await title.getByText(today).waitFor({ state: 'detached' });
      await page.getByRole('button', { name: 'Today' }).click();
      await title.getByText(today).waitFor();
      await page.getByLabel(/^Choose date/).fill('2026-01-02');
      await title.getByText('Fri, 02 Jan').waitFor();

      await page.getByRole('button', { name: 'Settings' }).last().click();
      await page.getByRole('dialog').getByText('List week').click();
      await page.getByRole('dialog').getByRole('button', { name: 'Apply settings' }).click();
      await page.getByText('Dec 29, 2025-Jan 4, 2026').waitFor();
      await page.reload();
      // A second section exists only in a list of several days, so the week was remembered.
      await page.locator('vn-calendar-list section').nth(1).waitFor();
      assert.deepEqual(errors, []);
    });

    it('shows one column alone and all of them again, and begins on the day of the pressed head', async () => {
      const { page } = await openCalendar({ layout });
      const heads = page.locator('vn-calendar-grid .column-head');
      const all = await heads.count();
      await choose(heads.nth(1), /Week view - /);
      // One person in a week view gives seven columns, one for each day.
      await page.waitForFunction(() => document.querySelectorAll('vn-calendar-grid .column-head').length === 7);

      await page.getByLabel(/^Choose date/).fill('2025-12-29');
      await page.getByText('Dec 29, 2025-Jan 4, 2026').waitFor();
      // The week begins on Monday, 29 December, so the head at index 3 is Thursday, 1 January, and
      // the form must start with that date.
      await choose(heads.nth(3), 'Add blocked time');
      const form = page.locator('app-employee-breaks-form');
      await form.getByLabel('Start date').waitFor();
      assert.equal(await form.getByLabel('Start date').inputValue(), '2026-01-01');
      await form.getByRole('button', { name: 'Close' }).click();

      await choose(heads.nth(3), /Switch to day view - all team/);
      await page.locator('vn-date-title').getByText('Thu, 01 Jan').waitFor();
      // The day view is complete again when it has as many heads as were counted at the start.
      await page.waitForFunction(
        (count) => document.querySelectorAll('vn-calendar-grid .column-head').length === count,
        all,
      );
      // While the last sheet slides away no other opens.
      await page.locator('app-root > vn-action-sheet').waitFor({ state: 'detached' });
      await choose(heads.nth(1), 'Edit work schedule');
      await page.getByText('January 2026').first().waitFor();
    });
  });
}

describe('the calendar', () => {
  it('has all its buttons on a narrow phone', async () => {
    const { page } = await openCalendar({ layout: 'phone' });
    await page.setViewportSize({ width: 320, height: 568 });
    const { x, width } = (await page.getByRole('button', { name: 'Settings' }).boundingBox())!;
    assert.ok(x + width <= 320, `${x + width}`);
  });

  it('leads to the bookings on a page zoomed to 400 %, and to a new one', async () => {
    const { page } = await openCalendar();
    // A window of 1440 by 900 zoomed to 400 % leaves 360 by 225 pixels for the page.
    await page.setViewportSize({ width: 360, height: 225 });
    await boxes(page).first().click();
    await page
      .getByRole('dialog', { name: /^Appointment №/ })
      .getByRole('button', { name: 'Close' })
      .click();
    await page.getByRole('button', { name: 'New appointment' }).click();
    await page.getByRole('dialog', { name: 'Select type of appointment' }).waitFor();
  });

  it('shows another location with its people, and remembers it', async () => {
    const { page, server } = await openCalendar();
    const heads = page.locator('vn-calendar-grid .column-head');
    await boxes(page).first().waitFor();
    const before = (await heads.allInnerTexts()).join();
    const other = server.store.linked(server.store.get('businesses', '1'), 'locations')[1]!;
    const select = page.locator('app-calendar-bar select');
    await select.selectOption({ label: String(other.attributes['name']) });
    // Next month has no shifts there, and clients book online.
    await page.getByRole('button', { name: 'Use from location' }).click();
    await page.waitForFunction(
      (old) =>
        [...document.querySelectorAll('vn-calendar-grid .column-head')].map((head) => head.textContent).join() !== old,
      before,
    );
    // A grid without heads differs from the old one as well, so a head must be there before the
    // names are compared.
    await heads.first().waitFor();
    assert.notEqual((await heads.allInnerTexts()).join(), before);

    await page.reload();
    await heads.first().waitFor();
    assert.equal((await select.locator('option:checked').innerText()).trim(), other.attributes['name']);
  });

  it('brings the appointment of a link into sight, in a week too', async () => {
    const { page, server } = await openCalendar();
    await boxes(page).first().waitFor();
    const heads = page.locator('vn-calendar-grid .column-head');
    await choose(heads.nth(1), /Switch to week view - all team/);
    // The 21st head exists only when several people have seven days each, so the week of the team
    // is drawn and stored before the link is opened.
    await heads.nth(20).waitFor({ state: 'attached' });
    book(server, `${shortNight}T15:00`, `${shortNight}T16:00`);
    const id = server.store.rows('appointments').at(-1)!.id;
    // The opening hours come last, and the grid with them.
    const arrive = await holdAnswer(page, /locations\/\d+\?include=workingHours/);
    // Listening starts before the page is opened, so that the answer cannot slip by unseen.
    const booked = page.waitForResponse(
      (answer) => answer.request().method() === 'GET' && answer.url().includes('v1/appointment-services'),
    );
    await page.goto(`/calendar?date=${shortNight}&appointmentId=${id}`);
    // The bookings must have arrived in full before the opening hours are let go, which fixes the
    // order in which the page gets them.
    await (await booked).finished();
    arrive();
    const box = page.locator('.highlighted');
    await box.waitFor({ state: 'attached' });
    // All four edges have to lie within the window; a box that is merely attached may still be
    // scrolled out of sight, sideways or downwards.
    await page.waitForFunction(() => {
      const { left, right, top, bottom } = document.querySelector('.highlighted')!.getBoundingClientRect();
      return left > 0 && right <= innerWidth && top > 0 && bottom <= innerHeight;
    });
  });

  it('shows names of rooms to their end, where they differ', async () => {
    const { page } = await openCalendar();
    await page.getByRole('button', { name: 'Settings' }).last().click();
    await page.getByRole('dialog').getByText('Resources', { exact: true }).click();
    await page.getByRole('dialog').getByRole('button', { name: 'Apply settings' }).click();
    const names = page.locator('vn-calendar-grid .column-head .name');
    await names.getByText('Manicure table 1').waitFor();
    // A name is cut when its text is taller than its box. The names are returned rather than
    // counted, so a failure says which.
    const cut = await names.evaluateAll((all) =>
      all.filter((name) => name.scrollHeight > name.clientHeight).map((name) => name.textContent),
    );
    assert.deepEqual(cut, []);
  });

  it('leads the keyboard to every slot and says whose it is', async () => {
    const { page } = await openCalendar();
    await boxes(page).first().waitFor();
    // The slots come before the bookings, of which there may be hundreds.
    await page.locator('vn-calendar-grid .column-head').last().getByRole('button').focus();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Home');
    await page.keyboard.press('ArrowRight');
    await page.keyboard.press('ArrowDown');
    const second = await page.locator('vn-calendar-grid .column-head').nth(1).innerText();
    const name = await page.evaluate(() => document.activeElement?.getAttribute('aria-label'));
    // The label has the time, then the name in the second head, so a cursor in the wrong column
    // fails too.
    assert.match(name ?? '', new RegExp(`^\\d\\d:15, ${second.trim()}, `));

    const asked = page.waitForRequest(/service_type]=class/);
    await page.keyboard.press('Enter');
    await asked;
  });

  it('places what others would lose: a night without an hour, midnight, three at once, somebody who has left', async () => {
    // A date without a time is read as UTC, where a day has 24 hours, so the sum holds even on the
    // night when the local clock skips one.
    const dayAfter = new Date(Date.parse(shortNight) + 86_400_000).toISOString().slice(0, 10);
    // The salon is in Sofia.
    const { page, server } = await openCalendar({ timezoneId: 'Australia/Sydney' });
    book(server, `${shortNight}T03:15`, `${shortNight}T03:45`);
    book(server, `${shortNight}T23:30`, `${dayAfter}T00:30`);
    // Three bookings with two employees each make six boxes. With the ones at 03:15 and 23:30 that
    // is eight, so the wait below is for index 7.
    for (let count = 0; count < 3; count++) book(server, `${shortNight}T12:00`, `${shortNight}T13:00`, 2);
    const extraTime = { extra_time_type: 'blocked_time_after', extra_time_duration: 30 };
    Object.assign(server.store.rows('appointment-services').at(-1)!.attributes, extraTime);
    await page.goto(`/calendar?date=${shortNight}`);
    await boxes(page).nth(7).waitFor();
    const follows = await page
      .locator('.reserved')
      .first()
      .evaluate((strip) => {
        const { top } = strip.getBoundingClientRect();
        const events = [...strip.parentElement!.querySelectorAll('.event')];
        // Some booking in the same column must end where the strip begins, within two pixels for
        // rounding.
        return events.some((event) => Math.abs(event.getBoundingClientRect().bottom - top) < 2);
      });
    assert.ok(follows, 'the time blocked after a booking stands below it');
    const shown = await boxes(page).locator('.time').allInnerTexts();
    // The times are those of the salon, although the browser is in Sydney, and the booking past
    // midnight appears once.
    assert.deepEqual(shown.map((time) => time.slice(0, 5)).sort(), [
      '03:15',
      ...Array<string>(6).fill('12:00'),
      '23:30',
    ]);
    const places = await page.locator('.event').evaluateAll((events) =>
      events.map((event) => {
        const { left, width, top } = event.getBoundingClientRect();
        return [left, width, top].map(Math.round).join();
      }),
    );
    // Boxes with equal left, width and top would hide one another; eight different places mean
    // that none does.
    assert.equal(new Set(places).size, 8);

    // Their employee leaves, and one of the bookings is with nobody any more.
    const [left] = server.store.linked(server.store.get('businesses', '1'), 'employees').filter(isShown);
    left!.attributes['active'] = false;
    // A picture of his own tells the one who has left from the column without an employee, which
    // shows the logo.
    server.store.link(left!, 'avatar', server.store.rows('media')[0]!.id);
    server.store.rows('appointment-services').at(-1)!.links['employees'] = [];
    await page.reload();
    const head = page.locator('vn-calendar-grid .column-head').filter({ hasText: 'No employee' });
    await head.waitFor();
    // The last booking had two boxes, one for each employee, and now has one with nobody: 8 - 2 +
    // 1 = 7.
    assert.equal(await boxes(page).count(), 7);
    assert.equal(await head.getByRole('button').count(), 0);
    // Columns that take no bookings have a head without a button. There are two here: first the
    // employee who has left, then nobody.
    const pictures = page.locator('vn-calendar-grid .column-head:not(:has(button)) img');
    const isLogo = await pictures.evaluateAll((all) =>
      all.map((image) => /logo/.test((image as HTMLImageElement).src)),
    );
    assert.deepEqual(isLogo, [false, true]);
    // In sight whatever the hour to which the calendar has scrolled.
    const column = page.locator('vn-calendar-grid .column').last();
    // Pressing a slot in such a column must open nothing.
    await column.click({ position: { x: 20, y: (await column.boundingBox())!.height / 3 } });
    assert.equal(await page.getByRole('dialog').count(), 0);
  });

  it('takes a pull at a booking for no press on the slot where it ends', async () => {
    // Starts on an empty page, so that the booking is in the store before the calendar asks for
    // it.
    const { page, server } = await open({ user: 'owner', path: emptyPage });
    book(server, `${emptyDay}T10:00`, `${emptyDay}T11:00`);
    await page.goto(`/calendar?date=${emptyDay}`);
    const { x, y, height } = (await boxes(page).first().boundingBox())!;
    // From now on what opens is there at once.
    await page.mouse.click(x + 20, y + height + 40);
    await press(page.getByRole('dialog'), 'Close');
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    await page.mouse.move(x + 20, y + 20);
    await page.mouse.down();
    // Moving in five steps sends moves in between, as a hand does, and not one jump to the end.
    await page.mouse.move(x + 20, y + height + 40, { steps: 5 });
    await page.mouse.up();
    // Lets a frame and a task pass, so that a dialog opened by mistake has had time to appear
    // before none are counted.
    await page.evaluate(() => new Promise((shown) => requestAnimationFrame(() => setTimeout(shown))));
    assert.equal(await page.getByRole('dialog').count(), 0);
  });

  it('keeps the shown day when the next one does not come', async () => {
    const { page, context } = await openCalendar();
    await boxes(page).first().waitFor();
    const title = page.locator('vn-date-title .title');
    const today = await title.innerText();
    const count = await boxes(page).count();
    await context.route('**/v1/appointment-services?**', (route) => route.abort('internetdisconnected'));
    await page.getByRole('button', { name: 'Next' }).click();
    await page.getByText('No internet connection!').first().waitFor();
    // The title may already have moved on, so the old day is waited for before the boxes are
    // counted.
    await page.getByText(today, { exact: true }).waitFor();
    assert.equal(await boxes(page).count(), count);
  });
});
