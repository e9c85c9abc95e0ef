import { randomBytes } from 'node:crypto';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Page } from 'playwright-core';
import { openApplication, signIn } from '../tests/helpers/application';
import { SlowLine } from './slow-line';

interface Ratio {
  name: string;
  ratio: number;
  limit: number;
}

/** As long as people take for their address and password. */
const typing = 5000;
const slowerProcessor = 4;
/** What a small application weighs. */
const barePageSize = 150_000;

/**
 * The first start on a new phone with a slow line, service worker included: until the sign-in page can be used, and from
 * "Sign In" to the first booking. Measured against a page that only fetches one script on the same line.
 */
export async function slowStart(): Promise<Ratio[]> {
  const line = new SlowLine();
  const application = await openApplication({
    layout: 'phone',
    path: 'about:blank',
    proxy: { server: await line.open(), bypass: '<-loopback>' },
    settings: { sw: true },
  });
  const { page, context, server } = application;
  await (await context.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: slowerProcessor });
  const bare = await barePage(page);
  const toSignIn = await time(async () => {
    await page.goto(`${server.siteUrl}auth/login`);
    await page.getByRole('button', { name: 'Sign In' }).waitFor();
  });
  await page.waitForTimeout(typing);
  const toBooking = await time(async () => {
    await signIn(page);
    await page.locator('vn-appointment').first().waitFor();
  });
  await application.close();
  line.close();
  return [
    { name: 'Sign-in page on a slow line, against a bare page', ratio: toSignIn / bare, limit: 3 },
    {
      name: 'From "Sign In" to the first booking on a slow line, against a bare page',
      ratio: toBooking / bare,
      limit: 3,
    },
  ];
}

async function barePage(page: Page): Promise<number> {
  const script = `/*${randomBytes(barePageSize / 2).toString('hex')}*/document.title = 'here';`;
  const site = createServer(({ url }, response) => {
    const isScript = url === '/script.js';
    response.setHeader('Content-Type', isScript ? 'text/javascript' : 'text/html');
    response.end(isScript ? script : '<!doctype html><script src="script.js"></script>');
  });
  await new Promise<void>((resolve) => site.listen(0, resolve));
  const duration = await time(async () => {
    await page.goto(`http://localhost:${(site.address() as AddressInfo).port}/`);
    await page.waitForFunction(() => document.title === 'here');
  });
  site.close();
  return duration;
}

async function time(work: () => Promise<void>): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}
