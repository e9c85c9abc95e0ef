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
        const [moving, small, { violations }] = await windows.show(screen, { layout }, async ({ page }) => {
          await page.waitForFunction(() => document.getAnimations().every(({ playState }) => playState !== 'running'));
          const faults = [await page.evaluate(findMovement), await page.evaluate(findSmallFields)] as const;
          // Colours on their way would be measured half mixed, and a late answer may still send some.
          await page.addStyleTag({ content: '*, ::before, ::after { transition: none !important; }' });
          await page.evaluate(axe);
          return [...faults, await page.evaluate<AxeResults>(find)] as const;
        });
        const found = violations.flatMap(({ id, nodes }) => nodes.map(({ target }) => `${id}: ${target.join(' ')}`));
        assert.deepEqual(found, []);
        assert.deepEqual(moving, [], 'These move although the device asks for no movement.');
        if (layout === 'phone') assert.deepEqual(small, [], 'iPhones zoom into the page at a touch of these.');
      });
    }
  }
});

/** Runs in the page. Colours and shadows may fade for a moment; what slides, turns or unfolds makes some people sick. */
function findMovement(): string[] {
  const moves = /^(all|transform|translate|rotate|scale|height|width|top|left|grid-template)/;
  const moving = [...document.querySelectorAll('*')].filter((element) => {
    const { transitionProperty, transitionDuration } = getComputedStyle(element);
    const times = transitionDuration.split(', ').map(parseFloat);
    return transitionProperty.split(', ').some((name, i) => moves.test(name) && times[i % times.length]! > 0.1);
  });
  return [...new Set(moving.map(({ localName, classList }) => [localName, ...classList].join('.')))];
}

/** Runs in the page. Fields need letters of 16 px, unseen ones too. */
function findSmallFields(): string[] {
  const fields = document.querySelectorAll<HTMLInputElement>('input:not([readonly]), select, textarea');
  const isTicked = /checkbox|radio|file|color|range/;
  const small = [...fields].filter(
    (field) => !isTicked.test(field.type) && parseFloat(getComputedStyle(field).fontSize) < 16,
  );
  return small.map((field) => field.outerHTML.slice(0, 200));
}
