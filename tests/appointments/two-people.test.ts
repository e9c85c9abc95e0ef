/*
 * Lets two people work on one appointment and checks that neither undoes what the other did. The
 * owner uses the page, while the other side is mostly played by writing straight into the server's
 * store, and once by a second browser context. The order carries the tests: the owner's view or
 * form is opened first, then the store changes, then the owner saves or watches. Rows taken from
 * the store show later changes by the server, so the assertions read them again instead of looking
 * them up anew.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import type { Row, Store } from '../../server/json-api/store';
import { addDays } from '../../server/json-api/time';
import { applicationForTests, signIn, windows } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

const open = applicationForTests();

/** Booked by one client who has neither cancelled nor paid. */
const isPlain = (appointment: Row, store: Store) => {
  const clients = store.linked(appointment, 'clients');
  // Exactly one client is required because `start` hands on just the first one linked to the
  // appointment.
  return (
    !appointment.attributes['deleted_at'] &&
    appointment.links['location'] === '1' &&
    appointment.attributes['appointment_type'] === 'single' &&
    clients.length === 1 &&
    clients[0]!.links['status'] === '2' &&
    !clients[0]!.links['sales']
  );
};

/**
 * The address names both the day and the appointment, which the calendar then highlights. Waiting
 * for the number makes sure that the view has loaded this booking before anyone acts in it.
 */
async function openView(page: Page, { id, attributes }: Row) {
  await page.goto(`/calendar?date=${String(attributes['date'])}&appointmentId=${id}`);
  await page.locator('button.highlighted').first().click();
  const view = page.locator('app-view');
  await view.getByText(`№ ${String(attributes['local_id'])}`).waitFor();
  return view;
}

/**
 * Needs an open view, as openView leaves it.
 */
async function act(page: Page, action: string): Promise<void> {
  await page.getByRole('button', { name: 'Additional' }).click();
  await page.getByRole('dialog', { name: "What's your action?" }).getByRole('button', { name: action }).click();
}

/** The owner has the view of a booking open. */
async function start() {
  const application = await open({ user: 'owner' });
  const { page, server } = application;
  // Takes the first match; without a plain booking among the test data the next step would fail on
  // undefined.
  const appointment = server.store.rows('appointments').find((row) => isPlain(row, server.store))!;
  const view = await openView(page, appointment);
  const [client] = server.store.linked(appointment, 'clients');
  return { ...application, store: server.store, appointment, client: client!, view };
}

describe('two people at one booking', () => {
  it('both keep what they changed: a note here, another day, a further service and a cancellation there', async () => {
    const { page, context, server, store, appointment, client } = await start();
    await act(page, 'Edit');
    const form = page.locator('app-form');
    // The form must have loaded its own copy before the colleague starts. Opened later, it would
    // simply show the new state, and nothing would be put to the test.
    await form.getByRole('button', { name: 'Save' }).waitFor();

    // A context of its own has its own cookies and storage, so signing in as reception leaves the
    // owner signed in. It inherits no settings either, hence the layout and base address.
    const colleague = await context.browser()!.newContext({ ...windows.desktop, baseURL: server.siteUrl });
    const other = await colleague.newPage();
    await other.goto('/auth/login');
    await signIn(other, 'reception');
    await openView(other, appointment);
    await act(other, 'Edit');
    // Kept as a string, because the row itself is about to get another date.
    const day = String(appointment.attributes['date']);
    await other.locator('app-form').getByRole('button', { name: 'Next day' }).click();
    await other.locator('app-form').getByRole('button', { name: 'Save' }).click();
    // The first "Save" only leads to a second form about the update; this one completes the
    // change.
    await other.locator('app-appointment-update-form').getByRole('button', { name: 'Save' }).click();
    // The click returns before the server has answered, so the row is polled until its date
    // differs.
    await expectEventually(() => Promise.resolve(appointment.attributes['date'] !== day), true);
    await colleague.close();
    const [booked] = store.linked(appointment, 'services');
    store.add('appointment-services', booked!.attributes, booked!.links);
    client.links['status'] = '9';
    // Read before the owner saves: if that save wrote the form's old day back, the comparison
    // below would fail.
    const moved = appointment.attributes['date'];

    await form.getByLabel('Appointment notes').fill('Ring twice');
    await form.getByRole('button', { name: 'Save' }).click();
    await form.waitFor({ state: 'detached' });
    assert.deepEqual(
      [appointment.attributes['private_note'], appointment.attributes['date'], client.links['status']],
      ['Ring twice', moved, '9'],
    );
    // The form was loaded with one service; the one added meanwhile must not be dropped for being
    // unknown to it.
    assert.equal(store.linked(appointment, 'services').length, 2);
  });

  it('a group keeps who was booked, has cancelled or has paid, whoever is taken out meanwhile', async () => {
    const { page, server } = await open({ user: 'owner' });
    const { store } = server;
    // More than two clients are needed, as three of them play a part: one who has paid, one who is
    // taken out and one who cancels.
    const group = store.rows('appointments').find((row) => {
      const isOpen = row.attributes['appointment_type'] === 'class' && !row.attributes['deleted_at'];
      return isOpen && row.links['location'] === '1' && store.linked(row, 'clients').length > 2;
    })!;
    const [paying, leaving, cancelling] = store.linked(group, 'clients');
    const nameOf = (client?: Row) => {
      // The row in the group only links to the client, so the name is one step further.
      const { first_name, last_name } = store.linkedOne(client!, 'client')!.attributes;
      return [first_name, last_name].join(' ');
    };
    const [sale] = store.rows('sales');
    // The link to a sale is what makes this client count as having paid.
    store.link(sale!, 'appointmentClient', paying!.id);
    await openView(page, group);
    await act(page, 'Edit');
    const form = page.locator('app-form');
    await form.getByText(nameOf(leaving)).waitFor();

    // Leaves out everybody in the group already, so that the newcomer is found by client id below
    // without doubt.
    const taken = store.linked(group, 'clients').map(({ links }) => links['client']);
    const newcomer = store.rows('clients').find(({ id }) => !taken.includes(id))!;
    store.add('appointment-clients', paying!.attributes, { ...paying!.links, client: newcomer.id });
    cancelling!.links['status'] = '9';

    // A slip of the finger: out and in again.
    await form.getByRole('button', { name: nameOf(paying), exact: true }).click();
    const search = page.getByRole('dialog', { name: 'Select client' });
    await search.getByPlaceholder('Start typing...').fill(nameOf(paying));
    const row = search.getByRole('button', { name: nameOf(paying), exact: true }).first();
    await row.press('Enter');
    // Each Enter turns the choice round. Asking for `pressed: false` waits until the first one has
    // taken the client out, so that the second puts the same client back.
    await search
      .getByRole('button', { name: nameOf(paying), exact: true, pressed: false })
      .first()
      .press('Enter');
    await search.getByRole('button', { name: 'Submit' }).click();
    // Every client has such a button, so it is looked for inside the block with the right name.
    await form
      .locator('.client', { hasText: nameOf(leaving) })
      .getByRole('button', { name: 'Remove client' })
      .click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Confirm' }).click();
    await form.getByRole('button', { name: 'Save' }).click();
    await form.waitFor({ state: 'detached' });

    const clients = store.linked(group, 'clients');
    // The form never showed the newcomer, and saving it must not be taken as a wish to remove
    // them.
    assert.ok(clients.some(({ links }) => links['client'] === newcomer.id));
    assert.ok(!clients.includes(leaving!));
    assert.deepEqual([cancelling!.links['status'], store.linked(paying!, 'sales').length], ['9', 1]);
    // Compares the row itself, not the client id: being taken out and put back must not replace it
    // with a new row, or the sale would hang on the old one.
    assert.ok(clients.includes(paying!));
  });

  it('a visit keeps the hour and the further service of one when the other moves it to another day', async () => {
    const { page, store, appointment } = await start();
    await act(page, 'Edit');
    const form = page.locator('app-form');
    await form.getByRole('button', { name: 'Save' }).waitFor();
    const day = String(appointment.attributes['date']);
    const [booked] = store.linked(appointment, 'services');
    // Puts no zero in front, so it is good for hours of two digits: at(15) ends in T15:00:00.000Z.
    const at = (hour: number) => ({
      start_at: `${day}T${hour}:00:00.000Z`,
      start_at_input: `${day}T${hour}:00:00.000Z`,
    });
    // Changed behind the open form, which still holds the former hour and a single service.
    Object.assign(booked!.attributes, at(10));
    store.add('appointment-services', { ...booked!.attributes, ...at(15) }, booked!.links);

    await form.getByRole('button', { name: 'Next day' }).click();
    // Moving the day would write the times of the services, so this save is held back. The date
    // stays as it was, and the form takes over the new state, seen by the 15:00 below.
    await form.getByRole('button', { name: 'Save' }).click();
    await page.getByText('Somebody has changed this appointment meanwhile.').waitFor();
    assert.equal(appointment.attributes['date'], day);
    await form.getByText(/^15:00/).waitFor();
    // Until the channels are there nobody says that the business has none.
    await page.context().route(/v1\/notification-templates\/types/, (route) => route.abort(), { times: 1 });
    await form.getByRole('button', { name: 'Save' }).click();
    const notice = page.locator('app-appointment-update-form');
    await notice.getByText('Notify client about this update').click();
    // The route above aborts one request only, so this second attempt gets the channels.
    await notice.getByRole('button', { name: 'Refresh' }).click();
    await notice.getByRole('checkbox', { name: /Email/ }).first().check();
    await notice.getByRole('button', { name: 'Save' }).click();
    await form.waitFor({ state: 'detached' });
    // A date without a time is parsed as UTC, where each day has 86,400,000 ms: 2026-03-31 becomes
    // 2026-04-01, whatever the local time zone.
    const next = new Date(Date.parse(day) + 86_400_000).toISOString().slice(0, 10);
    const starts = store.linked(appointment, 'services').map(({ attributes }) => String(attributes['start_at']));
    // The first 16 characters reach to the minute, so both hours are compared on the new day
    // without seconds.
    assert.deepEqual(
      starts.map((start) => start.slice(0, 16)),
      [`${next}T10:00`, `${next}T15:00`],
    );
  });

  it('a visit moved to another day and hour is warned of that hour alone, and keeps its total', async () => {
    const { page, store, appointment } = await start();
    const next = addDays(String(appointment.attributes['date']), 1);
    const [booked] = store.linked(appointment, 'services');
    const other = store.add('appointments', { date: next }, { location: '1' });
    // Fills the next day up to 20:00 for the same employees. Moving the day alone therefore
    // collides, while 21:00 is free.
    const morning = { start_at: `${next}T00:00:00.000Z`, end_at: `${next}T20:00:00.000Z` };
    store.add('appointment-services', morning, { appointment: other.id, employees: booked!.links['employees']! });

    await act(page, 'Edit');
    const form = page.locator('app-form');
    const warning = page.getByText('has another appointment at');
    await form.getByRole('button', { name: 'Next day' }).click();
    await warning.first().waitFor();
    // Two links lead from the booked row to the service: first its price, then the service, whose
    // name labels the button.
    const service = store.linkedOne(store.linkedOne(booked!, 'servicePrice')!, 'service')!;
    await form.getByRole('button', { name: String(service.attributes['name']), exact: true }).click();
    await page.getByLabel('Start time').selectOption('21:00');
    await page.getByRole('button', { name: 'Submit', exact: true }).click();
    await warning.first().waitFor({ state: 'detached' });
    // Read when the new hour is in place, to be compared after both saves.
    const total = await form.locator('.total').innerText();
    // A colleague takes the new hour too.
    const evening = { start_at: `${next}T21:00:00.000Z`, end_at: `${next}T23:00:00.000Z` };
    store.add('appointment-services', evening, { appointment: other.id, employees: booked!.links['employees']! });
    await form.getByRole('button', { name: 'Save' }).click();
    await page.getByText('Nothing is saved yet.').waitFor();
    // Several warnings would be joined by commas, which `[^,]*` does not allow. So there is
    // exactly one, and it names 21:00, not the hour left behind.
    assert.match((await warning.allInnerTexts()).join(), /^[^,]* at 21:00\.$/);
    // The evening is still taken in the store; pressing "Save" again after the warning goes
    // through to the next form.
    await form.getByRole('button', { name: 'Save' }).click();
    await page.locator('app-appointment-update-form').waitFor();
    assert.deepEqual([await warning.count(), await form.locator('.total').innerText()], [0, total]);
  });

  it('a deleted booking does not come back through a note', async () => {
    const { page, appointment, view } = await start();
    await act(page, 'Edit');
    const form = page.locator('app-form');
    await form.getByLabel('Appointment notes').fill('Ring twice');
    // Set while the form is open, so the form learns of it only on saving.
    appointment.attributes['deleted_at'] = '2026-01-05T10:00:00Z';
    await form.getByRole('button', { name: 'Save' }).click();
    await page.getByText('Somebody has deleted this meanwhile.').waitFor();
    await view.getByText('The appointment is deleted').waitFor();
    // Still the same date: the save has neither cleared nor renewed it.
    assert.equal(appointment.attributes['deleted_at'], '2026-01-05T10:00:00Z');
  });

  it('the view shows at once that the client has cancelled', async () => {
    const { server, client, view } = await start();
    client.links['status'] = '9';
    // The message has no content, so the view cannot take the new status from it and has to get it
    // elsewhere.
    const tell = () => server.realtime.publishToUser('1', 'online.appointment.client.status.changed', {});
    // The page joins its channel at a time of its own.
    const timer = setInterval(tell, 200);
    const status = view.locator('vn-appointment-status-select select option:checked');
    // An option inside a closed list does not count as visible, so it is enough that it is in the
    // document.
    await status.getByText('Cancelled by client').waitFor({ state: 'attached' });
    clearInterval(timer);
  });

  it('choices made in a view are all saved when it closes before the first answer, and the calendar shows them', async () => {
    const { page, context, client, view } = await start();
    let release = () => undefined as void;
    // The function given to a Promise runs at once, so `release` is already the real one when the
    // route below is set up.
    const held = new Promise<void>((resolve) => (release = resolve));
    await context.route('**/v1/appointment-clients/*', async (route) => {
      await held;
      await route.continue();
    });
    await view.locator('vn-appointment-status-select select').selectOption({ label: 'No Show' });
    // A status is saved only after this question; the referral source chosen next is not followed
    // by one.
    await page.getByRole('button', { name: 'Confirm', exact: true }).click();
    await view.locator('vn-referral-source-select select').selectOption({ label: 'Google' });
    await view.getByRole('button', { name: 'Close' }).click();
    await view.waitFor({ state: 'detached' });
    // Only now may the requests go on, after the view that sent them has gone.
    release();
    await page.locator('button.highlighted').first().getByRole('img', { name: 'No Show' }).waitFor();
    // '6' is what "No Show" leaves in the store. For the referral source it is enough that some
    // link exists.
    await expectEventually(
      () => Promise.resolve([client.links['status'], !!client.links['referralSource']]),
      ['6', true],
    );
  });

  it('arrow keys and letters open the list of statuses and choose none', async () => {
    const { page, view } = await start();
    const select = view.locator('vn-appointment-status-select select');
    await select.evaluate((element: HTMLSelectElement) => {
      // The browser's own list is not part of the document, so showPicker is replaced by a counter
      // in a data attribute. It starts from nothing: three keys give '1', '2', '3'.
      element.showPicker = () => (element.dataset['opened'] = String(Number(element.dataset['opened'] ?? 0) + 1));
    });
    await select.focus();
    for (const key of ['ArrowDown', 'ArrowUp', 'a']) await page.keyboard.press(key);
    assert.equal(await select.getAttribute('data-opened'), '3');
    // Choosing a status would bring up a question, so no dialog means that no key has changed
    // anything.
    assert.equal(await page.getByRole('alertdialog').count(), 0);
  });
});
