/*
 * Lists the screens of the notifications list, which is a page of its own on phones and a menu
 * over the clients page on desktops. The prepare steps build on one another: the desktop ones open
 * the menu and then run the same steps as the phone, so openNews and openArticle count on a list
 * that is already on show.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

const phone = { path: '/notifications', user: 'owner', layouts: ['phone'] } satisfies Partial<Screen>;
const desktop = { path: '/clients', user: 'owner', layouts: ['desktop'] } satisfies Partial<Screen>;

/** What users are told themselves. */
export const screens: Screen[] = [
  { name: 'notifications', ...phone },
  { name: 'notifications-news', ...phone, prepare: openNews },
  { name: 'notifications-article', ...phone, prepare: openArticle },
  { name: 'notifications-menu', ...desktop, prepare: openMenu },
  { name: 'notifications-menu-news', ...desktop, prepare: openMenuNews },
  { name: 'notifications-menu-article', ...desktop, prepare: openMenuArticle },
];

async function openMenu(page: Page): Promise<void> {
  await page.getByRole('button', { name: /^(Notifications|Известия)/ }).click();
  await page.locator('vn-notifications-list vn-mobile-table-row').first().waitFor();
}

async function openNews(page: Page): Promise<void> {
  // News is found as the last tab, so a tab added after it would break this step.
  await page.getByRole('tab').last().click();
  await page.getByText('Cash registers').waitFor();
}

async function openMenuNews(page: Page): Promise<void> {
  await openMenu(page);
  await openNews(page);
}

async function openArticle(page: Page): Promise<void> {
  await openNews(page);
  await page.getByText('New prices for SMS').click();
  await page.getByRole('dialog').locator('img').first().waitFor();
}

async function openMenuArticle(page: Page): Promise<void> {
  await openMenu(page);
  await openArticle(page);
}
