/*
 * Drives the built application in a browser window and checks what surrounds the pages: side menu,
 * profile, notifications, creating and the phone's tabs. Each test gets its own window and its own
 * server with fresh data, so no change carries over to another test. Most go through `open`, which
 * signs in and waits for the frame; a test that must alter the server's data first calls
 * `openApplication` and signs in afterwards. Outcomes are read from the page, from the requests it
 * sends or straight from the server's store.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests, signIn, type ApplicationOptions } from './application';
import { expectEventually } from './expect-eventually';

/**
 * Called once at the top level, because it registers the hooks that close the windows after each
 * test and the shared browser after the last.
 */
const openApplication = applicationForTests();

/**
 * `options` is spread last, so a given `path` replaces the sign-in page; `signIn` then still waits
 * for the sign-in or intro page to come up.
 */
async function open(user: string, options: ApplicationOptions = {}) {
  const application = await openApplication({ path: '/auth/login', ...options });
  await signIn(application.page, user);
  return application;
}

describe('the desktop frame', () => {
  it('takes the user to another business and back after a failure', async () => {
    const { page, context } = await open('owner');
    const menu = page.locator('app-side-menu');
    // The button that opens the list bears the name of the current business, so `from` must be the
    // one in use.
    const choose = async (from: string, to: string) => {
      await menu.getByRole('button', { name: from }).click();
      await menu.getByRole('button', { name: to }).click();
    };
    await choose('Studio Varnel', 'Solo Chair');
    await menu.getByRole('button', { name: 'Solo Chair' }).waitFor();

    // Set only once the menu shows Solo Chair, since the abort could otherwise hit the first
    // switch. From here the move fails, and the menu has to name Solo Chair again.
    await context.route('**/v1/locations?**', (route) => route.abort('internetdisconnected'));
    await choose('Solo Chair', 'Chain of Salons');
    await page.getByText('No internet connection!').waitFor();
    await menu.getByRole('button', { name: 'Solo Chair' }).waitFor();

    await context.unroute('**/v1/locations?**');
    // Solo Chair after a fresh start shows that the failed choice was not kept either.
    await page.reload();
    await menu.getByRole('button', { name: 'Solo Chair' }).waitFor();
  });

  it('remembers the folded menu', async () => {
    const { page } = await open('owner');
    // `boundingBox` gives null while the menu is not visible and the read then throws instead of
    // trying again, hence the wait for the menu after the reload. Rounding lets 79.6 count as 80.
    const width = async () => Math.round((await page.locator('app-side-menu').boundingBox())!.width);
    await page.getByRole('button', { name: 'Menu' }).click();
    await expectEventually(width, 80);
    await page.reload();
    await page.locator('app-side-menu').waitFor();

    await expectEventually(width, 80);
  });

  it('names the entries of the folded menu, and has its parents expanded again after unfolding', async () => {
    const { page } = await open('owner');
    const menu = page.locator('app-side-menu');
    const taxes = menu.getByRole('button', { name: 'Taxes' });
    const fold = menu.getByRole('button', { name: 'Menu' });
    await menu.getByRole('button', { name: 'Settings' }).click();
    await taxes.waitFor();

    await fold.click();
    await taxes.waitFor({ state: 'hidden' });
    await menu.getByRole('link', { name: 'Clients' }).waitFor();
    await menu.getByRole('button', { name: 'Studio Varnel' }).waitFor();
    const settings = menu.getByRole('button', { name: 'Settings' });
    await settings.click();
    // Focus moves into the opened entries first, so Escape has to hand it back to Settings; left
    // on Settings, the check below would prove nothing.
    await taxes.focus();
    await page.keyboard.press('Escape');
    await taxes.waitFor({ state: 'hidden' });
    assert.ok(await settings.evaluate((button) => button === document.activeElement));

    // Settings was expanded before folding, so Taxes must reappear without another click, although
    // Escape closed it meanwhile.
    await fold.click();
    await taxes.waitFor();
  });

  it('keeps the language on the profile and speaks it everywhere at once', async () => {
    const { page, server } = await open('owner');
    await page.getByRole('button', { name: 'Nadia Kirova' }).click();
    await page.getByRole('button', { name: 'English' }).click();
    await page.getByRole('button', { name: 'Български' }).click();
    await page.getByRole('heading', { name: 'Календар' }).waitFor();

    // The language is a link to another row, so the locale is found by following it from the
    // owner's row.
    const locale = () => {
      const owner = server.store.rows('users').find(({ attributes }) => attributes['email'] === 'owner@varnel.test')!;
      return Promise.resolve(server.store.linkedOne(owner, 'language')?.attributes['locale']);
    };
    await expectEventually(locale, 'bg');
  });

  it('says why somebody may not book, and opens nothing', async () => {
    const { page, server } = await openApplication({ path: '/auth/login' });
    // Done before signing in, so the page never receives the earlier permissions. Emptying them
    // for all employees spares finding the stylist's row.
    for (const employee of server.store.rows('employees')) server.store.link(employee, 'permissions', []);
    await signIn(page, 'stylist');
    await page.getByRole('button', { name: 'Create new...' }).click();
    await page.getByRole('button', { name: 'New Appointment' }).click();

    await page.getByText('You`re not allowed to create an appointment.').waitFor();
    // `count` does not wait, so the message has to be seen first; a zero before it could merely
    // mean too early.
    assert.equal(await page.getByRole('dialog').count(), 0);
  });

  it('counts anew when the server tells of something', async () => {
    const { page, server } = await open('reception');
    const bell = page.locator('vn-desktop-top-menu').getByRole('button', { name: 'Notifications' });
    await bell.waitFor();
    // Listens before anything is published and is awaited only later, as awaiting it here would
    // hold up the publishing that causes the request.
    const reload = page.waitForRequest('**/v1/notifications?**');
    // The channel is joined a moment after the frame stands.
    const timer = setInterval(() => server.realtime.publishToUser('2', 'notifications.database.created', {}), 200);
    await reload;
    clearInterval(timer);
  });

  it('signs out from this device or from all', async () => {
    const { page, server } = await open('owner');
    const requests: unknown[] = [];
    page.on(
      'request',
      (request) => request.url() === `${server.apiUrl}auth/logout` && requests.push(request.postDataJSON()),
    );
    await page.getByRole('button', { name: 'Nadia Kirova' }).click();
    await page.getByRole('button', { name: 'Logout' }).click();
    await page.getByRole('button', { name: 'All devices' }).click();
    await page.waitForURL('**/auth/login');

    // Comparing the whole list also proves that the page asked exactly once.
    assert.deepEqual(requests, [{ platforms: ['desktop'], device: 'all' }]);
    await page.goto('/calendar');
    await page.waitForURL('**/auth/login?redirect=**');
  });
});

describe('the phone frame', () => {
  it('marks the tab of the page and offers what can be added', async () => {
    const { page } = await open('owner', { layout: 'phone' });
    const tabs = page.locator('vn-mobile-tabs');
    // Attribute and id must meet in one element, so a mark on another tab does not pass.
    await tabs.locator('[aria-current=page]#mobile-navigation-appointments').waitFor();
    await tabs.getByRole('button', { name: 'Create new...' }).click();
    const sheet = page.getByRole('dialog', { name: "What's your action?" });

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
