/*
 * Names the ticket screens: the list, the form for a new ticket and an open conversation. Each
 * `prepare` ends by waiting for content, so that no half-loaded screen is taken.
 */
import type { Screen } from '../helpers/screen';
import { dialog, list, row } from '../helpers/words';

export const screens: Screen[] = [
  { name: 'tickets', path: '/tickets', user: 'owner', prepare: (page) => list(page).first().waitFor() },
  {
    name: 'ticket-form',
    path: '/tickets',
    user: 'owner',
    prepare: async (page) => {
      await page.getByRole('button', { name: /New ticket|Нов билет/ }).click();
      await dialog(page).locator('textarea').waitFor();
    },
  },
  {
    name: 'ticket-view',
    path: '/tickets',
    user: 'owner',
    prepare: async (page) => {
      // Relies on a ticket with these words being in the list.
      await row(page, 'How do I print').click();
      await dialog(page).locator('vn-mobile-table-row').first().waitFor();
    },
  },
];
