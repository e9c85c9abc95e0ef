import type { ConfigType, Dayjs } from 'dayjs';
import { DateFormats } from '../../core/time/date-formats.enum';
import { dayjs } from '../../core/time/dayjs';
import { dayOf, daysBetween } from '../../core/time/plain-time';

/** Start and end on the same day: ["08:00", "17:00"]. */
export type ShiftPeriod = [start: string, end: string];

/** What is worked: the id of the employee or location → the period ("08:00-17:00") → the day ("2024-05-14"). */
export type Schedule = Record<string, Record<string, Record<string, boolean>>>;

/** Clock digits of the business: no time zone ever touches them. */
export interface Shift {
  /** "2024-05-14"; in weekly hours it only tells the weekday. */
  day: string;
  /** "08:00" */
  start: string;
  end: string;
}

/** The shifts of one employee or location. */
export interface Worked {
  id: string | number;
  shifts: Shift[];
}

export function periodKey([start, end]: ShiftPeriod): string {
  return `${start}-${end}`;
}

/** Everybody in the schedule is in the result: whoever has no shifts loses the saved ones. */
export function workedIn(schedule: Schedule): Worked[] {
  return Object.entries(schedule).map(([id, periods]) => ({
    id,
    shifts: Object.entries(periods).flatMap(([period, days]) => {
      const [start, end] = period.split('-') as ShiftPeriod;
      return Object.keys(days)
        .filter((day) => days[day])
        .map((day) => ({ day, start, end }));
    }),
  }));
}

/**
 * A month in clock digits of the business. Any date with or without a time names it, as UTC. With a count, those after it
 * belong to it too.
 */
export class ScheduleMonth {
  readonly first: Dayjs;
  readonly last: Dayjs;
  /** "2024-05" */
  readonly name: string;

  constructor(date: ConfigType, count = 1) {
    this.first = dayjs.utc(date).startOf('month');
    this.last = this.first.add(count - 1, 'month').endOf('month');
    this.name = this.first.format(DateFormats.date_month);
  }

  previous(): ScheduleMonth {
    return new ScheduleMonth(this.first.subtract(1, 'month'));
  }

  /** "2024-05-01" and so on. */
  days(): string[] {
    const [first, last] = this.between();
    return daysBetween(dayOf(first), dayOf(last));
  }

  /** What the filter `working_hours_between` takes. */
  between(): [from: string, to: string] {
    return [this.first.toISOString(), this.last.toISOString()];
  }
}
