/*
 * Shows one development page in three states that build on each other. openSearch opens the choice
 * of services, openForm goes on from there to the form of one service, and bookTwo completes that
 * form twice.
 */
import type { Page } from 'playwright-core';
import type { Screen } from './screens';

const page = { path: '/development/booked-services', user: 'owner' };

/** The services of an appointment, and the two dialogs that add one. */
export const bookedServicesScreens: Screen[] = [
  { name: 'booked-services', ...page, prepare: bookTwo },
  { name: 'booked-services-search', ...page, prepare: openSearch },
  { name: 'booked-services-form', ...page, prepare: openForm },
];

async function openSearch(page: Page): Promise<void> {
  await page.getByRole('button', { name: /Select service|Избери услуга/ }).click();
  await page.getByText('Haircut', { exact: true }).waitFor();
}

async function openForm(page: Page, name = 'Root colour'): Promise<void> {
  await openSearch(page);
  // The same name can stand on the page more than once, so the first match is taken.
  await page.getByText(name, { exact: true }).first().click();
  await page.locator('vn-form-time-picker').waitFor();
}

async function bookTwo(page: Page): Promise<void> {
  for (const name of ['Root colour', 'Hot towel shave']) {
    await openForm(page, name);
    await page.locator('vn-form-time-picker select').selectOption(name === 'Root colour' ? '14:00' : '15:45');
    await page.locator('vn-form-checkbox-service-employee-list input').first().click();
    await page.locator('textarea').fill('Sensitive scalp: patch test done in May, rinse with lukewarm water');
    await page.locator('vn-mobile-modal-footer button').click();
    // The first match exists as long as some dialog is left. The next round has to start without
    // one, or its locators could find the old form.
    await page.getByRole('dialog').first().waitFor({ state: 'detached' });
  }
}
