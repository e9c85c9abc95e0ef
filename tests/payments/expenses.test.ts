/*
 * Enters an expense through the dialog in both layouts, then checks the stored payment and the
 * balance of its cash register. Before that, the form is sent once untouched and once without a
 * date, and has to complain each time.
 */
import assert from 'node:assert/strict';
import { it } from 'node:test';
import { applicationForTests } from '../helpers/application';
import { dialog, press } from '../helpers/words';

const open = applicationForTests();

for (const layout of ['desktop', 'phone'] as const) {
  it(`an expense leaves its cash register, at the business's time (${layout})`, async () => {
    const path = layout === 'desktop' ? '/clients' : '/calendar';
    const { page, server, errors } = await open({ layout, user: 'owner', path, timezoneId: 'America/New_York' });
    const register = server.store.rows('cash-registers').find(({ attributes }) => attributes['name'] === 'Front desk')!;
    // Taken as a number before the expense, because the register is read again from the same row
    // at the end.
    const balance = Number(register.attributes['balance']);
    await press(page, 'Create new...');
    await page.getByText('New Expense').click();
    const form = dialog(page);
    await press(form, 'Create');
    await page.getByText('Please correct all form errors').waitFor();

    await form.getByLabel('Amount (EUR)').fill('12.35');
    await form.getByRole('radio', { name: 'Cash', checked: true }).waitFor();
    await form.getByLabel('Expense type').selectOption('Supplies');
    await form.getByLabel('Cash registers').selectOption('Front desk');
    await form.getByLabel('Paid on').fill('');
    await press(form, 'Create');
    await form.getByText('This field is required').waitFor();
    await form.getByLabel('Paid on').fill('2026-03-29');
    await press(form, 'Create');
    await form.waitFor({ state: 'detached' });

    const expense = server.store.rows('payments').at(-1)!;
    const { amount, paid_at } = expense.attributes;
    // An expense is stored with a minus sign, and its day must stay the one typed in, whatever the
    // browser's zone.
    assert.deepEqual([amount, String(paid_at).slice(0, 10)], ['-12.35', '2026-03-29']);
    // Both sides are rounded to cents, since subtracting 12.35 in floating point can leave a tiny
    // remainder.
    assert.equal(Number(register.attributes['balance']).toFixed(2), (balance - 12.35).toFixed(2));
    assert.deepEqual(errors, []);
  });
}
