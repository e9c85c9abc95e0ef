import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import { applicationForTests, type ApplicationOptions } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

const open = applicationForTests();
const bookings = '**/v1/appointment-services?**';

const veil = (page: Page) => page.locator('vn-calendar-grid .veil');

async function openCalendar(options: ApplicationOptions = {}) {
  const application = await open({ user: 'owner', path: '/calendar', ...options });
  await application.page.locator('vn-appointment').first().waitFor();
  await veil(application.page).waitFor({ state: 'detached' });
  return application;
}

describe('a calendar that is loading', () => {
  it('takes no booking before it knows what is taken', async () => {
    const { page, context } = await openCalendar();
    let release = () => undefined as void;
    const held = new Promise<void>((resolve) => (release = resolve));
    await context.route(bookings, async (route) => {
      await held;
      await route.continue();
    });
    await page.getByRole('button', { name: 'Next' }).click();
    await veil(page).waitFor();
    const { x, y } = (await page.locator('vn-calendar-grid .column').first().boundingBox())!;
    await page.mouse.click(x + 20, y + 300);
    await page.locator('vn-slot-cursor [role=gridcell]').press('Enter');
    assert.equal(await page.getByRole('dialog').count(), 0);

    release();
    await veil(page).waitFor({ state: 'detached' });
    await page.locator('vn-slot-cursor [role=gridcell]').press('Enter');
    await page.getByRole('dialog').waitFor();
  });

  it('loads by itself once there is a connection again, after a change whose bookings did not come', async () => {
    const { page, context, server } = await openCalendar();
    await context.route(bookings, (route) => route.abort('internetdisconnected'));
    await page.locator('vn-appointment').first().click();
    await page.getByRole('button', { name: 'Close' }).last().click();
    await veil(page).waitFor();

    for (const row of server.store.rows('appointments')) row.attributes['deleted_at'] = '2026-01-05T10:00:00Z';
    await context.unroute(bookings);
    await page.evaluate(() => dispatchEvent(new Event('online')));
    await veil(page).waitFor({ state: 'detached' });
    assert.equal(await page.locator('vn-appointment').count(), 0);
  });

  it('asks once for what a dialog of a column has changed', async () => {
    const { page } = await openCalendar();
    await page.locator('vn-calendar-grid .column-head').first().getByRole('button').click();
    await page.getByRole('menuitem', { name: 'Add blocked time' }).click();
    const form = page.locator('app-employee-breaks-form');
    await form.getByLabel('Start time').selectOption('18:00');
    await form.getByLabel('End time').selectOption('18:30');
    let loads = 0;
    page.on('request', (request) => (loads += request.url().includes('v1/appointment-services?') ? 1 : 0));
    await form.getByRole('button', { name: 'Save' }).click();
    await page.locator('app-blocked-time').getByText('18:00 - 18:30').waitFor();
    await page.waitForLoadState('networkidle');
    assert.equal(loads, 1);
  });

  it('says of a slot that nobody works then', async () => {
    const { page } = await openCalendar();
    await page.locator('vn-slot-cursor [role=gridcell]').focus();
    await page.keyboard.press('Home');
    const name = () => page.evaluate(() => document.activeElement?.getAttribute('aria-label')?.split(', ').at(-1));
    await expectEventually(name, 'Outside working hours');
  });
});
