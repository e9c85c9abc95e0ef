/*
 * Lists screens of message types, templates, prices and channels, with the steps that lead to
 * them. The steps form chains: openPreview runs openTemplate, which runs openType, and
 * openCountries runs openPrices, so a change to an early step reaches all that follow it. Phones
 * and desktops share openPrices but start it from different paths.
 */
import type { Page } from 'playwright-core';
import { dialog, list } from '../helpers/words';
import type { Screen } from '../helpers/screen';

const desktop = { path: '/notification-templates', user: 'owner', layouts: ['desktop'] } satisfies Partial<Screen>;
const phone = { user: 'owner', layouts: ['phone'] } satisfies Partial<Screen>;

/** How the business writes to its clients. */
export const screens: Screen[] = [
  { name: 'message-types', ...desktop },
  { name: 'message-type', ...desktop, prepare: (page) => openType(page, 1) },
  { name: 'message-birthday', ...desktop, prepare: (page) => openType(page, 7) },
  { name: 'message-template', ...desktop, prepare: openTemplate },
  { name: 'message-template-preview', ...desktop, prepare: openPreview },
  { name: 'message-prices', ...desktop, prepare: openPrices },
  { name: 'message-channels', path: '/notifications/global-notifications', ...phone },
  { name: 'message-prices', path: '/notifications/prices', ...phone },
  { name: 'message-prices-channels', path: '/notifications/prices', ...phone, prepare: openPrices },
  { name: 'message-prices-countries', path: '/notifications/prices', ...phone, prepare: openCountries },
];

/**
 * The place counts from zero, so 1 opens the second entry and 7 the eighth. A change in the order
 * of the list would therefore open another type.
 */
async function openType(page: Page, place: number): Promise<void> {
  await list(page).nth(place).click();
  await dialog(page).locator('vn-notification-template-preview-box').last().waitFor();
}

async function openTemplate(page: Page): Promise<void> {
  await openType(page, 1);
  await dialog(page).locator('vn-mobile-table-row').first().click();
  await dialog(page).locator('textarea').waitFor();
}

async function openPreview(page: Page): Promise<void> {
  await openTemplate(page);
  await dialog(page).locator('.preview button').click();
  await dialog(page).locator('.bubble').waitFor();
}

async function openPrices(page: Page): Promise<void> {
  await page.getByRole('button', { name: /^(Notification pricing|цен)/i }).click();
  await dialog(page).getByText('€').first().waitFor();
}

async function openCountries(page: Page): Promise<void> {
  await openPrices(page);
  // Playwright refuses to click when a locator matches several elements, so the dialog has to hold
  // exactly one such button at this point.
  await dialog(page).locator('app-price-row button').click();
  await dialog(page).getByText('€0.0725').waitFor();
}
