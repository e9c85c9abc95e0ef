import { DateFormats } from './date-formats.enum';
import { dayjs } from './dayjs';

/**
 * Times of the business as texts, which no time zone may touch:
 * - a day: "2026-10-16";
 * - a time of day: "09:30";
 * - a clock time, both together: what the business's clock shows, marked by the server as if it were UTC,
 *   "2026-10-16T09:30:00.000Z" or "2026-10-16 09:30:00".
 *
 * True instants, such as `created_at`, belong to `DateTimeService`. So does showing any of them.
 */
const pattern = /^(?:(\d{4}-(?:0[1-9]|1[0-2])-(?:0[1-9]|[12]\d|3[01]))(?:[T ]|$))?(?:(\d{2}:\d{2})|$)/;
const zone = /(Z|[+-]\d{2}:?\d{2})$/;
const minute = 60_000;
const day = 24 * 60 * minute;

/** The day of a clock time or a day; "" where none stands, or one that no calendar has. */
export function dayOf(value: unknown): string {
  return read(value)?.[1] ?? '';
}

/** The "09:30" of a clock time or a time of day; "" where none stands. A day alone begins at "00:00". */
export function timeOf(value: unknown): string {
  const found = read(value);
  return found?.[2] ?? (found?.[1] ? '00:00' : '');
}

/** Minutes from midnight to the time of day that `timeOf` finds; NaN where none stands. */
export function minutesOf(value: unknown): number {
  const [hours, minutes] = timeOf(value).split(':').map(Number);
  return hours! * 60 + minutes!;
}

/** 570 gives "09:30", the end of a day "24:00". */
export function timeAt(minutes: number): string {
  return [Math.floor(minutes / 60), minutes % 60].map(twoDigits).join(':');
}

/** "2026-10-16T09:30": clock times written thus compare as texts, however the server wrote them. "" without a day. */
export function clockDigits(value: unknown): string {
  const found = dayOf(value);
  return found && `${found}T${timeOf(value)}`;
}

/** Joins a day and a time of day to a clock time, marked the way the server marks it. */
export function clockTime(day: string, time: string): string {
  return `${day}T${time}:00.000Z`;
}

/** What the clock shows so many minutes after a clock time; "" without one to start from. Seconds fall away. */
export function addMinutes(value: unknown, minutes: number): string {
  const start = clockDigits(value);
  return start && new Date(Date.parse(`${start}Z`) + (minutes || 0) * minute).toISOString();
}

export function addDays(value: string, count: number): string {
  return new Date(startOf(value) + count * day).toISOString().slice(0, DateFormats.date_system.length);
}

/** The days from `first` to `last`, both included. */
export function daysBetween(first: string, last: string): string[] {
  const count = Math.round((startOf(last) - startOf(first)) / day) + 1;
  return Array.from({ length: Math.max(count, 0) }, (_, index) => addDays(first, index));
}

/** 0 for Sunday. */
export function weekdayOf(value: string): number {
  return new Date(startOf(value)).getUTCDay();
}

/** The first day of the week that holds the day. Weeks begin on `firstWeekday`, 0 for Sunday. */
export function startOfWeek(value: string, firstWeekday: number): string {
  return addDays(value, -((weekdayOf(value) - firstWeekday + 7) % 7));
}

/** The day on the device's calendar. */
export function today(): string {
  return dayjs().format(DateFormats.date_system);
}

/** The day with these numbers. Months count from 1. */
export function toDay({ year, month, day }: { year: number; month: number; day: number }): string {
  return [String(year).padStart(4, '0'), twoDigits(month), twoDigits(day)].join('-');
}

/** Whether a text names a moment for the whole world, not just digits of some clock. */
export function hasTimeZone(value: string): boolean {
  return value.length > DateFormats.date_system.length && zone.test(value);
}

/** Its groups are the day and the time. */
function read(value: unknown): RegExpExecArray | null {
  const found = typeof value === 'string' ? pattern.exec(value) : null;
  const day = found?.[1];
  // The calendar asks thousands of times: only the last days of a month need a closer look.
  return day && day.slice(-2) > '28' && addDays(day, 0) !== day ? null : found;
}

/** Days step in UTC, where each of them has 24 hours. */
function startOf(day: string): number {
  return Date.parse(`${day}T00:00:00Z`);
}

function twoDigits(value: number): string {
  return String(value).padStart(2, '0');
}
