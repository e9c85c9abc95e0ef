/*
 * Holds the text-based day and clock functions to tables of inputs and expected results. They are
 * plain functions, so no injector is needed. What is tested here counts in UTC, so the expected
 * values hold whatever zone the device is in.
 */
import {
  addDays,
  addMinutes,
  clockDigits,
  clockTime,
  dayOf,
  daysBetween,
  hasTimeZone,
  minutesOf,
  startOfWeek,
  timeAt,
  timeOf,
  toDay,
  weekdayOf,
} from './plain-time';

describe('plain times', () => {
  // Offsets are ignored: 00:05+11:00 stays five minutes past midnight. 2026-02-30 fits the pattern
  // but is refused because stepping it by zero days does not give it back, while month 13 already
  // fails the pattern. The array would read as a day if turned into text, so only real strings are
  // accepted.
  it.each<[value: unknown, day: string, time: string, minutes: number]>([
    ['2026-10-16T09:30:00.000Z', '2026-10-16', '09:30', 570],
    ['2026-10-16 23:59:59', '2026-10-16', '23:59', 1439],
    ['2026-10-16T00:05+11:00', '2026-10-16', '00:05', 5],
    ['2026-10-16', '2026-10-16', '00:00', 0],
    ['09:30:00', '', '09:30', 570],
    ['24:00', '', '24:00', 1440],
    ['2026-02-30', '', '', NaN],
    ['2024-02-29', '2024-02-29', '00:00', 0],
    ['2026-13-01 09:30', '', '', NaN],
    ['soon', '', '', NaN],
    ['', '', '', NaN],
    [null, '', '', NaN],
    [['2026-10-16'], '', '', NaN],
  ])('reads %j as the day "%s" and the time "%s"', (value, day, time, minutes) => {
    // `toEqual` takes NaN as equal to NaN, which the unreadable rows rely on.
    expect([dayOf(value), timeOf(value), minutesOf(value)]).toEqual([day, time, minutes]);
  });

  it('writes clock times the way the server marks them, and digits that compare as texts', () => {
    expect([clockTime('2026-10-16', '09:30'), clockDigits('2026-10-16 09:30:15'), clockDigits('09:30')]).toEqual([
      '2026-10-16T09:30:00.000Z',
      '2026-10-16T09:30',
      '',
    ]);
    // 1440 stays "24:00" and does not wrap to "00:00", so the end of a day differs from its
    // beginning.
    expect([0, 570, 1440].map(timeAt)).toEqual(['00:00', '09:30', '24:00']);
    expect(toDay({ year: 2026, month: 3, day: 5 })).toBe('2026-03-05');
  });

  // The digits are added up as if they were UTC, so an hour is 60 minutes on both nights. NaN
  // minutes count as 0, and without a start the result is empty.
  it.each([
    ['2026-10-16 09:30:00', 105, '2026-10-16T11:15:00.000Z'],
    ['2026-10-16T23:30:00.000Z', 45, '2026-10-17T00:15:00.000Z'],
    // Clocks go forward in this night and back in the next one.
    ['2026-03-29T02:30:00.000Z', 60, '2026-03-29T03:30:00.000Z'],
    ['2026-10-25T02:30:00.000Z', 60, '2026-10-25T03:30:00.000Z'],
    ['2026-10-16T09:30:00.000Z', NaN, '2026-10-16T09:30:00.000Z'],
    [undefined, 45, ''],
  ])('counts from %s on by %d minutes', (start, minutes, end) => {
    expect(addMinutes(start, minutes)).toBe(end);
  });

  it('steps through days over leap days, new years and changes of clocks', () => {
    expect(daysBetween('2024-02-28', '2024-03-01')).toEqual(['2024-02-28', '2024-02-29', '2024-03-01']);
    expect(daysBetween('2026-10-24', '2026-10-26')).toEqual(['2026-10-24', '2026-10-25', '2026-10-26']);
    expect([addDays('2026-12-31', 1), addDays('2024-03-01', -1)]).toEqual(['2027-01-01', '2024-02-29']);
  });

  it('knows weekdays and where weeks begin', () => {
    const sunday = '2026-12-27';
    // The 27th is a Sunday. With weeks from Monday it lies (0 - 1 + 7) % 7 = 6 days in, which
    // leads back to the 21st.
    expect([weekdayOf(sunday), startOfWeek(sunday, 1), startOfWeek(sunday, 0)]).toEqual([0, '2026-12-21', sunday]);
  });

  it('tells true instants from the digits of some clock', () => {
    const texts = ['2026-10-16T09:30:00Z', '2026-10-16T09:30+02:00', '2026-10-16 09:30', '2026-10-16'];
    // A closing "09:30" is no offset, because an offset needs a plus or minus before it.
    expect(texts.map(hasTimeZone)).toEqual([true, true, false, false]);
  });
});
