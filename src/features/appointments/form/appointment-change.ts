import { dayOf, timeOf } from '../../../core/time/plain-time';
import type { Appointment } from '../../../records/appointments/appointment';
import type { AppointmentService } from '../../../records/appointments/appointment-service';
import { compareStarts } from '../services/booked-service-row';
import type { AppointmentDraft } from './appointment-draft';

/** Whether clients and employees may want to hear of the change: another day, time, price, person or place. */
export function appointmentChange(loaded: Appointment, draft: AppointmentDraft): boolean {
  const { attributes, relationships } = loaded;
  if (attributes.date !== draft.date) return true;
  if (draft.type !== 'single' && Number(attributes.max_clients_count) !== draft.max_clients_count) return true;
  const before = describe(relationships.services.data);
  const now = describe(draft.services, draft.date);
  return JSON.stringify(before) !== JSON.stringify(now);
}

/** In the order of the day, because the server answers in an order of its own. */
function describe(services: readonly AppointmentService[], day?: string) {
  return [...services].sort(compareStarts).map(({ attributes, relationships }) => {
    return {
      start: [day ?? dayOf(attributes.start_at), timeOf(attributes.start_at)],
      // The server writes "20.00" where the form has 20.
      price: Number(attributes.price),
      duration: Number(attributes.duration),
      employees: relationships.employees.data.map(({ id }) => id),
      resources: relationships.resources.data.map(({ id }) => id),
    };
  });
}
