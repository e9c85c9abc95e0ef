import type { Dayjs } from 'dayjs';
import { DateFormats } from '../../core/time/date-formats.enum';
import { dayjs } from '../../core/time/dayjs';
import { today } from '../../core/time/plain-time';

type Range = readonly [from: Dayjs, to: Dayjs];

/** Ranges named by what they mean today. When several fit two days, the first of them names these. */
const shortcuts = new Map<string, (today: Dayjs) => Range>([
  ['year_to_date', (today) => [today.startOf('year'), today]],
  ['quarter_to_date', (today) => [today.startOf('month').subtract(today.month() % 3, 'month'), today]],
  ['month_to_date', (today) => [today.startOf('month'), today]],
  // Begins on the day on which weeks begin in the language of the interface.
  ['week_to_date', (today) => [today.startOf('week'), today]],
  ['last_year', (today) => whole('year', today)],
  ['last_month', (today) => whole('month', today)],
  ['last_90_days', (today) => [today.subtract(90, 'day'), today]],
  ['last_30_days', (today) => [today.subtract(30, 'day'), today]],
  ['last_7_days', (today) => [today.subtract(7, 'day'), today]],
  ['yesterday', (today) => [today.subtract(1, 'day'), today.subtract(1, 'day')]],
  ['today', (today) => [today, today]],
]);

/** The first and the last day of a shortcut, as texts. */
export function getDays(shortcut: string): [from: string, to: string] | null {
  const range = shortcuts.get(shortcut)?.(dayjs.utc(today()));
  return range ? [range[0].format(DateFormats.date_system), range[1].format(DateFormats.date_system)] : null;
}

export function findShortcut(from: string, to: string): string | undefined {
  return [...shortcuts.keys()].find((shortcut) => {
    const days = getDays(shortcut);
    return days?.[0] === from && days[1] === to;
  });
}

function whole(unit: 'month' | 'year', today: Dayjs): Range {
  const last = today.subtract(1, unit);
  return [last.startOf(unit), last.endOf(unit)];
}
