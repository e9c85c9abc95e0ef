import { readClockTime } from '../../../core/time/clock-time';

const minute = 60_000;

/** Minutes since midnight of the time of day that stands in a text; none for a text without a time. */
export function minutesOfDay(value: unknown): number | null {
  const clock = readClockTime(value);
  if (!clock) return null;
  const [hours, minutes] = clock.time.split(':').map(Number);
  return 60 * hours! + minutes!;
}

/**
 * The digits that a clock shows so many minutes later, as "2026-10-16T11:15:00.000Z"; empty without a time to start from.
 * Reckoned in UTC, whose clocks never change.
 */
export function laterOnClock(value: unknown, minutes: number): string {
  const clock = readClockTime(value);
  if (!clock) return '';
  return new Date(Date.parse(`${clock.day}T${clock.time}:00Z`) + (minutes || 0) * minute).toISOString();
}
