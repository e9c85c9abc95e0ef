import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page, Route } from 'playwright-core';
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

  it('outlives a late server, a refusal and a lost connection, and is saved once', async () => {
    const { page, context, server } = await open({ layout: 'phone', path: '/auth/login' });
    await signIn(page);
    await openAppointmentForm(page);
    const before = server.store.rows('appointments').length;
    await page.getByLabel('Appointment notes').fill('Ring twice');
    await bookService(page);

    const attempts = [
      async (route: Route) => {
        await new Promise((resolve) => setTimeout(resolve, 1000));
        const headers = { 'access-control-allow-origin': '*' };
        await route.fulfill({ status: 422, headers, json: { errors: { date: ['The salon is closed on this day.'] } } });
      },
      (route: Route) => route.abort('internetdisconnected'),
      (route: Route) => route.continue(),
    ];
    let sent = 0;
    await context.route(/v1\/appointments$/, (route) =>
      route.request().method() === 'POST' ? attempts[sent++]!(route) : route.continue(),
    );
    const create = page.getByRole('button', { name: 'Create', exact: true });
    await create.click();
    // Somebody impatient taps again.
    await create.dispatchEvent('click');
    await page.getByText('The salon is closed on this day.').waitFor();
    await create.click();
    await page.getByText('No internet connection!').first().waitFor();
    assert.equal(server.store.rows('appointments').length, before);
    assert.equal(await page.getByLabel('Appointment notes').inputValue(), 'Ring twice');
    await page.getByText('Laura Minkova').waitFor();

    await create.click();
    await page.getByRole('dialog').first().waitFor({ state: 'detached' });
    assert.deepEqual([sent, server.store.rows('appointments').length], [3, before + 1]);
  });
});

async function bookService(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Select client' }).click();
  await page.getByText('Laura Minkova').click();
  await page.getByRole('button', { name: 'Select service' }).click();
  await page.locator('vn-mobile-table-row').first().click();
  await page.getByText('Ivan Markov').click();
  await page.getByRole('button', { name: 'Submit' }).click();
}
