/*
 * Tests the money and the life of cash registers, on both layouts. The page is worked through its
 * buttons, while the store of the server is changed behind its back and read to see what was
 * really recorded. The first test is about a withdrawal that must neither take an amount the user
 * has not seen nor happen twice; the second takes a register from creation to restoring.
 */
import assert from 'node:assert/strict';
import { it } from 'node:test';
import { applicationForTests } from '../helpers/application';
import { loseAnswer } from '../helpers/lose-answer';
import { confirm, dialog, list, press, row } from '../helpers/words';

const open = applicationForTests();

for (const layout of ['desktop', 'phone'] as const) {
  it(`a register is emptied once, although the first answer got lost (${layout})`, async () => {
    const { page, context, server } = await open({ layout, user: 'owner', path: '/cash-register' });
    const logs = () => server.store.rows('cash-register-logs').length;
    const register = server.store.rows('cash-registers').find(({ attributes }) => attributes['name'] === 'Front desk')!;
    // A known balance makes the amounts below predictable: 484.50 less 50 for the next day gives
    // 434.50 to withdraw.
    Object.assign(register.attributes, { balance: '484.50' });
    await row(page, 'Front desk').click();
    const view = dialog(page);
    await view.getByText('EUR 484').waitFor();
    await view.getByLabel('Initial amount for next day').fill('50');

    const before = logs();
    // Meanwhile a client pays a colleague in cash: the button did not say that his money is taken out too.
    Object.assign(register.attributes, { balance: '504.50' });
    await press(view, 'Withdraw (434.5000 EUR)');
    await confirm(page);
    await page.getByText('Somebody has changed this balance meanwhile.').click();
    await page.getByRole('alertdialog').waitFor({ state: 'detached' });
    // The refusal brings the new balance into the view: 504.50 - 50 = 454.50. No log may have been
    // written by then.
    await view.getByText('Withdraw (454.5000 EUR)').waitFor();
    assert.equal(logs(), before);

    await loseAnswer(context, /v1\/cash-register-logs$/);
    await press(view, 'Withdraw (454.5000 EUR)');
    await confirm(page);
    await page.getByText('No internet connection!').first().waitFor();
    // The question is still open after the failure, so confirming again repeats the same
    // withdrawal.
    await confirm(page);
    await page.getByText("You've successfully withdrawn all money!").waitFor();
    await view.getByText('Withdraw (0.0000 EUR)').waitFor();
    // Two tries, one log: the repeated request must not be recorded as a second withdrawal.
    assert.equal(logs() - before, 1);
    // What stays in the register is the amount left for the next day, so nothing more can be
    // withdrawn: 50 - 50 = 0.
    assert.deepEqual([register.attributes['balance'], register.attributes['initial_amount']], ['50.00', '50.00']);

    // On a phone the withdrawals are reached from the open view, otherwise from a button in the
    // row, for which the view has to be closed.
    if (layout === 'phone') {
      await view.getByText('Withdraws', { exact: true }).click();
    } else {
      await press(view, 'Close');
      await press(row(page, 'Front desk').filter({ hasText: '50.00 EUR' }), 'Withdraws: Front desk');
    }
    await row(page, '€454.50').getByText('Nadia Kirova').waitFor();
  });
  it(`a register is set up, handed over, deleted and restored (${layout})`, async () => {
    const { page, server, errors } = await open({ layout, user: 'owner', path: '/cash-register' });
    await press(page, 'New cash register');
    // Sent empty on purpose: the name is asked for first, and later an amount of -5 is refused
    // too.
    await press(dialog(page), 'Create');
    await page.getByText('Please enter "Name"').waitFor();
    await dialog(page).getByLabel('Register Name').fill('Terrace');
    await dialog(page).getByLabel('Employee').selectOption('Ivan Markov');
    await dialog(page).getByLabel('Initial amount').fill('-5');
    await press(dialog(page), 'Create');
    await dialog(page).getByText('Invalid minimum value').waitFor();
    await dialog(page).getByLabel('Initial amount').fill('30.5');
    await press(dialog(page), 'Create');
    await row(page, 'Terrace').getByText('30.50 EUR').waitFor();

    await row(page, 'Terrace').click();
    await dialog(page).getByText('Employee: Ivan Markov').waitFor();
    await press(dialog(page), 'Edit cash register');
    const form = page.getByRole('dialog', { name: 'Edit cash register' });
    // The first option stands for nobody, so the link to the employee becomes null.
    await form.getByLabel('Employee').selectOption({ index: 0 });
    await press(form, 'Save');
    await form.waitFor({ state: 'detached' });
    const register = server.store.rows('cash-registers').at(-1)!;
    assert.deepEqual([register.attributes['name'], register.links['employee']], ['Terrace', null]);

    // The view below it would show what is gone.
    await press(dialog(page), 'Edit cash register');
    await press(form, 'Delete cash register');
    await confirm(page);
    // The first dialog is gone only when none is left, so this covers the form and the view
    // beneath it.
    await page.getByRole('dialog').first().waitFor({ state: 'detached' });
    await row(page, 'Terrace').waitFor({ state: 'detached' });

    await press(page, 'Filters');
    await dialog(page).getByText('Only deleted').click();
    await press(dialog(page), 'Apply filters');
    await row(page, 'Terrace').click();
    await press(dialog(page), 'Edit cash register');
    await press(form, 'Restore cash register');
    await confirm(page);
    // It was the one deleted register, so once restored it leaves the filtered list empty.
    await list(page).first().waitFor({ state: 'detached' });
    assert.equal(register.attributes['deleted_at'], null);
    assert.deepEqual(errors, []);
  });
}
