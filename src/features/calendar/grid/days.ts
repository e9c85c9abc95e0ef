import { dayjs } from '../../../core/time/dayjs';

/** Days are texts, "2024-03-05". They step in UTC, where every day has 24 hours. */
export function addDays(day: string, count: number): string {
  return dayjs.utc(day).add(count, 'day').format('YYYY-MM-DD');
}

/** The days from `first` to `last`, both included. */
export function daysBetween(first: string, last: string): string[] {
  const days = [first];
  while (days.at(-1)! < last) days.push(addDays(days.at(-1)!, 1));
  return days;
}

/** 0 for Sunday. */
export function weekdayOf(day: string): number {
  return dayjs.utc(day).day();
}

/** The first day of the week that holds the day. */
export function startOfWeek(day: string, firstWeekday: number): string {
  return addDays(day, -((weekdayOf(day) - firstWeekday + 7) % 7));
}

/** "09:30" or "2024-03-05T09:30" in minutes from midnight. */
export function minutesOf(time: string): number {
  const [hours, minutes] = time.slice(-5).split(':').map(Number);
  return hours! * 60 + minutes!;
}

/** 570 gives "09:30", the end of a day "24:00". */
export function clockOf(minutes: number): string {
  return [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');
}
