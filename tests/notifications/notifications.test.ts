/*
 * Drives the in-app notifications and the news in a browser, against a server whose store the
 * tests read and change directly. The helper open starts an owner with nothing unread, so that the
 * bell's number comes from what a test adds. After it, tell loads a page, waits for the realtime
 * channel and sends a notification, and tellAgain sends another without loading anything. Checks
 * look at the page as well as at the store, and poll where a change arrives later.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page, Route } from 'playwright-core';
import type { Row } from '../../server/json-api/store';
import { notify } from '../../server/types/notifications';
import { applicationForTests, emptyPage, type Application, type ApplicationOptions } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { confirm, dialog, row } from '../helpers/words';

const openApplication = applicationForTests();
const cancelled = 'App\\Notifications\\Appointments\\OnlineAppointmentCancelledNotification';

/** The bell with its number, whose list is a page on phones and a menu on desktops. */
const bell = (page: Page) =>
  page
    .locator('vn-mobile-tabs')
    .getByRole('link', { name: /^Notifications/ })
    .or(page.locator('vn-desktop-top-menu').getByRole('button', { name: /^Notifications/ }));
/**
 * Gives back a function and not a number, so that expectEventually can read the bell afresh. With
 * nothing unread the text is empty, hence the comparisons with ''.
 */
const count = (page: Page) => async () => (await bell(page).innerText()).trim();

/** An owner who has read everything. */
async function open(options: ApplicationOptions = {}) {
  // The path stands after the spread, so options can't replace it. The store is changed while the
  // empty page is open, and a test goes to the page it needs afterwards.
  const application = await openApplication({ user: 'owner', ...options, path: emptyPage });
  const { store } = application.server;
  const owner = store.rows('users').find(({ attributes }) => attributes['email'] === 'owner@varnel.test')!;
  const now = new Date().toISOString();
  // Rows that already have a read date keep it.
  for (const { attributes } of store.rows('notifications')) attributes['read_at'] ??= now;
  const readDate = store.linked(owner, 'settings').find(({ attributes }) => attributes['key'] === 'read_at')!;
  // News has no mark per article but one date in the owner's settings. It is written without zone
  // and fraction: 2026-03-29T10:15:30.123Z becomes 2026-03-29 10:15:30.
  readDate.attributes['value'] = now.slice(0, 19).replace('T', ' ');
  return { ...application, owner, store, readDate };
}

type Told = Application & Awaited<ReturnType<typeof open>>;

/** The channel is joined a moment after the frame stands. */
async function tell(application: Told, name: string, data = {}) {
  const { page } = application;
  // The wait starts before the page is loaded, because a socket opened during the load would
  // otherwise be missed. Sending has to wait for the subscription too, or the event could go out
  // before the page listens.
  const joined = page.waitForEvent('websocket', (socket) => socket.url().includes('/app/'));
  await page.goto('/clients');
  const socket = await joined;
  await socket.waitForEvent('framereceived', ({ payload }) => String(payload).includes('subscription_succeeded'));
  tellAgain(application, name, data);
}

function tellAgain({ server, owner }: Told, name: string, data = {}): void {
  // The context holds just the store and the events and therefore needs the cast. Should notify
  // come to use another field, the type check would not tell; it would show only when the tests
  // run.
  const context = { store: server.store, events: server.realtime } as unknown as Parameters<typeof notify>[3];
  notify(owner, name, data, context);
}

describe('in-app notifications', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`raise the bell's number, lead to their booking and count as read (${layout})`, async () => {
      const application = await open({ layout });
      const { page, store, errors } = application;
      // Nobody is asked for the schedule of a month that clients can't book yet.
      const isAdvance = ({ attributes }: Row) => attributes['key'] === 'max_advance_availability_time';
      for (const { attributes } of store.rows('settings').filter(isAdvance)) attributes['value'] = 0;
      // She works at another location than the one where the owner is.
      const petya = store.rows('employees').find(({ attributes }) => attributes['last_name'] === 'Koleva')!;
      // The link may hold one id or a list of them. Wrapping and flattening makes a list of
      // either: '5' becomes ['5'], and ['5', '6'] stays as it is.
      const isHers = ({ links }: Row) => [links['employees']].flat().includes(petya.id);
      const booked = store.rows('appointment-services').find(isHers)!;
      const { start_at: datetime } = booked.attributes;
      const id = booked.links['appointment'];
      // The notice has to show this markup as plain text. The filter below looks for the tags
      // among the words of the row, and they would not be there if the name were rendered as HTML.
      const client_names = 'Ana <img src=x onerror=alert(1)> & <b>Co</b>';
      await tell(application, cancelled, { id, datetime, client_names, employees: booked.links['employees'] });
      await expectEventually(count(page), '1');

      await bell(page).click();
      const words = 'Ana <img src=x onerror=alert(1)> & <b>Co</b> canceled appointment at';
      const notice = row(page, 'Canceled appointment').filter({ hasText: words }).first();
      await notice.click();
      // The day is cut from the start of the booking, so 2026-03-29T11:00:00 leads to
      // date=2026-03-29.
      await page.waitForURL(`**/calendar?date=${String(datetime).slice(0, 10)}&appointmentId=${String(id)}&**`);
      await page.locator('.highlighted').first().waitFor();
      await expectEventually(count(page), '');
      assert.deepEqual(errors, []);
    });
  }

  it('of a kind that nobody knows, and of a booking that is gone, do no harm', async () => {
    const application = await open();
    const { page, context, errors } = application;
    // Plain objects inherit a toString, so a lookup of kinds by name in an object would find a
    // function here instead of nothing. The page still has to call it unknown.
    await tell(application, 'toString', {});
    await expectEventually(count(page), '1');
    await bell(page).click();
    await row(page, 'Unknown notification').click();
    await expectEventually(count(page), '');

    assert.deepEqual(errors, []);

    const datetime = `${new Date().toISOString().slice(0, 10)}T11:00:00`;
    // This loads the clients page again, so the second notification arrives over a new channel.
    await tell(application, cancelled, { id: 999999, datetime, client_names: 'Ana', employees: [] });
    await expectEventually(count(page), '1');
    await bell(page).click();
    await row(page, 'Canceled appointment').filter({ hasText: ', 11:00.' }).first().waitFor();
    // The open list shows what comes.
    const later = { id: 999999, datetime: datetime.replace('11:00', '12:30'), client_names: 'Ana', employees: [] };
    tellAgain(application, cancelled, later);
    await row(page, 'Canceled appointment').filter({ hasText: ', 12:30.' }).waitFor();

    // Whoever goes elsewhere while the booking is on its way stays there.
    const goOn = async (route: Route) => {
      // Holds the request for the booking until the employees page is on show, so that the answer
      // is certain to come after the user has moved on.
      await page.locator('app-side-menu').getByRole('link', { name: 'Employees' }).click();
      await row(page, 'Ivan Markov').waitFor();
      await route.continue();
    };
    // Only the first request is held. The second click on the notice, at the end, needs its
    // request to pass normally.
    await context.route('**/appointments/999999?*', goOn, { times: 1 });
    // Set up before the click, since the response might otherwise be over before anyone waits for
    // it.
    const refusal = page.waitForResponse('**/appointments/999999?*');
    await row(page, 'Canceled appointment').first().click();
    await refusal;
    // Opening the bell and waiting for its list gives the page time to act on the answer. Checked
    // straight away, the address could still be right merely because nothing had happened yet.
    await bell(page).click();
    await row(page, 'Canceled appointment').first().waitFor();
    assert.match(page.url(), /employees$/);

    // Nobody leaves this time, so the same notice does lead to the calendar, although the booking
    // doesn't exist.
    await row(page, 'Canceled appointment').first().click();
    await page.waitForURL('**/calendar?**appointmentId=999999**');
    await page.locator('vn-calendar-grid').waitFor();
  });

  it('are all marked as read at once, on the server too', async () => {
    // Starts without the helper open, which would have marked everything as read beforehand.
    const { page, store, context } = await openApplication({
      user: 'owner',
      layout: 'phone',
      path: '/notifications',
    }).then((application) => ({ ...application, store: application.server.store }));
    await row(page, 'New client registration').first().waitFor();
    // The first attempt fails on the network. The notices must stay unread and the question must
    // stay open, because further down it is confirmed again without pressing the button anew.
    await context.route('**/read-all', (route) => route.abort('internetdisconnected'));
    await page.getByRole('button', { name: 'Mark all as read' }).click();
    await confirm(page);
    await page.getByText('No internet connection!').first().waitFor();
    assert.notEqual(await page.locator('.unread').count(), 0);
    const [first] = store.rows('notifications').filter(({ links }) => links['user'] === '1');
    const now = new Date().toISOString();
    for (let more = 0; more < 30; more++) {
      // These rows go into the store after the page has loaded its list, so the second attempt has
      // to cover more than was loaded by then. They share the links of the first row and so belong
      // to the same user.
      store.add('notifications', { ...first!.attributes, created_at: now }, first!.links);
    }

    await context.unroute('**/read-all');
    await confirm(page);
    await expectEventually(() => page.locator('.unread').count(), 0);
    await expectEventually(count(page), '');
    // Rows of other users may stay unread. Without a read date the comparison decides: it is true
    // for them, but false for a row of user '1', which makes the check fail.
    assert.ok(
      store.rows('notifications').every(({ attributes, links }) => attributes['read_at'] ?? links['user'] !== '1'),
    );

    // Back from where one leads the list goes on where it was, also pages below its start.
    const review = row(page, 'Marketing campaign review');
    const activity = page.getByRole('tabpanel', { name: 'Activity' });
    const scrollOn = () => activity.evaluate((list) => list.scrollTo(0, list.scrollHeight));
    // Each try scrolls to the end of what is loaded so far, until the entry has come into the
    // list.
    await expectEventually(() => scrollOn().then(() => review.count()), 1);
    await review.evaluate((entry) => entry.scrollIntoView({ block: 'center' }));
    const { y: before } = (await review.boundingBox())!;
    // A click of the mouse would scroll it out from under the notice first.
    await review.dispatchEvent('click');
    await page.waitForURL('**/marketing-campaigns');
    await page.goBack();
    await review.waitFor();
    // The entry may end up less than 100 pixels from its old place: from 400, a return to 480
    // passes and one to 500 doesn't.
    await expectEventually(async () => Math.abs((await review.boundingBox())!.y - before) < 100, true);

    // The chosen tab has to outlast a visit to another page as well.
    await page.getByRole('tab', { name: 'News' }).click();
    await page.getByRole('link', { name: 'Calendar' }).click();
    await page.waitForURL('**/calendar');
    await page.goBack();
    await page.getByRole('tab', { name: 'News', selected: true }).waitFor();
  });
});

describe('news', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`are read in a dialog and are read from then on (${layout})`, async () => {
      const { page, errors, readDate, store } = await open({ layout });
      // The helper open has just set this date to now. An old one makes later articles unread
      // again, and it has to be in place before the page loads.
      readDate.attributes['value'] = '2020-01-01 00:00:00';
      const isWeekly = ({ attributes }: Row) => attributes['title'] === 'Weekly reports by e-mail';
      const { attributes } = store.rows('news').find(isWeekly)!;
      attributes['description'] = '<a href="https://partner.example/">Your figures</a>';
      attributes['body'] = '<a href="https://partner.example/">Learn more</a> <a href="/wallet">Pay in</a>';
      await page.goto('/clients');
      // The important article opens by itself, and takes the read date past it.
      await dialog(page).getByText('New prices for SMS').waitFor();
      await dialog(page).getByRole('button', { name: 'Close' }).click();
      await expectEventually(count(page), '2');

      await bell(page).click();
      await page.getByRole('tab', { name: 'News' }).click();
      // A full page load would drop this mark from the window. Finding it after the move to the
      // wallet proves that the link was followed within the running application.
      await page.evaluate(() => Object.assign(window, { isSame: true }));
      const entry = row(page, 'Weekly reports by e-mail');
      const more = entry.getByRole('button', { name: 'read more', exact: true });
      // On phones the click lands on text that the description wraps in a link, and it has to open
      // the article all the same.
      await (layout === 'phone' ? entry.getByText('Your figures') : more).click();
      // Other sites open beside the application, and its own pages in it.
      const beside = page.waitForEvent('popup');
      await dialog(page).getByText('Learn more').click();
      await (await beside).close();
      await dialog(page).getByText('Pay in').click();
      await page.waitForURL('**/wallet');
      assert.ok(await page.evaluate(() => 'isSame' in window));
      await dialog(page).waitFor({ state: 'detached' });
      await expectEventually(count(page), '');

      await page.reload();
      // A dialog that opens by itself does so some time after the load, so counting dialogs any
      // earlier could give 0 without proving anything. The reload shows that the read date was
      // kept outside the page.
      await page.waitForLoadState('networkidle');
      await expectEventually(count(page), '');
      assert.equal(await page.getByRole('dialog').count(), 0);
      assert.deepEqual(errors, []);
    });
  }
});
