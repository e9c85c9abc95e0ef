import { inject, Injectable } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { timeOf } from '../../../core/time/plain-time';
import { joinLists, type Choice } from '../../../json-api/saving/join-lists';
import { isAlike } from '../../../json-api/values';
import { recordsIn, replaceRecords } from '../../../record-kit/searches/record-rows';
import { AppointmentsService, type Appointment } from '../../../records/appointments/appointment';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import type { AppointmentService } from '../../../records/appointments/appointment-service';
import type { AppointmentForm } from './appointment-form';
import { joinClients } from './joined-clients';
import { appointmentIncludes, dayOf } from './stored-appointment';

const choiceOfClient: Choice<AppointmentClient> = ({ relationships: { client, status, referralSource } }) => [
  client.data?.id,
  status.data?.id,
  referralSource.data?.id,
];

/** Without the day, which all services of a booking share. */
const choiceOfService: Choice<AppointmentService> = ({ attributes, relationships }) => [
  timeOf(attributes.start_at),
  ...[attributes.duration, attributes.price, attributes.extra_time_duration].map(Number),
  ...[attributes.note, attributes.extra_time_type].map((text) => text || ''),
  relationships.servicePrice.data?.id,
  ...[relationships.employees.data, relationships.resources.data].map((list) => list.map(({ id }) => id).sort()),
];

/** A booking that this user and somebody else have moved, or whose services both have changed. */
export interface BookingNews {
  appointment: Appointment;
  /** What both have made of them. */
  services: AppointmentService[];
}

/**
 * Clients and services travel as whole lists, and the server deletes what they lack. So before a changed one is saved, the
 * form looks what others have done meanwhile.
 */
@Injectable()
export class BookingColleagues {
  private readonly appointments = inject(AppointmentsService);

  /** Takes over who was booked, has cancelled or was taken out. Other news are for the user to judge. */
  async join(stored: Appointment, { controls }: AppointmentForm): Promise<BookingNews | null> {
    const before = stored.relationships;
    const [clients, services] = [recordsIn(controls.clients), recordsIn(controls.services)];
    const hasOtherClients = isChanged(before.clients.data, clients, choiceOfClient);
    const isMoved = controls.date.value !== dayOf(stored) || isChanged(before.services.data, services, choiceOfService);
    if (!hasOtherClients && !isMoved) return null;

    const now = await lastValueFrom(this.appointments.get(stored.id, { include: appointmentIncludes }));
    // The save tells it, and a deleted booking has left its services behind.
    if (now.attributes.deleted_at) return null;
    const { clients: present, services: booked } = now.relationships;
    if (hasOtherClients) {
      const isGroup = now.attributes.appointment_type === 'class';
      const versions = { before: before.clients.data, mine: clients, now: present.data, isGroup };
      replaceRecords(controls.clients, joinClients(versions));
    }
    const isNews = dayOf(now) !== dayOf(stored) || isChanged(before.services.data, booked.data, choiceOfService);
    if (!isMoved || !isNews) return null;
    const versions = { before: before.services.data, mine: services, now: booked.data, choice: choiceOfService };
    return { appointment: now, services: joinLists(versions).map((service) => service.copy()) };
  }
}

function isChanged<Row extends { id: string }>(before: readonly Row[], now: readonly Row[], choice: Choice<Row>) {
  const describe = (record: Row) => [record.id, ...choice(record)];
  return !isAlike(before.map(describe), now.map(describe));
}
