import { dayjs } from '../../../core/time/dayjs';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { addDays } from '../../../core/time/plain-time';
import { firstOfMonth, lastOfMonth } from './series';

/** The first and the last day that a report opens with. Without a first one it shows all that came before. */
export type Period = (today: string, isMobile: boolean) => [from: string | null, to: string];

export const lastWeeks: Period = (today, isMobile) => [addDays(today, isMobile ? -7 : -28), today];

export const lastYear: Period = (today) => [yearBefore(today), today];

/** Thirteen whole months. */
export const lastMonths: Period = (today) => [yearBefore(firstOfMonth(today)), lastOfMonth(today)];

export const untilToday: Period = (today) => [null, today];

/** 28 February before 29 February. */
function yearBefore(day: string): string {
  return dayjs.utc(day).subtract(1, 'year').format(DateFormats.date_system);
}
