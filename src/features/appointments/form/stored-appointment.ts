import { sumMoney } from '../../../core/money/money';
import { dayOf as dayIn } from '../../../core/time/plain-time';
import type { Appointment } from '../../../records/appointments/appointment';

/** All that the form shows of an appointment. */
export const appointmentIncludes = [
  'clients',
  'clients.referralSource',
  'clients.client',
  'clients.status',
  'clients.client.avatar',
  'clients.client.visibleNotes',
  'clients.client.phoneCountry',
  'services',
  'services.employees',
  'services.resources',
  'services.servicePrice',
  'services.servicePrice.service',
  'services.servicePrice.children',
  'services.servicePrice.children.employee',
  'services.servicePrice.children.location',
  'location',
  'currency',
  'notifications',
  'notifications.channel',
];

/** The day on which the first service begins. An appointment without services has only its own date. */
export function dayOf({ attributes, relationships }: Appointment): string {
  return dayIn(relationships.services.data[0]?.attributes.start_at) || attributes.date;
}

export function totalOf({ relationships }: Appointment): number {
  return sumMoney(relationships.services.data.map(({ attributes }) => attributes.price));
}
