/*
 * Renders the box of a booking and checks its text, marks, colour and fading. A short Booking
 * description is turned by book() into the linked records the component expects, and draw()
 * renders them and collects what can be seen. The cases therefore state only what matters to them
 * and take the rest from defaults.
 */
import { TestBed } from '@angular/core/testing';
import { Appointment } from '../../../records/appointments/appointment';
import { AppointmentClient } from '../../../records/appointments/appointment-client';
import { AppointmentService } from '../../../records/appointments/appointment-service';
import { AppointmentStatus } from '../../../records/appointments/appointment-status';
import { Client } from '../../../records/clients/client';
import { Employee } from '../../../records/staff/employee';
import { Sale } from '../../../records/sales/sale';
import { Service } from '../../../records/services/service';
import { ServicePrice } from '../../../records/services/service-price';
import { startServices, startSession } from '../../../testing/records';
import { AppointmentBoxComponent } from './appointment-box.component';

interface Booking {
  /**
   * A missing balance means that the client has no sale at all, which is not the same as a sale
   * with a balance of 0.
   */
  clients: { name: string; status?: string; balance?: number }[];
  type?: 'single' | 'class';
  color?: string;
  note?: string;
  privateNote?: string;
}

/**
 * Builds the chain from the booking through price to service, with the appointment, one employee
 * and the clients beside it. Each call creates new records, so no case can affect another.
 */
function book({ clients, type = 'single', color = 'f80', note = '', privateNote = '' }: Booking): AppointmentService {
  const booked = new AppointmentService();
  const price = new ServicePrice();
  const service = new Service();
  const appointment = new Appointment();
  const employee = new Employee();
  Object.assign(service.attributes, { name: 'Manicure', color, service_type: type });
  Object.assign(appointment.attributes, { appointment_type: type, private_note: privateNote });
  Object.assign(employee.attributes, { first_name: 'Maria', last_name: 'Doneva' });
  price.relationships.service.data = service;
  booked.relationships.servicePrice.data = price;
  booked.relationships.appointment.data = appointment;
  booked.relationships.employees.data = [employee];
  booked.relationships.clients.data = clients.map(({ name, status = '2', balance }) => {
    const entry = new AppointmentClient();
    const client = new Client();
    // Without a last name the client's line is just the first name, as in 'Ana'.
    Object.assign(client.attributes, { first_name: name, last_name: null });
    entry.relationships.client.data = client;
    // The status is told by the id of its record. The fading cases below use '7' and '9' for
    // clients who have cancelled; the default '2' is one who still comes.
    entry.relationships.status.data = Object.assign(new AppointmentStatus(), { id: status });
    if (balance !== undefined) {
      entry.relationships.sales.data = [new Sale()];
      entry.relationships.sales.data[0]!.attributes.balance = balance;
    }
    return entry;
  });
  Object.assign(booked.attributes, { appointment_id: '12', note, price: 12.5, price_type: 'from' });
  // Europe's clocks went forward on this day. The expected text is still 03:15-04:00, so a
  // conversion to the zone of the machine would show up as a failure.
  Object.assign(booked.attributes, { start_at: '2024-03-31T03:15:00.000000Z', end_at: '2024-03-31T04:00:00.000000Z' });
  return booked;
}

describe('the box of a booking', () => {
  beforeEach(() => {
    startServices();
    startSession();
  });

  // Both inputs are set before the first wait, so the first rendering already has its booking.
  // Empty lines are filtered out, and the marks are read by their labels in document order.
  const draw = async (booking: Booking, isInList = false) => {
    const fixture = TestBed.createComponent(AppointmentBoxComponent);
    fixture.componentRef.setInput('appointmentService', book(booking));
    fixture.componentRef.setInput('isInList', isInList);
    await fixture.whenStable();
    const host = fixture.nativeElement as HTMLElement;
    return {
      host,
      lines: Array.from(host.querySelectorAll('.line'), (line) => line.textContent).filter(Boolean),
      marks: Array.from(host.querySelectorAll('.marks i, .group'), (mark) => mark.getAttribute('aria-label')),
    };
  };

  it('says when, who, what and how much, in the clock digits of the business', async () => {
    const { host, lines } = await draw({ clients: [{ name: 'Ana' }], privateNote: 'Late' });
    // A zero-width space in the time is removed first, as it would break the comparison without
    // being visible.
    expect(host.querySelector('.time')?.textContent?.replace('\u200b', '')).toBe('03:15-04:00');
    // The exact list also shows what stays out of the small box: the number, the employee and the
    // private note.
    expect(lines).toEqual(['Ana', 'Manicure', 'From 12.50 EUR']);
    // The service stores 'f80' without a hash. Each digit is doubled to ff, 88 and 00, which gives
    // 255, 136 and 0.
    expect(host.style.getPropertyValue('--color')).toBe('rgba(255,136,0,1)');
  });

  it('says more in the list', async () => {
    const { lines } = await draw({ clients: [{ name: 'Ana' }], note: 'Gel', privateNote: 'Late' }, true);
    expect(lines[0]).toBe('Appointment № 12');
    // Only the last word of each line is compared, so 'Doneva' stands for the employee's line and
    // 'EUR' for the price. The order counts too: the private note comes before the public one.
    expect(lines.slice(1).map((line) => line.split(' ').at(-1))).toEqual([
      'Ana',
      'Manicure',
      'Doneva',
      'EUR',
      'Late',
      'Gel',
    ]);
  });

  // The payment mark comes first, then the names of a group or the notes. Paid needs a settled
  // sale for every client: Ana with 0 and Eva without a sale are together unpaid, and so is a
  // booking with nobody in it. Notes are joined by a blank line, here with the public one first.
  it.each<[string, Booking, string[]]>([
    ['nobody', { clients: [] }, ['Unpaid']],
    ['one who has paid', { clients: [{ name: 'Ana', balance: 0 }] }, ['Paid']],
    ['one who owes something', { clients: [{ name: 'Ana', balance: -5 }] }, ['Unpaid']],
    [
      'a group of which one has no sale',
      { clients: [{ name: 'Ana', balance: 0 }, { name: 'Eva' }], type: 'class' },
      ['Unpaid', 'Ana\nEva'],
    ],
    ['notes of both kinds', { clients: [], note: 'Gel', privateNote: 'Late' }, ['Unpaid', 'Gel\n\nLate']],
  ])('marks %s', async (_, booking, expected) => {
    // The whole list is compared, so an extra mark fails as well, such as a group label on a
    // single booking.
    expect((await draw(booking)).marks).toEqual(expected);
  });

  // Fading needs a single booking with at least one client, all of them cancelled. The empty case
  // matters because a plain every() on an empty list is true and would fade the box.
  it.each<[boolean, string, Booking]>([
    [
      true,
      'all have cancelled',
      {
        clients: [
          { name: 'Ana', status: '7' },
          { name: 'Eva', status: '9' },
        ],
      },
    ],
    [false, 'one still comes', { clients: [{ name: 'Ana', status: '7' }, { name: 'Eva' }] }],
    [false, 'it is a class', { clients: [{ name: 'Ana', status: '7' }], type: 'class' }],
    [false, 'it has no clients', { clients: [] }],
  ])('is faded: %s, when %s', async (isFaded, _, booking) => {
    expect((await draw(booking)).host.classList.contains('is-faded')).toBe(isFaded);
  });
});
