/*
 * Names the tax screens; where a form is wanted, `prepare` opens it and waits for its first input.
 */
import type { Screen } from '../helpers/screen';

export const screens: Screen[] = [
  { name: 'taxes', path: '/taxes', user: 'owner' },
  {
    name: 'taxes-form',
    path: '/taxes',
    user: 'owner',
    prepare: async (page) => {
      // Takes whichever of the two kinds of row the page shows.
      await page.locator('vn-mobile-table-row, tr.item').first().click();
      await page.getByRole('dialog').locator('input').first().waitFor();
    },
  },
  {
    name: 'taxes-of-business',
    path: '/taxes',
    user: 'owner',
    prepare: async (page) => {
      await page.locator('app-tax-defaults button.card').click();
      await page.getByRole('dialog').locator('input').first().waitFor();
    },
  },
];
