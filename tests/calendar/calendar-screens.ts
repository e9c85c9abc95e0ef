/*
 * Lists views of the calendar as plain data for whoever opens them. Views that depend on a setting
 * write it to the storage of the device, reload, and wait for bookings.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

const atWork: Pick<Screen, 'path' | 'user' | 'time'> = { path: '/calendar', user: 'owner', time: [11, 24] };

export const screens: Screen[] = [
  { name: 'calendar', ...atWork, prepare: waitForBoxes },
  { name: 'calendar-week', ...atWork, prepare: withSetting('initialView', 'resourceTimeGridWeek') },
  { name: 'calendar-list', ...atWork, prepare: withSetting('initialView', 'listDay') },
  { name: 'calendar-rooms', ...atWork, prepare: withSetting('viewBy', 'resources') },
  {
    name: 'calendar-column-menu',
    path: '/calendar',
    user: 'owner',
    prepare: async (page) => {
      await page.locator('vn-calendar-grid .column-head button').nth(2).click();
      // The column menu is a dropdown or a sheet from below, so either will do, as long as it is
      // visible.
      await page.locator('vn-dropdown-menu, vn-action-sheet dialog').filter({ visible: true }).first().waitFor();
    },
  },
];

/** The device has kept a setting. */
function withSetting(key: string, value: string) {
  return async (page: Page): Promise<void> => {
    // The value is stored as a JSON array, so listDay becomes ["listDay"]. The reload must follow,
    // because the page had already started without it.
    await page.evaluate(
      ([key, value]) => localStorage.setItem(`CapacitorStorage.CalendarSettingsService_${key}`, value!),
      [key, JSON.stringify([value])],
    );
    await page.reload();
    await waitForBoxes(page);
  };
}

async function waitForBoxes(page: Page): Promise<void> {
  await page.locator('vn-appointment').first().waitFor();
  await page.waitForLoadState('networkidle');
}
