/*
 * Two views of the dashboard for the owner, after the first tile has appeared and while the tiles
 * are being arranged, when overlays lie on them.
 */
import type { Screen } from '../helpers/screen';

export const screens: Screen[] = [
  { name: 'dashboard', path: '/dashboard', user: 'owner', prepare: (page) => page.locator('.tile').first().waitFor() },
  {
    name: 'dashboard-arranging',
    path: '/dashboard',
    user: 'owner',
    prepare: async (page) => {
      await page.locator('.tile').first().waitFor();
      await page.getByRole('button', { name: /Arrange tiles|Подреди плочките/ }).click();
      await page.locator('.overlay').first().waitFor();
    },
  },
];
