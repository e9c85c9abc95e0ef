/*
 * Lists the screens of the check-out, each with a function that brings the page there from the
 * calendar. There are two ways in: a new sale, and the check-out of a booked visit. The later
 * steps first run the function of the step before, so a change in openNewSale or checkOut reaches
 * the screens behind it. Each function ends by waiting for something on its screen, so the page
 * has got there once it returns.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

/**
 * Playwright refuses to click or wait on several matches, so callers take last() unless the footer
 * has a single button.
 */
const footer = (page: Page, screen: string) => page.locator(`${screen} vn-mobile-modal-footer vn-form-button`);

/** The check-out and its steps. */
export const screens: Screen[] = [
  { name: 'sale-new', path: '/calendar', user: 'owner', prepare: openNewSale },
  { name: 'sale-kind', path: '/calendar', user: 'owner', prepare: openKinds },
  { name: 'sale-service', path: '/calendar', user: 'owner', prepare: openService },
  { name: 'sale-visit', path: '/calendar', user: 'owner', prepare: checkOut },
  { name: 'sale-item', path: '/calendar', user: 'owner', prepare: openItem },
  { name: 'sale-tip', path: '/calendar', user: 'owner', prepare: openTip },
  { name: 'sale-payment', path: '/calendar', user: 'owner', prepare: openPayment },
];

async function openNewSale(page: Page): Promise<void> {
  // The label may be English or Bulgarian, and the pattern wants three real dots, as in "Create
  // new...".
  await page.getByRole('button', { name: /^(Create new|Добави)\.{3}$/ }).click();
  await page.getByRole('button', { name: /^(New Sale|Нова продажба)$/ }).click();
  await footer(page, 'app-sale').last().waitFor();
}

async function openKinds(page: Page): Promise<void> {
  await openNewSale(page);
  await page.locator('app-sale .add vn-form-button').first().click();
  await page.locator('app-sales-form vn-mobile-table-row').first().waitFor();
}

async function openService(page: Page): Promise<void> {
  await openKinds(page);
  await page.locator('app-sales-form vn-mobile-table-row').first().click();
  await page.locator('app-search-appointment-service-form vn-mobile-table-row').first().click();
  await page.locator('app-search-sales-service-item-form vn-form-radio').first().waitFor();
}

async function checkOut(page: Page): Promise<void> {
  await page.locator('vn-appointment').first().click();
  await page.locator('app-view vn-appointment-status-select').first().waitFor();
  await footer(page, 'app-view').last().click();
  await page.locator('app-sale dl').waitFor();
}

async function openItem(page: Page): Promise<void> {
  await checkOut(page);
  await page.locator('vn-sale-item .name').first().click();
  await footer(page, 'app-sales-item-form').waitFor();
}

async function openTip(page: Page): Promise<void> {
  await checkOut(page);
  // The .add block opens the kinds of items with its first button and the tips with its last.
  await page.locator('app-sale .add vn-form-button').last().click();
  await footer(page, 'app-tips-form').waitFor();
}

async function openPayment(page: Page): Promise<void> {
  await checkOut(page);
  await page
    .locator('app-sale')
    .getByRole('button', { name: /^(Make payment|Добави плащане)$/ })
    .click();
  await page.locator('app-payment-form vn-form-radio-box').first().waitFor();
}
