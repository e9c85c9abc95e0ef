import { inject, Injectable } from '@angular/core';
import { DateTimeService } from '../../core/time/date-time.service';
import { CalendarState } from './calendar-state';
import { CalendarSettingsService } from './shared/calendar-settings.service';

/** Says on which day of the calendar the next form begins. */
@Injectable()
export class NextBooking {
  private readonly dates = inject(DateTimeService);
  private readonly settings = inject(CalendarSettingsService);
  private readonly state = inject(CalendarState);
  /** While its form is open, the picked day belongs to it. */
  private isAppointmentFormOpened = false;

  /** Opens a form that begins on a day, and at a time of it if one is given. A second press opens no other. */
  async openOn(day: string, open: () => Promise<unknown>, minutes?: number): Promise<void> {
    if (this.isAppointmentFormOpened) return;
    this.isAppointmentFormOpened = true;
    const date = this.dates.plainDay(day)!;
    this.settings.currentDate = date;
    this.settings.currentTime = minutes === undefined ? null : date.add(minutes, 'minute');
    try {
      await open();
    } finally {
      this.isAppointmentFormOpened = false;
      this.followDays();
    }
  }

  /** Without a pick it is today if that is shown, else the first day. */
  followDays(): void {
    if (this.isAppointmentFormOpened) return;
    const [days, today] = [this.state.days(), this.state.today()];
    this.settings.currentDate = this.dates.plainDay(days.includes(today) ? today : days[0]);
    this.settings.clearTime();
  }
}
