import type { Dayjs } from 'dayjs';
import { DateFormats } from './date-formats.enum';
import { dayjs } from './dayjs';

/**
 * The day that a text begins with, whatever follows; none when there is no such day. It is counted in UTC, so that
 * neither the device's time zone nor a change of clocks moves it.
 */
export function readDay(value: unknown): Dayjs | null {
  if (typeof value !== 'string') return null;
  const day = dayjs.utc(value.slice(0, DateFormats.date_system.length), DateFormats.date_system, true);
  return day.isValid() ? day : null;
}

export function writeDay(day: Dayjs): string {
  return day.format(DateFormats.date_system);
}

/** The day on the device's calendar. */
export function today(): Dayjs {
  return readDay(writeDay(dayjs()))!;
}
