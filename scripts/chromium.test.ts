/*
 * Checks that `findChromium` falls back to Playwright's own folder, with an empty executable file
 * standing in for the browser.
 */
import assert from 'node:assert/strict';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { it } from 'node:test';

it('finds a browser that is not on the path', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'varnel-'));
  // This file has a process for itself.
  Object.assign(process.env, { PATH: '', CHROMIUM_PATH: '', PLAYWRIGHT_BROWSERS_PATH: folder });
  // Loaded only after the variables are set, since Playwright settles its browser folder while
  // loading.
  const { chromium } = await import('playwright-core');
  const { findChromium } = await import('./chromium');
  const browser = chromium.executablePath();
  mkdirSync(dirname(browser), { recursive: true });
  writeFileSync(browser, '', { mode: 0o755 });

  assert.equal(findChromium(), browser);
  rmSync(folder, { recursive: true });
});
