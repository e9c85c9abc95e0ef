import { inject, Injectable } from '@angular/core';
import { NgbDateAdapter, NgbDateParserFormatter, type NgbDateStruct } from '@ng-bootstrap/ng-bootstrap/datepicker';
import { toDay } from '../../../core/time/plain-time';
import { CalendarTexts } from '../calendar/calendar-texts';

/** A leap year, so that 29 February can be chosen. */
export const birthdayYear = 2024;

/** Between the calendar's dates and birthdays such as "03-05", the 5th of March. */
@Injectable()
export class BirthdayAdapter extends NgbDateAdapter<string> {
  override fromModel(value: string | null): NgbDateStruct | null {
    const [, month, day] = /^(\d{1,2})-(\d{1,2})$/.exec(value ?? '') ?? [];
    return month ? { year: birthdayYear, month: Number(month), day: Number(day) } : null;
  }

  override toModel(date: NgbDateStruct | null): string | null {
    return date && toDay(date).slice('YYYY-'.length);
  }
}

/** Shows a birthday as "05 March". */
@Injectable()
export class BirthdayFormatter extends NgbDateParserFormatter {
  private readonly texts = inject(CalendarTexts);

  /** Nobody types into the field. */
  override parse(): null {
    return null;
  }

  override format(date: NgbDateStruct | null): string {
    return date ? this.texts.format(date, 'DD MMMM') : '';
  }
}
