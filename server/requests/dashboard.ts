/*
 * Works out the dashboard's tiles in one request. For each widget asked for, it checks the
 * business, gathers its clock, filters and a search bound to that business into a desk, and hands
 * this to the function of the widget's name. Tiles that belong together draw on the same helpers,
 * `awaited` for visits and `income` for payments, so that their figures agree.
 */
import type { ApiRequest, Endpoint } from '../http';
import { toDocument } from '../json-api/document';
import { matching } from '../json-api/list';
import type { Filters } from '../json-api/record-type';
import { findVisible } from '../json-api/save';
import type { Row } from '../json-api/store';
import { addDays, businessClock } from '../json-api/time';
import { sum } from '../money/amounts';
import { groupBy } from './group-by';

export const dashboardEndpoints: Endpoint[] = [{ method: 'POST', path: 'v1/dashboard', answer: dashboard }];

interface WidgetFilters {
  business_id: string | number;
  /** Days that a figure spans besides today. */
  days?: number;
  /** Rows of a list. */
  limit?: number;
}

/** What a widget may look at. */
interface Desk extends Required<WidgetFilters> {
  request: ApiRequest;
  business: Row;
  /** The business's present time and day. */
  now: string;
  today: string;
  find: (type: string, filters: Filters) => Row[];
}

/** Bytes that the files of a business may fill. */
const storageLimit = 5 * 10 ** 9;

/** Ids of the statuses No Show, Cancelled, Completed and Cancelled by client. */
const ended = ['6', '7', '8', '9'];

const upcomingIncludes = ['servicePrice.service', 'employees', 'resources'];

const widgets: Record<string, (desk: Desk) => unknown> = {
  wallet_balance: ({ business, request }) => {
    const wallet = request.store.linkedOne(business, 'wallet');
    return wallet ? toDocument(wallet, {}, request) : { data: null };
  },
  // Cuts the year off, so '2031-01-01' looks for '01-01'.
  birthdays_count: ({ find, today }) => ({ count: find('clients', { birthdate: today.slice(5) }).length }),
  // Counts from the start of today, including visits whose time has passed; the list below leaves
  // those out.
  upcoming_appointments_count: (desk) => ({ count: awaited(desk, { date_to: addDays(desk.today, desk.days) }).length }),
  upcoming_appointments_list: (desk) => {
    const { now, limit, request } = desk;
    const start = ({ attributes }: Row) => String(attributes['start_at']);
    const coming = awaited(desk).filter((booked) => start(booked) >= now);
    // Sorting has to come before the cut, or the limit could drop the nearest visits.
    const next = coming.sort((a, b) => (start(a) < start(b) ? -1 : 1)).slice(0, limit);
    return toDocument(next, { include: upcomingIncludes }, request);
  },
  payments_total_sum: (desk) => ({ sum: amountOf(income(desk)) }),
  // Payments without a method form a group of their own, with null in place of the method.
  payments_by_method_list: (desk) => ({
    data: [...groupBy(income(desk), (payment) => desk.request.store.linkedOne(payment, 'paymentMethod'))].map(
      ([method, payments]) => ({
        amount: amountOf(payments),
        payment_method: method ? { id: method.id, name: method.attributes['name'] } : null,
      }),
    ),
  }),
  // With 7 days this spans today and the seven days before it.
  new_clients_count: ({ find, today, days }) => ({
    count: find('clients', { date_from: addDays(today, -days), date_to: today }).length,
  }),
  business_storage: ({ find }) => ({
    limit: storageLimit,
    used: find('media', {}).reduce((total, { attributes }) => total + Number(attributes['size']), 0),
  }),
};

/** Booked services from today on to which somebody may still come. */
function awaited({ find, today, request: { store } }: Desk, filters: Filters = {}): Row[] {
  return find('appointment-services', { date_from: today, ...filters }).filter((booked) => {
    // Relies on each booked service having an appointment.
    const clients = store.linked(store.linkedOne(booked, 'appointment')!, 'clients');
    // A visit without clients counts, and one client whose status is still open is enough.
    return !clients.length || clients.some(({ links }) => !ended.includes(String(links['status'])));
  });
}

function income({ find, today, days }: Desk): Row[] {
  return find('payments', { payment_type: 'income', date_from: addDays(today, -days), date_to: today });
}

/**
 * `sum` gives text such as '77.00', while the tiles expect a number.
 */
const amountOf = (payments: Row[]) => Number(sum(payments.map(({ attributes }) => attributes['amount'])));

/** The figures of all tiles at once. */
function dashboard(request: ApiRequest) {
  const wanted = (request.body as { widgets: { name: string; filters: WidgetFilters }[] }).widgets;
  const entries = wanted.map(({ name, filters }) => {
    // Each widget names its own business, so access is checked for each one.
    const business = findVisible('businesses', String(filters.business_id), request);
    const now = businessClock(business, request);
    const find = (type: string, filters: Filters) =>
      matching(type, { filters: { business_id: business.id, ...filters } }, request);
    // The order matters: sent filters replace the defaults of 0 days and 5 rows, but cannot
    // replace the request, the business or the clock, which come after them.
    const desk = { days: 0, limit: 5, ...filters, request, business, now, today: now.slice(0, 10), find };
    // An unknown name gives undefined instead of failing the other tiles. If a name is sent twice,
    // the later result stays.
    return [name, widgets[name]?.(desk)];
  });
  return { data: Object.fromEntries(entries) as Record<string, unknown> };
}
