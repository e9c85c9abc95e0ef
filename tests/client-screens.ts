/*
 * Lists the screens of the client list, plain, filtered and as cards, with the button to press
 * first where one is needed.
 */
import type { Page } from 'playwright-core';
import type { Screen } from './screens';

/** The lists of clients and what opens from them. */
export const clientScreens: Screen[] = [
  { name: 'clients', path: '/clients', user: 'owner' },
  {
    name: 'clients-filtered',
    path: '/clients?filter[active]=1&filter[date_from]=2020-01-01&sort=first_name',
    user: 'owner',
    layouts: ['desktop'],
    prepare: (page) => button(page, 'More|.*Повече.*').first().click(),
  },
  {
    name: 'clients-grid',
    path: '/clients',
    user: 'owner',
    layouts: ['desktop'],
    prepare: (page) => button(page, 'Show clients as cards|.* като карти').click(),
  },
];

/**
 * The brackets make the anchors hold for each alternative, so "More" does not match a button named
 * "Show More".
 */
function button(page: Page, name: string) {
  return page.getByRole('button', { name: new RegExp(`^(${name})$`) });
}
