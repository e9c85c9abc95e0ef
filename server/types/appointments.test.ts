/*
 * Books appointments through the API and checks what the server derives from them: ends, totals,
 * filters, deletion and payment states. Each test gets a fresh server and signs in as the owner,
 * because bookings and deletions change the counts that others compare. Most tests go through
 * `book`, which makes one 45-minute service for client 40 in 2031, and `listed`, which counts what
 * a filter leaves for that client.
 */
import assert from 'node:assert/strict';
import { afterEach, beforeEach, describe, it } from 'node:test';
import { startTestServer, type TestServer } from '../testing';

const to = (type: string, id: string) => ({ data: { type, id } });

describe('appointments', () => {
  let server: TestServer;
  beforeEach(async () => {
    server = await startTestServer();
    await server.signIn('owner');
  });
  afterEach(() => server.close());

  async function book(time: string, employee: string, business = '1') {
    // The end is sent as nonsense to show that the server works it out and ignores what a client
    // claims.
    const service = {
      type: 'appointment-services',
      attributes: {
        start_at: `2031-05-14 ${time}`,
        duration: 45,
        price: 32.5,
        price_type: 'fixed',
        end_at: 'nonsense',
      },
      relationships: {
        servicePrice: to('service-prices', '1'),
        employees: { data: [{ type: 'employees', id: employee }] },
      },
    };
    const client = {
      type: 'appointment-clients',
      relationships: { client: to('clients', '40'), status: to('appointment-statuses', '2') },
    };
    // These records are new, so they are sent whole inside the attributes, while links to existing
    // records go in the usual `relationships`.
    const relationships = { services: { data: [service] }, clients: { data: [client] }, notifications: { data: [] } };
    const data = {
      type: 'appointments',
      attributes: { date: '2031-05-14', appointment_type: 'single', relationships },
      relationships: { business: to('businesses', business), location: to('locations', '1') },
    };
    return server.request('POST', 'v1/appointments?include=services.clients.client,currency', { data });
  }
  const listed = async (type: string, filter: string) =>
    (await server.request('GET', `v1/${type}?filter[client_id]=40&${filter}`)).body.data.length;

  it('books a service at the digits of the business’s clock and works out the rest', async () => {
    // 23:30 plus 45 minutes crosses midnight, so the end must fall on the next day at 00:15.
    const { status, body } = await book('23:30:00', '3');
    const booked = body.included.find(({ type }) => type === 'appointment-services')!.attributes;

    assert.equal(status, 201);
    assert.deepEqual([booked['start_at'], booked['end_at']], ['2031-05-14T23:30:00.000Z', '2031-05-15T00:15:00.000Z']);
    assert.equal(body.data.attributes['total_amount'], '32.50');
    assert.ok(Number(body.data.attributes['local_id']) > 1000, 'it has a number');
    assert.equal(body.included.find(({ type }) => type === 'clients')!.id, '40');
  });

  it('books nobody who is another business’s client', async () => {
    // Client 40 does not belong to business 2, so the booking is refused.
    assert.equal((await book('10:00:00', '3', '2')).status, 422);
  });

  const between = (from: string, to: string) =>
    `filter[between][0]=2031-05-14T${from}:00.000Z&filter[between][1]=2031-05-14T${to}:00.000Z`;
  // The booking runs from 10:00 to 10:45. A window that only touches it, ending at 10:00 or
  // starting at 10:45, finds nothing; one minute of overlap is enough. A filter with several ids
  // needs one match, but separate filters must all pass: employee 3 with resource 1 gives 0, as no
  // resource was booked.
  const filters: [filter: string, expected: number][] = [
    [between('09:00', '10:00'), 0],
    [between('09:00', '10:15'), 1],
    [between('10:44', '12:00'), 1],
    [between('10:45', '12:00'), 0],
    ['filter[employee_ids][0]=1&filter[employee_ids][1]=3', 1],
    ['filter[employee_ids][0]=1', 0],
    ['filter[employee_ids][0]=3&filter[resource_ids][0]=1', 0],
    ['filter[service_category_id]=1&filter[service_id]=1,2&filter[location_id]=1&filter[employee_id]=3', 1],
    ['filter[service_category_id]=2', 0],
    ['filter[date_from]=2031-05-14&filter[date_to]=2031-05-14', 1],
    ['filter[created_channel]=shared_mobile_application', 0],
    ['filter[keywords]=blow', 1],
  ];
  it('finds a booked service by time, people, service and day', async () => {
    await book('10:00:00', '3');
    const found = [];
    // Builds the same pairs as the table, so a failure shows which filter gave which count.
    for (const [filter] of filters) found.push([filter, await listed('appointment-services', filter)]);

    assert.deepEqual(found, filters);
  });

  it('takes the services of a deleted appointment out of every list, but not its clients', async () => {
    const { body } = await book('10:00:00', '3');
    await server.request('DELETE', `v1/appointments/${body.data.id}`);

    assert.equal(await listed('appointment-services', ''), 0);
    // The service is still stored and can be listed as deleted.
    assert.equal(await listed('appointment-services', 'filter[only_trashed]=1'), 1);
    // The client's entry stays, and its employee filter still works because it reads the services
    // of deleted appointments too.
    assert.equal(await listed('appointment-clients', 'filter[employee_id]=3'), 1);
  });

  it('tells clients by what they have paid', async () => {
    // Reads the total from the page data, since the list itself holds one page only.
    const count = async (state: string) =>
      (await server.request('GET', `v1/appointment-clients?filter[business_id]=1&filter[paid_status]=${state}`)).body
        .meta.page['total']!;
    const before = [await count('unpaid'), await count('paid'), await count('void')];
    // One sale is enough. The expected counts rely on it being the paid sale of a client's entry
    // that has no other live sale.
    const { body } = await server.request('GET', 'v1/sales?filter[business_id]=1&filter[client_id]=4&page[size]=1');
    await server.request('DELETE', `v1/sales/${body.data[0]!.id}`);

    assert.ok((await count('partial-paid')) > 0, 'some have paid a part');
    // Deleting the sale moves its entry from paid to void, not back to unpaid.
    assert.deepEqual(
      [await count('unpaid'), await count('paid'), await count('void')],
      [before[0], before[1]! - 1, before[2]! + 1],
    );
  });
});
