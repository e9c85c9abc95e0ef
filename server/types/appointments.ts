/*
 * Describes appointments and the records that belong to them as one table of record types, with
 * functions for what plain entries cannot express. Saving an appointment leads to `bookServices`,
 * which writes ends, currencies, the day and the total into the rows, so filters and sorts read
 * stored values instead of computing them. Booked services take their deletion from their
 * appointment, while a client's payment state is worked out from its sales whenever it is asked
 * for. `refuseStrangers` keeps an appointment and its clients within one business.
 */
import type { Context } from '../json-api/context';
import { filterTest } from '../json-api/filter';
import type { Attributes, RecordType } from '../json-api/record-type';
import { businessOf, businessOfSent } from '../json-api/rights';
import type { SentResource } from '../json-api/save';
import type { Row } from '../json-api/store';
import { addMinutes } from '../json-api/time';
import { sum } from '../money/amounts';
import { nextLocalId } from './local-id';

/**
 * In `many`, an entry such as `appointment-clients.appointment` is read from the other side: the
 * rows of that type whose `appointment` link points here. A bare type such as `employees` means
 * ids kept in the row's own links. Renaming a link in `one` therefore means changing the dotted
 * entries that mention it.
 */
export const appointmentTypes: RecordType[] = [
  {
    type: 'appointments',
    attributes: {
      date: '',
      private_note: null,
      appointment_type: 'single',
      max_clients_count: 1,
      created_channel: 'business',
      online_booking: true,
      deleted_at: null,
    },
    computed: { total_amount: '0.00', local_id: 0 },
    formats: { date: 'day' },
    one: { location: 'locations', business: 'businesses', currency: 'currencies' },
    many: {
      clients: 'appointment-clients.appointment',
      services: 'appointment-services.appointment',
      notifications: 'appointment-notifications.appointment',
      updatedEmployeesNotificationChannels: 'notification-channels',
      updatedClientsNotificationChannels: 'notification-channels',
      media: 'media.model',
    },
    day: ({ attributes }) => String(attributes['date']),
    refuse: refuseStrangers,
    saved: bookServices,
  },
  {
    type: 'appointment-services',
    attributes: {
      start_at: '',
      start_at_input: '',
      extra_time_type: null,
      extra_time_duration: null,
      duration: 0,
      price: '0.00',
      price_type: 'fixed',
      appointment_id: '',
      note: null,
      auto_calculate: true,
    },
    computed: { end_at: '' },
    formats: { start_at: 'clock', start_at_input: 'clock', price: 'money' },
    one: {
      servicePrice: 'service-prices',
      appointment: 'appointments',
      business: 'businesses',
      currency: 'currencies',
    },
    many: {
      employees: 'employees',
      resources: 'resources',
      commissions: 'appointment-service-employees.appointmentService',
    },
    derived: {
      // A booked service has no link to clients; they are reached through the appointment, and the
      // `client_id` way below starts from this name.
      clients: (booked, { store }) =>
        store.linked(booked, 'appointment').flatMap((appointment) => store.linked(appointment, 'clients')),
    },
    belongsTo: ['appointment'],
    ways: {
      client_id: 'clients.client',
      location_id: 'appointment.location',
      service_id: 'servicePrice.service',
      service_category_id: 'servicePrice.service.categories',
    },
    filters: {
      // Finds overlaps, with both edges excluded. A service from 10:00 to 10:45 is found from
      // 10:44 on, but not from 10:45 on. Times are compared as text, which works only while both
      // sides use the same ISO format.
      between: ({ attributes }, value) => {
        const [from = '', to = ''] = [value].flat();
        return String(attributes['end_at']) > from && String(attributes['start_at']) < to;
      },
      employee_ids: ({ links }, value) => isAmong(links['employees'], value),
      resource_ids: ({ links }, value) => isAmong(links['resources'], value),
      // The channel is stored on the appointment, so it is looked up there; without an appointment
      // nothing matches.
      created_channel: ({ links }, value, { store }) =>
        store.find('appointments', String(links['appointment']))?.attributes['created_channel'] === value,
    },
    // A search word may match the name of the price or of its service. Either can be undefined
    // when the link is missing.
    keywords: (booked, { store }) => {
      const price = store.linkedOne(booked, 'servicePrice');
      return [price?.attributes['name'], price && store.linkedOne(price, 'service')?.attributes['name']];
    },
    // Services have no deletion date of their own. Clearing the appointment's date would bring
    // them back without touching their rows.
    deleted: ({ links }, { store }) =>
      Boolean(store.find('appointments', String(links['appointment']))?.attributes['deleted_at']),
    day: ({ attributes }) => String(attributes['start_at']).slice(0, 10),
  },
  {
    type: 'appointment-clients',
    attributes: { created_channel: 'business', client_note: null, cancellation_reason: null },
    computed: { created_at: '' },
    one: {
      client: 'clients',
      status: 'appointment-statuses',
      referralSource: 'referral-sources',
      appointment: 'appointments',
    },
    many: { sales: 'sales.appointmentClient' },
    belongsTo: ['appointment'],
    ways: { location_id: 'appointment.location', appointment_status_id: 'status' },
    filters: {
      paid_status: (entry, value, context) => paidStatus(entry, context) === value,
      ...Object.fromEntries(
        ['employee_id', 'service_id', 'service_category_id', 'service_price_id'].map((name) => [
          name,
          (entry, value, context) => {
            // Reuses the filter of the booked services, and one matching service is enough. Each
            // name is tested separately, so an employee and a service may be matched by two
            // different services of the same appointment.
            const passes = filterTest('appointment-services', { [name]: value }, context);
            return bookedServices(entry, context).some(passes);
          },
        ]),
      ),
    },
    sorts: {
      client_names: ({ links }, { store }) => {
        const client = store.find('clients', String(links['client']));
        return `${String(client?.attributes['first_name'])} ${String(client?.attributes['last_name'] ?? '')}`;
      },
      appointment_amount: (entry, { store }) => store.linkedOne(entry, 'appointment')?.attributes['total_amount'],
      service_start_at: (entry, context) => bookedServices(entry, context)[0]?.attributes['start_at'],
    },
    day: (entry, context) => String(bookedServices(entry, context)[0]?.attributes['start_at']).slice(0, 10),
  },
  {
    type: 'appointment-notifications',
    attributes: { value: 0, type: null, unit: 'hours', to: 'clients' },
    one: { channel: 'notification-channels', appointment: 'appointments' },
    belongsTo: ['appointment'],
  },
  {
    type: 'appointment-service-employees',
    fixed: true,
    attributes: {},
    computed: { commission_amount: null },
    one: { currency: 'currencies', appointmentService: 'appointment-services', employee: 'employees' },
    belongsTo: ['appointmentService'],
  },
];

function isAmong(linked: string | string[] | null | undefined, wanted: string | string[]): boolean {
  // Takes a repeated parameter and a comma list alike: `1,2` and `['1', '2']` give the same ids.
  // They stay text, as the linked ids are.
  const ids = [wanted].flat().flatMap((value) => value.split(','));
  // Without a link the list is empty, so nothing matches.
  return [linked ?? []].flat().some((id) => ids.includes(id));
}

/** Businesses keep their clients to themselves. */
function refuseStrangers(
  _: Attributes,
  context: Context,
  appointment: Row | undefined,
  sent: SentResource,
): Record<string, string> {
  // A stored appointment keeps its own business here, whatever is sent; only a new one is judged
  // by the business in the request.
  const business = appointment ? businessOf(appointment, context) : businessOfSent('appointments', sent, context);
  // One client of another business is enough to refuse the whole appointment.
  const isStrange = [sent.attributes?.relationships?.['clients']?.data ?? []].flat().some(({ relationships }) => {
    const client = [relationships?.['client']?.data ?? []].flat()[0];
    const known = client && context.store.find('clients', String(client.id));
    // An id without a record is not judged here, only a client that exists and belongs elsewhere.
    return known && businessOf(known, context) !== business;
  });
  // The key is the field that the message is about; an empty object means no objection.
  return isStrange ? { clients: 'The selected client is invalid.' } : {};
}

/** Those of the client's appointment, also when the appointment is deleted. */
function bookedServices(entry: Row, { store }: Context): Row[] {
  const appointment = store.linkedOne(entry, 'appointment');
  return appointment ? store.linked(appointment, 'services') : [];
}

/**
 * The order of the tests decides. Without a live sale the answer is unpaid or void, a negative
 * payment comes next, and the balance is looked at last.
 */
function paidStatus(entry: Row, { store }: Context): string {
  const sales = store.linked(entry, 'sales');
  const sale = sales.find(({ attributes }) => !attributes['deleted_at']);
  // Sales that exist but are all deleted give `void`; `unpaid` means there has been none.
  if (!sale) return sales.length ? 'void' : 'unpaid';
  const payments = store.linked(sale, 'payments').filter(({ attributes }) => !attributes['deleted_at']);
  // One negative payment makes it a refund, even if the balance would say paid.
  if (payments.some(({ attributes }) => Number(attributes['amount']) < 0)) return 'refund';
  // A balance of -10 gives `partial-paid`, and 0 or more gives `paid`. A live sale with a negative
  // balance counts as partly paid even before its first payment.
  return Number(sale.attributes['balance']) < 0 ? 'partial-paid' : 'paid';
}

/** Works out what follows from the booked services: their ends, the day and the total. */
function bookServices(appointment: Row, context: Context): void {
  const { store } = context;
  const { attributes, links } = appointment;
  const business = store.linkedOne(appointment, 'business');
  const currency = business?.links['currency'] ?? null;
  // Only fills a gap, so a currency already linked survives later saves.
  if (!links['currency']) store.link(appointment, 'currency', currency);
  // Assigned once: 0 or a missing number gets the next one, and saving again keeps it.
  attributes['local_id'] ||= nextLocalId(appointment, context);
  const services = store.linked(appointment, 'services');
  for (const booked of services) {
    const { start_at, duration } = booked.attributes;
    // Worked out again on every save, so a moved or lengthened service gets a new end: 23:30 plus
    // 45 minutes gives 00:15 on the next day. Without a start there is no end.
    booked.attributes['end_at'] = start_at ? addMinutes(String(start_at), Number(duration)) : '';
    if (!booked.links['business']) store.link(booked, 'business', business?.id ?? null);
    if (!booked.links['currency']) store.link(booked, 'currency', currency);
    // Must follow the linking of the currency, which the employees' parts copy from the service.
    addEmployeesParts(booked, context);
  }
  // The total comes from the services' prices alone, so one service at 32.50 gives `32.50`.
  attributes['total_amount'] = sum(services.map(({ attributes }) => attributes['price']));
  // ISO text sorts by time, so the earliest start comes first.
  const starts = services.map(({ attributes }) => String(attributes['start_at'])).sort();
  // Services on 16 and 14 May put the appointment on the 14th. With no services, or with an empty
  // start, which sorts first, the date stays as it was.
  if (starts[0]) attributes['date'] = starts[0].slice(0, 10);
}

/** Every employee of a booked service has a part in it of their own: what reviews rate and commissions pay. */
function addEmployeesParts(booked: Row, { store }: Context): void {
  const present = store.linked(booked, 'commissions').map(({ links }) => links['employee']);
  for (const employee of [booked.links['employees'] ?? []].flat()) {
    // Every save comes through here, so without this check an employee would get another part each
    // time. Existing parts keep their id, which other records may refer to.
    if (present.includes(employee)) continue;
    // The link back to the service is what makes the new part show up among its `commissions`; the
    // service's own row is not changed.
    const links = { employee, appointmentService: booked.id, currency: booked.links['currency'] ?? null };
    store.add('appointment-service-employees', {}, links);
  }
}
