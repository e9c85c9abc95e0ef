/*
 * Names the page of reviews as the owner sees it, once plain and once with the dialog for a reply
 * open.
 */
import type { Screen } from '../helpers/screen';
import { dialog } from '../helpers/words';

export const screens: Screen[] = [
  { name: 'reviews', path: '/reviews', user: 'owner' },
  {
    name: 'review-reply',
    path: '/reviews',
    user: 'owner',
    prepare: async (page) => {
      await page.locator('vn-client-review-box .add button').first().click();
      await dialog(page).locator('textarea').waitFor();
    },
  },
];
