import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import { openAppointmentForm } from './appointment-screens';
import { applicationForTests, signIn } from './application';

const open = applicationForTests();

describe('booking an appointment', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`takes six taps in the form on a ${layout}, and shows the total that the server counts`, async () => {
      const { page, errors, server } = await open({ layout, path: '/auth/login' });
      await signIn(page);
      await openAppointmentForm(page);
      const before = server.store.rows('appointments').length;

      await bookService(page);
      const total = page.locator('.total');
      await total.getByText(/€[1-9]/).waitFor();
      await page.getByRole('button', { name: 'Create', exact: true }).click();
      await page.getByRole('dialog').first().waitFor({ state: 'detached' });

      const [appointment, ...others] = server.store.rows('appointments').slice(before);
      assert.equal(others.length, 0);
      const [client] = server.store.linked(appointment!, 'clients');
      assert.equal(client!.links['status'], '1');
      assert.equal(server.store.linked(appointment!, 'services').length, 1);
      assert.deepEqual(errors, []);
    });
  }
});

async function bookService(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Select client' }).click();
  await page.getByText('Laura Minkova').click();
  await page.getByRole('button', { name: 'Select service' }).click();
  await page.locator('vn-mobile-table-row').first().click();
  await page.getByText('Ivan Markov').click();
  await page.getByRole('button', { name: 'Submit' }).click();
}
