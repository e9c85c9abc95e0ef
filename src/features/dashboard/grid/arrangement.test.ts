/*
 * Checks the arithmetic of the tile grid with drawings instead of coordinates. A drawing has a
 * letter for a tile, a dot for a free cell and a space between rows. One helper turns a drawing
 * into places, the other turns a result back into a drawing, so a case reads as before and after.
 * Arranging, moving, stepping by key and resizing all go through this pair.
 */
import { arrange, findStep, moveTile, resizeTile, type Arrangement, type Place } from './arrangement';

/** Draws an arrangement: a letter a tile, a line a row. */
function draw(arrangement: Arrangement, columns: number): string {
  const height = Math.max(...[...arrangement.values()].map(({ y, rows }) => y + rows));
  const cells = Array.from({ length: height }, () => Array<string>(columns).fill('.'));
  for (const [name, { x, y, cols, rows }] of arrangement) {
    for (let row = y; row < y + rows; row++) {
      for (let column = x; column < x + cols; column++) {
        // Fails on a cell that already has a letter, and on one beyond the last column, where the
        // value is undefined. Each drawing thus also proves that nothing overlaps or sticks out.
        expect(cells[row]![column]).toBe('.');
        cells[row]![column] = name;
      }
    }
  }
  return cells.map((row) => row.join('')).join(' ');
}

/** The opposite. */
function read(drawing: string): [string, Place][] {
  const rows = drawing.split(' ');
  // The set keeps the order of first appearance, which is reading order. A tile must be a full
  // rectangle with a letter of its own, as its width is measured in its top row only.
  return [...new Set(rows.join('').replaceAll('.', ''))].map((name) => {
    const lines = rows.filter((row) => row.includes(name));
    const x = lines[0]!.indexOf(name);
    return [name, { x, y: rows.indexOf(lines[0]!), cols: lines[0]!.lastIndexOf(name) - x + 1, rows: lines.length }];
  });
}

/**
 * All ask for the top left cell, so the order of the list alone decides who stands where.
 */
const start = (name: string): [string, Place] => {
  const [cols, rows] = name === 'L' ? [2, 3] : [1, 1];
  return [name, { x: 0, y: 0, cols, rows }];
};

describe('the tiles of the dashboard', () => {
  it.each([
    [5, 'abcde fgLLh ..LL. ..LL.'],
    [2, 'ab cd ef gh LL LL LL'],
  ])('stand one after the other at first, in %i columns', (columns, expected) => {
    // In 5 columns L finds its first room at x 2, y 1. The h after it still searches from the top
    // and lands beside it at x 4, y 1.
    expect(draw(arrange([...'abcdefgLh'].map(start), columns), columns)).toBe(expected);
  });

  it('find a place each in a narrower window, and their own again in a wide one', () => {
    const wide = read('LLabc LLdef LLgh.');
    // In 3 columns b wants x 3, is pulled back to x 2, finds a there and ends one row lower.
    expect(draw(arrange(wide, 3), 3)).toBe('LLa LLb LLc def gh.');
    expect(draw(arrange(wide, 5), 5)).toBe('LLabc LLdef LLgh.');
  });

  it('move up and left where one is hidden', () => {
    // Without b, c slides from x 4 to x 3, and f rises into the cell that c has left.
    expect(draw(arrange(read('LLa.c LLdef LLgh.'), 5), 5)).toBe('LLacf LLde. LLgh.');
  });

  it.each([
    ['onto another of their size', 'abcde fg...', 'a', { x: 4, y: 0 }, 'ebcda fg...'],
    ['into a free cell', 'abcde fg...', 'a', { x: 3, y: 1 }, 'bcde. fga..'],
    ['onto a larger one', 'LLabc LLdef LLgh.', 'd', { x: 0, y: 1 }, 'dLLbc aLLef .LLhg'],
    ['over smaller ones', 'LLabc LLdef LLgh.', 'L', { x: 3, y: 0 }, 'bcaLL efdLL hg.LL'],
    ['out of the grid', 'abcde fg...', 'g', { x: 9, y: -3 }, 'abcdg fe...'],
  ])('go %s', (_title, before, name, to, expected) => {
    // In the third case d takes x 0, y 1, and L shifts to x 1, so that its right edge covers the
    // column d came from. This pushes a and g on to free cells.
    const after = draw(moveTile(new Map(read(before)), name, to, 5), 5);
    expect(after).toBe(expected);
  });

  it.each([
    ['ArrowRight', 'a', 'bacde fg...'],
    ['ArrowLeft', 'a', null],
    ['ArrowDown', 'a', 'fbcde ag...'],
    ['ArrowUp', 'g', 'agcde fb...'],
    ['ArrowDown', 'g', null],
    ['Enter', 'a', null],
  ])('go past their neighbour with %s', (key, name, expected) => {
    const before = new Map(read('abcde fg...'));
    const to = findStep(before, name, key);
    // A null step skips the move and is itself compared with the expected null.
    expect(to && draw(moveTile(before, name, to, 5), 5)).toBe(expected);
  });

  it('make room for one that grows', () => {
    // L now reaches into row 3 and displaces d and e, while f beside it stays.
    expect(draw(resizeTile(new Map(read('LLa LLb LLc def')), 'L', 4, 3), 3)).toBe('LLa LLb LLc LLf de.');
  });
});
