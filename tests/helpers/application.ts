import { after, afterEach } from 'node:test';
import { stringify } from 'flatted';
import { chromium, type Browser, type BrowserContext, type ConsoleMessage, type Page } from 'playwright-core';
import { siteFolder } from '../../scripts/build';
import { findChromium } from '../../scripts/chromium';
import { everyPassword } from '../../server/passwords';
import { startServer, type StandInServer } from '../../server/server';
import type { Settings } from '../../src/core/environment/settings';

export type Layout = 'desktop' | 'phone';

export const windows = {
  desktop: { viewport: { width: 1440, height: 900 } },
  phone: { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true, deviceScaleFactor: 2 },
};

export interface ApplicationOptions {
  layout?: Layout;
  language?: 'en' | 'bg';
  path?: string;
  /** Who is signed in from the start: an account's name before the "@". */
  user?: string;
  /** Where the device is. */
  timezoneId?: string;
  /** Tests wait for no movement unless they ask for it. */
  withMovement?: boolean;
  settings?: Partial<Settings>;
  /** What the browser sends everything through. */
  proxy?: { server: string; bypass?: string };
  /** Another build than the present one. */
  site?: string;
}

export interface Application {
  page: Page;
  context: BrowserContext;
  server: StandInServer;
  /** What the page wrote to the console as an error, and the errors that nobody caught. */
  errors: string[];
  close(): Promise<void>;
}

/** Shares the storage of the application without starting it: a place to prepare the server or the clock first. */
export const emptyPage = '/settings.js';

let browser: Promise<Browser> | undefined;

/** The built application in a window of its own, beside a server of its own with fresh data. */
export async function openApplication(options: ApplicationOptions = {}): Promise<Application> {
  browser ??= chromium.launch({ executablePath: findChromium() });
  const server = await startServer({ site: options.site ?? siteFolder, settings: options.settings });
  if (options.language === 'bg') speakBulgarian(server);
  const context = await (
    await browser
  ).newContext({
    ...windows[options.layout ?? 'desktop'],
    baseURL: server.siteUrl,
    locale: options.language === 'bg' ? 'bg-BG' : 'en-GB',
    timezoneId: options.timezoneId ?? 'Europe/Sofia',
    proxy: options.proxy,
    reducedMotion: options.withMovement ? 'no-preference' : 'reduce',
  });
  if (options.user) await keepSignIn(context, server, options.user);
  const page = await context.newPage();
  const errors: string[] = [];
  // A visitor who is sent to the sign-in page is no error, though the log calls it one. The empty page has no icon.
  const isFault = (message: ConsoleMessage) =>
    message.type() === 'error' &&
    !message.text().startsWith('[AuthenticationGuard]') &&
    !message.location().url.endsWith('/favicon.ico');
  page.on('console', (message) => isFault(message) && errors.push(message.text()));
  page.on('pageerror', (err) => errors.push(String(err)));
  await page.goto(options.path ?? '/');
  return {
    page,
    context,
    server,
    errors,
    close: async () => {
      // A request that a test holds back would fail after the test, and the whole file with it. Some close the window before.
      await context.unrouteAll({ behavior: 'ignoreErrors' }).catch(() => undefined);
      // A server that goes on listening would keep the whole run waiting after a crash of the browser.
      await context.close().finally(() => server.close());
    },
  };
}

/** Puts into the first page what the browser keeps of a sign-in. A later sign-out stays one. */
async function keepSignIn(context: BrowserContext, server: StandInServer, user: string): Promise<void> {
  const body = { grant_type: 'password', username: `${user}@varnel.test`, password: everyPassword };
  const answer = await fetch(`${server.apiUrl}oauth/token`, { method: 'POST', body: JSON.stringify(body) });
  await context.addInitScript(
    (credentials) => {
      if (location.protocol === 'about:' || localStorage.getItem('test')) return;
      localStorage.setItem('test', 'signed in');
      localStorage.setItem('CapacitorStorage.credentials', credentials);
    },
    stringify(await answer.json()),
  );
}

/** Whoever signs in brings the language of their profile. */
function speakBulgarian({ store }: StandInServer): void {
  const bulgarian = store.rows('languages').find(({ attributes }) => attributes['locale'] === 'bg')!;
  for (const user of store.rows('users')) store.link(user, 'language', bulgarian.id);
}

/** Signs in on the sign-in page and waits for the frame. Phones that are greeted first still get the wanted page. */
export async function signIn(page: Page, name = 'owner'): Promise<void> {
  await page.waitForURL(/\/(intro|auth\/login)/);
  if (page.url().includes('/intro')) await page.goto(page.url().replace('/intro', '/auth/login'));
  await page.getByLabel(/Email|Имейл/).fill(`${name}@varnel.test`);
  await page.locator('input[type=password]').fill(everyPassword);
  await page.getByRole('button', { name: /^(Sign In|Вход)$/ }).click();
  await page.waitForURL((url) => !url.pathname.startsWith('/auth'));
  await page.locator('app-shell router-outlet').waitFor({ state: 'attached' });
}

export async function closeBrowser(): Promise<void> {
  await (await browser)?.close();
  browser = undefined;
}

/** The application for the tests of one file; each window is closed after its test. */
export function applicationForTests() {
  const opened: Application[] = [];
  afterEach(async () => {
    await Promise.all(opened.splice(0).map((application) => application.close()));
  });
  after(closeBrowser);
  return async (options?: ApplicationOptions): Promise<Application> => {
    const application = await openApplication(options);
    opened.push(application);
    return application;
  };
}
