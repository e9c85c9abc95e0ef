/*
 * Lists the screens around a client's profile, each with the steps that open it from the client
 * list. The open functions build on each other: a note is reached through the profile, groups and
 * merging through the sheet on phones. Each ends by waiting for something that appears late, so
 * the screen is complete when the steps return. Names are given as patterns for English and
 * Bulgarian.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

/** The profile of a client and what belongs to it: notes, groups, merging. */
export const screens: Screen[] = [
  { name: 'client-profile', path: '/clients', user: 'owner', prepare: openProfile },
  {
    name: 'client-profile-long',
    path: '/clients',
    user: 'owner',
    // The width is kept, as it belongs to the layout. The greater height lets more of a long
    // profile show at once.
    prepare: async (page) => {
      await openProfile(page);
      await page.setViewportSize({ width: page.viewportSize()!.width, height: 1900 });
    },
  },
  {
    name: 'client-profile-sales',
    path: '/clients',
    user: 'owner',
    layouts: ['phone'],
    prepare: async (page) => {
      await openProfile(page);
      await page.getByRole('tab').last().click();
      await page.locator('vn-client-sales vn-mobile-table-row').first().waitFor();
    },
  },
  {
    name: 'client-notes',
    path: '/clients',
    user: 'owner',
    layouts: ['phone'],
    prepare: async (page) => {
      await openProfile(page);
      // The bracket after the word belongs to the pattern, so other texts that begin with "Notes"
      // are passed over.
      await page.getByText(/^\s*(Notes|Бележки) \(/).click();
      await page.locator('vn-list-notes vn-mobile-table-row').first().waitFor();
    },
  },
  { name: 'client-note', path: '/clients', user: 'owner', prepare: openNote },
  {
    name: 'client-note-form',
    path: '/clients',
    user: 'owner',
    prepare: async (page) => {
      await openNote(page);
      await page.getByRole('button', { name: /^(Edit note|Редакт.*)$/ }).click();
      await page.getByRole('textbox').last().waitFor();
    },
  },
  { name: 'client-groups', path: '/clients', user: 'owner', prepare: openGroups },
  { name: 'client-groups-page', path: '/clients/groups', user: 'owner', layouts: ['phone'] },
  {
    name: 'client-group',
    path: '/clients',
    user: 'owner',
    // The group opens over the list of groups, so the last dialog is first the list and then the
    // group itself.
    prepare: async (page) => {
      await openGroups(page);
      await page.getByRole('dialog').last().getByText('VIP').click();
      await page.getByRole('dialog').last().getByRole('textbox').waitFor();
    },
  },
  { name: 'client-merge', path: '/clients', user: 'owner', prepare: openMerge },
];

/**
 * The note and the visit status are awaited separately, since having one on the page does not mean
 * the other has arrived.
 */
async function openProfile(page: Page): Promise<void> {
  await page.getByText('Laura Minkova').first().click();
  await page.getByText('Sensitive scalp').waitFor();
  await page.locator('vn-client-visit-status').first().waitFor();
}

async function openNote(page: Page): Promise<void> {
  await openProfile(page);
  await page.getByText('Sensitive scalp').click();
  await page.locator('app-note-modal vn-active-indicator').waitFor();
}

/**
 * The result of openSheet is not needed here, because the button has the same name with or without
 * a sheet.
 */
async function openGroups(page: Page): Promise<void> {
  await openSheet(page);
  await page.getByRole('button', { name: /^(Manage groups|.* групи)$/ }).click();
  await page.getByRole('dialog').last().getByText('VIP').waitFor();
}

/**
 * Phones start merging from the sheet, desktops from the menu of the first row. Both then go
 * through the same dialog, where two clients are picked.
 */
async function openMerge(page: Page): Promise<void> {
  if (await openSheet(page)) {
    await page.getByRole('button', { name: /^(Merge client profiles|Обедин.*)$/ }).click();
  } else {
    await page.locator('tr.item').first().getByRole('button').last().click();
    await page.getByRole('menuitem', { name: /^(Merge client|Обедин.*)$/ }).click();
  }
  await page.getByRole('button', { name: /^(Add client to merge|Добави клиент за.*)$/ }).click();
  for (const name of ['Petya Ruseva', 'Laura Minkova']) await page.getByRole('dialog').last().getByText(name).click();
  await page.getByRole('button', { name: /^(Save|Запази)$/ }).click();
  await page.locator('app-merge-form vn-form-switch').first().waitFor();
}

/** Phones keep these choices in a sheet; false on desktops. */
async function openSheet(page: Page): Promise<boolean> {
  const more = page.locator('vn-mobile-header').getByRole('button').last();
  // count() below answers at once without waiting. Asked before the page is drawn, it would give 0
  // and a phone would be taken for a desktop.
  await page.getByText('Laura Minkova').first().waitFor();
  if (!(await more.count())) return false;
  await more.click();
  return true;
}
