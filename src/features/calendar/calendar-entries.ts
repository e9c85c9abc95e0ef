import type { AppointmentService } from '../../records/appointments/appointment-service';
import type { Employee } from '../../records/staff/employee';
import type { Resource } from '../../records/services/resource';
import type { WorkingHour } from '../../records/staff/working-hour';
import type { GridColumn, GridEvent } from './grid/grid-parts';

export interface CalendarColumn extends GridColumn {
  /** Null for what is booked with nobody. */
  record: Employee | Resource | null;
}

export interface BookedEvent extends GridEvent {
  booked: AppointmentService;
  /** Who had no column when it came; null stands for nobody at all. */
  withoutColumn: readonly (Employee | null)[];
}

export interface BlockedEvent extends GridEvent {
  blockedTime: WorkingHour;
  employee: Employee;
}

export type CalendarEvent = BookedEvent | BlockedEvent;

export function isEmployee(record: Employee | Resource): record is Employee {
  return record.type === 'employees';
}
