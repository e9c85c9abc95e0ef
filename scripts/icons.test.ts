import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { it } from 'node:test';
import { IconsEnum } from '../src/kit/basics/icon/icons.enum';

it('has a glyph for every icon', () => {
  const styles = readFileSync('src/styles/icons.css', 'utf8');

  assert.deepEqual(
    Object.values(IconsEnum).filter((icon) => !styles.includes(`.${icon}::before`)),
    [],
  );
});
