/*
 * Brings a page to three states of choosing services for an appointment, each reached by the
 * `prepare` function of a screen. The steps build on each other: open the form, open the search,
 * pick a service. bookTwo opens the form once and repeats the other two steps for each service.
 */
import type { Page } from 'playwright-core';
import { openAppointmentForm } from './appointment-screens';
import type { Screen } from '../helpers/screen';

const start = { path: '/businesses', user: 'owner' };

/** The services of an appointment, and the two dialogs that add one. */
export const screens: Screen[] = [
  { name: 'booked-services', ...start, prepare: bookTwo },
  { name: 'booked-services-search', ...start, prepare: openSearch },
  { name: 'booked-services-form', ...start, prepare: (page) => openService(page, 'Root colour') },
];

async function openSearch(page: Page): Promise<void> {
  await openAppointmentForm(page);
  await search(page);
}

async function search(page: Page): Promise<void> {
  // The label may be English or Bulgarian, so the screens can be prepared in both languages.
  await page.getByRole('button', { name: /^(Select service|Избери услуга)$/ }).click();
  await page.getByRole('listitem').filter({ hasText: 'Kids’ cut' }).waitFor();
}

async function openService(page: Page, name: string): Promise<void> {
  await openSearch(page);
  await pick(page, name);
}

async function pick(page: Page, name: string): Promise<void> {
  await page.getByRole('listitem').filter({ hasText: name }).last().click();
  await page.locator('vn-form-time-picker').waitFor();
}

async function bookTwo(page: Page): Promise<void> {
  await openAppointmentForm(page);
  const services = { 'Root colour': '14:00', 'Hot towel shave': '15:45' };
  for (const [name, time] of Object.entries(services)) {
    await search(page);
    await pick(page, name);
    // Offered times are the options of this list; a time that is not among them would make the
    // step fail.
    await page.locator('vn-form-time-picker select').selectOption(time);
    await page.locator('vn-form-checkbox-service-employee-list input').first().click();
    await page.locator('app-search-appointment-service-form textarea').fill('Sensitive scalp: patch test done in May');
    await page.getByRole('button', { name: /^(Submit|Запиши)$/ }).click();
    // The next round presses a button of the form underneath, so the dialog has to be gone first.
    await page.locator('app-search-appointment-service-form').first().waitFor({ state: 'detached' });
  }
  await page.waitForLoadState('networkidle');
}
