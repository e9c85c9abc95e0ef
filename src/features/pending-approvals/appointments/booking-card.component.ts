/*
 * Prepares what one card shows of a booking: the appointment, when the booking was made, and
 * whether the names of business and location are worth showing. It takes the booking and the
 * statuses from its parent and passes a wish to edit back through `edit`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { CurrentSession } from '../../../core/session/current-session';
import { SessionService } from '../../../session/session.service';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import type { AppointmentStatus } from '../../../records/appointments/appointment-status';

/** An online booking in the phone's list. */
@Component({
  selector: 'app-booking-card',
  standalone: false,
  templateUrl: './booking-card.component.html',
  styleUrl: './booking-card.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'group', '[attr.aria-label]': 'booking().relationships.client.data?.names()' },
})
export class BookingCardComponent {
  readonly booking = input.required<AppointmentClient>();
  readonly statuses = input.required<readonly AppointmentStatus[]>();
  /**
   * Carries no value: the parent knows which booking the card belongs to.
   */
  readonly edit = output();

  protected readonly icons = IconsEnum;
  private readonly user = inject(CurrentSession).user;
  private readonly session = inject(SessionService);

  protected readonly appointment = computed(() => this.booking().relationships.appointment.data);
  /** The server alone sets it. */
  protected readonly createdAt = computed(() => (this.booking().attributes as { created_at?: string }).created_at);
  /** Where there is only one, its name says nothing. */
  protected readonly hasBusinesses = computed(() => (this.user()?.relationships.businesses.data.length ?? 0) > 1);
  /**
   * Counts what the session offers, not the location of this booking: two give true, one or none
   * false.
   */
  protected readonly hasLocations = computed(() => this.session.availableLocations().data.length > 1);
}
