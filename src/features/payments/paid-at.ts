import type { DateTimeService } from '../../core/time/date-time.service';
import { clockDigits, clockTime, dayOf, timeOf } from '../../core/time/plain-time';

/** What the business's clock shows, as forms hold it. */
export function clockNow(dates: DateTimeService): string {
  return dates.businessTime().format('YYYY-MM-DDTHH:mm');
}

/** The entered day and time as the server keeps them; those of now where none were entered. */
export function paidAt(entered: string | null, dates: DateTimeService): string {
  const digits = clockDigits(entered) || clockNow(dates);
  return clockTime(dayOf(digits), timeOf(digits));
}
