/*
 * Lists the states of the online booking page that are to be shown as screens, each with a path, a
 * user and the steps that lead to it. The steps work on the first location and find elements by
 * position or tag, so they run in any language.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';
import { dialog } from '../helpers/words';

const path = '/client-application';

async function openMenu(page: Page): Promise<void> {
  await page.locator('vn-location').first().getByRole('button').last().click();
}

/** The last entry of the menu is "Integrations", the second "Share": names differ by language. */
async function choose(page: Page, place: number): Promise<void> {
  await openMenu(page);
  // The entries are menu items or buttons in a dialog, and whichever is present is counted from
  // zero: 1 is the second, 3 the fourth.
  await page.getByRole('menuitem').or(dialog(page).getByRole('button')).nth(place).click();
  await dialog(page).locator('vn-mobile-modal-body input').first().waitFor();
}

export const screens: Screen[] = [
  { name: 'online-bookings', path, user: 'owner', prepare: openMenu },
  {
    name: 'online-settings',
    path,
    user: 'owner',
    prepare: async (page) => {
      await page.locator('vn-location button').first().click();
      await dialog(page).locator('textarea').first().waitFor();
    },
  },
  {
    name: 'online-settings-rules',
    path,
    user: 'owner',
    // Same dialog as before, scrolled to its last text area to bring the lower part into view.
    prepare: async (page) => {
      await page.locator('vn-location button').first().click();
      await dialog(page).locator('textarea').last().scrollIntoViewIfNeeded();
    },
  },
  { name: 'online-share', path, user: 'owner', prepare: (page) => choose(page, 1) },
  { name: 'online-integrations', path, user: 'owner', prepare: (page) => choose(page, 3) },
];
