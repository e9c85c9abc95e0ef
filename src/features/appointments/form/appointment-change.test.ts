/*
 * Checks which differences between a loaded appointment and the form's draft count as a change
 * worth telling. Each row of the table gives the draft's day and services, while the loaded
 * appointment stays the same: 10:00 for 20 with employees 1 and 2, and 12:00 for 35 with employee
 * 3. Both sides are built by book().
 */
import { TestBed } from '@angular/core/testing';
import { AppointmentsService } from '../../../records/appointments/appointment';
import { AppointmentServicesService } from '../../../records/appointments/appointment-service';
import { EmployeesService } from '../../../records/staff/employee';
import { startServices } from '../../../testing/records';
import { appointmentChange } from './appointment-change';
import type { AppointmentDraft } from './appointment-draft';

type Booked = [start: string, price: string | number, employees: string[]];

const day = '2026-03-29';
/**
 * Equals the loaded noon service in all but its notation, so a row that uses it differs only in
 * what stands beside it.
 */
const noon: Booked = [`${day} 12:00:00`, 35, ['3']];

describe('clients and employees may want to hear', () => {
  beforeEach(() => startServices());

  const book = ([start, price, employees]: Booked) => {
    const booked = TestBed.inject(AppointmentServicesService).new();
    Object.assign(booked.attributes, { start_at: start, duration: 30, price });
    booked.relationships.employees.data = employees.map((id) =>
      Object.assign(TestBed.inject(EmployeesService).new(), { id }),
    );
    return booked;
  };

  // In the first row the service of 23 December still counts as unchanged: the draft's day
  // replaces its date, which leaves 10:00 on both sides, and 20 equals "20.00" as a number.
  it.each<[what: string, isChange: boolean, date: string, ...Booked[]]>([
    // Of what the service's form returns only the time of day counts.
    [
      'nothing of the same times and prices, written otherwise',
      false,
      day,
      ['2026-12-23T10:00Z', 20, ['1', '2']],
      noon,
    ],
    ['of another time', true, day, [`${day} 10:05:00`, 20, ['1', '2']], noon],
    ['of another price', true, day, [`${day} 10:00:00`, 21, ['1', '2']], noon],
    ['of another employee', true, day, [`${day} 10:00:00`, 20, ['1', '4']], noon],
    ['of a service that is gone', true, day, noon],
    ['of another day', true, '2026-03-30', [`${day} 10:00:00`, 20, ['1', '2']], noon],
  ])('%s', (_, isChange, date, ...services) => {
    const loaded = TestBed.inject(AppointmentsService).new();
    loaded.attributes.date = day;
    // The server answers in an order of its own.
    loaded.relationships.services.data = [
      book([`${day}T12:00:00.000Z`, '35.00', ['3']]),
      book([`${day}T10:00:00.000Z`, '20.00', ['1', '2']]),
    ];
    // A draft of type "single" skips the comparison of max_clients_count, so these three fields
    // are all that the function reads.
    const draft = { type: 'single', date, services: services.map(book) } as Partial<AppointmentDraft>;
    expect(appointmentChange(loaded, draft as AppointmentDraft)).toBe(isChange);
  });
});
