/*
 * Moves money through one till, in by a sale payment and out by an expense and withdrawals, once
 * for each layout. The steps are taken on the page, while the amounts are checked against the
 * server's stored row as well as on the screen. Each step builds on the balance left by the one
 * before, so their order is fixed: 100.10, 120.30, 120.00 and 50.00, then 90.00 set directly in
 * the store and withdrawn down to 50 and 20.
 */
import assert from 'node:assert/strict';
import { it } from 'node:test';
import { applicationForTests, emptyPage } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { loseAnswer } from '../helpers/lose-answer';
import { confirm, dialog, press, row } from '../helpers/words';

const open = applicationForTests();

for (const layout of ['desktop', 'phone'] as const) {
  it(`a till holds what a sale brought, less an expense and a withdrawal (${layout})`, async () => {
    const { page, server, context, errors } = await open({ layout, user: 'owner', path: emptyPage });
    const { store } = server;
    const till = store.rows('cash-registers').find(({ attributes }) => attributes['name'] === 'Front desk')!;
    Object.assign(till.attributes, { balance: '100.10', initial_amount: '100.10' });
    // Polls the stored row, because the request behind a press may still be running when the page
    // already looks finished.
    const holds = (balance: string) => expectEventually(() => Promise.resolve(till.attributes['balance']), balance);
    // The debt must exceed 20.2, so that a payment of 20.2 leaves a rest and saving leads to "Save
    // Part-Paid".
    const unpaid = store
      .rows('sales')
      .filter(({ attributes, links }) => links['business'] === '1' && !attributes['deleted_at'])
      .findLast(({ attributes }) => Number(attributes['balance']) < -20.2)!;
    // The newest stands first in the list.
    unpaid.attributes['created_at'] = new Date().toISOString();

    await page.goto('/reports/sales/list');
    await row(page, String(unpaid.attributes['local_id'])).first().click();
    const sale = page.locator('app-sale');
    await press(sale, 'Make payment');
    const payment = page.locator('app-payment-form');
    await payment.getByRole('radio', { name: 'Cash', exact: true }).click();
    await payment.getByLabel('Amount').fill('20.2');
    await payment.getByLabel('Cash register').selectOption('Front desk');
    await press(payment, 'Make payment');
    await payment.waitFor({ state: 'detached' });
    await press(sale, 'Save');
    await press(page, 'Save Part-Paid');
    await press(page, 'CONTINUE');
    await sale.waitFor({ state: 'detached' });
    // 100.10 and the 20.2 paid in cash.
    await holds('120.30');

    // The expense is started from the till page on desktops and from the calendar on phones, which
    // is why phones change to the till page later.
    await page.goto(layout === 'desktop' ? '/cash-register' : '/calendar');
    if (layout === 'desktop') await row(page, 'Front desk').getByText('120.30 EUR').waitFor();
    await press(page, 'Create new...');
    await page.getByText('New Expense').click();
    const expense = dialog(page);
    await expense.getByLabel('Amount (EUR)').fill('0.3');
    await expense.getByRole('radio', { name: 'Cash', checked: true }).waitFor();
    await expense.getByLabel('Expense type').selectOption('Supplies');
    await expense.getByLabel('Cash registers').selectOption('Front desk');
    await press(expense, 'Create');
    await expense.waitFor({ state: 'detached' });
    await holds('120.00');

    if (layout === 'phone') await page.goto('/cash-register');
    // Filtering by the new amount makes the click wait until the list shows the expense.
    await row(page, 'Front desk').filter({ hasText: '120.00 EUR' }).click();
    const view = dialog(page);
    await view.getByText('EUR 120').waitFor();
    await view.getByLabel('Initial amount for next day').fill('50');
    // The button offers what exceeds the amount to stay: 120 less 50.
    await press(view, 'Withdraw (70.0000 EUR)');
    await confirm(page);
    await view.getByText('EUR 50').waitFor();
    await holds('50.00');
    await press(view, 'Close');
    await row(page, 'Front desk').getByText('50.00 EUR').waitFor();
    // Checked before an answer is lost on purpose further down.
    assert.deepEqual(errors, []);

    // A colleague has put money in since the list was loaded.
    till.attributes['balance'] = '90.00';
    await row(page, 'Front desk').click();
    // The list row still said 50.00 when it was clicked, so the 90 must come from a fresh load.
    await view.getByText('EUR 90').waitFor();
    await press(view, 'Close');
    await row(page, 'Front desk').filter({ hasText: '90.00 EUR' }).click();
    // The answer gets lost, and the user thinks better of what is to stay.
    await loseAnswer(context, /v1\/cash-register-logs$/);
    await press(view, 'Withdraw (40.0000 EUR)');
    await confirm(page);
    await page.getByText('No internet connection!').first().click();
    await press(page.getByRole('alertdialog'), 'Cancel');
    // Although its answer was lost, the first withdrawal counts: 90 less 40 leaves 50, and the
    // next one takes 30 from that.
    await view.getByText('EUR 50').waitFor();
    await view.getByLabel('Initial amount for next day').fill('20');
    await press(view, 'Withdraw (30.0000 EUR)');
    await confirm(page);
    await view.getByText('EUR 20').waitFor();
    // Nothing is left to take out.
    const success = page.getByText("You've successfully withdrawn all money!");
    // The message of the previous withdrawal has to go first, or the wait below would be met by
    // the old one.
    await success.click();
    await success.waitFor({ state: 'detached' });
    await press(view, 'Withdraw (0.0000 EUR)');
    await confirm(page);
    await success.waitFor();
    // The last two rows would differ if the lost withdrawal had been booked twice or the one of
    // zero had left a row.
    const withdrawals = store.rows('cash-register-logs').slice(-2);
    assert.deepEqual(
      withdrawals.map(({ attributes }) => attributes['amount']),
      ['-40.00', '-30.00'],
    );
  });
}
