/*
 * Checks the lists of appointments and clients that wait for approval, in the desktop and the
 * phone layout for most cases. openPage signs a user in and records two things from then on: the
 * requests that load a list and the bodies of those that save. The tests act on the page and
 * compare these records with the store, which shows what was asked for, what was sent and what was
 * kept.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page, Request } from 'playwright-core';
import { applicationForTests, signIn, type ApplicationOptions } from './application';
import { expectEventually } from './expect-eventually';

const open = applicationForTests();
const appointments = '/pending-approvals/appointments';
const clients = '/pending-approvals/clients';

/** The page for a user, with the requests for its list and those that save something. */
async function openPage(options: ApplicationOptions & { user?: string }) {
  const application = await open(options);
  const { page, server } = application;
  const saves: unknown[] = [];
  const lists: URL[] = [];
  // Asks for the question mark, so that only lists with a query count, not the address of a single
  // record.
  const isList = (request: Request) => /v1\/(appointment-clients|user-locations)\?/.test(request.url());
  page.on('request', (request) => {
    if (request.method() === 'PATCH') saves.push((request.postDataJSON() as { data: unknown }).data);
    if (request.method() === 'GET' && isList(request)) lists.push(new URL(request.url()));
  });
  // Comes after the listener is in place; signing in leads to the page, and its first list request
  // would otherwise be missed.
  await signIn(page, options.user);
  return { ...application, store: server.store, saves, lists };
}

/**
 * Matches the rows of the table as well as the cards, so that one test can serve both layouts.
 */
const rowsOf = (page: Page) => page.locator('tr.item, app-pending-cards vn-mobile-table-row');

describe('pending online appointments', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`get their answer as a status, which stays only when it is saved (${layout})`, async () => {
      const path = `${appointments}?appointment_status_id=1`;
      const { page, context, errors, lists, saves, store } = await openPage({ layout, path });
      const select = page.locator('app-booking-status select').first();
      const shown = async () => (await select.locator('option:checked').innerText()).trim();
      await select.waitFor();
      // The filter in the page's address has to arrive in the very first request.
      assert.equal(lists[0]!.searchParams.get('filter[appointment_status_id]'), '1');
      assert.equal(lists[0]!.searchParams.get('filter[created_channel]'), 'shared_mobile_application');

      await select.selectOption({ label: 'Confirmed' });
      await page.getByText('Are you sure you want to change the status?').waitFor();
      await page.getByRole('button', { name: 'Cancel' }).click();
      // A choice that was cancelled must jump back, though the browser has already changed the
      // list itself.
      await expectEventually(shown, 'New');
      assert.deepEqual([saves, errors], [[], []]);

      // An aborted request is still seen by the listener, so the failed save is recorded as well.
      // That is why the last entry of `saves` is read below.
      await context.route('**/v1/appointment-clients/*', (route) => route.abort('internetdisconnected'));
      await select.selectOption({ label: 'Confirmed' });
      await page.getByRole('button', { name: 'Confirm', exact: true }).click();
      await page.getByText('No internet connection!').first().waitFor();
      await expectEventually(shown, 'New');

      await context.unroute('**/v1/appointment-clients/*');
      // The question has stayed open after the failure, so confirming again is enough, with no
      // second choice.
      await page.getByRole('button', { name: 'Confirm', exact: true }).click();
      await page.getByRole('alertdialog', { name: 'Change status' }).waitFor({ state: 'detached' });
      await expectEventually(shown, 'Confirmed');
      // The id is set apart, as it depends on which row comes first; the rest of the body is
      // compared as a whole and may contain nothing but the status.
      const { id, ...sent } = saves.at(-1) as { id: string };
      const status = { data: { type: 'appointment-statuses', id: '2' } };
      assert.deepEqual(sent, { type: 'appointment-clients', attributes: {}, relationships: { status } });
      assert.equal(store.find('appointment-clients', id)!.links['status'], '2');
      // The answer is shown in place, without loading the list again.
      assert.equal(lists.length, 1);
    });
  }

  it('of others stay out of reach for somebody without the reception', async () => {
    const path = `${appointments}?employee_id=1`;
    const { page, lists, store } = await openPage({ path, user: 'stylist' });
    // The account and the employee are separate rows, matched here by their email.
    const account = store.rows('users').find(({ attributes }) => attributes['email'] === 'stylist@varnel.test')!;
    const own = store.rows('employees').find(({ attributes }) => attributes['email'] === account.attributes['email'])!;
    await rowsOf(page).first().waitFor();

    await page.getByRole('button', { name: 'Filters' }).click();
    await page.getByRole('button', { name: 'Clear all' }).click();
    // Clearing the filters loads the list a second time, which gives the second id to compare.
    await expectEventually(() => Promise.resolve(lists.length), 2);
    const wanted = lists.map(({ searchParams }) => searchParams.get('filter[employee_id]'));
    // Neither employee 1 from the address nor the cleared filter gets through: both requests ask
    // for the user's own id.
    assert.deepEqual(wanted, [own.id, own.id]);
  });

  for (const layout of ['desktop', 'phone'] as const) {
    it(`are refused aloud to somebody without an own record (${layout})`, async () => {
      const { page, lists } = await openPage({ layout, path: appointments, user: 'moved' });

      await page.getByText('You don’t have permission to access').first().waitFor();
      // The refusal comes before any list is asked for, and no loading sign may be left behind.
      assert.equal(lists.length, 0);
      assert.equal(await page.getByRole('status', { name: 'Loading...' }).count(), 0);
    });
  }
});

describe('pending clients', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`are approved or refused after a question, and leave the list of the waiting (${layout})`, async () => {
      const path = `${clients}?status=waiting`;
      const { page, errors, saves, store } = await openPage({ layout, path });
      const rows = rowsOf(page);
      await rows.first().waitFor();
      const waiting = await rows.count();
      const first = rows.filter({ hasText: 'Mira Stoeva' });

      await first.getByRole('button', { name: 'Approve', exact: true }).click();
      await page.getByText('Are you sure you want to approve client?').waitFor();
      // Starts listening before the click, since a request sent earlier would go unnoticed, and is
      // awaited only afterwards.
      const counts = page.waitForRequest((request) => request.url().includes('v1/notifications'));
      await page.getByRole('button', { name: 'Confirm' }).click();
      await first.waitFor({ state: 'detached' });
      await counts;
      // Exactly one row leaves: with 5 waiting, 4 have to remain.
      await expectEventually(() => rows.count(), waiting - 1);
      const [{ id, attributes, relationships }] = saves as [Record<string, string>];
      // The body carries the new status and no relationships, so nothing else about the client is
      // written.
      assert.deepEqual([attributes, relationships], [{ status: 'approved' }, {}]);
      assert.equal(store.find('user-locations', id!)!.attributes['status'], 'approved');
      assert.deepEqual(errors, []);
    });
  }
});
