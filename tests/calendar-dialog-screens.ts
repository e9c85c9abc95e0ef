/*
 * Lists states of the calendar that appear only after something was pressed, and a settings page
 * for Google Calendar. The two picking screens start from openSettings and end with pickColumns,
 * which opens a second dialog from the first. Waiting for a quiet network after a dialog has
 * opened gives its content time to load.
 */
import type { Page } from 'playwright-core';
import type { Screen } from './screens';

const dialogs = { path: '/calendar', user: 'owner' };

/** What the calendar opens, and the page of its synchronisation. */
export const calendarDialogScreens: Screen[] = [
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
      await openSettings(page);
      // The pattern allows spaces around the word but no other text, so a longer sentence that
      // contains it is not pressed. This has to come before pickColumns, which takes whatever list
      // is showing.
      await page
        .getByRole('dialog')
        .getByText(/^\s*(Resources|Ресурси)\s*$/)
        .click();
      await pickColumns(page);
    },
  },
  {
    name: 'google-calendar',
    path: '/store/settings/integration/google_calendar',
    user: 'owner',
    prepare: async (page) => {
      // The control may be exposed under either role, so both are accepted.
      await page.getByRole('switch').or(page.getByRole('checkbox')).first().click();
      // The second control is looked up after the first press, so it may be one that appears only
      // then.
      await page.getByRole('switch').or(page.getByRole('checkbox')).nth(1).click();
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

async function pickColumns(page: Page): Promise<void> {
  // Playwright refuses a click when several elements match, so the settings have to show exactly
  // one list item at this point.
  await page.getByRole('dialog').getByRole('listitem').click();
  // The settings dialog stays open beneath, and the last match is the picker. Counting starts at
  // 0, so nth(1) presses its second entry.
  const picker = page.getByRole('dialog').last();
  await picker.getByRole('listitem').nth(1).click();
}
