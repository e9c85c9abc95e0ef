import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

/** The page stands outside the frame, which alone leads to the sign-in. */
const signedIn = { path: '/calendar', user: 'owner' };
const openPage = (page: Page) => page.goto(new URL('/development/pickers', page.url()).href);

/** The inputs that choose records, and their dialogs. */
export const screens: Screen[] = [
  {
    name: 'pickers',
    ...signedIn,
    prepare: async (page) => {
      await openPage(page);
      await page.setViewportSize({ width: page.viewportSize()!.width, height: 2600 });
      await page.getByText('(GMT+02:00) Sofia').first().waitFor({ state: 'attached' });
    },
  },
  {
    name: 'pickers-lightbox',
    ...signedIn,
    prepare: async (page) => {
      await openPage(page);
      await page.locator('vn-media-thumbs button').nth(1).click();
      await page.getByRole('dialog').getByRole('img').first().waitFor({ state: 'attached' });
    },
  },
  { name: 'pickers-clients', ...signedIn, prepare: (page) => choose(page, 'Select clients') },
  { name: 'pickers-groups', ...signedIn, prepare: (page) => choose(page, 'Select client groups') },
  { name: 'pickers-discounts', ...signedIn, prepare: (page) => choose(page, 'Select discount') },
  { name: 'pickers-services', ...signedIn, prepare: (page) => choose(page, /Selected services|Избрани услуги/) },
  { name: 'pickers-categories', ...signedIn, prepare: (page) => choose(page, 'Select category') },
];

async function choose(page: Page, button: string | RegExp): Promise<void> {
  await openPage(page);
  await page.getByRole('button', { name: button, exact: true }).last().click();
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('listitem').nth(1).click();
}
