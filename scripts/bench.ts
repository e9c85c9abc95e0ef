import type { Page } from 'playwright-core';
import { startTestServer } from '../server/testing';
import { measureRecords } from './record-speed';
import { closeBrowser, openApplication, signIn } from '../tests/helpers/application';
import { build } from './build';
import { calendarDrawn, calendarLoadedAgain } from './calendar-speed';
import { yearOnChart } from './chart-speed';
import { findChromium } from './chromium';
import { idleWindows } from './idle-cost';
import { growingList } from './list-speed';
import { scheduleDrawn, scheduleMarked } from './schedule-speed';
import { slowStart } from './slow-start';

interface Figure {
  name: string;
  /** What is measured, divided by what it is measured against in the same run. */
  ratio: number;
  /** The largest ratio that is still good. */
  limit: number;
}

/** Add a figure here; `measure` runs in the order of the list. */
const figures: (() => Promise<Figure | Figure[]>)[] = [
  signInPage,
  frame,
  firstPage,
  records,
  growingList,
  dialogCode,
  calendarDrawn,
  calendarLoadedAgain,
  yearOnChart,
  scheduleDrawn,
  scheduleMarked,
  ...idleWindows,
  slowStart,
];

/** Prints each figure beside its limit. Ratios mean the same on a slow and a fast machine. */
export async function run(): Promise<void> {
  findChromium();
  console.log('Building the application…');
  await build();
  let isSlow = false;
  for (const measure of figures) {
    for (const { name, ratio, limit } of [await measure()].flat()) {
      const isGood = ratio <= limit;
      isSlow ||= !isGood;
      console.log(`${isGood ? '✓' : '✗'} ${name}: ${ratio.toFixed(2)} (at most ${limit})`);
    }
  }
  await closeBrowser();
  if (isSlow) process.exit(1);
}

const signInBudget = 200_000;
const frameBudget = 150_000;
const firstPageBudget = 180_000;

/** Script and style over the wire until the sign-in page can be used, as a share of what they may weigh. */
async function signInPage(): Promise<Figure> {
  const application = await openApplication({ path: '/auth/login' });
  await application.page.getByRole('button', { name: 'Sign In' }).waitFor();
  const ratio = (await loadedCode(application.page)) / signInBudget;
  await application.close();
  return { name: 'Sign-in page, of 200 kB', ratio, limit: 1 };
}

/** What signing in adds, until the frame stands around a small page. */
async function frame(): Promise<Figure> {
  const code = await codeAfterSignIn('/businesses', 'app-shell router-outlet');
  return { name: 'Frame after the sign-in page, of 150 kB', ratio: code / frameBudget, limit: 1 };
}

/** The page that everybody starts on, frame included, until its first booking shows. */
async function firstPage(): Promise<Figure> {
  const code = await codeAfterSignIn('/calendar', 'vn-appointment');
  return { name: 'Calendar after the sign-in page, of 180 kB', ratio: code / firstPageBudget, limit: 1 };
}

async function codeAfterSignIn(path: string, expected: string): Promise<number> {
  const application = await openApplication({ path });
  const { page } = application;
  await page.getByRole('button', { name: 'Sign In' }).waitFor();
  const before = await loadedCode(page);
  await signIn(page);
  await page.locator(expected).first().waitFor({ state: 'attached' });
  const code = (await loadedCode(page)) - before;
  await application.close();
  return code;
}

function loadedCode(page: Page): Promise<number> {
  return page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => /\.(js|css)$/.test(new URL(name).pathname))
      .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0),
  );
}

/** How long an answer of the server takes to become records. */
async function records(): Promise<Figure> {
  const server = await startTestServer();
  await server.signIn('owner');
  const include =
    'appointment.clients,employees.avatar,servicePrice.service,resources,clients.client,clients.status,clients.sales,currency';
  const response = await fetch(`${server.apiUrl}v1/appointment-services?page[size]=1000&include=${include}`, {
    headers: { Authorization: `Bearer ${server.token()}` },
  });
  const ratio = measureRecords(await response.text());
  await server.close();
  return { name: 'Records of an answer, against parsing it', ratio, limit: 5 };
}

/** A form and the filters of a page that stands already: their code came with it. */
async function dialogCode(): Promise<Figure> {
  const application = await openApplication({ path: '/clients' });
  const { page } = application;
  await signIn(page);
  await page.getByRole('button', { name: 'New client' }).waitFor();
  await page.waitForLoadState('networkidle');
  let requests = 0;
  page.on('request', (request) => (requests += new URL(request.url()).pathname.endsWith('.js') ? 1 : 0));
  for (const button of ['New client', 'Filters']) {
    await page.getByRole('button', { name: button, exact: true }).click();
    await page.getByRole('dialog').waitFor();
    await page.keyboard.press('Escape');
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  }
  await application.close();
  return { name: 'Requests for code when a page opens its dialogs', ratio: requests, limit: 0 };
}
