import type { Screen } from '../helpers/screen';
import { list } from '../helpers/words';

export const screens: Screen[] = [
  { name: 'locations', path: '/locations', user: 'owner' },
  {
    name: 'location-form',
    path: '/locations',
    user: 'owner',
    prepare: async (page) => {
      // In the middle of the row may lie its phone number, a link of its own.
      await list(page).getByText('Lake Street').click();
      await page.getByRole('dialog').locator('input').first().waitFor();
    },
  },
];
