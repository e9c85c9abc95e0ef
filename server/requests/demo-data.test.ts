/*
 * Follows a new business from empty to filled with sample data, signing in as different users on
 * the way. The counts taken first prove that what is found later came from the requests.
 */
import assert from 'node:assert/strict';
import { after, it } from 'node:test';
import { startTestServer } from '../testing';

const server = await startTestServer();
after(() => server.close());

it('sample data fills a new business, for its owner alone and in the language asked for', async () => {
  await server.signIn('fresh');
  const { id } = (await server.request('GET', 'v1/businesses')).body.data[0]!;
  const count = async (type: string) =>
    (await server.request('GET', `v1/${type}?filter[business_id]=${id}`)).body.meta.page['total']!;
  const types = ['services', 'clients', 'employees', 'working-hours', 'appointment-services'];
  // The owner works there from the start.
  assert.deepEqual(await Promise.all(types.map(count)), [0, 0, 1, 0, 0]);

  await server.signIn('owner');
  // This owner cannot see the new business, so it answers as not found. The receptionist can see
  // business 1 but does not own it, hence 403.
  assert.equal((await server.request('POST', `v1/businesses/${id}/insert-demo-data`, {})).status, 404);
  await server.signIn('reception');
  assert.equal((await server.request('POST', 'v1/businesses/1/insert-demo-data', {})).status, 403);

  await server.signIn('fresh');
  assert.equal((await server.request('POST', `v1/businesses/${id}/insert-demo-data`, {})).status, 200);
  assert.equal((await Promise.all(types.map(count))).every(Boolean), true);
  // None of the sample clients may be barred from booking online.
  const blocked = `v1/clients?filter[business_id]=${id}&filter[accept_online_appointments]=0`;
  assert.equal((await server.request('GET', blocked)).body.meta.page['total'], 0);
  // A second run adds another set in Bulgarian beside the first: four services each, so eight
  // different names.
  await server.request('POST', `v1/businesses/${id}/insert-demo-data`, {}, 'bg');
  const services = (await server.request('GET', `v1/services?filter[business_id]=${id}`)).body.data;
  const names = new Set(services.map(({ attributes }) => attributes['name']));
  assert.deepEqual([names.size, names.has('Haircut'), names.has('Подстригване')], [8, true, true]);
});
