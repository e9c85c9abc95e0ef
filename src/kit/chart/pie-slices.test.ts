/*
 * Checks the slices by their outline, order and the place of their names, without rendering. `pie`
 * names each value by its place, so the names show which values were left out.
 */
import { createSlices } from './pie-slices';

const pie = (...values: number[]) => createSlices(values.map((value, place) => ({ name: `${place}`, value })));

describe('the slices of a pie', () => {
  it('begin at the top and share the whole', () => {
    const [half, quarter, last] = pie(50, 25, 25);
    // The arc ends at x 80 only up to rounding, hence the loose middle.
    expect(half!.path).toMatch(/^M80 40L80 4A36 36 0 0 1 80.* 76Z$/);
    expect([half!.anchor, quarter!.anchor, last!.anchor]).toEqual(['start', 'end', 'end']);
    expect(quarter!.y).toBeGreaterThan(last!.y);
  });

  it('make a whole pie of a single one, and leave out what is nothing', () => {
    const slices = pie(0, 12.5, -3);
    expect(slices.map(({ name }) => name)).toEqual(['1']);
    expect(slices[0]!.path).toContain('A36 36 0 1 1');
    expect(pie()).toEqual([]);
  });

  it('keep their names apart, however thin they are', () => {
    // All five thin slices would have their names near y -2; pushed 12 apart, the last comes to
    // about 46.
    const slices = pie(1000, 1, 1, 1, 1, 1);
    const left = slices.filter(({ anchor }) => anchor === 'end').map(({ y }) => y);
    const gaps = left.sort((a, b) => a - b).map((y, place) => y - (left[place - 1] ?? -Infinity));
    expect(Math.min(...gaps)).toBeGreaterThanOrEqual(12 - 1e-9);
    expect(Math.max(...left)).toBeLessThan(80);
  });
});
