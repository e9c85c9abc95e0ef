/*
 * Books appointments by driving the calendar page in a browser, then checks the rows this left in
 * the test server's store. The tests that book remember how many appointments there were
 * beforehand and take the rows past that number as their own. Two of them share fillForm, which
 * gets its click function from the caller, so that one can count taps while the other just clicks.
 * Between the steps stand waits for visible text, because a step acts on whatever the page has
 * rendered by then.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Locator, Page, Route } from 'playwright-core';
import { applicationForTests, emptyPage } from '../helpers/application';
import { emptyDay } from '../helpers/days';
import { confirm, press } from '../helpers/words';

const open = applicationForTests();

/**
 * Shaped like Locator.click, options included, so that fillForm can tap at a position and a caller
 * can wrap the click with a counter.
 */
type Tap = (target: Locator, options?: Parameters<Locator['click']>[0]) => Promise<void>;

const boxes = (page: Page) => page.locator('vn-appointment');
const column = (page: Page) => page.getByRole('group', { name: /^I. Markov/ });
/**
 * Without `exact`, Playwright would accept any button whose name merely contains the word, in
 * either case.
 */
const create = (page: Page) => page.getByRole('button', { name: 'Create', exact: true });

/**
 * Waits for the column because the clicks that follow aim at a position inside it.
 */
async function openDay(page: Page): Promise<void> {
  await page.goto(`/calendar?date=${emptyDay}`);
  await column(page).waitFor();
}

/** From a free slot to a form that is ready to be saved. */
async function fillForm(page: Page, tap: Tap): Promise<void> {
  // The position is counted in pixels from the top left corner of the column, so the booked hour
  // follows from the height of the calendar's rows. The spot has to be free.
  await tap(column(page), { position: { x: 20, y: 200 } });
  const single = page.getByRole('button', { name: 'Single Service' });
  const selectClient = page.getByRole('button', { name: 'Select client' });
  // Either the question about the type or the form itself comes up. isVisible answers at once
  // without waiting, so asked too early it would say no, and the tap on "Single Service" would be
  // left out.
  await single.or(selectClient).waitFor();
  if (await single.isVisible()) await tap(single);
  await tap(selectClient);
  await tap(page.getByText('Laura Minkova'));
  await tap(page.getByRole('button', { name: 'Select service' }));
  await tap(page.getByText('Haircut', { exact: true }));
  await tap(page.getByRole('button', { name: 'Submit' }));
  // The service has reached the form only when its price stands in the total; a caller may press
  // "Create" from here on.
  await page.locator('.total').getByText('€26').waitFor();
}

describe('booking an appointment', () => {
  // Six taps are made in fillForm without the question about the type: slot, client button,
  // client, service button, service, "Submit". "Create" is the seventh. Where classes are offered,
  // "Single Service" makes it eight.
  for (const { layout, hasClasses, taps } of [
    { layout: 'phone', hasClasses: false, taps: 7 },
    { layout: 'desktop', hasClasses: true, taps: 8 },
  ] as const) {
    it(`takes ${taps} taps from a free slot on a ${layout}, and stands in the calendar at once`, async () => {
      const { page, errors, server } = await open({ layout, user: 'owner', path: emptyPage });
      // Has to happen before openDay loads the calendar. Whether any class is active decides if
      // the type is asked for, and so the expected number of taps.
      for (const { attributes } of server.store.rows('services')) {
        if (attributes['service_type'] === 'class') attributes['active'] = hasClasses;
      }
      // Ivan Markov cuts at a price of his own, and takes his time for it.
      const own = server.store.rows('service-prices').find(({ attributes }) => attributes['price'] === '26.00')!;
      // The 55 comes back in the last assertions: a duration taken from anywhere but this row
      // would fail there.
      own.attributes['duration'] = 55;
      await openDay(page);
      const before = server.store.rows('appointments').length;
      let count = 0;
      const tap: Tap = async (target, options) => {
        count++;
        await target.click(options);
      };
      await fillForm(page, tap);
      await tap(create(page));
      await boxes(page).getByText('Laura Minkova').waitFor();

      // Relies on new rows standing at the end. A booking saved twice would turn up in `others`,
      // which has to be empty.
      const [appointment, ...others] = server.store.rows('appointments').slice(before);
      const [client] = server.store.linked(appointment!, 'clients');
      const [service] = server.store.linked(appointment!, 'services');
      assert.deepEqual([count, others.length, appointment!.attributes['date']], [taps, 0, emptyDay]);
      const { price, duration } = service!.attributes;
      assert.deepEqual([client!.links['status'], price, duration], ['1', '26.00', 55]);
      assert.deepEqual(errors, []);
    });
  }

  // One filled form meets four outcomes in turn: a conflict, a refusal by the server, a lost
  // connection and a success. What was typed has to survive the first three.
  it('outlives missing lists, a refusal and a lost connection, and is saved once', async () => {
    const { page, context, server } = await open({ user: 'owner', path: emptyPage });
    await openDay(page);
    const before = server.store.rows('appointments').length;
    // The form waits for none of them.
    await context.route(/v1\/(appointment-statuses|referral-sources|locations)\b/, () => undefined);
    // The three requests routed above stay pending, since their handler neither answers, aborts
    // nor continues them. The form has to be filled all the same.
    await fillForm(page, (target, options) => target.click(options));
    await page.getByLabel('Appointment notes').fill('Ring twice');

    // Colleagues were faster: the time is taken, and the client's profile merged with another one.
    const { store } = server;
    const laura = store.rows('clients').find(({ attributes }) => attributes['last_name'] === 'Minkova')!;
    // A client with this date set is what the form reports as merged. It goes back to null below,
    // and the other appointment is removed, so that the next "Create" gets as far as the server.
    laura.attributes['deleted_at'] = '2026-01-05T10:00:00Z';
    const markov = store.rows('employees').find(({ attributes }) => attributes['last_name'] === 'Markov')!;
    const other = store.add('appointments', { date: emptyDay }, { location: '1' });
    // Reaches from midnight to 23:59, so it collides with whatever hour the click on the column
    // has hit.
    const wholeDay = { start_at: `${emptyDay}T00:00:00.000Z`, end_at: `${emptyDay}T23:59:00.000Z` };
    store.add('appointment-services', wholeDay, { appointment: other.id, employees: [markov.id] });
    await create(page).click();
    await page.getByText('Markov has another appointment at').waitFor();
    await page.getByText('Nothing is saved yet.').waitFor();
    await page.getByText('merged with another one: Laura Minkova.').waitFor();
    laura.attributes['deleted_at'] = null;
    store.remove(other);

    // One answer for each POST, in this order: a late 422, a dropped connection, and the real
    // server. A fourth POST would find no entry and throw.
    const attempts = [
      async (route: Route) => {
        // Keeps the first save under way long enough for the second tap to fall into it.
        await new Promise((resolve) => setTimeout(resolve, 1000));
        // An answer made up here does not come from the server, so it must bring its own CORS
        // header; across origins the browser would otherwise hide the 422 from the page.
        const headers = { 'access-control-allow-origin': '*' };
        await route.fulfill({ status: 422, headers, json: { errors: { date: ['The salon is closed on this day.'] } } });
      },
      (route: Route) => route.abort('internetdisconnected'),
      (route: Route) => route.continue(),
    ];
    let sent = 0;
    // The pattern ends after "appointments", so addresses with an id or a query are left alone.
    // Only a POST moves `sent` on.
    await context.route(/v1\/appointments$/, (route) =>
      route.request().method() === 'POST' ? attempts[sent++]!(route) : route.continue(),
    );
    // The click dispatched after this one skips the checks of Locator.click, so it does not wait
    // for a disabled button. It must not use up an attempt: the lost connection is meant for the
    // next "Create".
    await create(page).click();
    // Somebody impatient taps again.
    await create(page).dispatchEvent('click');
    await page.getByText('The salon is closed on this day.').waitFor();
    // The notice belonged to the conflict and has to be gone once a later attempt ends
    // differently.
    assert.equal(await page.getByText('Nothing is saved yet.').count(), 0);
    await create(page).click();
    await page.getByText('No internet connection!').first().waitFor();
    // Neither failure may leave a row in the store or a box in the calendar.
    assert.deepEqual([server.store.rows('appointments').length, await boxes(page).count()], [before, 0]);
    assert.equal(await page.getByLabel('Appointment notes').inputValue(), 'Ring twice');
    await page.getByText('Laura Minkova').waitFor();

    await create(page).click();
    await boxes(page).getByText('Laura Minkova').waitFor();
    const [appointment, ...others] = server.store.rows('appointments').slice(before);
    const [client] = server.store.linked(appointment!, 'clients');
    // Three POSTs went out, and one appointment came of them.
    assert.deepEqual([sent, others.length, client!.links['status']], [3, 0, '1']);
  });

  it('forgets the column of a slot that was clicked in vain', async () => {
    const { page } = await open({ user: 'owner', path: emptyPage });
    await openDay(page);
    await column(page).click({ position: { x: 20, y: 200 } });
    const chooser = page.getByRole('dialog', { name: 'Select type of appointment' });
    // Closing the chooser gives up the slot, and with it the employee whose column was clicked.
    await chooser.getByRole('button', { name: 'Close' }).click();
    await chooser.waitFor({ state: 'detached' });

    await press(page, 'New appointment');
    await page.getByRole('button', { name: 'Single Service' }).click();
    await press(page, 'Select client');
    await page.getByRole('dialog', { name: 'Select client' }).getByText('Laura Minkova').click();
    await page.getByRole('button', { name: 'Remove client' }).waitFor();
    // Only the slot is forgotten.
    await page.keyboard.press('Escape');
    await press(page, 'Select service');
    await page.locator('vn-mobile-table-row').first().waitFor();
    // This text would show that the service search is still narrowed to an employee, as it is in
    // the group test after a click on the column. count() does not wait, so the absence means
    // something only after the first result has appeared.
    assert.equal(await page.getByText('Searching services for').count(), 0);
  });

  it('books a group: picked in one go, one taken out again, with reminders like the latest ones', async () => {
    const { page, errors, server } = await open({ layout: 'phone', user: 'owner', path: emptyPage });
    await openDay(page);
    const before = server.store.rows('appointments').length;
    await column(page).click({ position: { x: 20, y: 200 } });
    await page.getByRole('button', { name: 'Class Service' }).click();
    // Pressed too early on purpose: the form names the missing service and can be filled in
    // further.
    await create(page).click();
    await page.getByText('Please select a "Service"').waitFor();
    await page.getByLabel('Maximum clients in the group').fill('2');

    await press(page, 'Select client');
    const dialog = page.getByRole('dialog', { name: 'Select client' });
    for (const name of ['Ana Todorova', 'Petya Ruseva']) await dialog.getByText(name).click();
    // Ana leaving the list shows that the search has taken effect. She stays chosen while out of
    // sight, which is why the counter reaches 3.
    await dialog.getByPlaceholder('Start typing...').fill('minkova');
    await dialog.getByText('Ana Todorova').waitFor({ state: 'detached' });
    await dialog.getByText('Laura Minkova').click();
    // One more than there are places: it says so and leaves the choice to the user.
    await dialog.getByText('3/2').waitFor();
    await dialog.getByRole('button', { name: 'Submit' }).click();
    await page.getByRole('button', { name: 'Select client' }).waitFor({ state: 'detached' });
    // Index 1 is the second of the three chosen clients, Petya.
    await page.getByRole('button', { name: 'Remove client' }).nth(1).click();
    await confirm(page);
    await page.getByText('Petya Ruseva').waitFor({ state: 'detached' });
    // With Petya gone, index 1 is the last client left. Only this one becomes "Confirmed", which
    // gives the '2' in the pairs checked below, while the first client keeps '1'.
    await page.getByLabel('Appointment Status').nth(1).selectOption({ label: 'Confirmed' });

    await press(page, 'Use the latest');
    await page.getByRole('dialog', { name: 'Your last notifications' }).getByRole('button').first().click();
    await press(page, 'Add new notification');
    await page.getByRole('radio', { name: 'After' }).click();
    await page.getByPlaceholder(/^Time, e.g./).fill('2');
    await page.getByRole('radio', { name: 'Email' }).click();
    await page.getByRole('dialog').last().getByRole('button', { name: 'Create' }).click();
    await page.getByText('2 hours after appointment to client').waitFor();

    await press(page, 'Select service');
    // The clicked employee gives no classes.
    await page.getByText('Searching services for').getByRole('button', { name: 'Clear' }).click();
    await page.locator('vn-mobile-table-row').first().click();
    await page.getByLabel('Start time').waitFor();
    const employee = page.locator('vn-form-checkbox-service-employee-list input');
    // There may be no employee to tick, or one who is ticked already; another click would take the
    // tick away.
    if ((await employee.count()) && !(await employee.first().isChecked())) await employee.first().click();
    await press(page, 'Submit');
    await page
      .locator('.total')
      .getByText(/€[1-9]/)
      .waitFor();
    await create(page).click();
    await boxes(page).first().waitFor();

    const { store } = server;
    const [appointment] = store.rows('appointments').slice(before);
    const { appointment_type, max_clients_count, online_booking } = appointment!.attributes;
    assert.deepEqual([appointment_type, max_clients_count, online_booking], ['class', 2, true]);
    const clients = store
      .linked(appointment!, 'clients')
      .map((client) => [client.links['client'], client.links['status']]);
    assert.deepEqual(clients, [
      ['1', '1'],
      ['4', '2'],
    ]);
    const reminders = store.linked(appointment!, 'notifications');
    // The reminder added by hand, 2 hours after, comes last. More than one in all means that the
    // reused ones were saved too.
    assert.equal(reminders.at(-1)!.attributes['value'], 2);
    assert.ok(reminders.length > 1 && reminders.every(({ links }) => links['channel']));
    assert.deepEqual(errors, []);
  });
});
