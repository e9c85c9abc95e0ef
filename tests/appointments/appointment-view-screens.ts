/*
 * Lists the view of an appointment and what can be reached from it, each with a function that
 * starts at a box on the calendar. They all go through one opener, which takes the box as a
 * selector and returns when the status of a client is shown and the network is quiet.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

/** What opens from a box on the calendar. */
export const screens: Screen[] = [
  { name: 'appointment-view', path: '/calendar', user: 'owner', prepare: (page) => openView(page) },
  { name: 'appointment-view-actions', path: '/calendar', user: 'owner', prepare: openActions },
  { name: 'appointment-view-class', path: '/calendar', user: 'owner', prepare: openClass },
  { name: 'appointment-view-clients', path: '/calendar', user: 'owner', prepare: openClientList },
];

async function openView(page: Page, box = 'vn-appointment'): Promise<void> {
  await page.locator(box).first().click();
  await page.locator('app-view vn-appointment-status-select').first().waitFor();
  await page.waitForLoadState('networkidle');
}

async function openActions(page: Page): Promise<void> {
  await openView(page);
  await page.getByRole('button', { name: /^(Additional|Още)$/ }).click();
}

/**
 * Only a box with a group inside will do, since the first box of the calendar may be a single
 * appointment.
 */
function openClass(page: Page): Promise<void> {
  return openView(page, 'vn-appointment:has(.group)');
}

async function openClientList(page: Page): Promise<void> {
  await openClass(page);
  // Checkout on a class leads to the list of its clients, which is why the class is opened first.
  await page.getByRole('button', { name: /^(Checkout|Продажба)$/ }).click();
  await page.locator('app-appointment-client-list vn-mobile-table-row').first().waitFor();
}
