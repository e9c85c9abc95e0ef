const digits = /^(\d{4}-\d{2}-\d{2})(?:[T ](\d{2}:\d{2}))?/;
const zone = /(Z|[+-]\d{2}:?\d{2})$/;

export interface ClockTime {
  /** "2026-10-16" */
  day: string;
  /** "09:30" */
  time: string;
}

/**
 * The day and the time of day as they stand in a text. Bookings hold the digits of the business's clock: a date library
 * would move them by the device's time zone, and on two nights a year by an hour more.
 */
export function readClockTime(value: unknown): ClockTime | null {
  const [, day, time = '00:00'] = digits.exec(String(value ?? '')) ?? [];
  return day ? { day, time } : null;
}

/** Whether a text names a moment for the whole world, not just digits of some clock. */
export function hasTimeZone(value: string): boolean {
  return value.length > 'YYYY-MM-DD'.length && zone.test(value);
}
