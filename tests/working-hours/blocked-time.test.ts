import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import type { StandInServer } from '../../server/server';
import { applicationForTests, signIn, windows, type Layout } from '../helpers/application';

const open = applicationForTests();

/** The application on a device whose clock is far from the business's. */
async function openAbroad(layout: Layout, timezoneId: string): Promise<{ page: Page; server: StandInServer }> {
  const { context, server } = await open({ layout });
  const abroad = await context.browser()!.newContext({
    ...windows[layout],
    baseURL: server.siteUrl,
    locale: 'en-GB',
    timezoneId,
  });
  const page = await abroad.newPage();
  await page.goto('/');
  await signIn(page);
  return { page, server };
}

describe('blocked time', () => {
  // On these nights the device's clock jumps over half past two.
  const devices: [Layout, string, string][] = [
    ['desktop', 'America/Los_Angeles', '2026-03-08'],
    ['phone', 'Pacific/Auckland', '2026-09-27'],
  ];
  for (const [layout, timezone, night] of devices) {
    it(`keeps its digits on a ${layout} in ${timezone}, until it is deleted`, async () => {
      const { page, server } = await openAbroad(layout, timezone);
      const breaks = () => {
        const rows = server.store.rows('working-hours').filter(({ attributes }) => attributes['note'] === 'Dentist');
        return rows.map(({ attributes }) => `${String(attributes['start'])} ${String(attributes['end'])}`);
      };

      await page.getByRole('button', { name: 'Create new...' }).click();
      await page.getByText('New Blocked Time').click();
      const dialog = page.getByRole('dialog', { name: 'New blocked time' });
      await dialog.getByRole('button', { name: 'Save' }).click();
      await page.getByText('Please select an employee(s)').waitFor();

      await dialog.getByLabel('Employee').selectOption('Ivan Markov');
      await dialog.getByLabel('Start date').fill(night);
      await dialog.getByLabel('End date').fill(night);
      await dialog.getByLabel('Start time').selectOption('02:30');
      await dialog.getByLabel('End time').selectOption('02:25');
      await dialog.getByLabel('Reason').fill('Dentist');
      await dialog.getByRole('button', { name: 'Save' }).click();
      await page.getByText('Please correct all form errors').waitFor();
      assert.deepEqual(breaks(), []);

      await dialog.getByLabel('End time').selectOption('23:30');
      await dialog.getByRole('button', { name: 'Save' }).click();
      await dialog.waitFor({ state: 'detached' });
      assert.deepEqual(breaks(), [`${night}T02:30:00.000Z ${night}T23:30:00.000Z`]);

      await page.goto(`/calendar?date=${night}`);
      await page.getByText('Dentist').click();
      const again = page.getByRole('dialog', { name: 'Edit blocked time' });
      await again.getByLabel('Start time').waitFor();
      assert.equal(await again.getByLabel('Start date').inputValue(), night);
      await again.getByLabel('End time').selectOption('22:00');
      await again.getByRole('button', { name: 'Save' }).click();
      await again.waitFor({ state: 'detached' });
      assert.deepEqual(breaks(), [`${night}T02:30:00.000Z ${night}T22:00:00.000Z`]);

      await page.getByText('Dentist').click();
      await again.getByRole('button', { name: 'Delete blocked time' }).click();
      await page.getByRole('button', { name: 'Confirm' }).click();
      await again.waitFor({ state: 'detached' });
      await page.getByText('Dentist').waitFor({ state: 'detached' });
    });
  }
});
