/*
 * Opens the view of an appointment from the calendar and follows what it saves, loads again and
 * hands over to other dialogs. A shared opener picks a fitting row, records the PATCH requests of
 * the page and returns the live row together with the page. Tests then play a colleague by
 * changing that row behind the page's back, or hold, cut off and reorder answers by routing
 * requests. Because one row serves for a whole test, the steps build on the state that earlier
 * ones left, above all in the long test of the status.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { BrowserContext, Locator, Route } from 'playwright-core';
import type { Row, Store } from '../../server/json-api/store';
import { applicationForTests, emptyPage, windows, type Layout } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { act, confirm, press } from '../helpers/words';

const open = applicationForTests();

/**
 * The body of a save as the page sends it, with attributes and relationships kept apart, so that a
 * test can check that nothing but the changed field is sent.
 */
type Saved = Record<'id' | 'type', string> & Record<'attributes' | 'relationships', unknown>;

/** Opens the view of an appointment from its box on the calendar. */
async function openView(layout: Layout, choose: (appointment: Row, store: Store) => boolean, isDeleted = false) {
  // Starts on an empty page, so that the row is chosen, and if need be altered by the callback,
  // before the application loads any data.
  const application = await open({ layout, user: 'owner', path: emptyPage });
  const { page, server } = application;
  const { store } = server;
  const appointment = store
    .rows('appointments')
    .find((row) => !row.attributes['deleted_at'] && row.links['location'] === '1' && choose(row, store))!;
  const saves: Saved[] = [];
  // Records the request and not its answer: a save that is cut off counts as well.
  page.on('request', (request) => {
    if (request.method() === 'PATCH') saves.push((request.postDataJSON() as { data: Saved }).data);
  });
  // Naming the appointment in the address highlights its box, which is how it is found among the
  // others of that day.
  await page.goto(`/calendar?date=${String(appointment.attributes['date'])}&appointmentId=${appointment.id}`);
  const box = page.locator('button.highlighted').first();
  await box.waitFor();
  // Somebody else may be faster.
  if (isDeleted) appointment.attributes['deleted_at'] = '2026-01-05T10:00:00Z';
  // By now the calendar has drawn the box. A deletion made just above is therefore something that
  // only opening the view can bring to light.
  await box.click();
  const view = page.locator('app-view');
  await view.getByText(`№ ${String(appointment.attributes['local_id'])}`).waitFor();
  return { ...application, store, appointment, saves, view };
}

/**
 * Status 2 is the one shown as Confirmed, from which the status test starts. A client with a sale
 * is left out because the checkout test makes the first one.
 */
const isSingle = (appointment: Row, store: Store) =>
  appointment.attributes['appointment_type'] === 'single' &&
  store.linked(appointment, 'clients').length === 1 &&
  store.linked(appointment, 'clients').every((client) => client.links['status'] === '2' && !client.links['sales']);

/**
 * More than two clients, so that the question of who pays has something to list.
 */
const isClass = (appointment: Row, store: Store) =>
  appointment.attributes['appointment_type'] === 'class' && store.linked(appointment, 'clients').length > 2;

/** The server does what it is asked to, and nobody hears of it. */
async function loseAnswers(context: BrowserContext, method: string, address: RegExp): Promise<() => Promise<void>> {
  await context.route(address, async (route) => {
    if (route.request().method() !== method) return route.continue();
    // Performs the request for real, so the store changes, and the abort that follows leaves the
    // page with nothing but a connection error.
    await route.fetch();
    await route.abort('internetdisconnected');
  });
  // Ends the loss of answers when called. Until then a repeated attempt would be cut off as well.
  return () => context.unroute(address);
}

/**
 * Returns a function instead of the text, so that the label can be read again and again until it
 * is the expected one.
 */
const shownIn = (select: Locator) => async () => (await select.locator('option:checked').innerText()).trim();

describe('the view of an appointment', () => {
  it('shows money as it was booked, whatever the business changed to since', async () => {
    const { view } = await openView('desktop', (appointment, store) => {
      if (!isSingle(appointment, store)) return false;
      // Changes the row while it is being chosen. This works because the choice is made before the
      // page loads, and the change hits only the appointment that is then taken.
      store.link(appointment, 'currency', store.rows('currencies').find((row) => row.attributes['code'] === 'USD')!.id);
      return true;
    });
    const amounts = view.locator('vn-currency-converter');
    // Reading the texts does not wait, so two amounts have to be there first; an empty list would
    // pass the check without testing anything.
    await amounts.nth(1).waitFor();
    for (const amount of await amounts.allInnerTexts()) assert.match(amount, /^(US)?\$/);
  });

  for (const layout of ['desktop', 'phone'] as const) {
    it(`saves what is chosen for a client at once, or takes it back (${layout})`, async () => {
      const { page, context, appointment, saves, store, view } = await openView(layout, isSingle);
      const client = store.linked(appointment, 'clients')[0]!;
      const status = view.locator('vn-appointment-status-select select');
      const source = view.locator('vn-referral-source-select select');

      await status.selectOption({ label: 'Arrived' });
      // A cancelled question must put the former status back and send nothing.
      await page.getByRole('button', { name: 'Cancel' }).click();
      await expectEventually(shownIn(status), 'Confirmed');
      assert.deepEqual(saves, []);

      await status.selectOption({ label: 'Arrived' });
      await confirm(page);
      await expectEventually(() => Promise.resolve(client.links['status']), '3');
      await source.selectOption({ label: 'Google' });
      // The source is saved without a question. With the status before it that makes two saves,
      // and emptying it below makes the third.
      await expectEventually(() => Promise.resolve(saves.length), 2);
      await source.selectOption({ index: 0 });
      await expectEventually(() => Promise.resolve(saves.length), 3);
      await expectEventually(() => Promise.resolve(client.links['referralSource']), null);
      const sent = saves.map(({ attributes, relationships }) => ({ attributes, relationships }));
      // Only the status travels. Sending other fields along could overwrite what somebody else has
      // changed in them.
      assert.deepEqual(sent[0], {
        attributes: {},
        relationships: { status: { data: { type: 'appointment-statuses', id: '3' } } },
      });
      // Index 2 is the emptied source: it has to be sent as null, since a field that is left out
      // would stay as it was.
      assert.deepEqual(sent[2], { attributes: {}, relationships: { referralSource: { data: null } } });

      await context.route('**/v1/appointment-clients/*', (route) => route.abort('internetdisconnected'));
      await status.selectOption({ label: 'Served' });
      await confirm(page);
      await page.getByText('No internet connection!').first().waitFor();
      // The save never reached the server, so the select returns to the last saved status.
      await expectEventually(shownIn(status), 'Arrived');

      // What the server has done without an answer holds.
      await context.unroute('**/v1/appointment-clients/*');
      await loseAnswers(context, 'PATCH', /v1\/appointment-clients\/\d+$/);
      // Waiting starts before the choice, or the answer could be over before anybody listens. This
      // load tells the page that the server has saved Served although the save seemed to fail.
      const news = page.waitForResponse(new RegExp(`v1/appointments/${appointment.id}\\?`));
      await status.selectOption({ label: 'Served' });
      await confirm(page);
      await news;
      await expectEventually(shownIn(status), 'Served');

      // The connection comes back behind the question, and the appointment is loaded again.
      await context.unroute(/v1\/appointment-clients\/\d+$/);
      // Is needed only further down, where the status is a cancellation and the reason is shown
      // beside it.
      client.attributes['cancellation_reason'] = 'Found an earlier time elsewhere';
      // Leaves the question open on purpose: the online event makes the page load the appointment
      // again behind it, and the caller confirms afterwards.
      const chooseAndReload = async (label: string) => {
        await status.selectOption({ label });
        const reloaded = page.waitForResponse(new RegExp(`v1/appointments/${appointment.id}\\?`));
        await page.evaluate(() => window.dispatchEvent(new Event('online')));
        await reloaded;
      };
      await chooseAndReload('Arrived');
      // While the question is open the select shows what the server has, but confirming still
      // saves the choice: the status becomes 3, Arrived.
      await expectEventually(shownIn(status), 'Served');
      await confirm(page);
      await expectEventually(() => Promise.resolve(client.links['status']), '3');
      await expectEventually(shownIn(status), 'Arrived');

      // With it comes what a colleague has chosen, which nobody has seen yet.
      client.links['status'] = '4';
      await chooseAndReload('Served');
      // The reload brings the colleague's status 4 while the question about Served is open.
      // Confirming must not overwrite it, because the question was asked when the client still
      // stood at Arrived.
      await expectEventually(shownIn(status), 'In Progress');
      await confirm(page);
      const notice = page.getByText('Somebody has changed this status meanwhile.');
      // Clicked away so that the same notice, awaited again further down, can only be a new one.
      await notice.click();
      await notice.waitFor({ state: 'detached' });
      assert.equal(client.links['status'], '4');

      // An answer from before a choice comes after it.
      let deliver!: () => void;
      // The function given to a promise runs at once, so deliver is set before it is used. Calling
      // it lets the held answer go.
      const delivery = new Promise<void>((resolve) => (deliver = resolve));
      const address = new RegExp(`v1/appointments/${appointment.id}\\?`);
      const answered = new Promise<void>((resolve) => {
        void context.route(
          address,
          async (route) => {
            // The answer is fetched now, with the status still at 4, but handed over only later.
            // The limit of one time lets the next load pass, so that it can overtake this one.
            const response = await route.fetch();
            resolve();
            await delivery;
            await route.fulfill({ response });
          },
          { times: 1 },
        );
      });
      await page.evaluate(() => window.dispatchEvent(new Event('online')));
      await answered;
      const asksAgain = page.waitForRequest(address);
      await status.selectOption({ label: 'Served' });
      await confirm(page);
      // The newer answer has to arrive first. Only then is the older one released, which still
      // says In Progress and must not replace Served.
      await (await asksAgain).response();
      deliver();
      await expectEventually(shownIn(status), 'Served');

      // A colleague takes the client's call meanwhile, which this choice must not undo.
      client.links['status'] = '9';
      // No reload is set off this time, so the page still shows Served and has to find out about
      // the cancellation while it saves.
      await status.selectOption({ label: 'Confirmed' });
      await confirm(page);
      await notice.waitFor();
      await expectEventually(shownIn(status), 'Cancelled by client');
      assert.equal(client.links['status'], '9');

      const reason = view.locator('vn-appointment-status-select vn-popover button');
      // The reason opens under a mouse that rests on it, but a phone has none and needs a tap.
      await (layout === 'desktop' ? reason.hover() : reason.click());
      await page.getByText('Found an earlier time elsewhere').waitFor();
      // A phone makes the whole page as wide as what stands out of it.
      assert.equal(await page.evaluate(() => window.innerWidth), windows[layout].viewport.width);
      await page.keyboard.press('Escape');

      // He takes the client out while the question is open.
      store.remove(client);
      await chooseAndReload('Confirmed');
      // The reload takes the select away although the question about it is still open. Confirming
      // then has no client left to save and has to say so.
      await status.waitFor({ state: 'detached' });
      await confirm(page);
      await page.getByText('Somebody has taken this client out of the appointment meanwhile.').waitFor();

      // Nothing is left to save, and so nothing holds the dialog.
      await page.keyboard.press('Escape');
      await view.waitFor({ state: 'detached' });
    });

    it(`deletes the appointment after a question (${layout})`, async () => {
      const { page, appointment, view } = await openView(layout, isSingle);
      await act(page, 'Delete');
      await page.getByText('Are you sure you want to delete this appointment?').waitFor();
      await confirm(page);
      await view.waitFor({ state: 'detached' });
      // Deleting only sets a date: the row stays in the store, which is what makes restoring
      // possible.
      assert.ok(appointment.attributes['deleted_at']);
    });
  }

  it('brings a deleted appointment back', async () => {
    // The box is drawn first and the row deleted afterwards, so the view has to find the deletion
    // by itself.
    const { page, appointment, view } = await openView('desktop', isSingle, true);
    await view.getByText('The appointment is deleted').waitFor();
    await act(page, 'Restore');
    await confirm(page);
    await view.waitFor({ state: 'detached' });
    // Restoring clears the date again and leaves null, not an empty text.
    assert.equal(appointment.attributes['deleted_at'], null);
  });

  it('shows at once what was changed in the form: once, although the first answer got lost', async () => {
    const { page, context, appointment, store, view } = await openView('phone', isSingle);
    // Counted before the edit, because the number at the end must be higher by exactly one.
    const booked = store.linked(appointment, 'services').length;
    await act(page, 'Edit');
    const form = page.locator('app-form');
    await form.locator('textarea').fill('Call before noon');
    await press(form, 'Select service');
    await page.getByRole('listitem').filter({ hasText: 'Kids’ cut' }).click();
    await page.locator('vn-form-checkbox-service-employee-list input:enabled').first().click();
    await press(page, 'Submit');
    // From here on the server saves the change, but the page is told that the connection is gone.
    const findAnswers = await loseAnswers(context, 'PATCH', /v1\/appointments\/\d+$/);
    await press(form, 'Save');
    await press(page.locator('app-appointment-update-form'), 'Save');
    await page.getByText('No internet connection!').first().waitFor();
    await findAnswers();
    // The form is saved a second time with the new service still in it. The first attempt has
    // already stored that service, so a careless repeat would book it twice.
    await press(form, 'Save');
    await view.getByText('Call before noon').waitFor();
    assert.equal(store.linked(appointment, 'services').length, booked + 1);
  });

  it('knows the sale whose dialog was closed while it saved', async () => {
    const { page, context, view } = await openView('desktop', isSingle);
    // Starts as a function that does nothing and is replaced as soon as the promise below is
    // created; calling it lets the held sale through.
    let release = () => undefined as void;
    const held = new Promise<void>((resolve) => (release = resolve));
    await context.route(/v1\/sales$/, async (route) => {
      await held;
      await route.continue();
    });
    await press(view, 'Checkout');
    const sale = page.locator('app-sale');
    await press(sale, 'Save');
    const sent = page.waitForRequest(/v1\/sales$/);
    await press(page, 'Save Unpaid');
    // The sale has to be on its way before the dialog is closed. Closed any earlier, there might
    // be nothing to save.
    await sent;
    await press(sale, 'Close');
    await sale.waitFor({ state: 'detached' });
    release();
    // The dialog that sent the sale is gone when the answer comes, so the view itself has to learn
    // of it and offer to show the sale.
    await view.getByRole('button', { name: 'View', exact: true }).waitFor();
  });

  it('loads again behind a form without uncovering it', async () => {
    const { page, context, appointment } = await openView('desktop', isSingle);
    const held: Route[] = [];
    // Keeps the requests without answering them, so that the test decides when each of the two
    // loads ends.
    await context.route(`**/v1/appointments/${appointment.id}?**`, (route) => void held.push(route));
    const waiting = (count: number) => expectEventually(() => Promise.resolve(held.length), count);
    await act(page, 'Media manager');
    await page.locator('vn-media-manager').getByRole('button', { name: 'Close' }).click();
    // Closing the media manager sets off the first load, and opening the form the second. Waiting
    // for the count in between fixes which is which.
    await waiting(1);
    await act(page, 'Edit');
    await waiting(2);

    const answer = page.waitForResponse((response) => response.url() === held[0]!.request().url());
    await held[0]!.continue();
    await (await answer).finished();
    // Gives the page time to act on the finished answer. The count below does not wait, and
    // checked at once it would be 0 even if the form had wrongly appeared.
    await page.waitForTimeout(300);
    const save = page.locator('app-form').getByRole('button', { name: 'Save' });
    assert.equal(await save.count(), 0);
    // Only the second answer is the one that the form waits for, and with it the Save button
    // appears.
    await held[1]!.continue();
    await save.waitFor();
  });

  it('stays while its copy is written, and goes when the copy is saved: once, although it is corrected after a lost answer', async () => {
    const { page, context, appointment, store, view } = await openView('desktop', isSingle);
    const count = store.rows('appointments').length;
    const form = page.locator('app-form');
    // Remembers the currency from before the switch. The copy must end up with this one and not
    // with the other that the appointment is given now.
    const currency = appointment.links['currency'];
    store.link(appointment, 'currency', store.rows('currencies').find(({ id }) => id !== currency)!.id);
    await act(page, 'Duplicate');
    const reminder = form.getByRole('button', { name: 'Remove notifications' });
    await reminder.click();
    await confirm(page);
    await reminder.waitFor({ state: 'detached' });
    await page.keyboard.press('Escape');
    await form.getByRole('button', { name: 'Close' }).click();
    await form.waitFor({ state: 'detached' });
    // Giving up a copy closes the form alone; the view of the original stays open under it.
    assert.ok(await view.isVisible());

    await act(page, 'Duplicate');
    await form.getByRole('button', { name: 'Next day' }).click();
    const findAnswers = await loseAnswers(context, 'POST', /v1\/appointments$/);
    await form.getByRole('button', { name: 'Create' }).click();
    await page.getByText('No internet connection!').first().waitFor();
    await findAnswers();
    // The server has stored the copy although the page saw a lost connection, so the last row is
    // already the one that the corrected attempt must change.
    const copy = store.rows('appointments').at(-1)!;
    const booked = store.linked(copy, 'services');
    await form.locator('.service').getByRole('button').first().click();
    await page.getByLabel('Start time').selectOption('19:00');
    await press(page, 'Submit');
    await press(form, 'Create');
    // Pressing Create again leads to the form for updates, as the copy exists by now and the new
    // time is a change to it.
    await press(page.locator('app-appointment-update-form'), 'Save');
    await view.waitFor({ state: 'detached' });
    // The services must be the same rows as before, with the first one moved to 19:00, and not a
    // second set beside them.
    assert.deepEqual(store.linked(copy, 'services'), booked);
    assert.match(String(booked[0]!.attributes['start_at']), /T19:00/);
    // One more than before both attempts: the correction must not have created another copy.
    assert.equal(store.rows('appointments').length, count + 1);
    assert.equal(copy.attributes['appointment_type'], appointment.attributes['appointment_type']);
    assert.equal(copy.links['currency'], currency);
  });

  it('asks who of a group pays, and says when there is nobody', async () => {
    const { page, appointment, store, view } = await openView('phone', isClass);
    await press(page, 'Checkout');
    const list = page.locator('app-appointment-client-list');
    await list.getByRole('button', { name: 'Pay' }).first().waitFor();
    assert.equal(await list.getByRole('listitem').count(), store.linked(appointment, 'clients').length);

    // Empties the class while the list is still open. After the list is closed the view has to
    // notice, and Checkout then explains what is missing instead of asking who pays.
    for (const client of store.linked(appointment, 'clients')) store.remove(client);
    await list.getByRole('button', { name: 'Close' }).click();
    await view.getByText('There are no clients added to this appointment').waitFor();
    await press(page, 'Checkout');
    await page.getByText('You need to select clients in the appointment to create a payment.').waitFor();
  });
});
