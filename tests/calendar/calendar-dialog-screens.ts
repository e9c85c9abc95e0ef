/*
 * Describes, as plain data, how to bring the app to the dialogs of the calendar and to one
 * settings page. An entry names the path and user, and its prepare step clicks through to the
 * state wanted. The helpers at the end share those clicks; as hoisted function declarations they
 * can stand in the array before their definition. Labels are matched in English or Bulgarian, so
 * the entries work in both languages.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

const dialogs = { path: '/calendar', user: 'owner' };

/** What the calendar opens, and the page of its synchronisation. */
export const screens: Screen[] = [
  { name: 'blocked-time-new', ...dialogs, prepare: openBlockedTime },
  {
    name: 'blocked-time-edit',
    ...dialogs,
    prepare: async (page) => {
      await page.locator('app-blocked-time').first().click();
      await page.getByRole('dialog').waitFor();
      await page.waitForLoadState('networkidle');
    },
  },
  { name: 'calendar-settings', ...dialogs, prepare: openSettings },
  {
    name: 'calendar-pick-employees',
    ...dialogs,
    prepare: async (page) => {
      await openSettings(page);
      await pickColumns(page);
    },
  },
  {
    name: 'calendar-pick-resources',
    ...dialogs,
    prepare: async (page) => {
      // The expression below is anchored, because the dialog may hold longer texts with the same
      // word in them, such as the filter line.
      await openSettings(page);
      await page
        .getByRole('dialog')
        .getByText(/^\s*(Resources|Ресурси)\s*$/)
        .click();
      await pickColumns(page);
    },
  },
  {
    // The shifts of this location end with the month.
    name: 'calendar-empty-month',
    ...dialogs,
    prepare: async (page) => {
      await openSettings(page);
      await page
        .getByLabel(/^(Locations|Обекти)/)
        .last()
        .selectOption({ index: 1 });
      await page.getByRole('button', { name: /^(Apply settings|Приложи настройките)$/ }).click();
      await page.getByRole('alertdialog').getByRole('img').waitFor();
    },
  },
  {
    name: 'google-calendar',
    path: '/store/settings/integration/google_calendar',
    user: 'owner',
    prepare: async (page) => {
      // One switch at a time: its notice has to be tapped before the next switch is pressed.
      for (const place of [0, 1]) {
        await page.getByRole('switch').nth(place).click();
        // The notice of the save goes when it is tapped.
        await page.getByRole('alertdialog').click();
      }
    },
  },
];

async function openBlockedTime(page: Page): Promise<void> {
  await page.getByRole('button', { name: /^(Create new|Добави)\.\.\.$/ }).click();
  await page.getByText(/New Blocked Time|Ново блокирано време/).click();
  await page.getByRole('dialog').waitFor();
  await page.waitForLoadState('networkidle');
}

async function openSettings(page: Page): Promise<void> {
  await page
    .getByRole('button', { name: /^(Settings|Настройки)$/ })
    .last()
    .click();
  await page.getByRole('dialog').waitFor();
  await page.waitForLoadState('networkidle');
}

/**
 * Expects settings to be open with a single list item, since a click on several matches would
 * throw. The picker opens on top, hence the last dialog, and its second entry is ticked.
 */
async function pickColumns(page: Page): Promise<void> {
  await page.getByRole('dialog').getByRole('listitem').click();
  const picker = page.getByRole('dialog').last();
  await picker.getByRole('listitem').nth(1).click();
}
