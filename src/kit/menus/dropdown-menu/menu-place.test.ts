/*
 * Checks placeAtPointer with worked numbers, each result naming one horizontal and one vertical
 * edge.
 */
import { placeAtPointer } from './menu-place';

describe('a menu at the pointer', () => {
  const window = { width: 1440, height: 900 };
  const cases = [
    ['starts a little left of the pointer, below what was pressed', { x: 700, y: 100 }, { left: 680, top: 120 }],
    ['keeps inside the left edge', { x: 5, y: 100 }, { left: 0, top: 120 }],
    ['ends at the pointer near the right edge', { x: 1340, y: 100 }, { right: 100, top: 120 }],
    ['opens upwards near the lower edge', { x: 700, y: 750 }, { left: 680, bottom: 150 }],
  ] as const;
  for (const [name, pointer, place] of cases) {
    // The anchor ends 20 below the pointer and the menu is 200 high: at y 750 only 900 - 770 = 130
    // is left, so it opens upwards.
    it(name, () => expect(placeAtPointer(pointer, pointer.y + 20, 200, window)).toEqual(place));
  }

  it('starts at the upper edge when it fits on neither side', () => {
    // The bottom is 300 - 290 = 10, which puts the menu's top at 0.
    expect(placeAtPointer({ x: 700, y: 150 }, 170, 290, { width: 1440, height: 300 })).toEqual({
      left: 680,
      bottom: 10,
    });
  });
});
