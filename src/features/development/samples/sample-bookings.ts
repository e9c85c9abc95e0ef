/*
 * Builds a calendar week of sample data: seven days, twelve columns and any number of bookings.
 * createBookings works out day, hour and column from the booking's index alone, then has book wrap
 * the same times and title in a set of linked records. Nothing is random, so equal counts give
 * equal content. The days and columns are module constants shared by all calls, while the records
 * are new.
 */
import { addDays, timeAt } from '../../../core/time/plain-time';
import { AppointmentClient } from '../../../records/appointments/appointment-client';
import { AppointmentService } from '../../../records/appointments/appointment-service';
import { AppointmentStatus } from '../../../records/appointments/appointment-status';
import { Client } from '../../../records/clients/client';
import { Currency } from '../../../records/currency';
import { Sale } from '../../../records/sales/sale';
import { Service } from '../../../records/services/service';
import { ServicePrice } from '../../../records/services/service-price';

/**
 * Sets the number of columns and also how many bookings share a start hour, so the two stay in
 * step.
 */
const people = 12;
const colors = ['a3d5fb', 'ff6801', '79dcb0', 'ffc21a', '0a8fe0', 'aab4bf'];
const services = ['Cut & blow-dry', 'Balayage, long', 'Gel manicure', 'Root colour', 'Gloss treatment', 'Haircut'];

export const sampleDays = Array.from({ length: 7 }, (_day, index) => addDays('2024-03-04', index));

export const sampleColumns = Array.from({ length: people }, (_column, index) => ({
  id: String(index + 1),
  title: `E. Petrova ${index + 1}`,
  hours: sampleDays.map((day) => ({ start: `${day}T09:00`, end: `${day}T18:00` })),
}));

/** A full week of a large salon. Each call gives new records that say the same. */
export function createBookings(count: number) {
  // The day changes fastest, then the column, then the hour. Index 100 falls on day 100 % 7 = 2,
  // in column 14 % 12 = 2 (id '3'), at 10:00, since 100 / 84 rounds down to 1.
  return Array.from({ length: count }, (_booking, index) => {
    const day = sampleDays[index % 7]!;
    // Starts run from 9:00 to 17:00 and lengths are 30, 45 or 60 minutes, so the latest end is
    // 18:00, where the column's hours end. Slots repeat only from index 756, which is 7 * 12 * 9.
    const start = 9 * 60 + (Math.floor(index / (7 * people)) % 9) * 60;
    const [from, to] = [start, start + 30 + (index % 3) * 15].map((minutes) => `${day}T${timeAt(minutes)}`);
    const title = services[index % services.length]!;
    return {
      id: String(index + 1),
      start: from!,
      end: to!,
      title,
      columns: [sampleColumns[Math.floor(index / 7) % people]!.id],
      booked: book(index, from!, to!, title),
    };
  });
}

function book(index: number, start: string, end: string, name: string): AppointmentService {
  const booked = new AppointmentService();
  const price = new ServicePrice();
  const service = new Service();
  const entry = new AppointmentClient();
  const currency = new Currency();
  // The clock digits are kept and merely marked as UTC; no time zone is applied.
  Object.assign(booked.attributes, { start_at: `${start}:00.000000Z`, end_at: `${end}:00.000000Z` });
  // Indexes 0, 9, 18 and so on carry the note.
  Object.assign(booked.attributes, { price: '20.50', price_type: 'fixed', note: index % 9 ? '' : 'Allergic to nuts' });
  Object.assign(service.attributes, { name, color: colors[index % colors.length] });
  Object.assign(currency.attributes, { code: 'EUR' });
  price.relationships.service.data = service;
  entry.relationships.client.data = Object.assign(new Client(), { id: String(index) });
  Object.assign(entry.relationships.client.data.attributes, { first_name: 'Ana', last_name: `Todorova ${index}` });
  // Status ids go round from 1 to 6: index 5 gets '6' and index 6 gets '1' again.
  entry.relationships.status.data = Object.assign(new AppointmentStatus(), { id: String((index % 6) + 1) });
  entry.relationships.status.data.attributes.name = 'Confirmed';
  // Bookings with an odd index have a sale.
  if (index % 2) entry.relationships.sales.data = [new Sale()];
  booked.relationships.clients.data = [entry];
  booked.relationships.servicePrice.data = price;
  booked.relationships.currency.data = currency;
  return booked;
}
