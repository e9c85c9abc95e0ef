/*
 * Names the welcome screens to visit; on a desktop the steps are opened by a button of the welcome
 * page, while a phone reaches them by an address of their own.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

/** What greets a new owner. */
export const screens: Screen[] = [
  { name: 'welcome', path: '/welcome', user: 'owner', prepare: (page) => page.getByRole('heading').first().waitFor() },
  { name: 'welcome-steps', path: '/welcome', user: 'owner', layouts: ['desktop'], prepare: start },
  { name: 'welcome-steps', path: '/welcome/get-started', user: 'owner', layouts: ['phone'] },
];

async function start(page: Page): Promise<void> {
  await page.getByRole('button', { name: /^(Start with introduction|Започни)/ }).click();
  await page.locator('vn-get-started').waitFor();
}
