/*
 * Describes the phone screens of the owner's profile. They share one path and differ in what is
 * prepared: waiting for the countries, or opening a row by its position.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';
import { dialog, list } from '../helpers/words';

const phone = { path: '/profile', user: 'owner', layouts: ['phone'] } satisfies Partial<Screen>;

export const screens: Screen[] = [
  { name: 'profile', ...phone, prepare: waitForCountries },
  { name: 'profile-password', ...phone, prepare: (page) => openRow(page, 0) },
  { name: 'profile-email', ...phone, prepare: (page) => openRow(page, 1) },
  { name: 'profile-leaving', ...phone, prepare: (page) => openRow(page, 2) },
];

async function waitForCountries(page: Page): Promise<void> {
  // Options of a closed select are not visible, so being attached is enough.
  await page
    .getByRole('option', { name: /Bulgaria|България/ })
    .first()
    .waitFor({ state: 'attached' });
}

async function openRow(page: Page, position: number): Promise<void> {
  await list(page).nth(position).click();
  await dialog(page).waitFor();
}
