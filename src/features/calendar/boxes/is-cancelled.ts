/*
 * Judges a booked service by the statuses of its clients.
 */
import type { AppointmentService } from '../../../records/appointments/appointment-service';
import { AppointmentStatusEnum } from '../../../records/appointments/appointment-status.enum';

const cancelled = [AppointmentStatusEnum.Cancelled, AppointmentStatusEnum.ClientCancelled].map(String);

/** Every client has cancelled. */
export function isCancelled({ relationships }: AppointmentService): boolean {
  const clients = relationships.clients.data.map((client) => client.relationships.status.data);
  // `every` is true for an empty list, so the length check keeps a booking without clients from
  // counting as cancelled.
  return clients.length > 0 && clients.every((status) => cancelled.includes(String(status?.id)));
}
