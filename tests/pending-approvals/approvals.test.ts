/*
 * Drives the pending appointments and pending clients pages in a browser and compares what they
 * show with the requests they send and the rows in the server's store. Most tests change the store
 * first, or behind the page's back, and then act as a user would. The helper for opening a page
 * records list requests and saves, so a test can prove that something was not sent as well as that
 * it was. Waits for a request are created before the press that causes it, because a quick request
 * would otherwise be missed.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Request } from 'playwright-core';
import type { Row } from '../../server/json-api/store';
import { applicationForTests, emptyPage, type ApplicationOptions } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { confirm, list, press, row } from '../helpers/words';

const open = applicationForTests();
const appointments = '/pending-approvals/appointments';

/** The page for a user, with the requests for its list and those that save something. */
async function openPage({ path, ...options }: ApplicationOptions & { path: string }) {
  // An empty page comes first so that the listeners are in place before the real path loads.
  // Otherwise the first list request could pass unrecorded.
  const application = await open({ user: 'owner', ...options, path: emptyPage });
  const { page, server } = application;
  const saves: unknown[] = [];
  const lists: URL[] = [];
  // The question mark must follow the resource name directly, so reading a single record such as
  // v1/appointment-clients/12?... does not count as a list.
  const isList = (request: Request) => /v1\/(appointment-clients|user-locations)\?/.test(request.url());
  page.on('request', (request) => {
    // A save is recorded when it is sent, not when it is answered, so one whose answer is lost
    // counts too.
    if (request.method() === 'PATCH') saves.push((request.postDataJSON() as { data: unknown }).data);
    if (request.method() === 'GET' && isList(request)) lists.push(new URL(request.url()));
  });
  await page.goto(path);
  return { ...application, store: server.store, saves, lists };
}

describe('pending online appointments', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`get their answer as a status, which stays only when it is saved (${layout})`, async () => {
      const path = `${appointments}?appointment_status_id=1`;
      const { page, context, errors, lists, saves, store } = await openPage({ layout, path });
      const select = page.locator('app-booking-status select').first();
      const shown = async () => (await select.locator('option:checked').innerText()).trim();
      await select.waitFor();
      // The status in the page's address has to reach the very first request, together with the
      // channel that limits the list to online bookings.
      assert.equal(lists[0]!.searchParams.get('filter[appointment_status_id]'), '1');
      assert.equal(lists[0]!.searchParams.get('filter[created_channel]'), 'shared_mobile_application');

      await select.selectOption({ label: 'Confirmed' });
      await page.getByText('Are you sure you want to change the status?').waitFor();
      await page.getByRole('button', { name: 'Cancel' }).click();
      // The select already shows the new choice while the question is open, so cancelling has to
      // put the old one back.
      await expectEventually(shown, 'New');
      assert.deepEqual([saves, errors], [[], []]);

      // This pattern needs a slash and an id after the resource name, so the list itself can still
      // be loaded.
      await context.route('**/v1/appointment-clients/*', (route) => route.abort('internetdisconnected'));
      await select.selectOption({ label: 'Confirmed' });
      const asked = page.waitForRequest(/v1\/appointment-clients\/\d+/);
      // After the failure the select goes back to New but the question stays open, which is why
      // confirm can be pressed again below without choosing anew.
      await confirm(page);
      await page.getByText('No internet connection!').first().waitFor();
      await expectEventually(shown, 'New');

      await context.unroute('**/v1/appointment-clients/*');
      // The client cancels meanwhile, which another press must not undo.
      const [, id] = /(\d+)\?/.exec((await asked).url())!;
      const booking = store.find('appointment-clients', id!)!;
      // Written straight into the store, so the page still believes the booking is New when the
      // question is confirmed again.
      booking.links['status'] = '9';
      await confirm(page);
      await page.getByText('Somebody has changed this status meanwhile.').waitFor();
      const question = page.getByRole('alertdialog', { name: 'Change status' });
      await question.waitFor({ state: 'detached' });
      await expectEventually(shown, 'Cancelled by client');
      // No PATCH has left the page so far, not even during the failure: the page reads the booking
      // before it saves, and stops when the status differs from the one it knew.
      assert.equal(saves.length, 0);

      const { first_name, last_name } = store.linkedOne(booking, 'client')!.attributes;
      // The row is addressed by the client's name here, which also checks that the controls are
      // grouped under it for assistive technology.
      const group = page.getByRole('group', { name: [first_name, last_name].join(' ') }).first();
      await group.getByLabel('Appointment Status').selectOption({ label: 'Confirmed' });
      await confirm(page);
      await question.waitFor({ state: 'detached' });
      await expectEventually(shown, 'Confirmed');
      const status = { data: { type: 'appointment-statuses', id: '2' } };
      // Only the status relationship is sent. With empty attributes, the save cannot overwrite
      // anything else on the booking.
      assert.deepEqual(saves, [{ type: 'appointment-clients', id, attributes: {}, relationships: { status } }]);
      // A list count of 1 means that a successful save updates the row without fetching the list
      // again.
      assert.deepEqual([booking.links['status'], lists.length], ['2', 1]);

      // Nobody else has done what was sent without an answer.
      await context.route('**/v1/appointment-clients/*', async (route) => {
        // Fetching here lets the server carry out the PATCH, and aborting afterwards hides the
        // answer from the page. Reads pass through, so the page can find out what became of its
        // save.
        if (route.request().method() === 'PATCH') await route.fetch();
        await (route.request().method() === 'PATCH' ? route.abort('internetdisconnected') : route.continue());
      });
      await select.selectOption({ label: 'Arrived' });
      await confirm(page);
      // The server holds status 3 although the page saw a failure, and the list has been fetched a
      // second time.
      await expectEventually(() => Promise.resolve([booking.links['status'], lists.length]), ['3', 2]);
      await confirm(page);
      await question.waitFor({ state: 'detached' });
      // The two saves are Confirmed and Arrived. The second press on Arrived found the wanted
      // status already stored and sent no third one.
      assert.equal(saves.length, 2);
    });
  }

  for (const layout of ['desktop', 'phone'] as const) {
    it(`show what is missing, deleted or free, and why a client cancelled (${layout})`, async () => {
      const { page, server } = await open({ layout, user: 'owner', path: emptyPage });
      const { store } = server;
      // Sorted newest first, so the two bookings taken below are the latest ones made online.
      const bookings = store
        .rows('appointment-clients')
        .filter(({ attributes }) => attributes['created_channel'] === 'shared_mobile_application')
        .sort((first, second) =>
          String(second.attributes['created_at']).localeCompare(String(first.attributes['created_at'])),
        );
      const [unassigned, cancelled] = bookings.map((booking) => ({
        booking,
        appointment: store.linkedOne(booking, 'appointment')!,
      }));
      // The store is prepared before the page is opened, so the first load already contains these
      // states. Only the first service loses its employees, while all of them become free.
      const booked = store.linked(unassigned!.appointment, 'services');
      store.link(booked[0]!, 'employees', []);
      for (const { attributes } of booked) Object.assign(attributes, { price_type: 'free', price: '0.00' });
      store.link(cancelled!.booking, 'status', '9');
      cancelled!.booking.attributes['cancellation_reason'] = 'Caught a <b>cold</b>';
      cancelled!.appointment.attributes['deleted_at'] = '2026-01-05T10:00:00Z';
      await page.goto(appointments);
      const rowOf = ({ appointment }: { appointment: Row }) => row(page, String(appointment.attributes['local_id']));

      await rowOf(unassigned!).getByText('No employee selected').waitFor();
      await rowOf(unassigned!).getByText('Free').waitFor();
      await page.locator('app-booking-status select').first().waitFor();
      const hint = rowOf(unassigned!).getByText('Edit the reservation and select an employee for the service.');
      // The desktop explains in a hint why there is no status select, whereas the phone shows the
      // select and no hint.
      assert.equal(await hint.count(), layout === 'desktop' ? 1 : 0);
      assert.equal(await rowOf(unassigned!).locator('select').count(), layout === 'desktop' ? 0 : 1);

      if (layout === 'phone')
        await rowOf(cancelled!)
          .getByText(/^Deleted appointment №\d/)
          .waitFor();
      const reason = rowOf(cancelled!).locator('vn-appointment-status-select vn-popover button');
      // A phone has no pointer to hover with, so there the reason has to open on a click.
      await (layout === 'desktop' ? reason.hover() : reason.click());
      // The tags must appear as typed. If the reason were rendered as markup, this text would not
      // be found.
      await page.getByText('Caught a <b>cold</b>').waitFor();

      // He comes after all, which the page hears of at once.
      store.link(cancelled!.booking, 'status', '2');
      // The event carries no data, so the page has to fetch the new status itself.
      const tell = () => server.realtime.publishToUser('1', 'online.appointment.client.status.changed', {});
      // An event published before the page has subscribed would be lost, so it is repeated until
      // the select shows the change.
      const timer = setInterval(tell, 200);
      await expectEventually(
        () =>
          rowOf(cancelled!)
            .locator('select')
            .evaluate((select: HTMLSelectElement) => select.selectedOptions[0]?.text.trim()),
        'Confirmed',
      );
      clearInterval(timer);
    });
  }

  it('get the employee that they lack in one form, also from another business, and then their answer', async () => {
    const { page, server } = await open({ user: 'owner', path: emptyPage });
    const { store } = server;
    // Exactly one service is required, so choosing a single employee completes the appointment.
    const booking = store.rows('appointment-clients').findLast(({ attributes, links }) => {
      const { id } = store.get('appointments', links['appointment'] as string);
      const services = store.rows('appointment-services').filter((booked) => booked.links['appointment'] === id);
      return attributes['created_channel'] === 'shared_mobile_application' && services.length === 1;
    })!;
    // Status 1 keeps the booking inside the filter of the address opened below.
    store.link(booking, 'status', '1');
    const appointment = store.linkedOne(booking, 'appointment')!;
    const [booked] = store.linked(appointment, 'services');
    store.link(booked!, 'employees', []);
    await page.goto(`${appointments}?appointment_status_id=1`);
    const menu = page.locator('app-side-menu');
    await menu.getByRole('button', { name: 'Studio Varnel' }).click();
    await menu.getByRole('button', { name: 'Solo Chair' }).click();
    // Waiting for the collapsed button makes sure that the other business is selected and its menu
    // closed before the row is used.
    await menu.getByRole('button', { name: 'Solo Chair', expanded: false }).waitFor();
    const waiting = row(page, String(appointment.attributes['local_id']));
    // A double click must still open one form only. Two of them would make the strict wait for
    // app-form below fail.
    await waiting.getByRole('button', { name: 'Edit' }).dblclick();
    await page.locator('app-form .service').getByRole('button').first().click();
    await page.locator('vn-form-checkbox-service-employee-list input:enabled').first().click();
    await press(page, 'Submit');
    await press(page.locator('app-form'), 'Save');
    await press(page.locator('app-appointment-update-form'), 'Save');
    await page.locator('app-form').waitFor({ state: 'detached' });
    // Its form offers the clients and services of the selected business.
    await menu.getByRole('button', { name: 'Studio Varnel', expanded: false }).waitFor();

    // The select can be used now that the service has its employee, so the answer follows without
    // a reload.
    await waiting.locator('select').selectOption({ label: 'Confirmed' });
    await confirm(page);
    await expectEventually(() => Promise.resolve(booking.links['status']), '2');
    assert.equal(store.linked(booked!, 'employees').length, 1);
  });

  it('of others stay out of reach for somebody without the reception', async () => {
    const path = `${appointments}?employee_id=1`;
    const { page, lists, store } = await openPage({ path, user: 'stylist' });
    // The account and the employee record are separate rows, matched here by their e-mail address.
    const account = store.rows('users').find(({ attributes }) => attributes['email'] === 'stylist@varnel.test')!;
    const own = store.rows('employees').find(({ attributes }) => attributes['email'] === account.attributes['email'])!;
    await list(page).first().waitFor();

    await page.getByRole('button', { name: 'Filters' }).click();
    await page.getByRole('button', { name: 'Clear all' }).click();
    await expectEventually(() => Promise.resolve(lists.length), 2);
    const wanted = lists.map(({ searchParams }) => searchParams.get('filter[employee_id]'));
    // Both requests ask for the user's own employee: the first despite employee_id=1 in the
    // address, the second despite clearing all filters.
    assert.deepEqual(wanted, [own.id, own.id]);
  });

  for (const layout of ['desktop', 'phone'] as const) {
    it(`are refused aloud to somebody without an own record (${layout})`, async () => {
      const { page, lists } = await openPage({ layout, path: appointments, user: 'moved' });

      await page.getByText('You don’t have permission to access').first().waitFor();
      // The refusal comes before any list is requested, and no loading indicator may be left
      // behind.
      assert.equal(lists.length, 0);
      assert.equal(await page.getByRole('status', { name: 'Loading...' }).count(), 0);
    });
  }
});

describe('pending clients', () => {
  // The desktop reaches the waiting clients by two paths, and both have to behave alike.
  const pages = [
    ['desktop', '/pending-approvals/clients'],
    ['desktop', '/clients/waiting'],
    ['phone', '/pending-approvals/clients'],
  ] as const;
  for (const [layout, path] of pages) {
    it(`are approved after a question, and leave the list of the waiting (${path} on a ${layout})`, async () => {
      const { page, errors, saves, store } = await openPage({ layout, path: `${path}?status=waiting` });
      const rows = list(page);
      await rows.first().waitFor();
      const waiting = await rows.count();
      const first = row(page, 'Mira Stoeva');

      await press(first, 'Approve');
      await page.getByText('Are you sure you want to approve client?').waitFor();
      // Approving must also make the page ask for its notifications again, so the wait starts
      // before the confirmation.
      const counts = page.waitForRequest((request) => request.url().includes('v1/notifications'));
      await confirm(page);
      await first.waitFor({ state: 'detached' });
      await counts;
      await expectEventually(() => rows.count(), waiting - 1);
      const [{ id, attributes, relationships }] = saves as [Record<string, string>];
      // Just the status is sent, so other attributes of the client's record stay as they are.
      assert.deepEqual([attributes, relationships], [{ status: 'approved' }, {}]);
      assert.equal(store.find('user-locations', id!)!.attributes['status'], 'approved');
      assert.deepEqual(errors, []);
    });
  }
});
