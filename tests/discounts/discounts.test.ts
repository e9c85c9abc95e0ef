/*
 * Creates a discount for one client through the form, checks what was sent and stored, and then
 * sells her a haircut to see it among the totals. The dates are tried with a device in New York,
 * while the expected times are those of Sofia. The steps build on each other: the sale needs the
 * discount, and the last row in the store is taken to be the one just created.
 */
import assert from 'node:assert/strict';
import { it } from 'node:test';
import type { Page } from 'playwright-core';
import { applicationForTests, emptyPage } from '../helpers/application';
import { dialog, press, row } from '../helpers/words';

const open = applicationForTests();

/** Begins a sale of one haircut, and gives the discount among its totals. */
async function sellHaircut(page: Page, client: string) {
  await press(page, 'Create new...');
  await page.getByText('New Sale', { exact: true }).click();
  const sale = page.locator('app-sale');
  await press(sale, 'Select client');
  // The client's name may stand in more than one row, so the last match is taken.
  await row(page, client).last().click();
  await press(sale, 'Add Items for sale');
  await page.locator('app-sales-form').getByText('Service', { exact: true }).click();
  await page.locator('app-search-appointment-service-form').getByText('Haircut', { exact: true }).click();
  await page.locator('label', { hasText: 'Ivan Markov' }).click();
  await press(page, 'Submit');
  const totals = sale.locator('dl');
  await totals.getByText('Total', { exact: true }).waitFor();
  // The dd right after the dt named Discount. The caller gets a locator, not a text, so it can
  // still wait for the amount to appear.
  return totals.locator('dt', { hasText: 'Discount' }).locator('+ dd');
}

for (const layout of ['desktop', 'phone'] as const) {
  it(`a discount for one client comes off her sale by itself, and off no other (${layout})`, async () => {
    const options = { layout, user: 'owner', path: emptyPage, timezoneId: 'America/New_York' };
    const { page, server, errors } = await open(options);
    // The clock is replaced before the page loads, so that the page's timers can be moved on by
    // runFor further down.
    await page.clock.install();
    await page.goto('/discounts');
    await press(page, 'New discount');
    const form = dialog(page);
    await form.getByLabel('Discount Name').fill('Neighbour');
    await form.getByLabel('Discount Type').selectOption('Percentage amount');
    await form.getByLabel('Percentage').fill('120');
    await form.getByLabel('Percentage').blur();
    const fault = form.getByText('Invalid maximum value');
    await fault.waitFor();
    await form.getByLabel('Discount Type').selectOption('Fixed amount');
    // 120 is too much for a percentage only. Once the type is a fixed amount, the message has to
    // go by itself.
    await fault.waitFor({ state: 'detached' });
    await form.getByLabel('Amount').fill('5');
    await form.getByLabel('All Clients').click();
    await press(form, 'Select client');
    await row(page, 'Ana Todorova').click();
    await press(dialog(page), 'Save');
    await form.getByText('Ana Todorova').waitFor();
    // Off and on again: she stays.
    for (let presses = 0; presses < 2; presses++) await form.getByLabel('All Clients').click();
    await page.clock.runFor(1000);
    await form.getByLabel('Limit for date / time').click();
    await form.getByLabel('Valid From').fill('2026-01-15');
    // The wait begins before the button is pressed, or the request could be gone before anybody
    // listens.
    const created = page.waitForRequest(
      (request) => request.method() === 'POST' && request.url().endsWith('/discounts'),
    );
    await press(form, 'Create');
    await row(page, 'Neighbour').waitFor();
    const { data } = (await created).postDataJSON() as { data: { relationships: object } };
    assert.deepEqual(Object.keys(data.relationships).sort(), ['business', 'clients']);

    // Noon in Sofia, wherever the device is.
    const { from_datetime, to_datetime } = server.store.rows('discounts').at(-1)!.attributes;
    // Sofia is two hours ahead of UTC in January, so 12:00 there is 10:00Z. Noon in New York would
    // have been 17:00Z. No end was filled in, so it stays null.
    assert.deepEqual([from_datetime, to_datetime], ['2026-01-15T10:00:00.000Z', null]);
    await row(page, 'Neighbour').click();
    await dialog(page).getByText('Ana Todorova').waitFor();
    // The stored moment has to come back as the same day that was typed.
    assert.equal(await dialog(page).getByLabel('Valid From').inputValue(), '2026-01-15');
    await press(dialog(page), 'Close');

    if (layout === 'phone') await page.goto('/calendar');
    await (await sellHaircut(page, 'Ana Todorova')).getByText('€5', { exact: true }).waitFor();
    await press(page.locator('app-sale'), 'Make payment');
    const payment = page.locator('app-payment-form');
    await payment.getByRole('radio', { name: 'Cash', exact: true }).click();
    await press(payment, 'Make payment');
    await payment.waitFor({ state: 'detached' });
    // Save must be enabled before the discount is changed below, so that the payment was still
    // made with €5 off.
    await page.locator('app-sale').getByRole('button', { name: 'Save' }).and(page.locator(':enabled')).waitFor();
    // A colleague takes it back before the sale is saved: something is owed.
    server.store.rows('discounts').at(-1)!.attributes['amount'] = '0.00';
    // What was paid is the price less €5. With the discount at 0.00 the price is due in full, so
    // the sale is saved with €5 still open.
    await press(page.locator('app-sale'), 'Save');
    await page.getByText('Partially complete').waitFor();
    await page.reload();
    await (await sellHaircut(page, 'Kalina Boneva')).getByText('€0', { exact: true }).waitFor();
    assert.deepEqual(errors, []);
  });
}
