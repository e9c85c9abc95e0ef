/*
 * Lists the payment methods page for the owner twice, as it loads and with the dialog that its
 * first row opens.
 */
import type { Screen } from '../helpers/screen';

export const screens: Screen[] = [
  { name: 'payment-methods', path: '/payment-methods', user: 'owner' },
  {
    name: 'payment-methods-form',
    path: '/payment-methods',
    user: 'owner',
    prepare: async (page) => {
      await page.locator('vn-mobile-table-row, tr.item').first().click();
      await page.getByRole('dialog').locator('input').first().waitFor();
    },
  },
];
