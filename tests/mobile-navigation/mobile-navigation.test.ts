/*
 * Tries the phone's menu in a browser: its lists and the way back, the keys in its address,
 * signing out, waiting approvals, the language, the cache and a missing permission. The tests find
 * things through small locator functions and compare the address with pathOf, which is asked again
 * until it fits. Two of them first open settings.js instead of the menu, so that routes or rows
 * can be prepared before the menu itself loads.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import { applicationForTests } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

const openApplication = applicationForTests();
/**
 * An empty key adds nothing to the address, while 'settings' adds '?key=settings'.
 */
const open = (key = '', user = 'owner') =>
  openApplication({ layout: 'phone', user, path: `/mobile-navigation${key && `?key=${key}`}` });

/**
 * Matches part of the text in either case, so 'Settings' finds 'Notifications settings' as well.
 * That is why some callers take the first.
 */
const row = (page: Page, name: string) => page.locator('vn-mobile-table-row').filter({ hasText: name });
const header = (page: Page, name: string) => page.locator('vn-mobile-header').getByText(name, { exact: true });
const back = (page: Page) => page.getByRole('button', { name: 'Back' });
/**
 * Gives a function, not a value, so that expectEventually can read the address afresh. The origin
 * is cut off; the path and the query remain.
 */
const pathOf = (page: Page) => () => Promise.resolve(page.url().replace(/^https?:\/\/[^/]+/, ''));

describe("the phone's menu", () => {
  it('leads into its lists and back, one level at a time', async () => {
    const { page, errors } = await open();
    await page.getByText('Nadia Kirova').waitFor();
    await row(page, 'Settings').first().click();
    await row(page, 'Work Schedule').click();
    await header(page, 'Work Schedule').waitFor();
    await expectEventually(pathOf(page), '/mobile-navigation?key=settings-working-hours');
    // The user's name stands on the first level only, so finding it here would mean that the old
    // list is still on the page.
    assert.equal(await page.getByText('Nadia Kirova').count(), 0);

    await back(page).click();
    await header(page, 'Settings').waitFor();
    await expectEventually(pathOf(page), '/mobile-navigation?key=settings');
    // The thumb and the keyboard go on where they were.
    await page
      .locator(':focus')
      .and(page.getByRole('button', { name: 'Work Schedule' }))
      .waitFor();
    await back(page).click();
    await header(page, 'Navigation').waitFor();
    await expectEventually(pathOf(page), '/mobile-navigation');

    await row(page, 'Settings').first().click();
    await header(page, 'Settings').waitFor();
    // The link leads from inside a list to the first level, like Back.
    await page.getByRole('link', { name: 'Menu' }).click();
    await header(page, 'Navigation').waitFor();
    assert.deepEqual(errors, []);
  });

  it('opens the list that the address names, in capitals too, and runs what has none', async () => {
    const { page } = await open('SETTINGS');
    await header(page, 'Settings').waitFor();
    await row(page, 'Referral sources').click();
    await page.waitForURL('**/referral-sources');
    await expectEventually(() => page.title(), 'Referral sources');
    await page.goBack();
    await header(page, 'Settings').waitFor();
    await expectEventually(() => page.title(), 'Navigation');

    // This key names an entry without a list, so the menu runs it and asks how to sign out.
    await page.goto('/mobile-navigation?key=logout');
    await page.getByRole('button', { name: 'From device' }).click();
    await page.waitForURL('**/auth/login');
    await page.goBack();
    // Going back must not find the key in the address, or the question would come again.
    assert.doesNotMatch(page.url(), /logout/);
  });

  it('leaves nothing in sight after a sign-out without a connection', async () => {
    const { page, context } = await open();
    await row(page, 'Logout').click();
    // The connection goes after the question has opened but before it is answered, so the server
    // cannot hear of the sign-out.
    await context.setOffline(true);
    await page.getByRole('button', { name: 'From device' }).click();
    await row(page, 'Clients').waitFor({ state: 'detached' });

    await context.setOffline(false);
    // With the connection back, the address of the clients still leads to the intro: the device
    // itself has forgotten the session.
    await page.goto('/clients');
    await page.waitForURL('**/intro?redirect=%2Fclients');
  });

  it('shows what waits for a decision as soon as it does', async () => {
    const { page, server, context } = await openApplication({ layout: 'phone', user: 'owner', path: 'settings.js' });
    // The route below reads this variable at each request, so a new value shows in the next answer
    // without another route.
    let counts = { waiting_online_bookings: 0, waiting_user_locations: 0 };
    await context.route('**/v1/notifications?**', async (route) => {
      // The server's real answer is kept and only the counts in its meta are replaced.
      const answer = await route.fetch();
      const body = (await answer.json()) as { meta: object };
      await route.fulfill({ response: answer, json: { ...body, meta: { ...body.meta, counts } } });
    });
    await page.goto('/mobile-navigation');
    await row(page, 'Dashboard').waitFor();
    // count() does not wait: without this pause, 0 could simply mean that the counts had not come
    // yet.
    await page.waitForLoadState('networkidle');
    assert.equal(await row(page, 'Pending approvals').count(), 0);

    counts = { waiting_online_bookings: 2, waiting_user_locations: 0 };
    // Repeated every 200 ms, because a message sent before the page is listening would be lost.
    // The click waits for the row and so ends the repetition.
    const timer = setInterval(() => server.realtime.publishToUser('1', 'notifications.database.created', {}), 200);
    await row(page, 'Pending approvals').click();
    clearInterval(timer);
    // Two bookings wait but no clients, so the list has one row instead of two.
    await expectEventually(() => page.locator('vn-mobile-table-row').count(), 1);
    await row(page, 'Appointments').click();
    await page.waitForURL('**/pending-approvals/appointments?appointment_status_id=1');
  });

  it('speaks the chosen language at once and keeps its list', async () => {
    const { page, context } = await openApplication({
      layout: 'phone',
      user: 'owner',
      path: '/mobile-navigation',
      settings: { helpUrl: 'https://help.test/' },
    });
    // Answers for the help site, so the test needs no network beyond its own server.
    await context.route('https://help.test/**', (route) => route.fulfill({ body: '' }));
    await page.getByRole('combobox', { name: 'Language' }).selectOption('bg');
    await header(page, 'Навигация').waitFor();
    await row(page, 'Помощен център').click();
    // Listening starts before the press, as the new page could otherwise open unnoticed. Its
    // address has to end in the language just chosen.
    const help = context.waitForEvent('page');
    await row(page, 'Документация').click();
    assert.equal((await help).url(), 'https://help.test/bg/');
    await row(page, 'Относно приложението').click();

    const [version, , date] = await page.locator('vn-mobile-table-row').allInnerTexts();
    assert.match(version!, /^Версия: /);
    // Two digits, a month in small Cyrillic letters, the year and the time: a month left in
    // English would not match.
    assert.match(date!, /^Дата: \d\d [а-я]+ \d{4}, \d\d:\d\d$/);
  });

  it('clears the caches and keeps the user and the list', async () => {
    const { page } = await open('support-about');
    // Makes sure that there is at least one cache to clear; otherwise the empty list below would
    // prove nothing.
    await page.evaluate(() => caches.open('pictures'));
    await row(page, 'Clear cache').click();
    await page.getByText('Application cache cleared.').waitFor();

    assert.deepEqual(await page.evaluate(() => caches.keys()), []);
    await header(page, 'About application').waitFor();
  });

  it('says why somebody may not open the work schedule, and stays', async () => {
    const { page, server } = await openApplication({ layout: 'phone', user: 'stylist', path: 'settings.js' });
    // Every employee loses the permissions, which saves finding out which one the stylist is. It
    // happens before the application loads and reads them.
    for (const employee of server.store.rows('employees')) server.store.link(employee, 'permissions', []);
    await page.goto('/mobile-navigation?key=settings-working-hours');
    await row(page, 'By Location').click();

    await page.getByText('You`re not allowed to update work schedule.').waitFor();
    await header(page, 'Work Schedule').waitFor();
  });
});
