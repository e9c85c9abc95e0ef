/*
 * Answers two requests about appointments without writing to the store. The calculation first
 * gives each sent service its price and times, then lays these over the service's attributes and
 * asks for each of its employees whether they are free, so pricing has to come first. The
 * suggestions walk back through a business's appointments and gather distinct sets of reminders
 * for a new one.
 */
import type { ApiRequest, Endpoint } from '../http';
import { related } from '../json-api/document';
import { formatted } from '../json-api/formats';
import { findVisible, type SentResource } from '../json-api/save';
import type { Row, Store } from '../json-api/store';
import { addMinutes } from '../json-api/time';
import { sum } from '../money/amounts';
import { priceAt } from '../money/prices';
import { sentData } from '../records';
import { conflict } from './availability';
import { idsOf, nested } from './sent';

export const appointmentEndpoints: Endpoint[] = [
  { method: 'POST', path: 'v1/appointments/calculate', answer: calculate },
  { method: 'GET', path: 'v1/appointments/notifications/suggestion', answer: suggestReminders },
];

/** How many sets of reminders are offered again. */
const suggestions = 5;

/** Prices and times of an appointment that is being written, and who has no time for it. */
function calculate(request: ApiRequest) {
  const sent = sentData(request);
  const [location] = idsOf(sent, 'location');
  const services = nested(sent, 'services');
  const priced = services.map((service) => priceService(service, location, request));
  // These ids let `conflict` pass over the bookings that this same appointment already holds.
  const own = services.map(({ id }) => String(id));
  const conflicts = services.flatMap((service, index) => {
    // The calculated times come last in the spread and so replace the sent ones, which may be
    // empty.
    const wanted = { ...service.attributes, ...priced[index]! };
    return idsOf(service, 'employees').map((id) =>
      conflict(findVisible('employees', id, request), wanted, request.store, own),
    );
  });
  // An employee on two services can give the same sentence twice; the set keeps one, and the nulls
  // of those who are free drop out.
  return {
    data: { services: priced, total: sum(priced.map(({ price }) => price)) },
    meta: { employees_availability_errors: [...new Set(conflicts)].filter((text) => text !== null) },
  };
}

/** `auto_calculate` false keeps a price that was typed in. */
function priceService(service: SentResource, location: string | undefined, { store }: ApiRequest) {
  const { attributes = {} } = service;
  // With `||`, an empty `start_at_input` falls back to `start_at` too.
  const start_at = String(formatted(attributes['start_at_input'] || attributes['start_at'], 'clock'));
  const price = store.find('service-prices', idsOf(service, 'servicePrice')[0] ?? '');
  const typed = { price: formatted(attributes['price'], 'money'), price_type: attributes['price_type'] };
  // A missing `auto_calculate` still calculates, as long as a price is found.
  const isTyped = attributes['auto_calculate'] === false || !price;
  return {
    ...(isTyped ? typed : priceAt(price, idsOf(service, 'employees'), location, store)),
    start_at,
    end_at: addMinutes(start_at, Number(attributes['duration'] || price?.attributes['duration'] || 0)),
  };
}

/** The latest appointments' reminders, by the appointment's id, every set once. */
function suggestReminders(request: ApiRequest) {
  const { store, parameters } = request;
  const business = findVisible('businesses', parameters.get('business_id') ?? '', request);
  const found = new Map<string, [id: string, reminders: object[]]>();
  for (const appointment of related(business, 'appointments', request).toReversed()) {
    const reminders = store.linked(appointment, 'notifications').map((reminder) => describe(reminder, store));
    // Sets are equal only with the same reminders in the same order.
    const key = JSON.stringify(reminders);
    if (reminders.length && !found.has(key)) found.set(key, [appointment.id, reminders]);
    if (found.size === suggestions) break;
  }
  return { data: Object.fromEntries(found.values()) };
}

/**
 * Leaves out the reminder's own id, or equal reminders of two appointments would count as
 * different sets.
 */
function describe(reminder: Row, store: Store) {
  const { value, unit, to, type } = reminder.attributes;
  const channel = store.linkedOne(reminder, 'channel');
  return { value, unit, to, type, channel: { id: channel?.id, name: channel?.attributes['name'] } };
}
