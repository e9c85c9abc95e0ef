/*
 * Compares the reports with the plain lists of the records behind them, so that no expected figure
 * is written down here. `report` and `list` fetch the two sides and `add` sums the money. All
 * tests share one server and its data, so a test that signs in someone else or deletes a sale puts
 * that back before it ends. The last test also waits for a file that is written after the answer.
 */
import assert from 'node:assert/strict';
import { after, describe, it } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import { startTestServer } from '../testing';

const server = await startTestServer();
after(() => server.close());
await server.signIn('owner');

interface Row {
  id: string;
  attributes: Record<string, unknown>;
}

/**
 * The large default page brings a whole report at once, which the comparisons with lists need. An
 * empty `page` sends no page parameters. Filters are spread after `business_id` and could replace
 * it.
 */
async function report(name: string, filters: Record<string, string | number> = {}, page: object = { size: 1000 }) {
  const parameters = new URLSearchParams([
    ...Object.entries({ business_id: 1, ...filters }).map(([key, value]) => [`filter[${key}]`, String(value)]),
    ...Object.entries(page).map(([key, value]) => [`page[${key}]`, String(value)]),
  ]);
  const { status, body } = await server.request('GET', `v1/reports/${name}?${parameters}`);
  const { data, meta } = body as unknown as {
    data: Row[];
    meta: { page: { total: number }; totals?: { count: number; amount: string } };
  };
  return { status, rows: data, meta };
}

async function list(type: string, filters: string): Promise<Row[]> {
  const { body } = await server.request('GET', `v1/${type}?filter[business_id]=1&page[size]=2000&${filters}`);
  return body.data;
}

/**
 * Adds in hundredths and rounds at the end, since 19.99 * 100 is slightly less than 1999 in
 * floating point. 19.99 and 5.01 give 25. Plain counts pass through unchanged.
 */
const add = (values: unknown[]) => Math.round(values.reduce<number>((all, one) => all + Number(one) * 100, 0)) / 100;

describe('reports', () => {
  // Each entry holds the report, the type of the records behind it and the attribute with their
  // money.
  const behind = [
    ['appointments/by-date', 'appointment-services', 'price'],
    ['appointments/by-month', 'appointment-services', 'price'],
    ['payments/by-date', 'payments', 'amount'],
    ['payments/tips-by-staff', 'sale-tips', 'amount'],
    ['commissions/by-date', 'commission-logs', 'amount'],
    ['commissions/by-staff', 'commission-logs', 'amount'],
  ] as const;
  for (const [name, type, money] of behind) {
    it(`${name} adds up what the list of ${type} shows`, async () => {
      const records = await list(type, 'filter[date_from]=2020-01-01');
      const { rows, meta } = await report(name);
      // Without records both sides would be zero and the comparison below would prove nothing.
      assert.equal(records.length > 0, true);
      // No id may come twice: each day, month or person has a single line.
      assert.equal(new Set(rows.map(({ id }) => id)).size, rows.length);
      assert.deepEqual(
        { count: meta.totals!.count, amount: Number(meta.totals!.amount) },
        { count: records.length, amount: add(records.map(({ attributes }) => attributes[money])) },
      );
      // The lines must add up to the list as well, not just the totals in `meta`.
      assert.equal(add(rows.map(({ attributes }) => attributes['count'])), records.length);
    });
  }

  it('lead from a day to just that day’s records, also under filters', async () => {
    const { rows } = await report('appointments/by-date', { location_id: 1, employee_id: 3 });
    // Takes the third line, so the data needs at least three days with appointments for this
    // employee and location.
    const day = rows[2]!;
    const date = String(day.attributes['date']);
    const filters = `filter[location_id]=1&filter[employee_id]=3&filter[date_from]=${date}&filter[date_to]=${date}`;

    // The same day at both ends must select that whole day, so the end date counts as included.
    assert.equal((await list('appointment-services', filters)).length, day.attributes['count']);
    // The newest day comes first. `toSorted` copies, so the order received stays as it is for the
    // comparison.
    assert.deepEqual(
      rows.map(({ id }) => id),
      rows.map(({ id }) => id).toSorted((a, b) => (a < b ? 1 : -1)),
    );
  });

  it('sum up all pages on each page', async () => {
    const whole = await report('appointments/by-date');
    const second = await report('appointments/by-date', {}, { size: 15, number: 2 });

    // Page 2 with 15 lines a page starts at index (2 - 1) * 15 = 15 of the whole report.
    assert.equal(second.rows[0]!.id, whole.rows[15]!.id);
    assert.deepEqual(second.meta.totals, whole.meta.totals);
    assert.equal(second.meta.page.total, whole.rows.length);
  });

  it('tell when each client came last, and who never came', async () => {
    const { rows } = await report('clients/last-visits');
    const { rows: thisYear } = await report('clients/last-visits', { date_from: '2020-01-01' });
    // A client who never came has no `datetime`.
    const never = rows.filter(({ attributes }) => !attributes['datetime']);

    assert.equal(never.length > 0, true);
    // A date filter speaks of visits, so clients without one drop out, and the difference must be
    // exactly those who never came.
    assert.equal(thisYear.length, rows.length - never.length);
    const times = thisYear.map(({ attributes }) => String(attributes['datetime']));
    // The first time is the latest of all, so this one check shows that no future appointment
    // counts as a visit.
    assert.equal(times[0]! <= new Date().toISOString(), true);
    assert.deepEqual(times, times.toSorted().toReversed());
  });

  it('are for those who may read them', async () => {
    await server.signIn('stylist');
    // The stylist finds the business but lacks the right to this report, hence 403. The next user
    // cannot see the business at all, hence 404.
    assert.equal((await report('payments/by-date')).status, 403);
    await server.signIn('fresh');
    assert.equal((await report('payments/by-date')).status, 404);
    // The tests below go on as the owner.
    await server.signIn('owner');
  });

  it('leave out the tips of deleted sales', async () => {
    const { meta } = await report('payments/tips-by-staff');
    const [tip] = (await server.request('GET', 'v1/sale-tips?filter[business_id]=1&include=sale')).body.data;
    const { id } = (tip!.relationships['sale'] as { data: { id: string } }).data;
    const path = `v1/sales/${id}`;
    await server.request('DELETE', path);
    // Only asks for fewer, since one sale may carry several tips.
    assert.ok((await report('payments/tips-by-staff')).meta.totals!.count < meta.totals!.count);
    // Clearing `deleted_at` brings the sale back, so the last check can ask for the very figures
    // of the start.
    await server.request('PATCH', path, { data: { type: 'sales', id, attributes: { deleted_at: null } } });
    assert.deepEqual((await report('payments/tips-by-staff')).meta, meta);
  });

  it('become a file, of which the user hears', async () => {
    const exports = () => server.request('GET', 'v1/media?filter[collection_name]=exports');
    const before = (await exports()).body.data.length;
    const { status } = await report('appointments/by-staff', { type: 'excel' }, {});
    assert.equal(status, 200);
    // Longer than the 200 ms that the export waits before it writes the file.
    await wait(300);

    const [file, ...others] = (await exports()).body.data;
    // The newest file stands first; as many others as before means that exactly one was added.
    assert.equal(others.length, before);
    const headers = { Authorization: `Bearer ${server.token()}` };
    const answer = await fetch(`${server.apiUrl}v1/media/download/${file!.id}`, { headers });
    // Expects the headings, then a first line with a name of one or two words, a whole count and
    // an amount with two decimals, all in quotes.
    assert.match(await answer.text(), /^"employee","count","amount"\n"\S+ ?\S*","\d+","\d+\.\d\d"\n/);
    const [notice] = (await server.request('GET', 'v1/notifications')).body.data;
    assert.equal(notice!.attributes['notification'], 'App\\Notifications\\Reports\\ExportCompletedNotification');

    const address = 'v1/reports/appointments/by-staff?filter[business_id]=1&filter[type]=excel';
    // The last argument asks for Bulgarian, which must reach the name of the file although it is
    // written after the answer.
    await server.request('GET', address, undefined, 'bg');
    await wait(300);
    assert.equal((await exports()).body.data[0]!.attributes['file_name'], 'Резервации по служители.csv');
  });
});
