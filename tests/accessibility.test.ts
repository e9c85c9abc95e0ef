import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { describe, it } from 'node:test';
import type { AxeResults } from 'axe-core';
import { applicationForTests, signIn, type Layout } from './helpers/application';
import { screens } from './screens';

const bothLayouts: Layout[] = ['desktop', 'phone'];
const open = applicationForTests();
const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');
// Bubbles and menus lie over the page, outside its landmarks. Browsers fill in addresses unless told a word of our own.
const except = { region: { enabled: false }, 'autocomplete-valid': { enabled: false } };
const find = `axe.run(document, ${JSON.stringify({ resultTypes: ['violations'], rules: except })})`;

describe('for everybody', { concurrency: 4 }, () => {
  for (const { name, path, user, layouts = bothLayouts, prepare } of screens) {
    for (const layout of layouts) {
      it(`"${name}" on a ${layout} can be used with a screen reader and weak eyes`, async () => {
        const application = await open({ layout, path });
        const { page } = application;
        if (user) await signIn(page, user);
        await page.waitForLoadState('networkidle');
        await prepare?.(page);
        // Colours on their way would be measured half mixed.
        await page.emulateMedia({ reducedMotion: 'reduce' });
        await page.waitForFunction(() => document.getAnimations().every(({ playState }) => playState !== 'running'));

        await page.evaluate(axe);
        const { violations } = await page.evaluate<AxeResults>(find);
        const found = violations.flatMap(({ id, nodes }) => nodes.map(({ target }) => `${id}: ${target.join(' ')}`));
        assert.deepEqual(found, []);
        await application.close();
      });
    }
  }
});
