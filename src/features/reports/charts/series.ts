import { addDays, dayOf, daysBetween } from '../../../core/time/plain-time';

export interface Series {
  /** The days that the points stand for, of a month its first. */
  dates: string[];
  /** The figures of each field, in the order of the points. */
  values: number[][];
}

export type SeriesUnit = 'day' | 'month';

/** One point for every day or month from the oldest row to the newest, 0 where no row is. No time zone touches them. */
export function toSeries(
  rows: readonly Record<string, unknown>[],
  fields: readonly string[],
  unit: SeriesUnit = 'day',
): Series {
  const startOf = unit === 'day' ? dayOf : firstOfMonth;
  const byDate = new Map(rows.flatMap((row) => (dayOf(row['date']) ? [[startOf(row['date']), row] as const] : [])));
  const known = [...byDate.keys()].sort();
  const days = known.length ? daysBetween(known[0]!, known.at(-1)!) : [];
  const dates = unit === 'day' ? days : days.filter((day) => day.endsWith('-01'));
  return { dates, values: fields.map((field) => dates.map((date) => toNumber(byDate.get(date)?.[field]))) };
}

/** What is no number counts as 0. */
export function toNumber(value: unknown): number {
  const number = Number(value);
  return isFinite(number) ? number : 0;
}

export function firstOfMonth(day: unknown): string {
  return `${dayOf(day).slice(0, 7)}-01`;
}

export function lastOfMonth(day: string): string {
  return addDays(firstOfMonth(addDays(firstOfMonth(day), 31)), -1);
}
