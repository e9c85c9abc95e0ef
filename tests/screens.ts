import type { Page } from 'playwright-core';
import type { Layout } from './helpers/application';
import { appointmentScreens } from './appointments/appointment-screens';
import { appointmentViewScreens } from './appointments/appointment-view-screens';
import { bookedServicesScreens } from './appointments/booked-services-screens';
import { calendarDialogScreens } from './calendar/calendar-dialog-screens';
import { calendarScreens } from './calendar/calendar-screens';
import { clientProfileScreens } from './clients/client-profile-screens';
import { clientScreens } from './clients/client-screens';
import { dialogScreens } from './kit/dialog-screens';
import { pickerScreens } from './kit/picker-screens';
import { signUpScreens } from './auth/sign-up-screens';

export interface Screen {
  /** Names the pictures. */
  name: string;
  path: string;
  /** Who is signed in: an account's name before the "@". */
  user?: string;
  /** Both layouts unless given. */
  layouts?: Layout[];
  /** What to press before the picture, such as the button that opens a dialog. */
  prepare?: (page: Page) => Promise<void>;
}

/** Every route and the main dialogs. `npm run screens` takes their pictures. */
export const screens: Screen[] = [
  { name: 'sign-in', path: '/auth/login' },
  { name: 'forgotten-password', path: '/auth/forgotten-password' },
  ...calendarScreens,
  ...calendarDialogScreens,
  { name: 'businesses', path: '/businesses', user: 'owner' },
  { name: 'frame-folded', path: '/calendar', user: 'owner', layouts: ['desktop'], prepare: foldMenu },
  { name: 'frame-profile', path: '/calendar', user: 'owner', layouts: ['desktop'], prepare: openProfile },
  { name: 'frame-about', path: '/calendar', user: 'owner', layouts: ['desktop'], prepare: openAbout },
  { name: 'frame-create', path: '/calendar', user: 'owner', layouts: ['phone'], prepare: openCreateSheet },
  { name: 'pending-appointments', path: '/pending-approvals/appointments', user: 'owner' },
  { name: 'pending-clients', path: '/pending-approvals/clients', user: 'owner' },
  { name: 'controls', path: '/development/controls' },
  ...pickerScreens,
  {
    name: 'kit-display',
    path: '/development/kit/display',
    prepare: async (page) => {
      await page.setViewportSize({ width: page.viewportSize()!.width, height: 2400 });
      await page.getByRole('button', { name: /Learn more|Научи повече/ }).click();
    },
  },
  {
    name: 'kit-filters',
    path: '/development/kit/filters?filter[keywords]=a&filter[trusted]=1&filter[date_from]=2026-01-05&sort=-name',
    prepare: (page) => page.setViewportSize({ width: page.viewportSize()!.width, height: 2400 }),
  },
  {
    name: 'kit-filters-dialog',
    path: '/development/kit/filters',
    prepare: async (page) => {
      await page.getByRole('button', { name: /Filters|Филтри/ }).click();
      await page.getByRole('dialog').waitFor();
    },
  },
  ...bookedServicesScreens,
  ...appointmentScreens,
  ...clientProfileScreens,
  ...appointmentViewScreens,
  ...clientScreens,
  ...dialogScreens,
  ...signUpScreens,
  { name: 'buttons', path: '/development/buttons' },
  { name: 'cards', path: '/development/cards' },
];

async function foldMenu(page: Page): Promise<void> {
  await page.getByRole('button', { name: /^(Menu|Меню)$/ }).click();
  await page
    .locator('app-side-menu')
    .getByRole('button', { name: /^(Settings|Настройки)$/ })
    .click();
}

async function openProfile(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Nadia Kirova' }).click();
  await page.getByRole('button', { name: /^(English|Български)/ }).click();
}

async function openAbout(page: Page): Promise<void> {
  await page.getByRole('button', { name: /^(Help center|Помощ)/ }).click();
  await page.getByRole('button', { name: /^(About application|За приложението|Относно)/ }).click();
  await page.getByRole('dialog').waitFor();
}

async function openCreateSheet(page: Page): Promise<void> {
  await page.locator('vn-mobile-tabs .create').click();
}
