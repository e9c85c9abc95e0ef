/*
 * Writes a period as one line, naming what both ends share only once where it can. The year is
 * compared first, then the month, then the day; the first difference picks the layout and the unit
 * of the length in brackets. The order matters, as each later layout assumes that the larger units
 * are equal.
 */
import type { Dayjs } from 'dayjs';
import { dayjs } from '../../core/time/dayjs';

/** "10-12 May 2024 9h - 9h (2d)": the shortest text that tells both ends and how long it is. */
export function periodText(from: string, to: string): string {
  // Both are clock digits of the business, marked as UTC.
  const start = dayjs.utc(from);
  const end = dayjs.utc(to);
  const [first, last] = [timeOf(start), timeOf(end)];
  if (!start.isSame(end, 'year')) {
    return `${start.format(fullDate)}, ${first} - ${end.format(fullDate)}, ${last} (${yearsBetween(start, end)})`;
  }
  if (!start.isSame(end, 'month')) {
    return `${start.format('DD MMM')}, ${first} - ${end.format(fullDate)} ${last} (${daysBetween(start, end)})`;
  }
  if (!start.isSame(end, 'day')) {
    return `${start.format('DD')}-${end.format(fullDate)} ${first} - ${last} (${daysBetween(start, end)})`;
  }
  return `${start.format(fullDate)}, ${first} - ${last} (${hoursBetween(start, end)})`;
}

const fullDate = 'DD MMM YYYY';

/** "9h" or "09:30" */
function timeOf(time: Dayjs): string {
  return time.minute() ? time.format('HH:mm') : `${time.hour()}h`;
}

function yearsBetween(start: Dayjs, end: Dayjs): string {
  const years = end.diff(start, 'year');
  // 30 December to 2 January crosses a year but holds no whole one, so it gives "3d".
  if (!years) return daysBetween(start, end);
  return end.diff(start, 'day') > 365 ? `${years}y>` : `${years}y`;
}

function daysBetween(start: Dayjs, end: Dayjs): string {
  // Whole days first, then the rest: from the 10th at 9h to the 12th at 14h is 53 hours, 53 - 48 =
  // 5, "2d:5h".
  const days = end.diff(start, 'day');
  return start.hour() === end.hour() ? `${days}d` : `${days}d:${end.diff(start, 'hour') - days * 24}h`;
}

function hoursBetween(start: Dayjs, end: Dayjs): string {
  // 9:00 to 18:30 is 570 minutes: 9 whole hours and 570 - 540 = 30, "9h:30m".
  const hours = end.diff(start, 'hour');
  return start.minute() || end.minute() ? `${hours}h:${end.diff(start, 'minute') - hours * 60}m` : `${hours}h`;
}
