import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { after, describe, it } from 'node:test';
import type { AxeResults } from 'axe-core';
import { closeBrowser } from './helpers/application';
import { ScreenWindows } from './helpers/screen-windows';
import { screens } from './screens';

const windows = new ScreenWindows();
after(async () => {
  await windows.close();
  await closeBrowser();
});

const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');
// Bubbles and menus lie over the page, outside its landmarks. Browsers fill in addresses unless told a word of our own.
const except = { region: { enabled: false }, 'autocomplete-valid': { enabled: false } };
const find = `axe.run(document, ${JSON.stringify({ resultTypes: ['violations'], rules: except })})`;

describe('for everybody', { concurrency: 4 }, () => {
  for (const layout of ['desktop', 'phone'] as const) {
    for (const screen of screens.filter(({ layouts }) => !layouts || layouts.includes(layout))) {
      it(`"${screen.name}" on a ${layout} can be used with a screen reader and weak eyes`, async () => {
        const { violations } = await windows.show(screen, { layout }, async ({ page }) => {
          // Colours on their way would be measured half mixed.
          await page.waitForFunction(() => document.getAnimations().every(({ playState }) => playState !== 'running'));
          await page.evaluate(axe);
          return page.evaluate<AxeResults>(find);
        });
        const found = violations.flatMap(({ id, nodes }) => nodes.map(({ target }) => `${id}: ${target.join(' ')}`));
        assert.deepEqual(found, []);
      });
    }
  }
});
