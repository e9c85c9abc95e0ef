/*
 * Checks how the application starts and keeps running when the network, its settings or parts of
 * its code are missing, and how it moves to a new version. The tests with a service worker first
 * wait until `isInstalled` holds, since a worker that is still filling its cache could not answer
 * for a lost server. Failures are made by closing the server, by changing a copy of the site, or
 * by routes that spoil chosen requests.
 */
import { createHash } from 'node:crypto';
import { cp, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Locator } from 'playwright-core';
import { siteFolder } from '../../scripts/build';
import { applicationForTests, emptyPage } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

/**
 * Only the parts of the worker's manifest that the tests read or change: the hash of each file by
 * its address, and the files of each group.
 */
interface NgswManifest {
  hashTable: Record<string, string>;
  assetGroups: { urls: string[] }[];
}

/** Runs in the page: all that the application is made of lies in the cache, and the worker has taken over. */
async function isInstalled(): Promise<boolean> {
  const manifest = (await (await fetch('/ngsw.json')).json()) as NgswManifest;
  // Only the first group is looked at. A file not yet cached gives undefined, so a single gap
  // makes the answer false.
  const found = await Promise.all(manifest.assetGroups[0]!.urls.map((url) => caches.match(url)));
  return found.every(Boolean) && navigator.serviceWorker.controller !== null;
}

const open = applicationForTests();

describe('the application', () => {
  it('starts without a network after the first visit, with the settings it last had', async () => {
    const { page, server } = await open({ settings: { sw: true } });
    await expectEventually(() => page.evaluate(isInstalled), true);
    // The worker answers from the second load on; then it keeps the settings too.
    const isChecked = page.waitForEvent('console', (message) => message.text().includes('Check for update end'));
    await page.reload();
    // The wait was begun before the reload, so a quick check cannot slip by.
    await isChecked;
    await page.waitForFunction(() => navigator.serviceWorker.controller);
    await expectEventually(() => page.evaluate(async () => Boolean(await caches.match('/settings.js'))), true);
    await server.close();
    await page.reload();

    await page.getByRole('heading', { name: 'Login for BUSINESS partners' }).waitFor();
    // The address is that of the closed server, so it can only come from the settings kept
    // earlier.
    assert.equal(await page.evaluate<string>('varnelSettings.apiUrl'), server.apiUrl);
  });

  it('offers a new version when one is served, and keeps the old one until the user agrees', async () => {
    // The test rewrites files of the site, so it works on a copy and leaves the built folder to
    // the others.
    const site = await mkdtemp(join(tmpdir(), 'varnel-'));
    await cp(siteFolder, site, { recursive: true });
    const { page } = await open({ site, settings: { sw: true, production: true } });
    await expectEventually(() => page.evaluate(isInstalled), true);
    await page.reload();
    await page.waitForFunction(() => navigator.serviceWorker.controller);

    const index = await readFile(join(site, 'index.html'), 'utf8');
    const changed = index.replace('<body>', '<body data-version="next">');
    await writeFile(join(site, 'index.html'), changed);
    const manifest = JSON.parse(await readFile(join(site, 'ngsw.json'), 'utf8')) as NgswManifest;
    // The worker compares the files it fetches with these hashes, so the changed page needs its
    // new SHA-1 here or the version would not be accepted.
    manifest.hashTable['/index.html'] = createHash('sha1').update(changed).digest('hex');
    await writeFile(join(site, 'ngsw.json'), JSON.stringify({ ...manifest, timestamp: Date.now() }));
    await page.reload();
    await page.getByText('Application has update!').waitFor();
    // The reload still shows the old page: the mark put on the body is not there until 'Confirm'
    // is pressed.
    assert.equal(await page.locator('body[data-version]').count(), 0);

    await page.getByRole('button', { name: 'Confirm' }).click();
    await page.locator('body[data-version=next]').waitFor({ state: 'attached' });
    await rm(site, { recursive: true });
  });

  it('asks to try again when its settings do not come, and sends nothing until it knows the server', async () => {
    // Opening a plain text file gives a page in which the application has not started, so the
    // route can be set before its first request for settings.
    const { page, context } = await open({ path: '/robots.txt' });
    await context.route('**/settings.js', (route) => route.abort('internetdisconnected'));
    await page.goto('/');
    await page.getByRole('alert').getByText('No internet connection!').waitFor();
    assert.equal(await page.locator('input').count(), 0);

    await context.unroute('**/settings.js');
    await page.getByRole('button', { name: 'Refresh' }).click();
    await page.getByRole('heading', { name: 'Login for BUSINESS partners' }).waitFor();
  });

  for (const sw of [false, true]) {
    it(`says that there is no connection when code does not come, and gets it later (worker: ${sw})`, async () => {
      const { page, context } = await open({ path: emptyPage, user: 'owner', settings: { sw } });
      // When the look for a new version ends, all notices go.
      const isChecked =
        sw && page.waitForEvent('console', (message) => /Check for update (end|error)/.test(message.text()));
      await page.goto('/calendar');
      // Without a worker this is `false`, and awaiting it passes at once.
      await isChecked;
      const menu = page.locator('app-side-menu');
      await menu.getByRole('button', { name: 'Settings' }).click();
      if (sw) await page.waitForFunction(() => navigator.serviceWorker.controller);
      const notice = page.getByText('No internet connection!');
      // Matches names with eight characters between a dash and the ending, such as
      // `chunk-ABCD1234.js`, but not `settings.js`.
      const code = /-[\w-]{8}\.js$/;
      // Does the same step twice, first with code cut off and then with it let through. The step
      // must therefore be repeatable, and its code must not have been loaded before.
      const insist = async (open: () => Promise<void>, expected: Locator) => {
        await context.route(code, (route) => route.abort('internetdisconnected'));
        await open();
        await notice.first().click();
        // The notice has to be gone before the second try, or it could lie over what is pressed
        // next.
        await notice.first().waitFor({ state: 'detached' });
        assert.equal(await expected.count(), 0);
        await context.unroute(code);
        await open();
        await expected.waitFor();
      };

      await insist(
        async () => {
          await page.getByRole('button', { name: 'Help' }).click();
          await page.getByRole('button', { name: 'About application' }).click();
        },
        page.getByRole('dialog', { name: 'About application' }),
      );
      // The dialog opened by the first round would otherwise cover the menu.
      await page.keyboard.press('Escape');
      await insist(
        () => menu.getByRole('button', { name: 'Referral sources' }).click(),
        page.locator('main').getByRole('button', { name: 'New referral source' }),
      );
      // The worker keeps the files of its version.
      if (sw) return;
      const offer = page.getByText('Page reload is necessary.');
      // Two ways in which a file can be gone: a page comes in its place with status 200, or the
      // server answers 404.
      for (const answer of [{ contentType: 'text/html', body: '<!doctype html>' }, { status: 404 }]) {
        await context.route(code, (route) => route.fulfill(answer));
        await menu.getByRole('button', { name: 'Taxes' }).click();
        await offer.waitFor();
        await context.unroute(code);
        // Only the first answer has no status, so its offer is closed to let the second one appear
        // afresh; the offer after the 404 stays and is pressed below.
        if (!answer.status) await page.getByRole('button', { name: 'Close', exact: true }).click();
        if (!answer.status) await offer.waitFor({ state: 'detached' });
      }
      // Both are started together, because the load could end before a wait begun after the press.
      await Promise.all([page.waitForEvent('load'), offer.click()]);
    });
  }

  it('takes its language from the address', async () => {
    const { page } = await open({ path: '/auth/login?language=bg' });

    await page.getByRole('heading', { name: 'Вход за БИЗНЕС партньори' }).waitFor();
  });
});
