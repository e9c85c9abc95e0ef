/*
 * Describes the referral sources as a list and with the form of the first one open, awaited by its
 * input.
 */
import type { Screen } from '../helpers/screen';

export const screens: Screen[] = [
  { name: 'referral-sources', path: '/referral-sources', user: 'owner' },
  {
    name: 'referral-source-form',
    path: '/referral-sources',
    user: 'owner',
    prepare: async (page) => {
      await page.locator('vn-mobile-table-row, tr.item').first().click();
      await page.getByRole('dialog').locator('input').first().waitFor();
    },
  },
];
