/*
 * Goes through the desktop and phone frames as a user does, finding most controls by their visible
 * names. Where the page alone cannot prove a result, the tests look at the requests it sends or at
 * the records in the server's store. Waits for a request are created before the action that causes
 * it, since a request that has already gone out would not be seen. Two tests begin on `emptyPage`,
 * so that permissions or the socket can be prepared before the application itself is opened.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { WebSocketRoute } from 'playwright-core';
import { applicationForTests, emptyPage, signIn } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

const open = applicationForTests();

describe('the desktop frame', () => {
  it('takes the user to another business and back after a failure', async () => {
    const { page, context } = await open({ user: 'owner', path: '/reports/payments/by-date?employee_id=2' });
    const menu = page.locator('app-side-menu');
    // The button that opens the list bears the name of the current business, so `from` has to be
    // the one in use at that moment.
    const choose = async (from: string, to: string) => {
      await menu.getByRole('button', { name: from }).click();
      await menu.getByRole('button', { name: to }).click();
    };
    // Whoever saves something of the same business keeps the filters.
    await page.getByRole('button', { name: 'Nadia Kirova' }).click();
    await page.getByRole('button', { name: 'Edit profile' }).click();
    const renewed = page.waitForRequest('**/reports/payments/by-date**');
    await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click();
    // The brackets may be percent-encoded in the address: `%5Bemployee_id%5D=2` has to be decoded
    // before the pattern can match.
    assert.match(decodeURIComponent((await renewed).url()), /\[employee_id\]=2/);

    await choose('Studio Varnel', 'Solo Chair');
    await menu.getByRole('button', { name: 'Solo Chair' }).waitFor();
    // Its people are not those of the other business.
    await page.waitForURL(({ search }) => !search.includes('employee_id'));

    // Cuts off only the locations, so the change of business begins and then fails on the way. The
    // menu has to show Solo Chair again afterwards.
    await context.route('**/v1/locations?**', (route) => route.abort('internetdisconnected'));
    await choose('Solo Chair', 'Chain of Salons');
    await page.getByText('No internet connection!').waitFor();
    await menu.getByRole('button', { name: 'Solo Chair' }).waitFor();

    await context.unroute('**/v1/locations?**');
    // With the connection restored, a reload shows whether the failed choice was remembered
    // somewhere. Solo Chair has to be there still.
    await page.reload();
    await menu.getByRole('button', { name: 'Solo Chair' }).waitFor();
  });

  it('opens a screen at addresses that name none', async () => {
    const { page } = await open({ layout: 'phone', user: 'owner', path: '/services?category_id=3' });
    // The redirect to the list has to carry the query along, or links with a category would lose
    // their filter.
    await page.waitForURL('**/services/list?category_id=3');
    await page.goto('/reports');
    await page.waitForURL('**/calendar');
  });

  it('remembers the folded menu', async () => {
    const { page } = await open({ user: 'owner' });
    const width = async () => Math.round((await page.locator('app-side-menu').boundingBox())!.width);
    await page.getByRole('button', { name: 'Menu' }).click();
    await expectEventually(width, 80);
    await page.reload();
    // An element that is not visible has no box, and reading its width would throw, so the menu is
    // awaited first.
    await page.locator('app-side-menu').waitFor();

    await expectEventually(width, 80);
  });

  it('names the entries of the folded menu, and has its parents expanded again after unfolding', async () => {
    const { page } = await open({ user: 'owner' });
    const menu = page.locator('app-side-menu');
    // An entry below Settings. Whether it is visible tells throughout this test whether that
    // parent is expanded.
    const taxes = menu.getByRole('button', { name: 'Taxes' });
    const fold = menu.getByRole('button', { name: 'Menu' });
    await menu.getByRole('button', { name: 'Settings' }).click();
    await taxes.waitFor();

    await fold.click();
    await taxes.waitFor({ state: 'hidden' });
    // The entries are searched by role and name, so they need an accessible name even while the
    // menu is folded.
    await menu.getByRole('link', { name: 'Clients' }).waitFor();
    await menu.getByRole('button', { name: 'Studio Varnel' }).waitFor();
    const settings = menu.getByRole('button', { name: 'Settings' });
    // In the folded menu this shows the children again. Escape from within them has to hide them
    // and bring the focus back to their parent.
    await settings.click();
    await taxes.focus();
    await page.keyboard.press('Escape');
    await taxes.waitFor({ state: 'hidden' });
    assert.ok(await settings.evaluate((button) => button === document.activeElement));

    await fold.click();
    // No second click on Settings happens here: the parent expanded before the folding has to open
    // by itself.
    await taxes.waitFor();
  });

  it('takes the tooltip of a button away while its menu is open', async () => {
    const { page } = await open({ user: 'owner' });
    const tooltip = page.getByRole('tooltip');
    for (const name of ['Pending Approval', 'Create new...', 'Nadia Kirova']) {
      const button = page.locator('vn-desktop-top-menu').getByRole('button', { name });
      await button.hover();
      await tooltip.waitFor();
      await button.click();
      await tooltip.waitFor({ state: 'detached' });
      await page.keyboard.press('Escape');
      // Takes the pointer off the button, which ends the hover. Otherwise a tooltip could remain
      // into the next round, where the locator expects just one.
      await page.mouse.move(600, 500);
      await tooltip.waitFor({ state: 'detached' });
    }
  });

  it('keeps the language on the profile and speaks it everywhere at once', async () => {
    const { page, server } = await open({ user: 'owner' });
    await page.getByRole('button', { name: 'Nadia Kirova' }).click();
    await page.getByRole('button', { name: 'English' }).click();
    await page.getByRole('button', { name: 'Български' }).click();
    await page.getByRole('heading', { name: 'Календар' }).waitFor();
    const menu = page.locator('app-side-menu');
    await menu.getByRole('button', { name: 'Работно време' }).click();
    await menu.getByRole('button', { name: 'На служителите' }).click();
    await page.getByRole('heading', { name: 'Работно време и график на служителите' }).waitFor();

    // Looks the link up in the store at each call, so it can be polled until the save arrives. It
    // gives undefined while no language is linked.
    const locale = () => {
      const owner = server.store.rows('users').find(({ attributes }) => attributes['email'] === 'owner@varnel.test')!;
      return Promise.resolve(server.store.linkedOne(owner, 'language')?.attributes['locale']);
    };
    await expectEventually(locale, 'bg');
  });

  it('says why somebody may not book, and opens nothing', async () => {
    const { page, server } = await open({ user: 'stylist', path: emptyPage });
    // Done before the application is opened, so that it starts with the permissions already gone.
    // All employees lose theirs, which spares finding the one who belongs to the stylist.
    for (const employee of server.store.rows('employees')) server.store.link(employee, 'permissions', []);
    await page.goto('/');
    await page.getByRole('button', { name: 'Create new...' }).click();
    await page.getByRole('button', { name: 'New Appointment', exact: true }).click();

    await page.getByText('You`re not allowed to create an appointment.').waitFor();
    // Counting does not wait, so it comes after the message, when the press has demonstrably been
    // handled.
    assert.equal(await page.getByRole('dialog').count(), 0);
  });

  it('counts anew when the server tells of something, and after a lost connection', async () => {
    const { page, server } = await open({ user: 'reception', path: emptyPage });
    const connections: WebSocketRoute[] = [];
    // Applies only to sockets opened from now on, hence the start on an empty page. Each
    // connection is passed on to the server and kept, so that the test can cut it later.
    await page.routeWebSocket(/\/app\//, (connection) => {
      connection.connectToServer();
      connections.push(connection);
    });
    await page.goto('/');
    const bell = page.locator('vn-desktop-top-menu').getByRole('button', { name: 'Notifications' });
    await bell.waitFor();
    const reload = page.waitForRequest('**/v1/notifications?**');
    // The channel is joined a moment after the frame stands.
    const timer = setInterval(() => server.realtime.publishToUser('2', 'notifications.database.created', {}), 200);
    await reload;
    // The event is repeated every 200 ms until one leads to a request. It has to stop here, as
    // further events could cause the very request that the lost connection is to explain below.
    clearInterval(timer);
    await page.waitForLoadState('networkidle');

    const later = page.waitForRequest('**/v1/notifications?**');
    // Closes the first socket as the page sees it. No event is published any more, so the next
    // request has to come from the recovery.
    await connections[0]!.close();
    await later;
  });

  it('counts for each user anew, also without a reload', async () => {
    const { page } = await open({ user: 'owner' });
    const bell = page.locator('vn-desktop-top-menu').getByRole('button', { name: 'Notifications' });
    const signOut = async () => {
      await page.locator('vn-desktop-top-menu .profile').click();
      await page.getByRole('button', { name: 'Logout' }).click();
      await page.getByRole('button', { name: 'From device' }).click();
      await page.waitForURL('**/auth/login');
    };
    // The owner's count has to be on the screen before signing out; otherwise there would be
    // nothing that could wrongly stay for the next user.
    await bell.getByText('9+').waitFor();
    await signOut();
    await signIn(page, 'reception');
    await page.waitForLoadState('networkidle');
    const after = await bell.innerText();
    await page.reload();
    await page.waitForLoadState('networkidle');

    // The reload drops whatever the page held in memory, so its count is the measure. The one
    // shown right after the change of user has to equal it.
    await expectEventually(() => bell.innerText(), after);
  });

  it('signs out from this device or from all', async () => {
    const { page, server } = await open({ user: 'owner' });
    const requests: unknown[] = [];
    // Keeps the bodies of the logout requests alone. Comparing the full list later also fails if
    // the logout is sent twice.
    page.on(
      'request',
      (request) => request.url() === `${server.apiUrl}auth/logout` && requests.push(request.postDataJSON()),
    );
    await page.getByRole('button', { name: 'Nadia Kirova' }).click();
    await page.getByRole('button', { name: 'Logout' }).click();
    await page.getByRole('button', { name: 'All devices' }).click();
    await page.waitForURL('**/auth/login');

    assert.deepEqual(requests, [{ platforms: ['desktop'], device: 'all' }]);
    // Opening a page that needs a session shows that it has really ended, and not only that the
    // login page was displayed.
    await page.goto('/calendar');
    await page.waitForURL('**/auth/login?redirect=**');
  });
});

describe('the phone frame', () => {
  it('scrolls a page that is longer than the screen, and keeps its tabs in place', async () => {
    const { page } = await open({ layout: 'phone', user: 'owner', path: '/businesses' });
    // A height of 320 makes the list longer than the screen, without which there would be nothing
    // to scroll.
    await page.setViewportSize({ width: 390, height: 320 });
    const last = page.getByRole('button', { name: 'Bare Walls' });
    await last.scrollIntoViewIfNeeded();

    const [button, tabs] = [(await last.boundingBox())!, (await page.locator('vn-mobile-tabs').boundingBox())!];
    // Boxes are measured from the top of the window, so the button's lower edge must not lie below
    // the bar's upper one. If the bar starts at 260 and is 60 high, it ends at 320, the edge of
    // the screen.
    assert.ok(button.y + button.height <= tabs.y);
    assert.equal(Math.round(tabs.y + tabs.height), 320);

    // At the very end of the content the last button also has to clear the create button, which is
    // measured separately because it may reach higher than the bar.
    await page.locator('vn-mobile-content').evaluate((content) => content.scrollTo(0, content.scrollHeight));
    const [end, create] = [(await last.boundingBox())!, (await page.locator('vn-mobile-tabs .create').boundingBox())!];
    assert.ok(end.y + end.height <= create.y);
  });

  it('marks the tab of the page and offers what can be added', async () => {
    const { page } = await open({ layout: 'phone', user: 'owner' });
    const tabs = page.locator('vn-mobile-tabs');
    // Both conditions apply to one element, so the appointments tab itself has to be the marked
    // one.
    await tabs.locator('[aria-current=page]#mobile-navigation-appointments').waitFor();
    await tabs.getByRole('button', { name: 'Create new...' }).click();
    const sheet = page.getByRole('dialog', { name: "What's your action?" });

    // Compares the whole list in its order, so an additional, missing or moved entry fails as
    // well.
    assert.deepEqual(await sheet.locator('vn-action-sheet-item').allInnerTexts(), [
      'New Appointment',
      'New Sale',
      'New Client',
      'New Blocked Time',
      'New Expense',
    ]);
    await sheet.getByRole('button', { name: 'Close' }).click();
    await sheet.waitFor({ state: 'hidden' });
  });
});
