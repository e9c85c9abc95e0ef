/*
 * Describes services with their categories, prices, staff and resources. Prices sent along with a
 * service pass through offerPrices, which stores them and withdraws the ones left out. Filters on
 * prices look at the service behind the price, since employees and resources are linked there.
 */
import type { Context } from '../json-api/context';
import { related } from '../json-api/document';
import type { FilterValue, RecordType } from '../json-api/record-type';
import { remove, save, type SentResource } from '../json-api/save';
import type { Row } from '../json-api/store';

/**
 * Spread into both service-prices and prices, so a change here reaches both types.
 */
const priceAttributes = { name: '', duration: 0, price_type: 'fixed', price: '0.00' };

export const serviceTypes: RecordType[] = [
  {
    type: 'services',
    attributes: {
      name: '',
      description: '',
      extra_time_type: null,
      extra_time_duration: 0,
      order_index: 0,
      business_id: '',
      category_id: '',
      online_booking: true,
      schedule_type: 'sequential',
      service_type: 'single',
      employees_at_once: 'single',
      active: true,
      color: null,
      deleted_at: null,
    },
    computed: { reviews_avg_rating: 0, reviews_count: 0 },
    one: { tax: 'taxes', business: 'businesses' },
    many: {
      employees: 'service-employees.service',
      categories: 'service-categories',
      locations: 'locations',
      resources: 'resources',
      prices: 'service-prices.service',
      media: 'media.model',
    },
    accept: { prices: offerPrices },
    ways: { category_id: 'categories', service_category_id: 'categories', employee_id: 'employees.employee' },
    required: ['name'],
  },
  {
    type: 'service-employees',
    attributes: {},
    one: { employee: 'employees', service: 'services' },
    belongsTo: ['service'],
  },
  {
    type: 'service-categories',
    attributes: { name: '', description: '', active: true, online_booking: true, order_index: 0, deleted_at: null },
    one: { business: 'businesses' },
    many: { services: 'services.categories', media: 'media.model' },
    required: ['name'],
  },
  {
    type: 'service-prices',
    attributes: { ...priceAttributes, old_price: null, employee_id: 0, location_id: 0 },
    formats: { price: 'money', old_price: 'money' },
    one: { employee: 'employees', location: 'locations', service: 'services', parent: 'service-prices' },
    many: { children: 'service-prices.parent', bookings: 'appointment-services.servicePrice' },
    belongsTo: ['service', 'parent'],
    filteredBy: 'service',
    filters: {
      // Only "1" narrows the list, to prices without a parent; with another value all pass.
      base: (price, value) => value !== '1' || !price.links['parent'],
      service_employee_id: (price, value, context) => isOffered(price, 'employees.employee', value, context),
      service_resource_id: (price, value, context) => isOffered(price, 'resources', value, context),
    },
    // A price without a mark of its own takes that of its service, so deleting a service hides its
    // prices without changing them.
    deleted: (price, { store }) =>
      Boolean(price.attributes['deleted_at'] ?? store.linkedOne(price, 'service')?.attributes['deleted_at']),
    sorts: { usage_count: (price, { store }) => store.linked(price, 'bookings').length },
  },
  {
    type: 'prices',
    attributes: { ...priceAttributes, special_price: null },
    formats: { price: 'money', special_price: 'money' },
    one: { employee: 'employees', location: 'locations' },
    belongsTo: ['location', 'employee'],
  },
  {
    type: 'resources',
    attributes: { name: '', description: '', color: '', active: true, order_index: 0, deleted_at: null },
    one: { location: 'locations', business: 'businesses' },
    required: ['name'],
  },
];

/** Bookings and sales go on naming a price that is offered no more: it is marked as deleted and keeps its service. */
function offerPrices(service: Row, sent: SentResource[], context: Context): void {
  const { store } = context;
  // A price with an id updates the stored row, one without an id becomes a new row. The rows are
  // kept to compare with later.
  const offered = sent.map((price) => {
    const stored = price.id ? store.get('service-prices', String(price.id)) : undefined;
    const saved = save('service-prices', price, context, stored);
    // Linked after saving, so the price ends up at this service whatever link was sent with it.
    store.link(saved, 'service', service.id);
    return saved;
  });
  // Runs once all sent prices are saved, and removes each price of the service that is not among
  // them; an empty list removes them all. The comparison is by object, so it relies on save
  // returning the very row that the store holds.
  for (const price of related(service, 'prices', context)) if (!offered.includes(price)) remove(price, context);
}

/** Whether the price's service is done by that employee, or with that resource. */
function isOffered(price: Row, way: string, id: FilterValue, { store }: Context): boolean {
  // A list of one service, or an empty one when the price has none; the walk below then finds
  // nothing and the answer is false.
  const service = store.linked(price, 'service');
  // Follows the way link by link: "employees.employee" goes from the service to its
  // service-employees and on to the employees, while "resources" takes one step. One row with the
  // id at the end is enough.
  return way
    .split('.')
    .reduce((rows, step) => rows.flatMap((row) => store.linked(row, step)), service)
    .some((row) => row.id === id);
}
