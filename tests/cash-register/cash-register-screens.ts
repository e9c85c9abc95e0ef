/*
 * Two entries: the list of registers, and the dialog of its last row, ready once it has an input.
 */
import type { Screen } from '../helpers/screen';

export const screens: Screen[] = [
  { name: 'cash-registers', path: '/cash-register', user: 'owner' },
  {
    name: 'cash-register-view',
    path: '/cash-register',
    user: 'owner',
    prepare: async (page) => {
      await page.locator('vn-mobile-table-row, tr.item').last().click();
      await page.getByRole('dialog').locator('input').first().waitFor();
    },
  },
];
