import type { Locator, Page } from 'playwright-core';

// What users do on every screen, in both layouts.

/** The rows of a table or of a phone's list. */
export function list(page: Page): Locator {
  return page.locator('tr.item, vn-mobile-table-row');
}

export function row(page: Page, text: string): Locator {
  return list(page).filter({ hasText: text });
}

/** Whether a desktop's table has room for its last column too. */
export function showsAllColumns(page: Page): Promise<boolean> {
  return page.locator('vn-table .frame').evaluate((frame) => frame.scrollWidth <= frame.clientWidth);
}

/** The dialog on top of all others. */
export function dialog(page: Page): Locator {
  return page.getByRole('dialog').last();
}

export function press(place: Page | Locator, button: string): Promise<void> {
  return place.getByRole('button', { name: button, exact: true }).click();
}

/** Opens the menu of a row or a head, which its last button has, and picks an entry. */
export async function choose(row: Locator, action: string | RegExp): Promise<void> {
  // While the last menu fades away no other opens.
  await row.page().locator('vn-dropdown-menu').waitFor({ state: 'detached' });
  await row.getByRole('button').last().click();
  await pick(row.page(), action);
}

/** Takes an entry of the open menu, which is a sheet on phones. */
export function pick(page: Page, action: string | RegExp): Promise<void> {
  const name = { name: action, exact: true };
  return page.getByRole('menuitem', name).or(dialog(page).getByRole('button', name)).click();
}

/** Picks one of the actions that the view of an appointment offers. */
export async function act(page: Page, action: string): Promise<void> {
  await press(page, 'Additional');
  await pick(page, action);
}

/** Answers the question whether to go on. */
export function confirm(page: Page): Promise<void> {
  return press(page.getByRole('alertdialog'), 'Confirm');
}
