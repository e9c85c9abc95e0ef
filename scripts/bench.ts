import type { Page } from 'playwright-core';
import { startTestServer } from '../server/testing';
import { measureRecords } from './record-speed';
import { closeBrowser, emptyPage, openApplication, signIn } from '../tests/helpers/application';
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
  firstPage,
  secondPage,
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
const firstPageBudget = 150_000;
const secondPageBudget = 280_000;

/** What later pages need is fetched ahead from the moment on in which somebody can type. */
const markFirstForm = `new MutationObserver((_, observer) => {
  if (!document.querySelector('form input')) return;
  performance.mark('first form');
  observer.disconnect();
}).observe(document, { childList: true, subtree: true })`;

/** Script and style over the wire until the sign-in page can be used, as a share of what they may weigh. */
async function signInPage(): Promise<Figure> {
  const application = await openApplication({ path: emptyPage });
  const { page } = application;
  await page.addInitScript({ content: markFirstForm });
  await page.goto('/auth/login');
  await page.getByRole('button', { name: 'Sign In' }).waitFor();
  const ratio = (await loadedCode(page, 'first form')) / signInBudget;
  await application.close();
  return { name: 'Sign-in page, of 200 kB', ratio, limit: 1 };
}

/** What signing in adds, until the first booking shows on the page that everybody starts on. */
async function firstPage(): Promise<Figure> {
  const code = await codeAfterSignIn('/calendar', 'vn-appointment', true);
  return { name: 'Calendar after the sign-in page, of 150 kB', ratio: code / firstPageBudget, limit: 1 };
}

/** What the first of all other pages adds: the pieces that they share come with it. */
async function secondPage(): Promise<Figure> {
  const code = await codeAfterSignIn('/businesses', 'app-shell vn-table');
  return { name: 'Another page after the sign-in page, of 280 kB', ratio: code / secondPageBudget, limit: 1 };
}

async function codeAfterSignIn(path: string, expected: string, isFirst = false): Promise<number> {
  const application = await openApplication({ path: emptyPage });
  const { page, context } = application;
  // What is fetched ahead for later pages does not count.
  if (isFirst) await context.route('**/kit-*.js', (route) => route.abort());
  const isFrame = '**/frame-*.js';
  await context.route(isFrame, (route) => route.abort());
  await page.goto(path);
  await page.getByRole('button', { name: 'Sign In' }).waitFor();
  const before = await loadedCode(page);
  await context.unroute(isFrame);
  await signIn(page);
  await page.locator(expected).first().waitFor({ state: 'attached' });
  const code = (await loadedCode(page)) - before;
  await application.close();
  return code;
}

/** Up to a mark, if one is named. Code that was fetched ahead shows up twice, once as data and once as a script. */
function loadedCode(page: Page, mark = ''): Promise<number> {
  return page.evaluate((mark) => {
    const end = performance.getEntriesByName(mark)[0]?.startTime ?? Infinity;
    const sizes = new Map<string, number>();
    for (const file of performance.getEntriesByType('resource') as PerformanceResourceTiming[]) {
      const isCode = /\.(js|css)$/.test(new URL(file.name).pathname);
      if (isCode && file.responseEnd <= end) sizes.set(file.name, file.encodedBodySize);
    }
    return [...sizes.values()].reduce((sum, size) => sum + size, 0);
  }, mark);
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
