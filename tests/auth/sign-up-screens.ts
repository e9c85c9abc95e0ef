/*
 * Lists the screens for visitors without a session, some with a step that first brings the page
 * into the wanted state. The steps find buttons and headings by their English or Bulgarian text,
 * so the same list serves both languages.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

/** What somebody sees who is not signed in. */
export const screens: Screen[] = [
  { name: 'sign-in', path: '/auth/login', prepare: waitForSlides },
  { name: 'forgotten-password', path: '/auth/forgotten-password', prepare: waitForSlides },
  { name: 'intro', path: '/intro', layouts: ['phone'] },
  { name: 'intro-long-text', path: '/intro', layouts: ['phone'], prepare: showThirdSlide },
  { name: 'sign-up', path: '/auth/register', prepare: waitForGuess },
  { name: 'sign-up-location', path: '/auth/register', prepare: openLocation },
  { name: 'sign-up-refused', path: '/auth/register', prepare: pressGetStarted },
];

/** On desktops they come beside the form once the browser has nothing else to do. */
async function waitForSlides(page: Page): Promise<void> {
  // Ready means that no div.slider is left and no image lacks an alt attribute. A page that has
  // neither passes at once.
  await page.waitForFunction(() => !document.querySelector('div.slider, img:not([alt])'));
}

async function showThirdSlide(page: Page): Promise<void> {
  await page.getByRole('button', { name: /^(Management|БОГАТИ ФУНКЦИИ)$/ }).click();
  await page.getByRole('heading', { name: /^(Management|БОГАТИ ФУНКЦИИ)$/ }).waitFor();
}

async function waitForGuess(page: Page): Promise<void> {
  await page.getByRole('button', { name: /^(Bulgaria|България)/ }).waitFor();
}

async function openLocation(page: Page): Promise<void> {
  // The click itself waits for the button, so waitForGuess is not needed before it.
  await page.getByRole('button', { name: /^(Bulgaria|България)/ }).click();
  await page.getByLabel(/^(City|Град)/).waitFor();
}

async function pressGetStarted(page: Page): Promise<void> {
  // Pressing earlier could show the refused form before the country has been guessed.
  await waitForGuess(page);
  await page.getByRole('button', { name: /^(Get Started|Започни сега)$/ }).click();
}
