/*
 * Derives the appointment from a booking for a template about the client.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';

/** Who has booked, where, and what there is to know. */
@Component({
  selector: 'app-booking-client',
  standalone: false,
  templateUrl: './booking-client.component.html',
  styleUrl: './booking-client.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BookingClientComponent {
  readonly booking = input.required<AppointmentClient>();

  protected readonly icons = IconsEnum;
  /**
   * Follows the `booking` input: a new booking brings its own appointment. It can be missing,
   * which the template has to allow for.
   */
  protected readonly appointment = computed(() => this.booking().relationships.appointment.data);
}
