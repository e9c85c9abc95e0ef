/*
 * Lists the screens around a new appointment, each with a function that clicks its way there from
 * the calendar. The functions build on each other: the type choice leads to the empty form, and
 * the client search, reminder and latest steps start from that form. Each step waits for its
 * result before the next one begins, so a change to an early step affects the later screens.
 */
import type { Page } from 'playwright-core';
import type { Screen } from './screens';

/** The dialogs around a new appointment. */
export const appointmentScreens: Screen[] = [
  { name: 'appointment-type', path: '/calendar', user: 'owner', prepare: openTypes },
  { name: 'appointment-form-empty', path: '/calendar', user: 'owner', prepare: openAppointmentForm },
  { name: 'appointment-client-search', path: '/calendar', user: 'owner', prepare: openClients },
  { name: 'appointment-form-client', path: '/calendar', user: 'owner', prepare: pickClient },
  { name: 'appointment-reminder', path: '/calendar', user: 'owner', prepare: openReminder },
  { name: 'appointment-latest', path: '/calendar', user: 'owner', prepare: openLatest },
];

async function openTypes(page: Page): Promise<void> {
  // The width decides which control starts the way: 1199 px takes the tab bar, 1200 px the button.
  const isPhone = page.viewportSize()!.width < 1200;
  if (isPhone) await page.locator('vn-mobile-tabs .create').click();
  else await page.getByRole('button', { name: /^(Create new|Добави)/ }).click();
  // The names are matched in English and Bulgarian, so the same steps work in either language.
  await page.getByRole('button', { name: /^(New Appointment|Нова резервация)$/ }).click();
  await page.locator('app-appointment-type button.choice').first().waitFor();
}

export async function openAppointmentForm(page: Page): Promise<void> {
  await openTypes(page);
  await page.locator('app-appointment-type button.choice').first().click();
  await page.locator('app-form vn-form-date-picker').waitFor();
  // The form can be visible while answers are still on their way; the steps that follow start once
  // the network has gone quiet.
  await page.waitForLoadState('networkidle');
}

async function openClients(page: Page): Promise<void> {
  await openAppointmentForm(page);
  await page.getByRole('button', { name: /^(Select client|Избери клиент)$/ }).click();
  await page.locator('vn-search-client .client').first().waitFor();
}

async function pickClient(page: Page): Promise<void> {
  await openClients(page);
  await page.locator('vn-search-client .client').first().click();
  // Picking a client closes the search, and the screen is ready only when it has left the page.
  await page.locator('vn-search-client').waitFor({ state: 'detached' });
}

async function openReminder(page: Page): Promise<void> {
  await openAppointmentForm(page);
  await page.getByRole('button', { name: /^(Add new notification|Добави ново известие)$/ }).click();
  await page.locator('app-form-appointment-notification vn-form-radio-box').first().waitFor();
}

async function openLatest(page: Page): Promise<void> {
  await openAppointmentForm(page);
  // nth() counts from 0, so this is the second button.
  await page.locator('vn-appointment-reminders .buttons vn-form-button').nth(1).click();
  await page.locator('vn-appointment-reminders dialog[open]').waitFor();
}
