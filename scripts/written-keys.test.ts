import assert from 'node:assert/strict';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { it } from 'node:test';

const texts = 'src/i18n';

/** Texts in templates, toasts, questions and titles. What code puts together is not seen here. */
const writtenKeys = [
  /\s(?:\w*[lL]abel|placeholder|\w+Title)=(")([^"]*[a-z][^"]*)"/g,
  /(?<!\+ )(['"])((?:\\.|(?!\1).)+)\1\s*\|\s*translate/g,
  /toasts?\s*\.(?:success|error|info|warning)\(\s*(['"])((?:\\.|(?!\1).)+)\1/g,
  /\b(?:label|labelShort|title|subtitle|\w+Title)\s*[:=]\s*(['"])((?:\\.|(?!\1).)+)\1/g,
  /\.set(?:Title|Label|ConfirmButtonLabel|CloseButtonLabel)\(\s*(['"])((?:\\.|(?!\1).)+)\1/g,
  /\breport\(\s*'[^']+',\s*(')([^']+)'/g,
  /\breport\(\s*'[^']+',\s*'[^']+',\s*(')([^']+)'/g,
];

/** Shown as they are, or looked up in the catalogue of the screen that asks. */
const others = new Set(['30m', '1h', '2h', '3h', '4h', 'Restore category', 'support center']);

function files(folder: string, ending: RegExp): string[] {
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => ending.test(file) && !/\.test\.ts$|^features\/development\//.test(file))
    .map((file) => join(folder, file));
}

function keysOf(names: (path: string) => boolean): Set<string> {
  const catalogues = files(texts, /\.json$/).filter((file) => file.includes('/en/') && names(file));
  return new Set(catalogues.flatMap((file) => Object.keys(JSON.parse(readFileSync(file, 'utf8')) as object)));
}

/** A feature's modules name its catalogues. Pieces without a module take the one that is called like their folder. */
function cataloguesOf(feature: string): string[] {
  const modules = files(join('src/features', feature), /\.module\.ts$/).map((file) => readFileSync(file, 'utf8'));
  const named = modules.flatMap((code) =>
    [...code.matchAll(/translationForChild\('([\w-]+)'/g)].map(([, name]) => name!),
  );
  return [feature, ...named].map((name) => `/${name}.json`);
}

/** Phones load no texts of desktops. Dialogs have theirs in the phone's catalogues, in both layouts. */
function isSeenOnPhones(file: string): boolean {
  return !/desktop|^src\/features\/(auth\/frame|notifications\/(templates|shared)|support)\//.test(file);
}

it('finds every written text in a catalogue that its screen loads', () => {
  const shell = keysOf((file) => file.includes('/shell/'));
  const missing: string[] = [];
  for (const file of files('src', /\.(html|ts)$/)) {
    const feature = /^src\/features\/([^/]+)/.exec(file)?.[1];
    const catalogues = feature ? cataloguesOf(feature) : [];
    const own = keysOf(
      (path) => catalogues.some((name) => path.endsWith(name)) && !(isSeenOnPhones(file) && path.includes('/desktop/')),
    );
    const code = readFileSync(file, 'utf8');
    for (const [, , key] of writtenKeys.flatMap((pattern) => [...code.matchAll(pattern)])) {
      const text = key!.replace(/\\(.)/g, '$1');
      if (!shell.has(text) && !own.has(text) && !others.has(text)) missing.push(`${file}: ${text}`);
    }
  }
  assert.deepEqual(missing, []);
});
