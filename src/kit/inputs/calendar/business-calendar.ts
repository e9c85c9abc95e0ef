/*
 * Feeds ng-bootstrap's datepicker its present day from `DateTimeService` and leaves the other date
 * arithmetic to the Gregorian calendar.
 */
import { inject, Injectable } from '@angular/core';
import { NgbCalendarGregorian, NgbDate } from '@ng-bootstrap/ng-bootstrap/datepicker';
import { DateTimeService } from '../../../core/time/date-time.service';

/** Today is the business's day, wherever the device is. */
@Injectable()
export class BusinessCalendar extends NgbCalendarGregorian {
  private readonly dates = inject(DateTimeService);

  override getToday(): NgbDate {
    const now = this.dates.businessTime();
    // `month()` counts from 0 and `NgbDate` from 1, so January is 0 + 1.
    return new NgbDate(now.year(), now.month() + 1, now.date());
  }
}
