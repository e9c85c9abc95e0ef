import type { AppointmentService } from '../../records/appointments/appointment-service';
import type { Employee } from '../../records/staff/employee';
import type { Resource } from '../../records/services/resource';
import type { WorkingHour } from '../../records/staff/working-hour';
import type { GridColumn, GridEvent } from './grid/grid-parts';

export interface CalendarColumn extends GridColumn {
  record: Employee | Resource;
}

export interface BookedEvent extends GridEvent {
  booked: AppointmentService;
}

export interface BlockedEvent extends GridEvent {
  blockedTime: WorkingHour;
  employee: Employee;
}

export type CalendarEvent = BookedEvent | BlockedEvent;

/** The clock digits of a stored time: "2024-03-05T09:30". They are the business's own and marked as UTC. */
export function clockText(stored: string): string {
  return stored.slice(0, 16).replace(' ', 'T');
}

export function isEmployee(record: Employee | Resource): record is Employee {
  return record.type === 'employees';
}
