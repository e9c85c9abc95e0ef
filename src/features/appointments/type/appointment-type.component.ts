import { ChangeDetectionStrategy, Component, inject, model, type OnDestroy } from '@angular/core';
import { AppointmentsService, type AppointmentType } from '../../../records/appointments/appointment';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { CalendarSettingsService } from '../../calendar/shared/calendar-settings.service';

/** Asks what kind of appointment is wanted. It stays below the form and goes with it. */
@Component({
  selector: 'app-appointment-type',
  standalone: false,
  templateUrl: './appointment-type.component.html',
  styleUrl: './appointment-type.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppointmentTypeComponent extends BaseModal implements OnDestroy {
  /** Both are handed on to the form. */
  readonly selectionInfo = model<unknown>(null);
  readonly appointmentClient = model<AppointmentClient | null>(null);

  protected readonly choices: readonly { value: AppointmentType | 'package'; description: string }[] = [
    { value: 'single', description: 'Services booked by one client in a single visit.' },
    { value: 'class', description: 'Services booked by multiple clients in scheduled group activity.' },
    { value: 'package', description: 'Multiple services booked together in one appointment.' },
  ];
  private readonly appointments = inject(AppointmentsService);
  private readonly calendar = inject(CalendarSettingsService);
  private isChosen = false;

  /** Whoever leaves without a choice has no form that would forget the clicked column. */
  ngOnDestroy(): void {
    this.calendar.clearDatePickedResource();
  }

  protected openAppointmentForm(type: AppointmentType): void {
    // The form needs a moment to come, and a second tap would open another.
    if (this.isChosen) return;
    this.isChosen = true;
    const end = () => this.save();
    this.appointments.openAppointmentsForm(null, type, this.selectionInfo(), this.appointmentClient()).then(end, end);
  }
}
