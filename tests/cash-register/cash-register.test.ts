import assert from 'node:assert/strict';
import { it } from 'node:test';
import { applicationForTests } from '../helpers/application';
import { confirm, dialog, press, row } from '../helpers/words';

const open = applicationForTests();

for (const layout of ['desktop', 'phone'] as const) {
  it(`a register is emptied once, although the first answer got lost (${layout})`, async () => {
    const { page, context, server } = await open({ layout, user: 'owner', path: '/cash-register' });
    const logs = () => server.store.rows('cash-register-logs').length;
    const register = server.store.rows('cash-registers').find(({ attributes }) => attributes['name'] === 'Front desk')!;
    Object.assign(register.attributes, { balance: '484.50' });
    await row(page, 'Front desk').click();
    const view = dialog(page);
    await view.getByText('EUR 484').waitFor();
    await view.getByLabel('Initial amount for next day').fill('50');

    const before = logs();
    await context.route(
      /v1\/cash-register-logs$/,
      async (route) => {
        await route.fetch();
        await route.abort('connectionreset');
      },
      { times: 1 },
    );
    await press(view, 'Withdraw (434.5000 EUR)');
    await confirm(page);
    await page.getByText('No internet connection!').first().waitFor();
    await confirm(page);
    await page.getByText("You've successfully withdrawn all money!").waitFor();
    await view.getByText('Withdraw (0.0000 EUR)').waitFor();
    assert.equal(logs() - before, 1);
    assert.deepEqual([register.attributes['balance'], register.attributes['initial_amount']], ['50.00', '50.00']);

    if (layout === 'phone') {
      await view.getByText('Withdraws', { exact: true }).click();
    } else {
      await press(view, 'Close');
      await press(row(page, 'Front desk').filter({ hasText: '50.00 EUR' }), 'Withdraws');
    }
    await row(page, '€434.50').getByText('Nadia Kirova').waitFor();
  });
}
