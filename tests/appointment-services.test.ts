/*
 * Drives the booked services page in a real browser and compares the totals and times it shows.
 * book() and submit() carry the steps the tests share, and times() reads the rows back. The first
 * test books, edits and removes on both layouts, each step building on the state before it. The
 * second repeats a booking on devices whose clocks change that night, and also looks at what is
 * sent to the server.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import { applicationForTests, signIn, windows, type Layout } from './application';

const open = applicationForTests();

/** Picks a service in the search, fills its form and submits it. */
async function book(page: Page, service: string, fill: () => Promise<unknown>): Promise<void> {
  await page.getByRole('button', { name: 'Select service' }).click();
  // The exact match matters: "Blow-dry" would otherwise also find "Cut & blow-dry".
  await page.getByRole('dialog').getByText(service, { exact: true }).first().click();
  await page.getByLabel('Start time').waitFor();
  await fill();
  await submit(page);
}

async function submit(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Submit' }).click();
  // Waiting until the dialog is gone keeps the next step from acting on a form that is still
  // closing.
  await page.getByRole('dialog').first().waitFor({ state: 'detached' });
}

const times = (page: Page) => page.getByText(/^\d\d:\d\d - \d\d:\d\d - /).allInnerTexts();

describe('the services of an appointment', () => {
  for (const layout of ['desktop', 'phone'] as Layout[]) {
    it(`are booked one after the other, changed and removed, on a ${layout}`, async () => {
      const { page, errors } = await open({ layout, path: '/development/booked-services' });
      await signIn(page);
      await book(page, 'Root colour', async () => {
        await page.getByLabel('Start time').selectOption('10:00');
        await page.getByText(/^Nadia Kirova - /).click();
      });
      await page.getByText('Total: €64').waitFor();
      // Follows the colour's processing time of 15 minutes.
      await book(page, 'Cut & blow-dry', () => page.getByText('Nadia Kirova - 38 EUR').click());
      // 64 for the colour and 38 for the cut make 102.
      await page.getByText('Total: €102').waitFor();
      await page.getByText('Time between services 15 min.').first().waitFor();
      // The colour ends at 11:30, 15 minutes of processing lead to 11:45, and the 45 minutes of
      // the cut end at 12:30.
      assert.deepEqual((await times(page)).slice(0, 2), ['10:00 - 11:30 - 1h 30min', '11:45 - 12:30 - 45min']);

      // Now the second one comes first, at a price of its own.
      await page.getByRole('button', { name: 'Cut & blow-dry' }).click();
      await page.getByLabel('Start time').selectOption('09:00');
      await page.getByText('Default price').click();
      await page.getByLabel('Price', { exact: true }).fill('30');
      await submit(page);
      // The cut now costs 30 instead of 38: 64 + 30 = 94.
      await page.getByText('Total: €94').waitFor();
      assert.deepEqual((await times(page)).slice(0, 2), ['09:00 - 09:45 - 45min', '10:00 - 11:30 - 1h 30min']);

      // The first row is the cut since its move to 09:00, so the colour's 64 must be left.
      await page.getByRole('button', { name: 'Remove service' }).first().click();
      await page.getByRole('button', { name: 'Confirm' }).click();
      await page.getByText('Total: €64').waitFor();
      assert.deepEqual(errors, []);
    });
  }

  for (const timezoneId of ['America/Los_Angeles', 'Pacific/Auckland']) {
    it(`keep the salon's clock on a device in ${timezoneId}, also in the night when its clocks change`, async () => {
      const { context, server } = await open({ path: '/auth/login' });
      // A time zone is fixed when a browser context is created, so the device gets a context of
      // its own; the opened application lends its browser and server.
      const device = await context.browser()!.newContext({ ...windows.desktop, baseURL: server.siteUrl, timezoneId });
      const page = await device.newPage();
      // 01:59 in the night when Los Angeles, and later Auckland, put their clocks forward or back.
      await page.clock.install({
        time: timezoneId.startsWith('America') ? '2027-03-14T09:59:00Z' : '2027-09-25T13:59:00Z',
      });
      // The page is loaded only after the clock is installed, so its scripts start with the set
      // time.
      await page.goto('/development/booked-services');
      await signIn(page);
      const sent: string[] = [];
      // Listens before the booking begins, so that sent[0] is the first calculation.
      page.on('request', (request) => request.url().endsWith('/calculate') && sent.push(request.postData() ?? ''));
      await book(page, 'Kids’ cut', async () => {
        const start = page.getByLabel('Start time');
        assert.equal((await start.locator('option:checked').innerText()).trim(), '01:59');
        // On both devices 02:30 does not exist that night, because their clocks jump from 02:00 to
        // 03:00; the form has to offer it all the same.
        await start.selectOption('02:30');
        await page.getByText(/^Nadia Kirova - /).click();
      });
      await page.getByText('Total: €15').waitFor();
      await book(page, 'Blow-dry', () => page.getByText(/^Nadia Kirova - /).click());
      await page.getByText('Total: €39').waitFor();

      // 02:30 plus 30 minutes gives 03:00, and 45 more give 03:45, with no hour lost to the
      // device's jump.
      assert.deepEqual((await times(page)).slice(0, 2), ['02:30 - 03:00 - 30min', '03:00 - 03:45 - 45min']);
      // The chosen 02:30 has to appear unchanged before the "Z", not shifted by the device's
      // offset.
      assert.match(sent[0]!, /"start_at_input":"\d{4}-\d\d-\d\dT02:30:00.000Z"/);
      await device.close();
    });
  }
});
