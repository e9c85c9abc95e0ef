/*
 * Lists the views of the phone's menu to be shown as screens: its top, its end and three lists
 * opened by their key in the address.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

/**
 * Checked against Screen here, yet partial: name and path come with each entry.
 */
const phone = { user: 'owner', layouts: ['phone'] } satisfies Partial<Screen>;

export const screens: Screen[] = [
  { name: 'menu', path: '/mobile-navigation', ...phone },
  { name: 'menu-end', path: '/mobile-navigation', ...phone, prepare: scrollDown },
  { name: 'menu-settings', path: '/mobile-navigation?key=settings', ...phone },
  { name: 'menu-reports', path: '/mobile-navigation?key=reports-appointments', ...phone },
  { name: 'menu-about', path: '/mobile-navigation?key=support-about', ...phone },
];

async function scrollDown(page: Page): Promise<void> {
  await page.getByRole('combobox').scrollIntoViewIfNeeded();
  // The content scrolls inside its own element, so scrolling the window would not reach its end.
  await page.locator('vn-mobile-content').evaluate((content) => content.scrollTo(0, content.scrollHeight));
}
