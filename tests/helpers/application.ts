import { after } from 'node:test';
import { chromium, type Browser, type BrowserContext, type ConsoleMessage, type Page } from 'playwright-core';
import { siteFolder } from '../../scripts/build';
import { findChromium } from '../../scripts/chromium';
import { everyPassword } from '../../server/passwords';
import { startServer, type StandInServer } from '../../server/server';
import type { Settings } from '../../src/core/environment/settings';

export type Layout = 'desktop' | 'phone';

export const windows = {
  desktop: { viewport: { width: 1440, height: 900 } },
  phone: { viewport: { width: 390, height: 844 }, hasTouch: true, deviceScaleFactor: 2 },
};

export interface ApplicationOptions {
  layout?: Layout;
  language?: 'en' | 'bg';
  path?: string;
  settings?: Partial<Settings>;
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
    timezoneId: 'Europe/Sofia',
  });
  const page = await context.newPage();
  const errors: string[] = [];
  // A visitor who is sent to the sign-in page is no error, though the log calls it one.
  const isFault = (message: ConsoleMessage) =>
    message.type() === 'error' && !message.text().startsWith('[AuthenticationGuard]');
  page.on('console', (message) => isFault(message) && errors.push(message.text()));
  page.on('pageerror', (err) => errors.push(String(err)));
  await page.goto(options.path ?? '/');
  return {
    page,
    context,
    server,
    errors,
    close: async () => {
      await context.close();
      await server.close();
    },
  };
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

/** The application for one test file; it is closed after the last test. */
export function applicationForTests() {
  const opened: Application[] = [];
  after(async () => {
    await Promise.all(opened.map((application) => application.close()));
    await closeBrowser();
  });
  return async (options?: ApplicationOptions): Promise<Application> => {
    const application = await openApplication(options);
    opened.push(application);
    return application;
  };
}
