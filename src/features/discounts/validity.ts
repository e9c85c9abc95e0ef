import { Validators, type AbstractControl, type ValidationErrors } from '@angular/forms';
import { DateFormats } from '../../core/time/date-formats.enum';
import type { DateTimeService } from '../../core/time/date-time.service';
import { dayjs } from '../../core/time/dayjs';
import { clockDigits } from '../../core/time/plain-time';

/** What the business's clock shows at a moment of the server, which may come without its "Z". */
export function toClock(moment: string | null | undefined, dates: DateTimeService): string | null {
  return moment ? dates.businessTime(dayjs.utc(moment)).format(DateFormats.date_time_input) : null;
}

/** The moment at which the business's clock shows this. */
export function toMoment(entered: string | null, dates: DateTimeService): string | null {
  const digits = clockDigits(entered);
  return digits ? dayjs.tz(digits, dates.timezone()).utc().format(DateFormats.date_time_system) : null;
}

/** Nobody gets more than everything off. */
export function checkAmount(amount: AbstractControl): ValidationErrors | null {
  const isShare = amount.parent?.get('discount_type')?.value === 'percentage';
  return isShare ? Validators.max(100)(amount) : null;
}

/** A discount cannot end before it begins. */
export function checkValidity({ value }: AbstractControl<Partial<Record<string, unknown>>>): ValidationErrors | null {
  const [from, to] = [value['rules_datetime_from'], value['rules_datetime_to']].map(clockDigits);
  return value['rules_datetime'] && from && to && from > to ? { timeBeforeError: true } : null;
}
