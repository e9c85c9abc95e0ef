/*
 * Lets staff change the status of a booking after a question, and keeps the display in step with
 * what is stored. A choice shows at once in `shownId`, the question runs the save, and whatever
 * the outcome `showStored` goes back to the status the booking holds by then.
 */
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal, viewChild } from '@angular/core';
import { tap } from 'rxjs';
import { AppointmentStatusEnum } from '../../../records/appointments/appointment-status.enum';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import type { AppointmentStatus } from '../../../records/appointments/appointment-status';
import { ConfirmedChange } from '../../../kit/dialogs/confirmation/confirmed-change';
import { AppointmentStatusSelectComponent } from '../../appointments/shared/appointment-status-select.component';
import { StatusSaver } from '../../appointments/shared/status-saver.service';

/** Processes an online booking: another status than "New" is the staff's answer. It rings until they give one. */
@Component({
  selector: 'app-booking-status',
  standalone: false,
  template: `
    <vn-appointment-status-select
      [class.new]="shownId() === newId"
      [client]="booking()"
      [statuses]="statuses()"
      (chosen)="statusChange($event)"
    />
  `,
  styleUrl: './booking-status.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BookingStatusComponent {
  readonly booking = input.required<AppointmentClient>();
  readonly statuses = input.required<readonly AppointmentStatus[]>();

  /**
   * A string, because `shownId` holds record ids and the template compares with `===`.
   */
  protected readonly newId = String(AppointmentStatusEnum.New);
  /**
   * Writable between two bookings: a choice overrides it for the moment, a new `booking` sets it
   * back to the stored status.
   */
  protected readonly shownId = linkedSignal(() => this.booking().relationships.status.data?.id);
  private readonly changes = inject(ConfirmedChange);
  private readonly saver = inject(StatusSaver);
  private readonly select = viewChild.required(AppointmentStatusSelectComponent);

  protected statusChange(status: AppointmentStatus): void {
    // Kept, so that a save confirmed later goes to the booking the question was about, even if the
    // input has changed since.
    const seen = this.booking();
    const question = { title: 'Change status', label: 'Are you sure you want to change the status?' };
    this.shownId.set(status.id);
    // After a failure the question stays open for another attempt, over what still holds.
    const save = () => this.saver.save(seen, status).pipe(tap({ error: () => this.showStored() }));
    // `then` stores the new status before `finally` shows it; when the question is dropped the old
    // one is still there.
    this.changes
      .ask(save, question)
      .then((data) => (this.booking().relationships.status.data = data))
      .catch(() => undefined)
      .finally(() => this.showStored());
  }

  private showStored(): void {
    this.shownId.set(this.booking().relationships.status.data?.id);
    this.select().reset();
  }
}
