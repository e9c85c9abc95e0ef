/*
 * Lists dialogs around an appointment, each with the address and user to start from and a function
 * that clicks its way to the dialog. The functions build on one another: choosing a type leads to
 * the new form, and the form leads to the search for clients and the reminders, while a stored
 * appointment is reached from the calendar. Each ends by waiting for something that the dialog
 * shows, so that it is there when the function returns. Buttons are found by their English or
 * Bulgarian names.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

const page = { path: '/businesses', user: 'owner' };
const calendar = { ...page, path: '/calendar' };

/** The dialogs in which an appointment is booked or changed. */
export const screens: Screen[] = [
  { name: 'appointment-type', ...page, prepare: openTypes },
  { name: 'appointment-form-class', ...page, prepare: (page) => openAppointmentForm(page, 1) },
  { name: 'appointment-form-edit', ...calendar, prepare: openStored },
  { name: 'appointment-change', ...calendar, prepare: changeStored },
  { name: 'appointment-client-search', ...page, prepare: openClients },
  { name: 'appointment-reminder', ...page, prepare: openReminder },
  { name: 'appointment-latest', ...page, prepare: openLatest },
];

/**
 * Declared as a function and thus hoisted, which lets the list above name it. A constant would not
 * have its value yet when the list is built.
 */
async function openTypes(page: Page): Promise<void> {
  // Narrower than 1200 pixels counts as a phone, where the button stands in the tabs and is found
  // by its class instead of its name.
  const isPhone = page.viewportSize()!.width < 1200;
  if (isPhone) await page.locator('vn-mobile-tabs .create').click();
  else await page.getByRole('button', { name: /^(Create new|Добави)\.\.\.$/ }).click();
  await page.getByRole('button', { name: /^(New Appointment|Нова резервация)$/ }).click();
  await page.locator('app-appointment-type button.choice').first().waitFor();
}

/**
 * The type is the position among the choices, counted from 0. The class form above asks for 1, the
 * second choice.
 */
export async function openAppointmentForm(page: Page, type = 0): Promise<void> {
  await openTypes(page);
  await page.locator('app-appointment-type button.choice').nth(type).click();
  await page.locator('app-form vn-form-date-picker').waitFor();
  // The picker can be there before the rest has loaded, so the network has to fall quiet too.
  await page.waitForLoadState('networkidle');
}

async function openStored(page: Page): Promise<void> {
  await page.locator('vn-appointment').first().click();
  await page.getByRole('button', { name: /^(Additional|Още)$/ }).click();
  await page.getByRole('button', { name: /^(Edit|Редактирай)$/ }).click();
  await page.locator('app-form vn-form-search-appointment-service .service').first().waitFor();
  await page.waitForLoadState('networkidle');
}

/**
 * Moves the stored appointment by a day first, so that there is a change to save. The last button
 * of the footer then leads to the update form, where the switch brings out the radio boxes.
 */
async function changeStored(page: Page): Promise<void> {
  await openStored(page);
  await page.getByRole('button', { name: /^(Next day|Следващ ден)$/ }).click();
  await page.locator('app-form vn-mobile-modal-footer button').last().click();
  await page.locator('app-appointment-update-form vn-form-switch input').first().click();
  await page.locator('app-appointment-update-form vn-form-radio-box').first().waitFor();
}

async function openClients(page: Page): Promise<void> {
  await openAppointmentForm(page);
  await page.getByRole('button', { name: /^(Select client|Избери клиент)$/ }).click();
  await page.locator('vn-search-client .client').first().waitFor();
}

async function openReminder(page: Page): Promise<void> {
  await openAppointmentForm(page);
  await page.getByRole('button', { name: /^(Add new notification|Добави ново известие)$/ }).click();
  await page.locator('app-form-appointment-notification vn-form-radio-box').first().waitFor();
}

async function openLatest(page: Page): Promise<void> {
  await openAppointmentForm(page);
  // The second of the buttons, counted from 0.
  await page.locator('vn-appointment-reminders .buttons vn-form-button').nth(1).click();
  await page.locator('vn-appointment-reminders dialog[open]').waitFor();
}
