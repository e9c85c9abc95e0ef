import { DestroyRef, inject, Injectable, type OnDestroy } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { Logger } from '../../../core/log/logger';
import { SessionService } from '../../../session/session.service';
import type { AppointmentType } from '../../../records/appointments/appointment';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import { CalendarSettingsService } from '../../calendar/shared/calendar-settings.service';
import { replaceRecords } from '../../../record-kit/searches/record-rows';
import { AppointmentForm } from './appointment-form';
import { PricePreview } from './price-preview.service';

/** Where and when a new appointment takes place. Each form has one of its own. */
@Injectable()
export class BookingPlace implements OnDestroy {
  private readonly logger = new Logger('AppointmentFormComponent');
  private readonly session = inject(SessionService);
  private readonly calendar = inject(CalendarSettingsService);
  private readonly confirmation = inject(ConfirmationService);
  private readonly prices = inject(PricePreview);
  private readonly destroyRef = inject(DestroyRef);

  /** The next booking from a menu prefers no column of the calendar. */
  ngOnDestroy(): void {
    this.calendar.clearDatePickedResource();
  }

  /** On the day that was picked in the calendar. */
  createForm(type: AppointmentType | null): AppointmentForm {
    const day = this.calendar.currentDate.format(DateFormats.date_system);
    return new AppointmentForm(type === 'class', this.session.location(), day);
  }

  /** Other locations have other services: the user decides whether those that are booked may go. */
  followLocation(form: AppointmentForm): void {
    const control = form.controls.location;
    let current = control.value;
    control.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((location) => {
      if (location?.id === current?.id) return;
      this.mayLeave(form)
        .then(() => {
          current = location;
          if (location) void this.session.selectLocation(location);
        })
        .catch((err: unknown) => {
          this.logger.debug('err', err);
          control.setValue(current, { emitEvent: false });
        });
    });
  }

  /** Rejects when the user wants to keep the services. */
  private async mayLeave(form: AppointmentForm): Promise<void> {
    const { services } = form.controls;
    if (!services.length) return;
    await this.confirmation
      .setTitle('Location Change')
      .setLabel('Are you sure you want to change the location? This will delete all services from the appointment.')
      .open();
    replaceRecords(services, []);
    this.prices.clear();
  }
}
