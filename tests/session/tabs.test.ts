/*
 * Opens several pages in one browser context, which share local storage but not session storage,
 * and checks what passes between them. The tests for two tabs add a second one with `openTab`, act
 * in one tab and wait for the effect in the other: a chosen location stays where it was chosen,
 * while signing in and out reaches both. A session ends either through the menu or behind the
 * application's back on the server. The last test lists what is still stored after a session and
 * then signs in somebody else in the same context.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { parse } from 'flatted';
import type { BrowserContext, Page } from 'playwright-core';
import { applicationForTests, signIn, type Application } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

const open = applicationForTests();

const frame = (page: Page) => page.locator('app-shell router-outlet');

/** Another tab of the same browser, on a page of somebody who is signed in. */
async function openTab(context: BrowserContext, path: string): Promise<Page> {
  const tab = await context.newPage();
  await tab.goto(path);
  // The outlet is an empty element that Playwright would not count as visible, so only its
  // presence is awaited.
  await frame(tab).waitFor({ state: 'attached' });
  return tab;
}

/**
 * Works only while the owner is signed in, because the profile button is found by her name. The
 * closing wildcard accepts a login address with or without a redirect in its query.
 */
async function signOut(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Nadia Kirova' }).click();
  await page.getByText('Logout', { exact: true }).click();
  await page.getByRole('button', { name: 'From device' }).click();
  await page.waitForURL('**/auth/login**');
}

/** The server forgets the browser's token, and one tab finds that out. */
async function endOnServer({ page, server }: Application): Promise<void> {
  const stored = await page.evaluate(() => localStorage.getItem('CapacitorStorage.credentials'));
  // The text is in flatted's format, a list whose parts refer to each other by index, so plain
  // `JSON.parse` would give that list and not the object with the token.
  const { access_token } = parse(stored!) as { access_token: string };
  const headers = { Authorization: `Bearer ${access_token}` };
  // Sent from the test process and not from the page, so no tab notices the logout by itself. The
  // reload that follows makes the first tab meet the server with a token that has ended.
  await fetch(`${server.apiUrl}auth/logout`, { method: 'POST', headers, body: '{"device":"current"}' });
  await page.reload();
  await page.waitForURL('**/auth/login**');
}

/** When a question was last closed, and which way to the realtime server was open. */
const hints = ['check_employees_calendar_working_hours', 'pusherTransportNonTLS'];

/** What a browser keeps when all its windows are closed. */
async function leftOnDevice(page: Page): Promise<string[]> {
  // The function runs inside the browser, where the constants of the test do not exist, so `hints`
  // has to be handed over as an argument.
  return page.evaluate(async (hints) => {
    const kept = Object.keys(localStorage).filter((key) => !hints.includes(key));
    const database = await new Promise<IDBDatabase>((resolve, reject) => {
      const request = indexedDB.open('records');
      request.onsuccess = () => resolve(request.result);
      request.onerror = () => reject(request.error!);
    });
    // Opening a database that does not exist creates an empty one. The store can therefore be
    // absent, and a transaction on it would throw.
    if (!database.objectStoreNames.contains('answers')) return kept;
    const addresses = await new Promise<IDBValidKey[]>((resolve) => {
      const request = database.transaction('answers').objectStore('answers').getAllKeys();
      request.onsuccess = () => resolve(request.result);
    });
    return [...kept, ...addresses.map(String).filter(Boolean)];
  }, hints);
}

describe('two tabs', () => {
  it('keep each its own location, whatever is saved or chosen in the other', async () => {
    const { page, context } = await open({ user: 'owner', path: '/calendar' });
    const other = await openTab(context, '/calendar');
    const location = (tab: Page) => tab.locator('app-calendar-bar select');
    // Gives undefined while nothing is selected, which lets the polling go on until the list of
    // locations is filled.
    const shown = (tab: Page) => location(tab).evaluate((select: HTMLSelectElement) => select.selectedOptions[0]?.text);
    await expectEventually(() => shown(page), 'Lake Street');
    await location(other).selectOption('Mall');
    await page.getByRole('button', { name: 'Nadia Kirova' }).click();
    await page.getByText('Edit profile').click();
    await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    assert.equal(await shown(page), 'Lake Street');
    // Both tabs have to find their own choice again after a reload, Lake Street here and Mall in
    // the other, although their local storage is the same.
    await page.reload();
    await expectEventually(() => shown(page), 'Lake Street');
    await other.reload();
    await expectEventually(() => shown(other), 'Mall');
  });

  it('are signed out together, and signed in together', async () => {
    const { page, context } = await open({ path: '/calendar', user: 'owner' });
    const other = await openTab(context, '/clients');
    await signOut(page);
    // `%2Fclients` is the encoded `/clients`, the page this tab was on. It is where the tab has to
    // return once the first one has signed in.
    await other.waitForURL('**/auth/login?redirect=%2Fclients');
    assert.equal(await other.getByText('Laura Minkova').count(), 0);

    await signIn(page, 'reception');
    await other.waitForURL('**/clients');
    await other.getByText('Laura Minkova').first().waitFor();
  });

  it('keep what was typed when the same person signs in again', async () => {
    const application = await open({ path: '/calendar', user: 'owner' });
    const { page, context, server } = application;
    const other = await openTab(context, '/clients');
    await other.getByRole('button', { name: 'New client' }).first().click();
    await other.getByLabel('First Name').fill('Zornitsa');

    await endOnServer(application);
    await signIn(page, 'Owner');
    // Had the tab been loaded anew in the meantime, the dialog and the typed name would be gone
    // and this click would time out.
    await other.getByRole('dialog').getByRole('button', { name: 'Save', exact: true }).click();
    const created = () =>
      server.store.rows('clients').some(({ attributes }) => attributes['first_name'] === 'Zornitsa');
    await expectEventually(() => Promise.resolve(created()), true);
  });

  it('show somebody else nothing of whoever was there before', async () => {
    const application = await open({ path: '/calendar', user: 'owner' });
    const { page, context } = application;
    const other = await openTab(context, '/clients');
    await endOnServer(application);
    // The wait starts before the sign-in, because the other tab may load while `signIn` is still
    // running and the event would then be missed.
    const isLoadedAnew = other.waitForEvent('load');
    await signIn(page, 'stylist');

    await isLoadedAnew;
    await frame(other).waitFor({ state: 'attached' });
    const present = await other.evaluate(() => localStorage.getItem('CapacitorStorage.credentials'));
    assert.equal(present, await page.evaluate(() => localStorage.getItem('CapacitorStorage.credentials')));
  });
});

describe('a session without "Keep me logged in"', () => {
  it('leaves nothing of people or the business on the device, and tells the next person nothing', async () => {
    const { page, context } = await open({ path: '/auth/login' });
    await page.getByText('Keep me logged in').click();
    await signIn(page);
    await page.goto('/clients');
    await page.getByText('Laura Minkova').first().waitFor();
    await page.goto('/calendar');
    await frame(page).waitFor({ state: 'attached' });
    await page.waitForLoadState('networkidle');
    // Answers are written a moment after they have been shown.
    await page.waitForTimeout(600);
    // Both sources are covered: any further key of local storage and any address among the stored
    // answers would lengthen this list. The two hints are already left out.
    assert.deepEqual(await leftOnDevice(page), ['language']);

    await page.close();
    // A page of the same context sees the same local storage and database, but not the session
    // storage of the closed page.
    const next = await context.newPage();
    await next.goto('/');
    await signIn(next, 'moved');
    await next.getByRole('button', { name: 'Vera Ilieva' }).waitFor();
  });
});
