/*
 * Names the states of the application's frame that are to be shown as screens, each with an
 * address, a user and, where needed, steps that bring the page there. The steps find buttons by
 * their English or Bulgarian names, so the same entry works in both languages.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

const signedIn = { path: '/calendar', user: 'owner' };

/** The frame around every page, and the choice of a business. */
export const screens: Screen[] = [
  { name: 'businesses', path: '/businesses', user: 'owner' },
  { name: 'frame-folded', ...signedIn, layouts: ['desktop'], prepare: foldMenu },
  { name: 'frame-profile', ...signedIn, layouts: ['desktop'], prepare: openProfile },
  { name: 'frame-about', ...signedIn, layouts: ['desktop'], prepare: openAbout },
  { name: 'frame-create', ...signedIn, layouts: ['phone'], prepare: openCreateSheet },
];

async function foldMenu(page: Page): Promise<void> {
  await page.getByRole('button', { name: /^(Menu|Меню)$/ }).click();
  // Looking only inside the side menu keeps a button of the same name elsewhere from matching.
  await page
    .locator('app-side-menu')
    .getByRole('button', { name: /^(Settings|Настройки)$/ })
    .click();
}

async function openProfile(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Nadia Kirova' }).click();
  // The pattern has no end mark, so more text may follow the language's name.
  await page.getByRole('button', { name: /^(English|Български)/ }).click();
}

async function openAbout(page: Page): Promise<void> {
  await page.getByRole('button', { name: /^(Help center|Помощ)/ }).click();
  await page.getByRole('button', { name: /^(About application|За приложението|Относно)/ }).click();
  await page.getByRole('dialog').waitFor();
}

async function openCreateSheet(page: Page): Promise<void> {
  await page.locator('vn-mobile-tabs .create').click();
}
