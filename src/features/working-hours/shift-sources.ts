import { addDays, dayOf, startOfWeek, timeOf, weekdayOf } from '../../core/time/plain-time';
import type { Location } from '../../records/business/location';
import type { Employee } from '../../records/staff/employee';
import type { WorkingHour } from '../../records/staff/working-hour';
import type { ScheduleMonth, Shift, Worked } from './schedule';

/** What an employee works in a month. Shifts of the neighbouring months would be saved a second time. */
export function shiftsOf({ id, relationships }: Employee, month: ScheduleMonth): Worked {
  const shifts = relationships.workingHours.data.map(({ attributes: { start, end } }) => ({
    day: dayOf(start),
    start: timeOf(start),
    end: timeOf(end),
  }));
  return { id, shifts: shifts.filter(({ day }) => day.startsWith(month.name)) };
}

/** The weekly hours of a location, on the days that stand for their weekdays. */
export function hoursOf({ id, relationships }: Location, week: readonly string[]): Worked {
  return { id, shifts: repeatWeekly(relationships.workingHours.data, week) };
}

/** Weekly hours on all of the days that fall on their weekday. */
export function repeatWeekly(hours: readonly WorkingHour[], days: readonly string[]): Shift[] {
  return hours.flatMap(({ attributes: { day: weekday, start, end } }) =>
    days.filter((day) => weekdayOf(day) === weekday).map((day) => ({ day, start: timeOf(start), end: timeOf(end) })),
  );
}

/** Seven days that stand for the weekdays, the one on which the user's weeks begin first. */
export function daysOfWeek(today: string, firstWeekday: number): string[] {
  const sunday = startOfWeek(today, 0);
  return Array.from({ length: 7 }, (_, index) => addDays(sunday, firstWeekday + index));
}

/** The same date in another month, or its last day where it is shorter. */
export function sameDate(day: string, month: ScheduleMonth): string {
  const days = month.days();
  return days[Math.min(dateOf(day), days.length) - 1]!;
}

/** The same weekday in the same week of another month; "" where that has none. */
export function sameWeekday(day: string, month: ScheduleMonth): string {
  const isSame = (other: string) => weekdayOf(other) === weekdayOf(day) && weekOfMonth(other) === weekOfMonth(day);
  return month.days().find(isSame) ?? '';
}

/** Counts from 0. Every Monday after the first day begins a week, wherever the user's weeks begin. */
function weekOfMonth(day: string): number {
  const daysBefore = (weekdayOf(addDays(day, 1 - dateOf(day))) + 6) % 7;
  return Math.floor((daysBefore + dateOf(day) - 1) / 7);
}

/** 1 to 31 */
function dateOf(day: string): number {
  return Number(day.slice(-2));
}
