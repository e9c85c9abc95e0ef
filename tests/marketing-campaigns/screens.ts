/*
 * Lists the states of the campaigns page to be shown as screens: the list, the channels, the form,
 * the audience and the preview. Where a prepare function is given, it presses its way from the
 * list to the state and ends by waiting for something that belongs to it.
 */
import type { Locator, Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';
import { dialog, row } from '../helpers/words';

/** In either language. */
function pressOne(place: Page | Locator, name: RegExp): Promise<void> {
  return place.getByRole('button', { name }).click();
}

/**
 * Finds its field by role instead of label, which holds in both languages. The row's name is the
 * same in both.
 */
async function openForm(page: Page): Promise<void> {
  await row(page, 'Autumn colours').click();
  await dialog(page).getByRole('textbox').first().waitFor();
}

export const screens: Screen[] = [
  { name: 'campaigns', path: '/marketing-campaigns', user: 'owner' },
  {
    name: 'campaign-channels',
    path: '/marketing-campaigns',
    user: 'owner',
    prepare: async (page) => {
      // Only the beginnings of the names are given, two in English and two in Bulgarian.
      await pressOne(page, /^(New marketing|Create a new|Нова|Създай нова)/);
      await dialog(page).getByRole('listitem').first().waitFor();
    },
  },
  { name: 'campaign-form', path: '/marketing-campaigns', user: 'owner', prepare: openForm },
  {
    name: 'campaign-audience',
    path: '/marketing-campaigns',
    user: 'owner',
    prepare: async (page) => {
      // Starts from the list again, as no screen builds on the one before it.
      await openForm(page);
      await pressOne(dialog(page), /^(Set Audience|Избери аудитория)/);
      await dialog(page).locator('app-audience-row').waitFor();
    },
  },
  {
    name: 'campaign-preview',
    path: '/marketing-campaigns',
    user: 'owner',
    prepare: async (page) => {
      await openForm(page);
      await pressOne(dialog(page), /^(Preview|Преглед)/);
      await dialog(page).locator('vn-notification-template-preview-box').waitFor();
    },
  },
];
