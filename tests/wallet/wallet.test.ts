/*
 * Makes deposits through the form and follows them to the payment window, the history and the
 * balance. Lost answers, a changed payment address and a failing request for the wallet are set up
 * as routes, and the server's store tells how many deposits were really made. The last test looks
 * at the wallet pages as a user without the permissions and gathers the requests sent meanwhile.
 */
import assert from 'node:assert/strict';
import { it } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { applicationForTests, emptyPage } from '../helpers/application';
import { loseAnswer } from '../helpers/lose-answer';
import { dialog, press, row } from '../helpers/words';

const open = applicationForTests();

/**
 * Leaves the form unsent, so that the caller can look at its complaints or change the amount
 * before pressing the button.
 */
async function fillIn(form: Locator, amount: string): Promise<void> {
  await form.getByLabel('Amount').fill(amount);
  await form.getByRole('radio', { name: 'Card' }).check();
  await form.getByRole('radio', { name: 'Personal' }).check();
  await form.getByLabel('First name').fill('Ann');
  await form.getByLabel('Last name').fill('Lee');
  await form.getByLabel('EGN').fill('8001010000');
}

/** Pays in the window that the application has opened, and comes back. */
async function payIn(payment: Page, page: Page): Promise<void> {
  // The payment page must have no hold on the window that opened it.
  assert.equal(await payment.evaluate(() => !!window.opener), false);
  await press(payment, 'Pay');
  await payment.getByText('Paid. Thank you!').waitFor();
  await payment.close();
  // Windows without a screen never lose the focus.
  await page.evaluate(() => window.dispatchEvent(new Event('focus')));
}

for (const layout of ['desktop', 'phone'] as const) {
  it(`a deposit is made once although its answer got lost, and shows once it is paid (${layout})`, async () => {
    const { page, context, server } = await open({ layout, user: 'owner', path: emptyPage });
    const deposits = () =>
      server.store.rows('wallet-transactions').filter(({ attributes }) => attributes['transaction_type'] === 'deposit');
    // The store may hold deposits from the start, so the test counts from here instead of
    // expecting a fixed number.
    const before = deposits().length;
    if (layout === 'phone') {
      // The dashboard leads to the form where little is left.
      for (const { attributes } of server.store.rows('wallets')) attributes['balance'] = '5.00';
      await page.goto('/dashboard');
      await page.getByText('LOW wallet balance').waitFor();
      await press(page, 'Make payment');
    } else {
      await page.goto('/wallet');
      await page.getByText('€100').waitFor();
      await page.getByText('Make deposit').last().click();
    }
    const form = dialog(page);
    await press(form, 'Secure Payment');
    await form.getByText('This field is required').first().waitFor();
    await fillIn(form, '29.99');
    // 29.99 lies just under the limit, while 30 is accepted further down.
    await form.getByText('Invalid minimum value').waitFor();
    await form.getByLabel('Amount').fill('50 €');
    await form.getByLabel('Amount').blur();
    // An amount that is not a plain number stays as typed when the field is left.
    assert.equal(await form.getByLabel('Amount').inputValue(), '50 €');
    await form.getByLabel('Amount').fill('30.004');
    await form.getByLabel('Amount').blur();
    // 30.004 is rounded to two places and shown as 30; the store holds it as '30.00'.
    assert.equal(await form.getByLabel('Amount').inputValue(), '30');

    await loseAnswer(context, /v1\/wallet-transactions$/);
    await press(form, 'Secure Payment');
    await page.getByText('No internet connection!').first().waitFor();
    // The wait starts here, but is awaited only after 'Proceed to Payment', the press that opens
    // the window.
    const payment = context.waitForEvent('page');
    await press(form, 'Secure Payment');
    if (layout === 'desktop') await page.waitForURL('**/wallet/deposits/history');
    await dialog(page).getByText('Your deposit has been send.').waitFor();
    // Some browsers open a window at a press only.
    assert.equal(context.pages().length, 1);
    await press(dialog(page), 'Proceed to Payment');
    // 'Secure Payment' was pressed twice with a valid form, and still only one deposit was added.
    assert.equal(deposits().length, before + 1);
    const { invoice_details, amount } = deposits().at(-1)!.attributes;
    assert.deepEqual([(invoice_details as { name: string }).name, amount], ['Ann Lee', '30.00']);

    await payIn(await payment, page);
    // The deposit of 30 is added to what was there: 5 + 30 = 35 on the phone, where the balance
    // was set, and 100 + 30 = 130 on the desktop.
    await page.getByText(layout === 'phone' ? '€35' : '€130').waitFor();
    if (layout === 'desktop') {
      await press(dialog(page), 'Close');
      await row(page, '€ 30.00').filter({ hasText: 'Invoice' }).first().getByText('Completed').waitFor();
    }
  });
}

it('a deposit whose payment page is not safe waits in the history, where no second one is made', async () => {
  const { page, context, server } = await open({ layout: 'phone', user: 'owner', path: '/wallet' });
  // The server really makes the deposit; only the payment address in its answer is changed to one
  // without encryption. An answer without attributes passes unchanged.
  await context.route(/v1\/wallet-transactions$/, async (route) => {
    const answer = await route.fetch();
    const body = (await answer.json()) as { data: { attributes?: Record<string, unknown> } };
    if (body.data.attributes) body.data.attributes['payment_url'] = 'http://pay.example/7';
    await route.fulfill({ response: answer, json: body });
  });
  const before = server.store.rows('wallet-transactions').length;
  await page.getByText('Make deposit').last().click();
  await fillIn(dialog(page), '50');
  await press(dialog(page), 'Secure Payment');
  await press(dialog(page), 'Proceed to Payment');
  await page.getByText('The payment page could not be opened.').waitFor();
  await press(dialog(page), 'Close');
  await dialog(page).waitFor({ state: 'detached' });
  // No window was opened for the refused address.
  assert.equal(context.pages().length, 1);
  assert.equal(server.store.rows('wallet-transactions').length, before + 1);

  await page.getByText('Deposit History').click();
  // The deposit can still be paid from its row, so there is no need to make another.
  await row(page, '50.00 €').filter({ hasText: 'Pending' }).getByRole('button', { name: 'Pay' }).waitFor();
});

it('no deposit begins while the wallet is not known, and it can be loaded again', async () => {
  const { page, context } = await open({ user: 'owner', path: '/wallet' });
  await page.getByText('€100').waitFor();
  const business = /v1\/businesses\/1\?include=wallet/;
  await context.route(business, (route) => route.fulfill({ status: 500, json: {} }));
  await page.reload();
  const again = page.locator('vn-wallet').getByRole('button', { name: 'Refresh' });
  // `all()` below does not wait for buttons to appear, so the failed load has to be visible first.
  await again.waitFor();
  for (const button of await page.getByRole('button', { name: 'Make deposit' }).all()) {
    assert.ok(await button.isDisabled());
  }
  // The route must go before the press, or the new try would get the same 500.
  await context.unroute(business);
  await again.click();
  await page.getByText('€100').waitFor();
});

it('whoever may not see the wallet is told so, and nothing is asked for', async () => {
  const { page } = await open({ layout: 'phone', user: 'stylist', path: '/wallet' });
  const asked: string[] = [];
  // The listener stays through the page changes below, so the final check covers the histories as
  // well.
  page.on('request', (request) => asked.push(request.url()));
  await page.getByText('You don`t have permissions to read wallet information.').waitFor();
  for (const [path, what] of [
    ['/wallet/deposits/history', 'deposit history'],
    ['/wallet/withdraws', 'wallet withdraws history'],
  ] as const) {
    await page.goto(path);
    await page.getByText(`You don\`t have permissions to read ${what}.`).waitFor();
  }
  // Hiding the rows would not be enough: no request for transactions may have been seen.
  assert.deepEqual(
    asked.filter((url) => url.includes('wallet-transactions')),
    [],
  );
});
