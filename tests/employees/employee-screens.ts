/*
 * Lists the views of the employees' pages, each with the address to open and, where needed, the
 * steps that bring it into its final state. The small functions above the list do the steps that
 * several views share, and each ends by waiting for something that shows the view is ready. Names
 * of buttons are matched in English and in Bulgarian.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';
import { choose, dialog, list, row } from '../helpers/words';

const permissions = /^(Edit Permissions|.* права)$/;

async function openList(page: Page): Promise<void> {
  await row(page, 'Ivan Markov').waitFor();
}

async function openView(page: Page, name: string): Promise<void> {
  await row(page, name).getByText(name).click();
  await page.getByRole('heading', { name }).waitFor();
}

async function openForm(page: Page): Promise<void> {
  // The menu entry is matched in either language, and the email field shows that the form itself
  // has come.
  await choose(row(page, 'Ivan Markov'), /^(Edit employee|Редакт.* служител)$/);
  await dialog(page).locator('input[type=email]').waitFor();
}

/** As high as its content, so that nothing hides. */
async function grow(page: Page, height = 1900): Promise<void> {
  // Only the height changes. The width is kept, so the page doesn't switch to another layout.
  await page.setViewportSize({ width: page.viewportSize()!.width, height });
}

export const screens: Screen[] = [
  { name: 'employees', path: '/employees', user: 'owner', prepare: openList },
  {
    name: 'employees-menu',
    path: '/employees',
    user: 'owner',
    // The last button of a row opens its menu.
    prepare: (page) => row(page, 'Ivan Markov').getByRole('button').last().click(),
  },
  { name: 'employees-deleted', path: '/employees?filter[only_trashed]=1', user: 'owner' },
  { name: 'employees-none', path: '/employees?filter[keywords]=nobody', user: 'owner' },
  { name: 'employee', path: '/employees', user: 'owner', prepare: (page) => openView(page, 'Ivan Markov') },
  {
    name: 'employee-without-permissions',
    path: '/employees',
    user: 'owner',
    prepare: (page) => openView(page, 'Petya Koleva'),
  },
  { name: 'employee-without-email', path: '/employees', user: 'owner', prepare: (page) => openView(page, 'Mila') },
  { name: 'employee-form', path: '/employees', user: 'owner', prepare: openForm },
  {
    name: 'employee-form-long',
    path: '/employees',
    user: 'owner',
    prepare: (page) => openForm(page).then(() => grow(page)),
  },
  {
    name: 'employee-permissions',
    path: '/employees',
    user: 'owner',
    prepare: async (page) => {
      await choose(row(page, 'Ivan Markov'), permissions);
      await dialog(page).locator('app-permission-group').first().waitFor();
    },
  },
  {
    name: 'employee-locations',
    path: '/employees',
    user: 'owner',
    layouts: ['phone'],
    prepare: async (page) => {
      await openView(page, 'Ivan Markov');
      // nth counts from 0, so this is the second row of the profile.
      await list(page).nth(1).click();
      await dialog(page).getByText('Lake Street').first().waitFor();
    },
  },
];
