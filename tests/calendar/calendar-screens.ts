import type { Page } from 'playwright-core';
import type { Screen } from '../screens';

/** The calendar at work: 11:24 on the server's today. */
export const calendarScreens: Screen[] = [
  { name: 'calendar', path: '/calendar', user: 'owner', prepare: comeBackAtNoon },
  screen('calendar-week', { initialView: 'resourceTimeGridWeek' }),
  screen('calendar-list', { initialView: 'listDay' }),
  screen('calendar-rooms', { viewBy: 'resources' }),
  {
    name: 'calendar-column-menu',
    path: '/calendar',
    user: 'owner',
    prepare: async (page) => {
      await page.locator('vn-calendar-grid .column-head button').nth(2).click();
      await page.waitForTimeout(300);
    },
  },
];

/** With settings that the device has kept. */
function screen(name: string, settings: Record<string, string>): Screen {
  return {
    name,
    path: '/calendar',
    user: 'owner',
    prepare: async (page) => {
      await page.evaluate((kept) => {
        for (const [key, value] of Object.entries(kept)) {
          localStorage.setItem(`CapacitorStorage.CalendarSettingsService_${key}`, JSON.stringify([value]));
        }
      }, settings);
      await comeBackAtNoon(page);
    },
  };
}

async function comeBackAtNoon(page: Page): Promise<void> {
  await page.clock.setFixedTime(await page.evaluate(() => new Date().setHours(11, 24)));
  await page.reload();
  await page.locator('vn-appointment').first().waitFor();
  await page.waitForLoadState('networkidle');
}
