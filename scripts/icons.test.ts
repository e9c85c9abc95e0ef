/*
 * Checks that each icon of `IconsEnum` has a rule in `icons.css` with the same code as in the
 * remixicon package.
 */
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { it } from 'node:test';
import { IconsEnum } from '../src/kit/basics/icon/icons.enum';

/** The code of each icon in a style sheet. */
function codesIn(file: string): Map<string, string> {
  const rules = readFileSync(file, 'utf8').matchAll(/\.(ri-[\w-]+)::?before\s*\{\s*content:\s*['"]\\(\w+)/g);
  return new Map(Array.from(rules, ([, icon, code]) => [icon!, code!]));
}

it('has a glyph for every icon', () => {
  const ours = codesIn('src/styles/icons.css');
  const font = codesIn('node_modules/remixicon/fonts/remixicon.css');
  for (const icon of Object.values(IconsEnum)) {
    // Asked first, since an icon missing from both sheets would compare as equal.
    assert.ok(ours.has(icon), icon);
    assert.equal(ours.get(icon), font.get(icon));
  }
});
