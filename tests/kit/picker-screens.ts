/*
 * Describes the pickers page as data, once as a whole and then with its dialogs open. The steps go
 * through two helpers: openChoice opens a dialog and waits for its entries, and choose goes on to
 * pick one of them.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

const signedIn = { path: '/development/pickers', user: 'owner' };

/** The inputs that choose records, and their dialogs. */
export const screens: Screen[] = [
  {
    name: 'pickers',
    ...signedIn,
    prepare: async (page) => {
      await page.setViewportSize({ width: page.viewportSize()!.width, height: 2600 });
      // Being in the document is enough here; the text need not be visible.
      await page.getByText('(GMT+02:00) Sofia').first().waitFor({ state: 'attached' });
    },
  },
  {
    name: 'pickers-lightbox',
    ...signedIn,
    prepare: async (page) => {
      await page.locator('vn-media-thumbs button').nth(1).click();
      await page.getByRole('dialog').getByRole('img').first().waitFor();
    },
  },
  { name: 'pickers-clients', ...signedIn, prepare: (page) => choose(page, 'Select clients') },
  { name: 'pickers-groups', ...signedIn, prepare: (page) => choose(page, 'Select client groups') },
  { name: 'pickers-discounts', ...signedIn, prepare: (page) => choose(page, 'Select discount') },
  { name: 'pickers-services', ...signedIn, prepare: (page) => choose(page, /Selected services|Избрани услуги/) },
  { name: 'pickers-categories', ...signedIn, prepare: (page) => openChoice(page, 'Select category') },
];

async function openChoice(page: Page, button: string | RegExp): Promise<void> {
  // Playwright ignores exact for a regular expression, so those labels match anywhere in the name.
  // Of several matching buttons the last is pressed.
  await page.getByRole('button', { name: button, exact: true }).last().click();
  // Waits for the second entry, which is the one that choose clicks, so the list is known to be
  // filled.
  await page.getByRole('dialog').getByRole('listitem').nth(1).waitFor();
}

async function choose(page: Page, button: string | RegExp): Promise<void> {
  await openChoice(page, button);
  // A picked entry shows the dialog in its chosen state.
  await page.getByRole('dialog').getByRole('listitem').nth(1).click();
}
