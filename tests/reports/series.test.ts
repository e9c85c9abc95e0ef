/*
 * Checks how rows of a report become a gapless series of days or months, and which periods the
 * reports open with. The same cases run in three zones, because dates built from local time can
 * slip by a day or repeat one when clocks change. The zone is set through the environment of the
 * process, so it is put back at the end.
 */
import assert from 'node:assert/strict';
import { after, describe, it } from 'node:test';
import { lastMonths, lastWeeks, lastYear } from '../../src/features/reports/charts/periods';
import { toSeries } from '../../src/features/reports/charts/series';

// The unit tests of `src/` share one process, whose zone they cannot change.
const home = process.env['TZ'];
// Assigning undefined to an environment variable would store the text "undefined", so a zone that
// was not set before has to be deleted.
after(() => {
  if (home === undefined) delete process.env['TZ'];
  else process.env['TZ'] = home;
});

/** On both sides of UTC; in the last one clocks change at midnight, so that a day begins at one. */
const zones = [
  ['Pacific/Kiritimati', -840],
  ['Pacific/Pago_Pago', 660],
  ['America/Havana', 300],
] as const;

for (const [zone, offset] of zones) {
  describe(`the series of a report on a device in ${zone}`, () => {
    // The zone is set inside the test, because the bodies of describe run earlier, when the loop
    // would already have moved on. The offset, in minutes and positive west of UTC, proves that
    // the zone took effect.
    const inZone = (title: string, test: () => void) => {
      void it(title, () => {
        process.env['TZ'] = zone;
        assert.equal(new Date(2024, 0, 1).getTimezoneOffset(), offset);
        test();
      });
    };

    inZone('has a point for every day between its rows, in whatever order they come', () => {
      // The rows are out of order and 4 March is missing. A numeric text counts as its number,
      // while "many", null and a missing value become 0.
      const rows = [
        { date: '2024-03-05', count: 4, amount: '12.50' },
        { date: '2024-03-02', count: '2' },
        { date: '2024-03-03', count: 'many', amount: null },
      ];
      assert.deepEqual(toSeries(rows, ['count', 'amount']), {
        dates: ['2024-03-02', '2024-03-03', '2024-03-04', '2024-03-05'],
        values: [
          [2, 0, 0, 4],
          [0, 0, 0, 12.5],
        ],
      });
    });

    inZone('has each day once while the clocks change', () => {
      // The three spans hold changes of clocks in spring and autumn in America and Europe. The
      // last runs from 25 October to 5 November: 7 days and 5 days make 12.
      const changes: [first: string, last: string, days: number][] = [
        ['2024-03-08', '2024-03-12', 5],
        ['2024-03-29', '2024-04-02', 5],
        ['2024-10-25', '2024-11-05', 12],
      ];
      for (const [first, last, days] of changes) {
        const { dates } = toSeries([{ date: last }, { date: first }], []);
        assert.deepEqual([new Set(dates).size, dates.length, dates[0], dates.at(-1)], [days, days, first, last]);
      }
    });

    inZone('has a point for every month between its rows', () => {
      const rows = [
        { date: '2024-03-01', count: 3 },
        { date: '2023-12-31', count: 1 },
      ];
      // A month is named by its first day, so the row of 31 December counts for 2023-12-01.
      assert.deepEqual(toSeries(rows, ['count'], 'month'), {
        dates: ['2023-12-01', '2024-01-01', '2024-02-01', '2024-03-01'],
        values: [[1, 0, 0, 3]],
      });
    });

    inZone('opens with the period that ends today', () => {
      assert.deepEqual(lastWeeks('2025-03-15', false), ['2025-02-15', '2025-03-15']);
      assert.deepEqual(lastWeeks('2025-03-15', true), ['2025-03-08', '2025-03-15']);
      // 29 February has no counterpart in 2023, so the period starts on the 28th instead of
      // slipping into March.
      assert.deepEqual(lastYear('2024-02-29', false), ['2023-02-28', '2024-02-29']);
      assert.deepEqual(lastMonths('2025-03-15', false), ['2024-03-01', '2025-03-31']);
      assert.deepEqual(lastMonths('2024-02-29', false), ['2023-02-01', '2024-02-29']);
    });
  });
}

it('a series without rows, or with no day in them, is empty', () => {
  const empty = { dates: [], values: [[]] };
  assert.deepEqual(toSeries([], ['count']), empty);
  // 30 February would roll over to 1 March in a JavaScript Date; here the row is dropped, like one
  // without a date. There is still one empty list of values for the one key.
  assert.deepEqual(toSeries([{ date: null, count: 3 }, { date: '2024-02-30' }], ['count']), empty);
});
