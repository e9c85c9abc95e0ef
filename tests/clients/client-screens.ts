/*
 * Lists the screens of the client list and the client form, each with the user, the filter in its
 * address and the steps to take. Most steps are one press on a button, and the form is reached
 * through the menu of the first row, so the filter decides whose form opens.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

/** The lists of clients and what opens from them. */
export const screens: Screen[] = [
  { name: 'clients', path: '/clients', user: 'owner' },
  {
    name: 'clients-filtered',
    path: '/clients?filter[active]=1&filter[date_from]=2020-01-01&sort=first_name',
    user: 'owner',
    layouts: ['desktop'],
    prepare: (page) => press(page, 'More|Още'),
  },
  {
    name: 'clients-grid',
    path: '/clients',
    user: 'owner',
    layouts: ['desktop'],
    prepare: (page) => press(page, 'Show clients as cards|.* като плочки'),
  },
  {
    name: 'clients-sheet',
    path: '/clients',
    user: 'owner',
    layouts: ['phone'],
    // The question mark is escaped because press reads the name as a pattern.
    prepare: (page) => press(page, "What's your action\\?|Какво е твоето действие\\?"),
  },
  { name: 'client-form-new', path: '/clients', user: 'owner', prepare: (page) => press(page, newClient) },
  { name: 'client-form', path: '/clients?filter[has_user]=1', user: 'owner', prepare: openForm },
  {
    name: 'client-form-long',
    path: '/clients?filter[has_user]=1',
    user: 'owner',
    layouts: ['phone'],
    // The height is set before the form opens, so the form is laid out for it from the start.
    prepare: async (page) => {
      await page.setViewportSize({ width: 390, height: 1500 });
      await openForm(page);
    },
  },
  { name: 'client-form-locked', path: '/clients?filter[keywords]=ana%20todorova', user: 'stylist', prepare: openForm },
  { name: 'clients-deleted', path: '/clients?filter[only_trashed]=1', user: 'owner' },
  { name: 'clients-nobody', path: '/clients?filter[keywords]=nobody', user: 'owner' },
  {
    name: 'client-form-more',
    path: '/clients',
    user: 'owner',
    layouts: ['phone'],
    prepare: async (page) => {
      await openForm(page);
      await press(page, 'Additional information|Допълнителна информация');
      await page.getByText('VIP').waitFor();
    },
  },
];

/**
 * Declared below the list that uses it, which works because the arrow function reads it when the
 * screen is prepared, not when the list is built.
 */
const newClient = '(Add )?[Nn]ew client|Нов клиент|Добавяне на нов клиент';

/**
 * Takes a table row or a phone row, whichever exists, and opens its menu by the last button.
 * Waiting for the first name makes sure the form is drawn.
 */
async function openForm(page: Page): Promise<void> {
  await page.locator('tr.item, vn-mobile-table-row').first().getByRole('button').last().click();
  await page.getByText(/^\s*(Edit client|Редактирай клиент)\s*$/).click();
  await page
    .getByRole('dialog')
    .last()
    .getByLabel(/First Name|Име/)
    .first()
    .waitFor();
}

/**
 * The name is a pattern that must fit the whole label, with "|" between languages. The first match
 * is taken where several buttons share it.
 */
function press(page: Page, name: string): Promise<void> {
  return page
    .getByRole('button', { name: new RegExp(`^(${name})$`) })
    .first()
    .click();
}
