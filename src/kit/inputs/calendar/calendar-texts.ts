import { inject, Injectable } from '@angular/core';
import { NgbDatepickerI18n, type NgbDateStruct } from '@ng-bootstrap/ng-bootstrap/datepicker';
import { DateTimeService } from '../../../core/time/date-time.service';
import { toDay } from '../../../core/time/plain-time';

/** Names of months and days for the calendars, in the language of the moment. */
@Injectable()
export class CalendarTexts extends NgbDatepickerI18n {
  private readonly dates = inject(DateTimeService);

  override getWeekdayLabel(weekday: number): string {
    // 1 January 2024 was a Monday, the first day of the kit's week.
    return this.format({ year: 2024, month: 1, day: weekday }, 'dd');
  }

  override getMonthShortName(month: number): string {
    return this.getMonthFullName(month);
  }

  override getMonthFullName(month: number): string {
    return this.format({ year: 2024, month, day: 1 }, 'MMMM');
  }

  override getDayAriaLabel(date: NgbDateStruct): string {
    return this.format(date, 'D MMMM YYYY');
  }

  override getWeekLabel(): string {
    return '';
  }

  format(date: NgbDateStruct, pattern: string): string {
    return this.dates.plainDay(toDay(date))!.locale(this.dates.locale()).format(pattern);
  }
}
