/*
 * Checks that replacing the prices of a service does not cut off bookings made at an old price. It
 * picks a booked price from the test data, replaces it through the API and follows the links
 * again.
 */
import assert from 'node:assert/strict';
import { after, before, describe, it } from 'node:test';
import { startTestServer, type TestServer } from '../testing';

describe('services', () => {
  let server: TestServer;
  before(async () => {
    server = await startTestServer();
    await server.signIn('owner');
  });
  after(() => server.close());

  it('keep the bookings of a price that is offered no more', async () => {
    const { store } = server;
    // The case needs a booking that names a price, as it has nothing to follow otherwise.
    const booked = store.rows('appointment-services').find((row) => store.linkedOne(row, 'servicePrice'))!;
    const price = store.linkedOne(booked, 'servicePrice')!;
    const service = store.linkedOne(price, 'service')!;
    const read = async (path: string, type: string) =>
      (await server.request('GET', path)).body.included.filter((row) => row.type === type).map(({ id }) => id);
    const bookings = async () =>
      (await server.request('GET', `v1/appointment-services?filter[service_id]=${service.id}`)).body.meta.page['total'];
    const count = await bookings();

    // The only price sent has no id, so it is a new one and every stored price is dropped.
    const relationships = { prices: { data: [{ attributes: { price: '19', duration: 30 } }] } };
    await server.request('PATCH', `v1/services/${service.id}`, { data: { attributes: { relationships } } });

    const path = `v1/appointment-services/${booked.id}?include=servicePrice.service`;
    assert.deepEqual(await read(path, 'services'), [service.id]);
    assert.equal(await bookings(), count);
    const offered = await read(`v1/services/${service.id}?include=prices`, 'service-prices');
    // The service offers just the new price, though the booking still leads through the old one.
    assert.deepEqual([offered.length, offered.includes(price.id)], [1, false]);
  });
});
