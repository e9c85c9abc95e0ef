import type { Context } from './context';
import { businessOf } from './rights';
import type { Row } from './store';

/** Making a formatter takes a hundred times as long as using it. */
const clocks = new Map<string, Intl.DateTimeFormat>();

/** What a clock in the time zone shows: "YYYY-MM-DD HH:mm:ss". */
function clockIn(timeZone: string, instant: string | number | Date): string {
  let clock = clocks.get(timeZone);
  if (!clock) {
    clock = new Intl.DateTimeFormat('sv-SE', { timeZone, dateStyle: 'short', timeStyle: 'medium' });
    clocks.set(timeZone, clock);
  }
  return clock.format(new Date(instant));
}

function timeZoneOf(row: Row, context: Context): string {
  return String(businessOf(row, context)?.attributes['timezone'] || 'UTC');
}

/** The day, "YYYY-MM-DD", on which a true instant falls for the record's business. */
export function businessDay(row: Row, instant: string, context: Context): string {
  return clockIn(timeZoneOf(row, context), instant).slice(0, 10);
}

/** The digits of the business's clock, marked as UTC the way booked times are kept. */
export function businessClock(row: Row, context: Context, instant: string | number | Date = Date.now()): string {
  return `${clockIn(timeZoneOf(row, context), instant).replace(' ', 'T')}.000Z`;
}

export function today(timeZone: string): string {
  return clockIn(timeZone, Date.now()).slice(0, 10);
}

/** A plain day moved by some days. */
export function addDays(day: string, days: number): string {
  const date = new Date(`${day}T00:00:00Z`);
  date.setUTCDate(date.getUTCDate() + days);
  return date.toISOString().slice(0, 10);
}

/** A clock time moved by some minutes. */
export function addMinutes(clock: string, minutes: number): string {
  return new Date(Date.parse(clock) + minutes * 60_000).toISOString();
}

/** 0 is Sunday. */
export function weekday(day: string): number {
  return new Date(`${day}T00:00:00Z`).getUTCDay();
}
