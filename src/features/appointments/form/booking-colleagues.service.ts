import { inject, Injectable } from '@angular/core';
import type { FormArray } from '@angular/forms';
import { lastValueFrom } from 'rxjs';
import { isAlike } from '../../../json-api/values';
import type { PickedRow } from '../../../record-kit/searches/record-picker';
import { recordsIn, replaceRecords } from '../../../record-kit/searches/record-rows';
import { AppointmentsService, type Appointment } from '../../../records/appointments/appointment';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import { joinClients } from './joined-clients';
import { appointmentIncludes } from './stored-appointment';

/**
 * Clients travel as one list, and the server takes out whoever it lacks. So before a changed list is saved, whoever has
 * been booked, has cancelled or was taken out meanwhile is looked up.
 */
@Injectable()
export class BookingColleagues {
  private readonly appointments = inject(AppointmentsService);

  async joinClients(stored: Appointment, rows: FormArray<PickedRow<AppointmentClient>>): Promise<void> {
    const before = stored.relationships.clients.data;
    const mine = recordsIn(rows);
    if (isAlike(before.map(describe), mine.map(describe))) return;
    const { attributes, relationships } = await lastValueFrom(
      this.appointments.get(stored.id, { include: appointmentIncludes }),
    );
    const isGroup = attributes.appointment_type === 'class';
    replaceRecords(rows, joinClients({ before, mine, now: relationships.clients.data, isGroup }));
  }
}

function describe({ id, relationships: { client, status, referralSource } }: AppointmentClient): unknown[] {
  return [id, client.data?.id, status.data?.id, referralSource.data?.id];
}
