/*
 * Lists notification settings screens, each with a user, a layout, a path and, where the state
 * takes clicks to reach, a prepare step. Phone entries bring their own path, while the desktop
 * ones share a single path and get further through dialogs. A prepare step ends by waiting for an
 * element of what it opened, so it resolves only once that is on show.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

const phone = { user: 'owner', layouts: ['phone'] } satisfies Partial<Screen>;
const desktop = { path: '/notification-templates', user: 'owner', layouts: ['desktop'] } satisfies Partial<Screen>;

/** How the business writes to its clients. */
export const screens: Screen[] = [
  { name: 'messages-channels', path: '/notifications/global-notifications', ...phone },
  { name: 'messages-prices', path: '/notifications/prices', ...phone },
  { name: 'messages-price-list', path: '/notifications/prices', ...phone, prepare: openPrices },
  { name: 'messages', ...desktop },
  { name: 'messages-prices', ...desktop, prepare: openPrices },
  { name: 'messages-type', ...desktop, prepare: openType },
  { name: 'messages-template', ...desktop, prepare: openTemplate },
];

async function openPrices(page: Page): Promise<void> {
  await page.getByRole('button', { name: /^(Notification pricing|цени)/i }).click();
  await page.getByRole('dialog').getByText(/€/).first().waitFor();
}

async function openType(page: Page): Promise<void> {
  await page.locator('tr.item b').first().click();
  await page.getByRole('dialog').locator('vn-notification-template-preview-box').first().waitFor();
}

async function openTemplate(page: Page): Promise<void> {
  // The add button is looked for inside the dialog, so a type has to be open first.
  await openType(page);
  await page.getByRole('dialog').getByRole('button', { name: /^\+/ }).first().click();
  await page.locator('app-notification-form').getByRole('textbox').first().waitFor();
}
