import type { AppointmentClient } from '../../../records/appointments/appointment-client';

/** What a row of the list shows. */
export const bookingIncludes = [
  'client.user',
  'status',
  'referralSource',
  'appointment.currency',
  'appointment.location',
  'appointment.business',
  'appointment.services.servicePrice.service',
  'appointment.services.employees.avatar',
];

/** Somebody has to take over one of the services first. A service that says nothing of employees does not count. */
export function needToSelectEmployee({ relationships }: AppointmentClient): boolean {
  const services = relationships.appointment.data?.relationships.services.data ?? [];
  return services.some(({ relationships: { employees } }) => employees.built && !employees.data.length);
}
