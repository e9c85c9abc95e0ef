/*
 * Checks when the calendar fetches its bookings and what it allows meanwhile. The tests steer the
 * network through routes, the clock through the page, and the data through the rows of the
 * server's store, then watch the veil over the grid, the boxes and the number of requests.
 * openCalendar gives them a settled start, with bookings shown and the veil gone, so that whatever
 * loads later is the doing of the test.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import { applicationForTests, emptyPage, type ApplicationOptions } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

const open = applicationForTests();
const bookings = '**/v1/appointment-services?**';

const veil = (page: Page) => page.locator('vn-calendar-grid .veil');

/**
 * The options are spread last, so a test can replace the user or the path. Waiting for a booking
 * first matters: before the grid is drawn there is no veil either, and its absence would prove
 * nothing.
 */
async function openCalendar(options: ApplicationOptions = {}) {
  const application = await open({ user: 'owner', path: '/calendar', ...options });
  await application.page.locator('vn-appointment').first().waitFor();
  await veil(application.page).waitFor({ state: 'detached' });
  return application;
}

describe('a calendar that is loading', () => {
  it('takes no booking before it knows what is taken', async () => {
    const { page, context } = await openCalendar();
    // A placeholder until the next line: the promise runs its callback at once, so release is the
    // real resolver before a request can be held.
    let release = () => undefined as void;
    const held = new Promise<void>((resolve) => (release = resolve));
    // Requests for bookings stay here until release is called, which keeps the calendar loading
    // for as long as the test needs.
    await context.route(bookings, async (route) => {
      await held;
      await route.continue();
    });
    await page.getByRole('button', { name: 'Next' }).click();
    await veil(page).waitFor();
    // The click goes to bare coordinates, 20 pixels right and 300 down from the corner of the
    // column. A click on a locator would wait until the veil no longer covers it, and so never try
    // what is tested.
    const { x, y } = (await page.locator('vn-calendar-grid .column').first().boundingBox())!;
    await page.mouse.click(x + 20, y + 300);
    await page.locator('vn-slot-cursor [role=gridcell]').press('Enter');
    assert.equal(await page.getByRole('dialog').count(), 0);

    release();
    await veil(page).waitFor({ state: 'detached' });
    // The same key now opens a dialog, which shows that the earlier zero came from the loading and
    // not from a key that does nothing.
    await page.locator('vn-slot-cursor [role=gridcell]').press('Enter');
    await page.getByRole('dialog').waitFor();
  });

  it('loads by itself once there is a connection again, after a change whose bookings did not come', async () => {
    const { page, context, server } = await openCalendar();
    await context.route(bookings, (route) => route.abort('internetdisconnected'));
    await page.locator('vn-appointment').first().click();
    await page.getByRole('button', { name: 'Close' }).last().click();
    await veil(page).waitFor();

    // With the appointments deleted on the server, an empty grid can only come from a fresh
    // answer, not from what was shown before.
    for (const row of server.store.rows('appointments')) row.attributes['deleted_at'] = '2026-01-05T10:00:00Z';
    await context.unroute(bookings);
    // The browser itself was never offline here, since just one route was cut, so the event has to
    // be sent by hand.
    await page.evaluate(() => dispatchEvent(new Event('online')));
    await veil(page).waitFor({ state: 'detached' });
    assert.equal(await page.locator('vn-appointment').count(), 0);

    // Opened while the line is down, it becomes whole too: its hours and its other locations.
    const hours = () => page.locator('vn-calendar-grid .axis .hour').allInnerTexts();
    // The hours of a whole calendar are kept for comparison: offline the axis starts at 00:00, and
    // once online it must equal these again.
    const before = await hours();
    await page.getByRole('link', { name: 'Clients' }).click();
    await page.waitForURL('**/clients');
    // The requests of the clients page have to end before the line is cut, so that they do not
    // fail in the middle.
    await page.waitForLoadState('networkidle');
    await context.setOffline(true);
    await page.getByRole('link', { name: 'Calendar' }).click();
    await expectEventually(async () => (await hours())[0], '00:00');
    await context.setOffline(false);
    await expectEventually(hours, before);
    assert.ok((await page.locator('app-calendar-bar select option').count()) > 1);
  });

  it('learns of others and of a new day while it is looked at and nobody works in it', async () => {
    const { page, server } = await open({ user: 'owner', path: emptyPage });
    // The clock is installed on an empty page, before the calendar starts, so that the timers the
    // calendar sets are under control from the first.
    await page.clock.install();
    await page.goto('/calendar');
    const boxes = page.locator('vn-appointment');
    await boxes.first().waitFor();
    await page.waitForLoadState('networkidle');
    let loads = 0;
    // Listening begins after the first load has settled, so that one is not counted and loads
    // stands at 0.
    page.on('request', (request) => (loads += request.url().includes('v1/appointment-services?') ? 1 : 0));
    const pass = async (seconds: number) => {
      await page.clock.runFor(seconds * 1000);
      await page.waitForLoadState('networkidle');
    };

    const scroller = page.locator('vn-calendar-grid .scroller');
    // A position other than the top, so that a reload which resets the scrolling is noticed.
    await scroller.evaluate((place) => (place.scrollTop = 90));
    for (const row of server.store.rows('appointments')) row.attributes['deleted_at'] = '2026-01-05T10:00:00Z';
    await pass(65);
    await boxes.first().waitFor({ state: 'detached' });
    assert.deepEqual([loads, await scroller.evaluate((place) => place.scrollTop)], [1, 90]);

    await page.getByRole('button', { name: 'Settings', exact: true }).last().click();
    const settings = page.getByRole('dialog', { name: 'Settings' });
    await settings.waitFor();
    // Two minutes with a dialog open bring no load, although 65 seconds were enough without one.
    // Once it is closed, two seconds suffice for the load that was put off.
    await pass(120);
    assert.equal(loads, 1);
    await settings.getByRole('button', { name: 'Close' }).click();
    await settings.waitFor({ state: 'detached' });
    await pass(2);
    assert.equal(loads, 2);

    const look = (isHidden: boolean) =>
      page.evaluate((isHidden) => {
        // The property is redefined on the document itself, and configurable lets the second call
        // of look change it back.
        Object.defineProperty(document, 'hidden', { value: isHidden, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      }, isHidden);
    await look(true);
    await pass(120);
    assert.equal(loads, 2);

    // A booking before the first hour makes the day longer, but moves no slot away from under the pointer.
    const noon = async () => Math.round((await page.locator('.axis .hour').getByText('12:00').boundingBox())!.y);
    const before = await noon();
    const day = await page.getByLabel(/^Choose date/).inputValue();
    const { store } = server;
    // Takes a booking of today at location 1, whose appointment was deleted above. Moved to 06:30
    // and restored, it is the one box to come back.
    const early = store.rows('appointment-services').find((booked) => {
      const isToday = String(booked.attributes['start_at']).startsWith(day);
      return isToday && store.linkedOne(booked, 'appointment')?.links['location'] === '1';
    })!;
    Object.assign(early.attributes, { start_at: `${day}T06:30:00.000000Z`, end_at: `${day}T07:00:00.000000Z` });
    store.linkedOne(early, 'appointment')!.attributes['deleted_at'] = null;
    await look(false);
    // Becoming visible is enough for the third load; no time is run with pass.
    await expectEventually(() => Promise.resolve(loads), 3);
    await boxes.getByText('06:30').waitFor({ state: 'attached' });
    // Hours added at the top push the rest down, so noon stays in place only if the scrolling is
    // moved by the same amount.
    await expectEventually(noon, before);

    const title = page.locator('vn-date-title .title');
    const today = await title.innerText();
    // Jumps a whole day ahead, and the title has to follow without a press on any button.
    await page.clock.fastForward(24 * 60 * 60 * 1000);
    await title.getByText(today).waitFor({ state: 'detached' });
  });

  it('asks once for what a dialog of a column has changed, and stays where it was', async () => {
    const { page } = await openCalendar();
    const scroller = page.locator('vn-calendar-grid .scroller');
    await scroller.evaluate((place) => (place.scrollTop = 90));
    await page.locator('vn-calendar-grid .column-head').first().getByRole('button').click();
    await page.getByRole('menuitem', { name: 'Add blocked time' }).click();
    const form = page.locator('app-employee-breaks-form');
    await form.getByLabel('Start time').selectOption('18:00');
    await form.getByLabel('End time').selectOption('18:30');
    // Counted from here, so that requests made while the menu and the form opened stay out of it.
    let loads = 0;
    page.on('request', (request) => (loads += request.url().includes('v1/appointment-services?') ? 1 : 0));
    await form.getByRole('button', { name: 'Save' }).click();
    await page.locator('app-blocked-time').getByText('18:00 - 18:30').waitFor();
    await page.waitForLoadState('networkidle');
    assert.deepEqual([loads, await scroller.evaluate((place) => place.scrollTop)], [1, 90]);
  });

  it('says of a slot that nobody works then', async () => {
    const { page } = await openCalendar();
    await page.locator('vn-slot-cursor [role=gridcell]').focus();
    await page.keyboard.press('Home');
    // The label of a slot is a list parted by commas, and its last part tells the state of the
    // slot.
    const name = () => page.evaluate(() => document.activeElement?.getAttribute('aria-label')?.split(', ').at(-1));
    await expectEventually(name, 'Outside working hours');
  });
});
