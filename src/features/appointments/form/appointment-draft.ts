import { timeOf } from '../../../core/time/plain-time';
import type { Appointment, AppointmentType } from '../../../records/appointments/appointment';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import type { AppointmentNotification } from '../../../records/appointments/appointment-notification';
import type { AppointmentService } from '../../../records/appointments/appointment-service';
import type { BaseResource } from '../../../json-api/base-resource';
import type { Business } from '../../../records/business/business';
import { setNested } from '../../../json-api/document';
import type { Location } from '../../../records/business/location';

/** What the form says. */
export interface AppointmentDraft {
  type: AppointmentType;
  /** "2026-10-16" */
  date: string;
  clients: readonly AppointmentClient[];
  services: readonly AppointmentService[];
  notifications: readonly AppointmentNotification[];
  location: Location | null;
  business: Business | null;
  private_note: string | null;
  /** Of a class. */
  max_clients_count: number;
  online_booking: boolean;
}

/** Writes the draft into a record that is about to be sent, with its clients, services and reminders inside. */
export function fillAppointment(appointment: Appointment, draft: AppointmentDraft): void {
  const { attributes, relationships } = appointment;
  if (draft.type === 'class') attributes.online_booking = draft.online_booking;
  attributes.private_note = draft.private_note!;
  attributes.appointment_type = draft.type;
  attributes.max_clients_count = draft.type === 'single' ? 1 : draft.max_clients_count;
  attributes.date = draft.date;
  if (!appointment.id) {
    relationships.location.data = draft.location;
    relationships.business.data = draft.business;
  }
  nest(appointment, 'clients', draft.clients);
  nest(
    appointment,
    'services',
    draft.services.map((service) => moveTo(draft.date, service)),
  );
  nest(appointment, 'notifications', draft.notifications);
}

/** Only the time of day of a booked service counts: the form's day stands before it. */
function moveTo(day: string, service: AppointmentService): AppointmentService {
  const moved = service.copy();
  const { attributes } = moved;
  for (const name of ['start_at', 'start_at_input'] as const) {
    const time = timeOf(attributes[name]);
    if (time) attributes[name] = `${day} ${time}:00`;
  }
  return moved;
}

function nest(
  { attributes, relationships }: Appointment,
  name: 'clients' | 'services' | 'notifications',
  records: readonly BaseResource[],
): void {
  const holder = relationships[name];
  // The server must not take the plain links of a loaded record for the whole list.
  if (holder.built) holder.data = [];
  setNested(
    attributes,
    name,
    records.map((record) => record.toObject().data),
  );
}

/** Makes a loaded appointment a new one: all that belongs to it is created anew. */
export function detach(appointment: Appointment): void {
  const { attributes, relationships } = appointment;
  Object.assign(appointment, { id: '', isNew: true });
  const own: Partial<Appointment['attributes']> = attributes;
  delete own.local_id;
  delete own.deleted_at;
  // The business may have changed its own since.
  relationships.currency.data = undefined;
  for (const client of relationships.clients.data.filter((client) => client.isCancelled())) {
    // The list of clients gives a new one.
    client.relationships.status.data = undefined;
    delete (client.attributes as Partial<typeof client.attributes>).cancellation_reason;
  }
  const nested = [relationships.clients, relationships.services, relationships.notifications];
  for (const record of nested.flatMap(({ data }): BaseResource[] => data)) {
    record.id = '';
    // The server gives others to the copy, and after a lost answer nobody would recognise it by these.
    for (const name of ['appointment_id', 'created_at', 'end_at']) delete record.attributes[name];
  }
}
