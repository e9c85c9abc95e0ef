/*
 * Checks how bookings turn into minutes of a day, how they share the width, and which hours stay
 * free. The helpers build plain inputs and shorten the results to strings or pairs, so each
 * expectation shows only what matters.
 */
import { gapsOfDay, partOfDay, placeSideBySide } from './placement';

const day = '2024-03-05';

describe('the part of a booking that lies on a day', () => {
  it.each([
    ['2024-03-05T09:30', '2024-03-05T10:15', [570, 615]],
    ['over midnight', '2024-03-05T23:00|2024-03-06T00:30', [1380, 1440]],
    ['after midnight', '2024-03-04T23:00|2024-03-05T00:30', [0, 30]],
    ['up to midnight, on the next day', '2024-03-04T23:00|2024-03-05T00:00', null],
    ['without a length', '2024-03-05T09:00|2024-03-05T09:00', [540, 540]],
    ['with an end before its start', '2024-03-05T23:30|2024-03-05T00:15', [1410, 1410]],
    ['on another day', '2024-03-06T09:00|2024-03-06T10:00', null],
  ])('%s %s', (first, second, expected) => {
    // The first row gives start and end as two texts; the others give a name and then both times,
    // parted by a bar.
    const [start, end] = second.includes('|') ? second.split('|') : [first, second];
    const part = partOfDay({ start: start!, end: end! }, day);
    expect(part && [part.from, part.to]).toEqual(expected);
  });
});

describe('bookings at the same time', () => {
  const place = (...times: [number, number][]) =>
    placeSideBySide(times.map(([from, to]) => ({ from, to }))).map(
      ({ from, lane, lanes }) => `${from}: ${lane + 1} of ${lanes}`,
    );

  it('stand beside each other, and the next one has the whole width again', () => {
    // At 600 the longest comes first, so the lanes end at 660, 645 and 630. At 660 all three are
    // free, which starts a new group.
    expect(place([660, 720], [600, 660], [600, 630], [600, 645])).toEqual([
      '600: 1 of 3',
      '600: 2 of 3',
      '600: 3 of 3',
      '660: 1 of 1',
    ]);
  });

  it('use a place that has become free beside a long one', () => {
    // The lanes end at 720 and 630, so the booking at 630 takes the second again and no third is
    // made.
    expect(place([600, 720], [600, 630], [630, 660])).toEqual(['600: 1 of 2', '600: 2 of 2', '630: 2 of 2']);
  });
});

describe('time outside the working hours', () => {
  const shown = { from: 420, to: 1200 };
  const gaps = (...hours: [string, string][]) =>
    gapsOfDay(
      hours.map(([start, end]) => ({ start, end })),
      day,
      shown,
    ).map(({ from, to }) => [from, to]);

  it('is the whole day for somebody without hours', () => {
    expect(gaps(['2024-03-04T09:00', '2024-03-04T18:00'])).toEqual([[420, 1200]]);
  });

  it('lies around and between shifts that overlap or come in any order', () => {
    const shifts: [string, string][] = [
      ['2024-03-05T14:00', '2024-03-05T18:00'],
      ['2024-03-05T09:00', '2024-03-05T12:00'],
      ['2024-03-05T10:00', '2024-03-05T11:00'],
    ];
    // Sorted, the shifts are 540 to 720, 600 to 660 and 840 to 1080. The one inside the first must
    // not pull the start of the next gap back from 720 to 660.
    expect(gaps(...shifts)).toEqual([
      [420, 540],
      [720, 840],
      [1080, 1200],
    ]);
  });

  it('is none when a shift is longer than what is shown', () => {
    expect(gaps(['2024-03-04T22:00', '2024-03-06T06:00'])).toEqual([]);
  });
});
