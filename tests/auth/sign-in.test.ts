/*
 * Drives the application in a browser through signing in and through what can happen to a session
 * afterwards. Tests open a page with the layout, user or path they need, act on it as a user
 * would, and then check the address, the visible texts and sometimes the requests that were sent.
 * Trouble is staged through route handlers or by changing rows of the server's store. Such a
 * change has to be made before the sign-in, navigation or reload that is meant to meet it.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests, emptyPage, signIn } from '../helpers/application';

const open = applicationForTests();

describe('signing in', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`leads to the page that was wanted, on a ${layout}, and asks for nothing twice`, async () => {
      const { page, errors, server } = await open({ layout, path: '/wallet?from=mail' });
      const requests: { url: string; token?: string }[] = [];
      // The listener starts after open has returned, so requests sent before that are not in the
      // list. The token stays undefined for a request without an authorization header.
      page.on('request', (request) => requests.push({ url: request.url(), token: request.headers()['authorization'] }));
      // Nobody is signed in yet, so /wallet gives way to the intro on phones and to the form on
      // desktops. Both addresses carry the wanted page in redirect.
      await page.waitForURL(layout === 'phone' ? '**/intro?redirect=**' : '**/auth/login?redirect=**');
      await signIn(page);

      await page.getByText('Deposit History').first().waitFor();
      // The query has to survive the detour as well, and the $ refuses anything added after it.
      assert.match(page.url(), /\/wallet\?from=mail$/);
      assert.deepEqual(errors, []);
      const api = requests.filter(({ url }) => url.startsWith(server.apiUrl));
      const reads = api.map(({ url }) => url).filter((url) => url.includes('/v1/'));
      // A set drops equal addresses: three reads of two different addresses give 2 against 3 and
      // fail. The method is not looked at, so two different methods on one address count as a
      // repeat too.
      assert.equal(new Set(reads).size, reads.length);
      // The token may travel to the API only. A request that takes it elsewhere stays in this
      // list, and the failing comparison prints its address.
      assert.deepEqual(
        requests.filter(({ url, token }) => token && !url.startsWith(server.apiUrl)),
        [],
      );
    });
  }

  it('opens only pages of the application afterwards', async () => {
    // Browsers read an address that begins with two slashes as another host under the same scheme,
    // so following this one would leave the application.
    const { page, server } = await open({ path: '/auth/login?redirect=//evil.example/x' });
    await signIn(page);

    await page.waitForURL('**/calendar');
    assert.ok(page.url().startsWith(server.siteUrl));
  });

  it('says what is wrong and keeps what was typed', async () => {
    const { page } = await open({ path: '/auth/login' });
    const email = page.getByLabel('Email');
    const submit = page.getByRole('button', { name: 'Sign In' });
    await email.fill('owner@');
    await submit.click();
    await page.getByText('Invalid email for this field').waitFor();

    await email.fill('owner@varnel.test');
    await page.locator('input[type=password]').fill('guessed');
    await submit.click();
    await page.getByText('Username or password is incorrect.').waitFor();
    // The refused attempt must leave the address in its field.
    assert.equal(await email.inputValue(), 'owner@varnel.test');
  });

  it('stays signed in after a reload, and without "Keep me logged in" only as long as the window', async () => {
    const { page, context } = await open({ path: '/auth/login' });
    await page.getByText('Keep me logged in').click();
    await signIn(page);
    await page.reload();
    await page.locator('app-shell router-outlet').waitFor({ state: 'attached' });

    // A second page of the same context shares localStorage with the first but has a
    // sessionStorage of its own. Being asked to sign in here shows that the session was not left
    // where other windows find it.
    const later = await context.newPage();
    await later.goto('/');
    await later.waitForURL('**/auth/login?redirect=**');
  });
});

describe('the session', () => {
  it('waits for the server at the start and goes on when it is back', async () => {
    // Starting on emptyPage leaves room to install the route before the application is opened.
    const { page, context } = await open({ user: 'owner', path: emptyPage });
    await context.route('**/v1/users/me?**', (route) => route.abort('internetdisconnected'));
    await page.goto('/');
    const refresh = page.getByRole('button', { name: 'Refresh' });
    await refresh.waitFor();
    await page.getByRole('alert').getByText('No internet connection!').waitFor();

    // The route has to go before the press, or the new attempt would be aborted like the first.
    await context.unroute('**/v1/users/me?**');
    await refresh.click();
    await page.locator('app-shell router-outlet').waitFor({ state: 'attached' });
    assert.match(page.url(), /\/calendar$/);

    await context.route('**/v1/users/me?**', (route) => route.abort('internetdisconnected'));
    await page.reload();
    await refresh.waitFor();
    await context.unroute('**/v1/users/me?**');
    // Nothing is pressed this time. Aborted requests do not change the browser's own idea of being
    // online, so the event that has to wake the application is sent by hand.
    await page.evaluate(() => dispatchEvent(new Event('online')));
    await page.locator('app-shell router-outlet').waitFor({ state: 'attached' });
  });

  it('leads a business without locations to the page where one can be added', async () => {
    const { page, server } = await open({ path: '/auth/login' });
    for (const location of server.store.rows('locations')) location.attributes['active'] = false;
    await signIn(page);

    await page.waitForURL('**/locations');
    await page.getByText('Please add at least one location!').first().waitFor();
    const others = await page.locator('vn-business-choice').getByRole('button').allInnerTexts();
    assert.deepEqual(others, ['Chain of Salons', 'Solo Chair', 'Bare Walls']);
  });

  it('leads a user without an active business to the list of them, and says nothing of rights', async () => {
    const { page, server } = await open({ user: 'owner', path: emptyPage });
    for (const business of server.store.rows('businesses')) business.attributes['active'] = false;
    await page.goto('/calendar');

    await page.waitForURL('**/businesses');
    // The check for an unwanted notice would pass too early if that notice were still to come, so
    // the requests are left to finish first.
    await page.waitForLoadState('networkidle');
    const notices = await page.locator('vn-toast-list').innerText();
    assert.match(notices, /Please select business!/);
    assert.doesNotMatch(notices, /permission/);
  });

  it('ends when the server no longer knows the token, says so and remembers the page', async () => {
    const { page, context } = await open({ user: 'owner' });
    // Browsers let a page read an answer from another origin only with this header. Without it a
    // 401 would look like a lost connection.
    await context.route('**/v1/users/me?**', (route) =>
      route.fulfill({ status: 401, json: {}, headers: { 'access-control-allow-origin': '*' } }),
    );
    await page.goto('/businesses');

    await page.waitForURL('**/auth/login?redirect=%2Fbusinesses');
    await page.getByText('Your session has ended.').waitFor();
    // getItem gives null for a missing key, so the entry has to be removed and not just emptied.
    assert.equal(await page.evaluate(() => localStorage.getItem('CapacitorStorage.credentials')), null);
  });
});
