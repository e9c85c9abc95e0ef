/*
 * Checks on the text of the style tokens, without a browser, that the focus colour keeps a
 * contrast of at least 3 to 1 with each listed ground.
 */
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';

const tokens = readFileSync('src/styles/tokens.css', 'utf8');

test('whoever uses the keys sees where they are on every ground', () => {
  const grounds = [
    'surface',
    'canvas',
    'sunken',
    'row-hover',
    'row-read',
    'accent-soft',
    'warning-soft',
    'danger-soft',
  ];
  // Collecting names instead of a boolean lets a failure tell which grounds are too close.
  const faint = grounds.filter((ground) => contrast(brightness('focus'), brightness(ground)) < 3);
  assert.deepEqual(faint, []);
});

function contrast(one: number, other: number): number {
  // The order of the arguments does not matter: 1 and 0 give 1.05 / 0.05 = 21 either way.
  return (Math.max(one, other) + 0.05) / (Math.min(one, other) + 0.05);
}

function brightness(token: string): number {
  // A token that is absent, or not written as a plain hex colour, gives null here, and the
  // destructuring throws.
  const [, hex] = new RegExp(`--${token}: #(\\w+);`).exec(tokens)!;
  // Short colours are doubled first: "fa0" becomes "ffaa00", then 255, 170 and 0.
  const [red, green, blue] = (hex!.length === 3 ? hex!.replace(/./g, '$&$&') : hex!)
    .match(/../g)!
    .map((part) => parseInt(part, 16) / 255)
    .map((part) => (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4));
  return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue!;
}
