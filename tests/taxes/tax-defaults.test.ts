/*
 * Changes the default taxes of a business in two rounds, first the one for services and then the
 * one for products. After each save it reads the card on the page, and after the first also the
 * server's store.
 */
import assert from 'node:assert/strict';
import { it } from 'node:test';
import { applicationForTests } from '../helpers/application';
import { dialog, press } from '../helpers/words';

const open = applicationForTests();

for (const layout of ['desktop', 'phone'] as const) {
  it(`the default taxes are changed one by one, and one that is no longer offered stays (${layout})`, async () => {
    const { page, server, errors } = await open({ layout, user: 'owner', path: '/taxes' });
    // One button holds both lines, so it is found by the first and searched for either.
    const defaults = page.locator('app-tax-defaults').getByRole('button', { name: 'By products:' });
    await defaults.getByText('By products: VAT until 1999 - 22%').waitFor();
    await defaults.getByText('By Services: VAT - 20%').waitFor();

    await defaults.click();
    await dialog(page).getByLabel('Services Tax').selectOption('Greece - 24%');
    await dialog(page).locator('label', { hasText: 'Retail Prices Exclude Tax' }).click();
    await press(dialog(page), 'Save');
    await defaults.getByText('By Services: Greece - 24%').waitFor();
    // Saving the services tax must not drop the products tax, although that one is no longer among
    // the choices.
    await defaults.getByText('By products: VAT until 1999 - 22%').waitFor();
    const { tax_calculation_type } = server.store.rows('businesses')[0]!.attributes;
    assert.equal(tax_calculation_type, 'exclude');

    await defaults.click();
    // Choosing the prompt instead of a tax clears the default, which the card shows as 'No tax'.
    await dialog(page).getByLabel('Products Tax').selectOption('Please, select.');
    await press(dialog(page), 'Save');
    await defaults.getByText('By products: No tax').waitFor();
    assert.deepEqual(errors, []);
  });
}
