import type { Screen } from '../helpers/screen';

export const screens: Screen[] = [
  { name: 'locations', path: '/locations', user: 'owner' },
  {
    name: 'location-form',
    path: '/locations',
    user: 'owner',
    prepare: async (page) => {
      await page.locator('vn-mobile-table-row, tr.item').first().click();
      await page.getByRole('dialog').locator('input').first().waitFor();
    },
  },
];
