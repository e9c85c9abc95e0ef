/*
 * Lists the working-hours screens under the same three names for both layouts. A desktop opens
 * each by its address, while a phone starts from one settings page and taps an entry there.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

const phone: Pick<Screen, 'path' | 'user' | 'layouts'> = {
  path: '/mobile-navigation?key=settings-working-hours',
  user: 'owner',
  layouts: ['phone'],
};
const desktop: Pick<Screen, 'user' | 'layouts'> = { user: 'owner', layouts: ['desktop'] };

export const screens: Screen[] = [
  { name: 'opening-hours', path: '/working-hours/location-working-hours', ...desktop, prepare: waitForBoxes },
  { name: 'shifts', path: '/working-hours', ...desktop, prepare: waitForBoxes },
  { name: 'blocked-time', path: '/working-hours/blocked-time', ...desktop },
  { name: 'opening-hours', ...phone, prepare: (page) => openEntry(page, 0).then(() => waitForBoxes(page)) },
  { name: 'shifts', ...phone, prepare: (page) => openEntry(page, 1).then(() => waitForBoxes(page)) },
  { name: 'blocked-time', ...phone, prepare: (page) => openEntry(page, 2) },
];

/**
 * The place counts from zero in the phone's list: opening hours, shifts, blocked time. A button in
 * the dialog shows that the entry has opened.
 */
async function openEntry(page: Page, place: number): Promise<void> {
  await page.locator('vn-mobile-table-row').nth(place).click();
  await page.getByRole('dialog').locator('vn-form-button').first().waitFor();
}

/**
 * The first box appearing means that the hours are drawn.
 */
function waitForBoxes(page: Page): Promise<void> {
  return page.locator('app-worker-hours input').first().waitFor();
}
