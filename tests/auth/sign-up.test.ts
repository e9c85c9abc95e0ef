/*
 * Follows a visitor from the intro or the sign-in page through the registration form to the
 * welcome page, and checks in the server's store what came of it. Most cases share one pattern:
 * fillIn types valid data, press sends it, and created or assertOneAccount counts the matching
 * rows. Between these steps the tests hold back, abort or answer requests themselves, to show that
 * a repeated attempt neither doubles an account nor loses what was typed.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import type { StandInServer } from '../../server/server';
import { applicationForTests, emptyPage, signIn, type Layout } from '../helpers/application';
import { loseAnswer } from '../helpers/lose-answer';
import { email, fillIn } from '../helpers/sign-up';

const open = applicationForTests();

function press(page: Page): Promise<void> {
  return page.getByRole('button', { name: 'Get Started' }).click();
}

/**
 * Finds the result of a sign-up by last name and business name. Both have to stay the same as what
 * fillIn types, or the tests that expect empty lists would pass without proving anything.
 */
function created({ store }: StandInServer) {
  const users = store.rows('users').filter(({ attributes }) => attributes['last_name'] === 'Ferdinandova');
  const businesses = store.rows('businesses').filter(({ attributes }) => attributes['name'] === 'Studio Rada');
  return { users, businesses };
}

/**
 * Both counts are compared at once, so a failure shows which one is off: [2, 1] means a second
 * user but no second business.
 */
function assertOneAccount(server: StandInServer): void {
  const { users, businesses } = created(server);
  assert.deepEqual([users.length, businesses.length], [1, 1]);
}

/**
 * Names that must not turn up among the attributes of the request. Five of them, such as
 * phone_country and business_type, go out as relationships with camel-case keys instead;
 * accept_terms and user_id have no counterpart there.
 */
const notSent = ['accept_terms', 'phone_country', 'country', 'language', 'currency', 'business_type', 'user_id'];

describe('signing up', () => {
  for (const layout of ['desktop', 'phone'] as Layout[]) {
    it(`creates an account with its first business and opens the calendar, on a ${layout}`, async () => {
      const { page, server, errors } = await open({ layout, path: '/auth/login' });
      await page.getByRole('button', { name: 'Sign up now as a business partners' }).click();
      await page.getByRole('button', { name: 'Bulgaria (Europe/Sofia - Euro) - Bulgarian' }).waitFor();
      assert.equal(await page.title(), 'Registration');
      await fillIn(page);
      // Taken before the press and compared at the end: equal lengths mean that the way to the
      // calendar added no entry to the history.
      const entries = await page.evaluate(() => history.length);
      // The wait starts together with the press, because a request sent before anybody listens
      // would be missed. The method is checked since the address alone does not tell a creation
      // from other requests.
      const [request] = await Promise.all([
        page.waitForRequest((sent) => sent.url().endsWith('/v1/users') && sent.method() === 'POST'),
        press(page),
      ]);

      await page.getByText('Registration completed successfully!').waitFor();
      await page.waitForURL('**/welcome');
      await page.locator('app-shell router-outlet').waitFor({ state: 'attached' });
      assertOneAccount(server);
      const { data } = request.postDataJSON() as { data: { id?: string; attributes: object; relationships: object } };
      // The filter keeps the forbidden names that were found, so a failure prints them. The id has
      // to be absent, too.
      assert.deepEqual([data.id, notSent.filter((name) => name in data.attributes)], [undefined, []]);
      assert.deepEqual(Object.keys(data.relationships).sort(), [
        'businessType',
        'country',
        'currency',
        'language',
        'phoneCountry',
      ]);
      assert.deepEqual(errors, []);
      assert.equal(await page.evaluate(() => history.length), entries);
    });
  }

  it('asks once, however often the button and the Enter key are pressed', async () => {
    const { page, server, context } = await open({ layout: 'phone', path: emptyPage });
    // The promise runs its function at once, so arrive already holds the real resolve when it is
    // called. Until then both routes below keep their requests waiting.
    let arrive = () => undefined as void;
    const arrived = new Promise<void>((resolve) => (arrive = resolve));
    // Nobody has to choose the country that is still being looked up.
    await context.route('**/v1/countries?*', (route) => arrived.then(() => route.continue()));
    await page.goto('/auth/register');
    await fillIn(page);
    let asked = 0;
    await context.route('**/v1/users', async (route) => {
      // Counting comes before the waiting, so a second request would be noticed even while the
      // first is still held.
      if (route.request().method() === 'POST') asked++;
      await arrived;
      await route.continue();
    });
    // Two clicks and the Enter key make three attempts before arrive lets anything through. Still,
    // asked has to end at 1.
    await page.getByRole('button', { name: 'Get Started' }).dblclick();
    await page.getByLabel('Business Name').press('Enter');
    arrive();

    await page.waitForURL('**/welcome');
    assert.equal(asked, 1);
    assertOneAccount(server);
  });

  it('only signs in when the connection was lost after the account had been created', async () => {
    const { page, server, context } = await open({ path: '/auth/register' });
    await fillIn(page);
    // Only the request for the token fails, so the account exists on the server while its owner is
    // not signed in.
    await context.route('**/oauth/token', (route) => route.abort('internetdisconnected'));
    await press(page);
    await page.getByText('No internet connection!').waitFor();
    assertOneAccount(server);

    await context.unroute('**/oauth/token');
    // The same button now has to skip the creation and fetch only the token. Another creation
    // would change the counts or be refused because the address is taken.
    await press(page);
    await page.waitForURL('**/welcome');
    assertOneAccount(server);
  });

  it('finds the account again whose answer was lost', async () => {
    const { page, server, context } = await open({ path: '/auth/register' });
    await fillIn(page);
    // Here the page does not even learn that the account was created, unlike in the test before,
    // so it cannot simply go on with the token.
    await loseAnswer(context, '**/v1/users');
    await press(page);
    await page.getByText('No internet connection!').waitFor();

    await press(page);
    await page.waitForURL('**/welcome');
    // count looks once and does not wait, which is enough here because the welcome page has
    // already opened.
    assert.equal(await page.getByText('The email has already been taken.').count(), 0);
    assertOneAccount(server);
  });

  it('leads to the sign-in page when the new account is refused there', async () => {
    const { page, server } = await open({ path: '/auth/register' });
    await fillIn(page);
    // The account itself is created as usual. Only the token is refused, with a status and not
    // with a broken connection, so trying again from this form is not the way on.
    await page.route('**/oauth/token', (route) =>
      route.fulfill({ status: 401, json: {}, headers: { 'access-control-allow-origin': '*' } }),
    );
    await press(page);

    await page.waitForURL('**/auth/login?redirect=**');
    await page.getByText('Username or password is incorrect.').waitFor();
    assertOneAccount(server);
  });

  it('sends nothing when the bot check fails', async () => {
    // This test sets a site key of its own, and the notice expected below shows that the check
    // then fails.
    const { page, server } = await open({ path: '/auth/register', settings: { googleRecaptchaSiteKey: 'site' } });
    await fillIn(page);
    await press(page);
    await page.getByText('Try again in a few minutes.').waitFor();
    assert.deepEqual(created(server), { users: [], businesses: [] });
  });

  it('says that an address is taken and keeps what was typed', async () => {
    const { page, server } = await open({ path: '/auth/register' });
    await fillIn(page, { Email: 'owner@varnel.test' });
    await press(page);
    await page.getByText('The email has already been taken.').waitFor();
    assert.deepEqual(created(server), { users: [], businesses: [] });

    // Only the address is typed anew. The second attempt can succeed only if the other fields
    // still hold what fillIn put there.
    await page.getByRole('textbox', { name: 'Email' }).fill(email);
    await press(page);
    await page.waitForURL('**/welcome');
    assertOneAccount(server);
  });

  it('names what is wrong before it sends anything', async () => {
    const { page, server } = await open({ path: '/auth/register' });
    // Two fields are wrong at once, and the messages are met in the order of the form: address,
    // password, terms. The password has seven characters and is too short, while secret-8 with its
    // eight is accepted further down.
    await fillIn(page, { Email: 'not-an-email', Password: 'secret7' });
    await press(page);
    await page.getByText('Please correct all form errors').waitFor();
    await page.getByText('Invalid email for this field').waitFor();
    // The combined locator matches only while the text box has the focus, so this waits until the
    // focus has moved to the wrong field.
    await page.getByRole('textbox', { name: 'Email' }).and(page.locator(':focus')).waitFor();

    await page.getByRole('textbox', { name: 'Email' }).fill(email);
    await press(page);
    await page.getByText('This field is too short').waitFor();
    await page.locator('input[type=password]:focus').waitFor();

    await page.locator('input[type=password]').fill('secret-8');
    await page.getByLabel('I agree with').uncheck();
    await press(page);
    await page.getByText('You need to accept our terms!').waitFor();
    await page.getByLabel('I agree with').and(page.locator(':focus')).waitFor();
    assert.deepEqual(created(server), { users: [], businesses: [] });
  });

  it('shows what one agrees to, in the language in use', async () => {
    const { page, context } = await open({
      language: 'bg',
      path: '/auth/register',
      settings: { termsUrl: 'https://salon.test/:language/terms', privacyUrl: 'https://salon.test/privacy' },
    });
    // The pages are answered here with an empty body, so the test does not depend on a host that
    // would have to exist.
    await context.route('https://salon.test/**', (route) => route.fulfill({ body: '' }));
    const addresses: string[] = [];
    for (const name of ['Условия за ползване', 'Политика за поверителност']) {
      // The wait has to begin before the click, or a page that opens quickly would be missed. It
      // is awaited only afterwards, because nothing opens until the button is pressed.
      const opened = context.waitForEvent('page');
      await page.getByRole('button', { name }).click();
      addresses.push((await opened).url());
    }
    // The placeholder :language becomes bg in the first address. The second has none and is opened
    // as it was set.
    assert.deepEqual(addresses, ['https://salon.test/bg/terms', 'https://salon.test/privacy']);
  });

  for (const layout of ['desktop', 'phone'] as Layout[]) {
    it(`leads on after a start without a connection, on a ${layout}`, async () => {
      const { page, server, context } = await open({ layout, path: '/auth/login' });
      // Both patterns are aborted from the sign-in page on, so the registration form has to open
      // without its lists.
      for (const lists of ['**/locale', '**/v1/**']) await context.route(lists, (route) => route.abort());
      await page.getByRole('button', { name: 'Sign up now as a business partners' }).click();
      const countries = '**/v1/countries?*include=*';
      // The abort may end only after this request has failed. If it ended earlier, the form could
      // get its lists at the first attempt and the case would not be tested.
      await page.waitForEvent('requestfailed', (request) => request.url().includes('include=currency'));
      await context.unroute('**/v1/**');
      // The press on a form without lists has to make the application ask for them again.
      await Promise.all([page.waitForResponse(countries), press(page)]);

      await fillIn(page);
      // Nothing was guessed without a connection, so the country, the language and the currency
      // are chosen by hand.
      await page.getByLabel('Country').last().selectOption({ index: 3 });
      await page.getByLabel('Languages').selectOption({ index: 0 });
      await page.getByLabel('Currency').selectOption({ index: 0 });
      if (layout === 'phone') {
        // On phones the first field labelled Country is a separate one and still empty. The press
        // is refused until that is chosen as well.
        await press(page);
        await page.getByText('This field is required').waitFor();
        await page.getByLabel('Country').first().selectOption({ index: 3 });
      }
      await press(page);
      await page.waitForURL('**/welcome');
      assertOneAccount(server);
    });
  }

  it('is not for people who are signed in', async () => {
    const { page } = await open({ user: 'owner', path: '/auth/register' });
    await page.waitForURL('**/calendar**');
  });
});

describe('the intro', () => {
  it('greets visitors on phones, speaks their language and leads to both ways in', async () => {
    const { page, errors } = await open({ layout: 'phone', path: '/clients?from=mail' });
    await page.waitForURL('**/intro?redirect=**');
    await page.getByRole('heading', { name: 'Varnel' }).waitFor();
    await page.locator('app-swipe-hint svg').waitFor();
    await page.getByRole('button', { name: 'Next page' }).click();
    await page.getByRole('heading', { name: 'Digital Solution' }).waitFor();
    await page.getByRole('button', { name: 'English' }).click();
    await page.getByRole('button', { name: 'Български' }).click();
    await page.getByRole('heading', { name: 'СОФТУЕР ОТ ВИСОК КЛАС' }).waitFor();

    await page.getByRole('button', { name: 'Регистрация' }).click();
    // The $ means that the address no longer carries a redirect. The same goes for the sign-in
    // page below.
    await page.waitForURL(/\/auth\/register$/);
    await page.goBack();
    await page.getByRole('button', { name: 'Вход' }).click();
    await page.waitForURL(/\/auth\/login$/);
    assert.deepEqual(errors, []);
  });

  it('keeps out of the way once the window is wide, and after it the calendar opens', async () => {
    const { page } = await open({ layout: 'phone', path: '/auth/login' });
    await page.setViewportSize({ width: 1440, height: 900 });
    // pushState changes the address without loading anything and sends no event, so popstate is
    // dispatched by hand to make the router look. A goto would start the application anew instead.
    await page.evaluate(() => {
      history.pushState(null, '', '/intro');
      dispatchEvent(new PopStateEvent('popstate'));
    });
    // The value intro-completed stands where a wanted page would be, but it names none, so signing
    // in has to end at the calendar.
    await page.waitForURL('**/auth/login?redirect=intro-completed');
    await signIn(page);
    await page.waitForURL('**/calendar');
  });
});
