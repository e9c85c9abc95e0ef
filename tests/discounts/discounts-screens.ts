/*
 * Two views of the discounts for the owner: the list, and the form that a click on its first row
 * opens.
 */
import type { Screen } from '../helpers/screen';

export const screens: Screen[] = [
  { name: 'discounts', path: '/discounts', user: 'owner' },
  {
    name: 'discounts-form',
    path: '/discounts',
    user: 'owner',
    prepare: async (page) => {
      await page.locator('vn-mobile-table-row, tr.item').first().click();
      await page.getByRole('dialog').locator('input').first().waitFor();
    },
  },
];
