/*
 * Names the wallet screens: the wallet, its two histories and the deposit form, which is opened by
 * a button first.
 */
import type { Screen } from '../helpers/screen';
import { dialog } from '../helpers/words';

export const screens: Screen[] = [
  { name: 'wallet', path: '/wallet', user: 'owner' },
  { name: 'wallet-deposits', path: '/wallet/deposits/history', user: 'owner' },
  { name: 'wallet-withdraws', path: '/wallet/withdraws', user: 'owner' },
  {
    name: 'wallet-deposit-form',
    path: '/wallet',
    user: 'owner',
    prepare: async (page) => {
      // The last button is pressed, whichever of the two wallet elements is present.
      await page.locator('app-wallet, app-mobile-wallet').getByRole('button').last().click();
      await dialog(page).locator('input').first().waitFor();
    },
  },
];
