/*
 * Lists the commission screens as data: where each is found, who is signed in and, where needed,
 * which steps in `prepare` bring it into the state wanted. Several entries share a path and differ
 * only in those steps.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';
import { dialog } from '../helpers/words';

const showServices = async (page: Page) => {
  await page.locator('vn-form-select-employee select').selectOption('Martin Petrov');
  await page.locator('.tabs button').last().click();
  await page.locator('app-commission-row input').nth(1).click();
  await page.locator('app-commission-row input').nth(2).click();
};

export const screens: Screen[] = [
  { name: 'commission-settings', path: '/commissions/settings', user: 'owner' },
  { name: 'commission-settings-services', path: '/commissions/settings', user: 'owner', prepare: showServices },
  {
    name: 'commission-form',
    path: '/commissions/settings',
    user: 'owner',
    prepare: async (page) => {
      await page.locator('app-commission-row button').click();
      // The button only starts the opening; the screen is ready once the form has a field.
      await dialog(page).locator('input').first().waitFor();
    },
  },
  { name: 'commission-payouts', path: '/commissions/pay', user: 'owner' },
  {
    name: 'commission-payout-form',
    path: '/commissions/pay',
    user: 'owner',
    layouts: ['desktop'],
    prepare: async (page) => {
      await page.locator('tr.item').nth(2).getByRole('button').last().click();
      // Waits for a payment method to be preselected, not just for the dialog to appear.
      await dialog(page).getByRole('radio', { checked: true }).waitFor();
    },
  },
];
