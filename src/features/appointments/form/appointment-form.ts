/*
 * Holds the input for an appointment as typed controls, and turns records into controls and back.
 * `show` spreads an appointment over them and leaves the day and the lists to `put`, which is also
 * used alone when colleagues' changes are joined in. `read` goes the other way and makes the draft
 * that prices, comparisons and saves are built from. The form changes its records in place, so
 * whoever still needs the stored state has to show a copy.
 */
import { FormArray, FormControl, FormGroup, Validators } from '@angular/forms';
import type { Appointment, AppointmentType } from '../../../records/appointments/appointment';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import type { AppointmentNotification } from '../../../records/appointments/appointment-notification';
import type { AppointmentService } from '../../../records/appointments/appointment-service';
import type { Business } from '../../../records/business/business';
import type { Location } from '../../../records/business/location';
import type { PickedRow } from '../../../record-kit/searches/record-picker';
import { recordsIn, replaceRecords } from '../../../record-kit/searches/record-rows';
import { compareStarts } from '../services/booked-service-row';
import type { AppointmentDraft } from './appointment-draft';
import type { BookingContent } from './booking-colleagues.service';

const required = Validators.required.bind(Validators);

/** The controls of an appointment, in the order in which their faults are named. */
export class AppointmentForm extends FormGroup<{
  clients: FormArray<PickedRow<AppointmentClient>>;
  /**
   * Must not be empty: `required` also faults a list of length 0. Clients and notifications may be
   * missing.
   */
  services: FormArray<PickedRow<AppointmentService>>;
  notifications: FormArray<PickedRow<AppointmentNotification>>;
  location: FormControl<Location | null>;
  date: FormControl<string>;
  private_note: FormControl<string | null>;
  /**
   * For a new group activity, null, 2.5 and -1 are faults, while 0 passes and is raised by `read`.
   * Otherwise nothing is checked.
   */
  max_clients_count: FormControl<number | null>;
  online_booking: FormControl<boolean>;
}> {
  /** `isNewClass` for a new group activity, whose places have to be a whole number. */
  constructor(isNewClass: boolean, location: Location | null, day: string) {
    super({
      clients: new FormArray<PickedRow<AppointmentClient>>([]),
      services: new FormArray<PickedRow<AppointmentService>>([], required),
      notifications: new FormArray<PickedRow<AppointmentNotification>>([]),
      location: new FormControl(location, required),
      date: new FormControl(day, { validators: required, nonNullable: true }),
      private_note: new FormControl<string | null>(null),
      max_clients_count: new FormControl<number | null>(
        null,
        isNewClass ? [required, Validators.pattern('^[0-9]*$')] : [],
      ),
      online_booking: new FormControl(true, { nonNullable: true }),
    });
  }

  /** Shows a stored appointment. */
  show({ attributes, relationships }: Appointment, day: string): void {
    const { private_note, max_clients_count, online_booking } = attributes;
    this.patchValue({ private_note, max_clients_count, online_booking });
    this.controls.location.setValue(relationships.location.data ?? null);
    const { clients, services, notifications } = relationships;
    this.put({ date: day, clients: clients.data, services: services.data, notifications: notifications.data });
  }

  /**
   * Replaces the day and the three lists and leaves the other controls alone.
   */
  put({ date, clients, services, notifications }: BookingContent): void {
    const { controls } = this;
    // `setValue` tells its listeners even when the value is the same, and at that moment the lists
    // below are still the old ones. The component therefore follows the day only after the first
    // filling, and ignores it while it joins.
    if (date !== controls.date.value) controls.date.setValue(date);
    replaceRecords(controls.clients, clients);
    replaceRecords(controls.services, services);
    replaceRecords(controls.notifications, notifications);
  }

  /** A group activity without a number of places gets one for each client, which the user sees. */
  read(type: AppointmentType, business: Business | null): AppointmentDraft {
    // Services leave in the order of `compareStarts`, whatever order their rows were added in.
    const { clients, services, notifications, location, date, private_note, max_clients_count, online_booking } =
      this.controls;
    // Null, an empty text and 0 all count as no number: with three clients the control becomes 3,
    // with none 1, while 8 stays 8. So reading can change the form. Other types skip this, and an
    // empty control reads as 0.
    if (type === 'class' && !Number(max_clients_count.value)) max_clients_count.setValue(Math.max(1, clients.length));
    return {
      type,
      business,
      date: date.value,
      location: location.value,
      clients: recordsIn(clients),
      services: recordsIn(services).sort(compareStarts),
      notifications: recordsIn(notifications),
      private_note: private_note.value,
      max_clients_count: Number(max_clients_count.value),
      online_booking: online_booking.value,
    };
  }
}
