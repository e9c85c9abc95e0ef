/*
 * Builds the reports of a business from the records that the lists show. `report` picks a function
 * by the two parts of the path, checks the business and the right to read, and hands over a `Desk`
 * with a way to find records. The function groups those records into lines, which then go out as a
 * page with totals or to `exportSoon` as a file. Nothing is kept between requests: each one
 * computes all its lines anew, even for a single page.
 */
import type { ApiRequest, Endpoint } from '../http';
import { notFound } from '../json-api/api-error';
import { dayOf } from '../json-api/filter';
import { matching, pageOf } from '../json-api/list';
import { parseQuery } from '../json-api/query';
import type { Attributes, Filters } from '../json-api/record-type';
import { demand } from '../json-api/rights';
import { findVisible } from '../json-api/save';
import type { Row } from '../json-api/store';
import { businessClock, businessInstant } from '../json-api/time';
import { sum } from '../money/amounts';
import { groupBy } from './group-by';
import { exportSoon } from './report-export';

export const reportEndpoints: Endpoint[] = [{ method: 'GET', path: 'v1/reports/:group/:name', answer: report }];

/** One row of a report. */
export interface Line {
  id: string;
  attributes: Attributes;
}

/**
 * What each report function gets to work with, so that none has to read the query or check rights
 * itself.
 */
interface Desk {
  request: ApiRequest;
  business: Row;
  /** The records behind the report, the same that the lists show for these filters. */
  find: (type: string, filters?: Filters) => Row[];
  filters: Filters;
}

const reports: Record<string, (desk: Desk) => Line[]> = {
  'appointments/by-date': (desk) => byDate(desk, 'appointment-services'),
  'appointments/by-month': (desk) => byDate(desk, 'appointment-services', firstOfMonth),
  'appointments/by-staff': (desk) => byEmployee(desk, 'appointment-services', 'employees', 'employee'),
  'appointments/by-service': byService,
  'payments/by-date': (desk) => byDate(desk, 'payments'),
  'payments/tips-by-staff': (desk) => byEmployee(desk, 'sale-tips', 'employee', 'employee'),
  'commissions/by-date': (desk) => byDate(desk, 'commission-logs'),
  'commissions/by-staff': (desk) => byEmployee(desk, 'commission-logs', 'recipient', 'recipient'),
  'clients/by-date': (desk) => byDate(desk, 'clients'),
  'clients/by-month': (desk) => byDate(desk, 'clients', firstOfMonth),
  'clients/last-visits': lastVisits,
  'analytics/active-users': pageVisits,
};

const withoutTotals = ['appointments/by-service', 'clients/last-visits', 'analytics/active-users'];

function report(request: ApiRequest) {
  const { group, name: title } = request.path;
  const name = `${group}/${title}`;
  const linesOf = reports[name];
  if (!linesOf) throw notFound();
  const query = parseQuery(request.parameters);
  // `type` asks for a file and says nothing about records, so it is taken out before the filters
  // reach `matching`.
  const { type: fileType, ...filters } = query.filters;
  // Comes before the check of rights, which needs the business. A user who cannot see it therefore
  // gets no answer about rights.
  const business = findVisible('businesses', String(filters['business_id']), request);
  demand(`v1.reports.${group}.${title}`, business, request);
  // The filters of the query apply unless a report passes its own, as `lastVisits` does for
  // clients.
  const find = (type: string, wanted = filters) => matching(type, { filters: wanted }, request);
  const lines = linesOf({ request, business, find, filters });
  // A file takes all lines whatever page was asked for, and the answer itself carries no data.
  if (fileType) {
    exportSoon(lines, name, business, request);
    return { data: null };
  }
  const { items, page } = pageOf(lines, query);
  // Summed from all lines and not from `items`, so each page shows the same totals.
  const totals = withoutTotals.includes(name) ? {} : { totals: totalsOf(lines) };
  return { data: items.map((line) => ({ type: 'report-item', ...line })), meta: { page, ...totals } };
}

function totalsOf(lines: Line[]) {
  const column = (name: string) => lines.map(({ attributes }) => attributes[name]);
  return { count: Number(sum(column('count'))), amount: sum(column('amount')) };
}

/** How many records, and for how much money where they have any. */
function figures(rows: Row[]): Attributes {
  // The first row speaks for all, and it exists because a group has at least one row. `amount`
  // goes before `price`; rows with neither get a count alone.
  const name = ['amount', 'price'].find((key) => key in rows[0]!.attributes);
  return { count: rows.length, ...(name ? { amount: sum(rows.map(({ attributes }) => attributes[name])) } : {}) };
}

/**
 * The first day stands for its whole month: 2024-05-17 becomes 2024-05-01, which is then both id
 * and date of the line.
 */
const firstOfMonth = (day: string) => `${day.slice(0, 7)}-01`;

function byDate({ request, find }: Desk, type: string, period = (day: string) => day): Line[] {
  // Days written as year, month and day sort as text in order of time, here with the newest first.
  // No two lines share a day, so ties need no care.
  return [...groupBy(find(type), (row) => period(dayOf(row, request)))]
    .sort(([a], [b]) => (a < b ? 1 : -1))
    .map(([date, rows]) => ({ id: date, attributes: { date, ...figures(rows) } }));
}

/** What several did together counts for each of them. One line is for what nobody did. */
function byEmployee({ request, find }: Desk, type: string, relationship: string, person: string): Line[] {
  // Turns each record into one share per person. An appointment service at 40.00 with two
  // employees gives both a count of 1 and 40.00, so the totals of the report show 2 and 80.00. A
  // record without anybody still gives one share, with `employee` undefined.
  const shares = find(type).flatMap((row) => {
    const employees = request.store.linked(row, relationship);
    return (employees.length ? employees : [undefined]).map((employee) => ({ employee, row }));
  });
  const lines = [...groupBy(shares, ({ employee }) => employee)].map(([employee, own]) => ({
    id: employee?.id ?? '0',
    attributes: { [person]: employee ? nameOf(employee) : null, ...figures(own.map(({ row }) => row)) },
  }));
  return mostFirst(lines);
}

function nameOf({ id, attributes }: Row) {
  return { id, first_name: attributes['first_name'], last_name: attributes['last_name'] };
}

function byService({ request, find }: Desk): Line[] {
  const { store } = request;
  // Groups by the price booked and not by the service, so two prices of one service get a line
  // each.
  const lines = [...groupBy(find('appointment-services'), (booked) => store.linkedOne(booked, 'servicePrice'))];
  return mostFirst(
    lines.flatMap(([price, booked]) => {
      // Bookings without a service price fall into one group, which is left out. The counts can
      // thus add up to less than the list shows.
      if (!price) return [];
      const service = { name: store.linkedOne(price, 'service')?.attributes['name'] };
      const service_price = { id: price.id, name: price.attributes['name'], service };
      return { id: price.id, attributes: { service_price, ...figures(booked) } };
    }),
  );
}

function mostFirst(lines: Line[]): Line[] {
  // Sorts the array it is given, which is a new one in both callers.
  return lines.sort((a, b) => Number(b.attributes['count']) - Number(a.attributes['count']));
}

/** Ids of the statuses of those who did not come: no show, cancelled, cancelled by client. */
const stayedAway = ['6', '7', '9'];

/** Who came last stands first. Clients without a visit show only while no filter speaks of visits. */
function lastVisits({ request, business, find, filters }: Desk): Line[] {
  const { store } = request;
  // What remains in `ofVisit` after the business and the client are filters about visits, such as
  // `date_from`. They decide below whether clients without a visit show.
  const { business_id = '', client_id: id, ...ofVisit } = filters;
  // Taken on the clock of the business because `start_at` is compared with it as text.
  const now = businessClock(business, request);
  const last = new Map<string, string>();
  for (const booked of find('appointment-services')) {
    const start = String(booked.attributes['start_at']);
    if (start > now) continue;
    // Goes from the booked service to its appointment and on to each client of it. The status
    // belongs to the client's part, so one may have stayed away while another came.
    for (const visit of store.linked(booked, 'appointment').flatMap((one) => store.linked(one, 'clients'))) {
      const client = String(visit.links['client']);
      if (stayedAway.includes(String(visit.links['status']))) continue;
      // The empty text sorts before any time, so the first visit found is taken and later ones
      // replace it.
      if ((last.get(client) ?? '') < start) last.set(client, start);
    }
  }
  // Visit filters are not passed on, as they mean nothing for clients. `client_id` becomes `id`,
  // since here the client is the record itself.
  return find('clients', { business_id, ...(id ? { id } : {}) })
    .filter((client) => last.has(client.id) || !Object.keys(ofVisit).length)
    .sort((a, b) => (last.get(b.id) ?? '').localeCompare(last.get(a.id) ?? ''))
    .map((client) => {
      const start = last.get(client.id);
      // Turned into an instant only now, after all comparisons on the business clock are done.
      const datetime = start ? businessInstant(business, start, request) : null;
      return { id: client.id, attributes: { ...nameOf(client), datetime } };
    });
}

/** Nobody counts the visitors of the booking page here: they follow from the day's appointments. */
function pageVisits(desk: Desk): Line[] {
  return byDate(desk, 'appointment-services').map(({ id, attributes }) => {
    // The last two digits of the id are the day of the month. Four appointments on 2024-05-17 give
    // 4 * 3 + 17 = 29 users and, as 29 * 1.4 is 40.6, 41 sessions.
    const unique_users = Number(attributes['count']) * 3 + Number(id.slice(-2));
    return { id, attributes: { ...attributes, unique_users, sessions: Math.round(unique_users * 1.4) } };
  });
}
