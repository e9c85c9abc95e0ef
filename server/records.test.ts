/*
 * Tests the record endpoints over HTTP, from lists and filters to nested saves and errors. The
 * expected names, ids and counts are those of the records that a test server starts with. Most
 * checks read the records again through the API instead of looking into the store.
 */
import assert from 'node:assert/strict';
import { afterEach, beforeEach, describe, it } from 'node:test';
import type { ResourceObject } from './json-api/document';
import { startTestServer, type TestServer } from './testing';

const names = (rows: ResourceObject[]) => rows.map(({ attributes }) => attributes['name']);

describe('records', () => {
  let server: TestServer;
  // Started anew for each test, since some change what others expect: location 1 becomes Harbour
  // in one test and is listed as Lake Street in another.
  beforeEach(async () => {
    server = await startTestServer();
    await server.signIn('owner');
  });
  afterEach(() => server.close());

  it('gives one page of a list and says how many there are', async () => {
    // 18 locations at 15 a page leave three for the second page.
    const { body } = await server.request('GET', 'v1/locations?filter[business_id]=2&page[number]=2');

    assert.deepEqual(names(body.data), ['SoHo', 'Tribeca', 'Williamsburg']);
    assert.deepEqual(body.meta.page, { 'current-page': 2, 'last-page': 2, 'per-page': 15, total: 18 });
  });

  it('gives an empty page past the end', async () => {
    // A page past the end is still a valid question, so it gets 200 and an empty list, not 404.
    const { status, body } = await server.request('GET', 'v1/locations?page[number]=99');

    assert.equal(status, 200);
    assert.deepEqual(body.data, []);
  });

  // Ids may come as an indexed list or joined by commas. An empty value or the text null switches
  // a filter off, as the case that combines them with an id shows.
  const filters: [query: string, expected: string[]][] = [
    ['filter[active]=0', ['Closed Doors']],
    ['filter[keywords]=chain of', ['Chain of Salons']],
    ['filter[ids][0]=1&filter[ids][1]=3', ['Studio Varnel', 'Solo Chair']],
    ['filter[id]=1,3', ['Studio Varnel', 'Solo Chair']],
    ['filter[id]=1&filter[keywords]=&filter[active]=null', ['Studio Varnel']],
    ['filter[only_trashed]=1', []],
    ['filter[date_from]=2999-01-01', []],
  ];
  for (const [query, expected] of filters) {
    it(`finds businesses by ${query}`, async () => {
      const { body } = await server.request('GET', `v1/businesses?sort=created_at&${query}`);

      // Sorted on both sides, because these cases are about which businesses are found and not
      // about their order. The copy keeps sort from changing the table.
      assert.deepEqual(names(body.data).sort(), [...expected].sort());
    });
  }

  it('sorts by several keys and shows lists without a key in their own order', async () => {
    // Ascending by active puts the one inactive business first; the minus then sorts the others by
    // name from the end of the alphabet.
    const sorted = await server.request('GET', 'v1/businesses?sort=active,-name');
    // Sent without a sort key. The expected order is not alphabetical, so a list that fell back to
    // names would fail.
    const own = await server.request('GET', 'v1/locations?filter[business_id]=1');

    assert.deepEqual(names(sorted.body.data).slice(0, 2), ['Closed Doors', 'Studio Varnel']);
    assert.deepEqual(names(own.body.data), ['Lake Street', 'Old Town', 'Mall']);
  });

  it('names only the relationships asked for, and brings every record once', async () => {
    const { body } = await server.request(
      'GET',
      'v1/employees?include=business.currency,locations&fields[currencies]=code',
    );

    // The currency is asked for through the business, so it must not show up among the employee's
    // own relationships.
    assert.deepEqual(Object.keys(body.data[0]!.relationships), ['business', 'locations']);
    const currencies = body.included.filter(({ type }) => type === 'currencies');
    assert.deepEqual(
      currencies.map(({ attributes }) => attributes),
      [{ code: 'INR' }, { code: 'USD' }, { code: 'EUR' }],
    );
    // If a record came twice, the set of type and id would be smaller than the list.
    assert.equal(new Set(body.included.map(({ type, id }) => `${type}/${id}`)).size, body.included.length);
  });

  it('changes what was sent and ignores what only the server may set', async () => {
    // Read first, so that the later comparison needs no fixed number.
    const { reviews_count } = (await server.request('GET', 'v1/locations/1')).body.data.attributes;
    // One name to change, one field that exists but belongs to the server, and one that does not
    // exist. The last two are dropped without failing the request.
    const attributes = { name: 'Harbour', reviews_count: 99, surprise: 1 };
    const { status, body } = await server.request('PATCH', 'v1/locations/1', { data: { attributes } });

    assert.equal(status, 200);
    assert.equal(body.data.attributes['name'], 'Harbour');
    assert.equal(body.data.attributes['reviews_count'], reviews_count);
    assert.ok(!('surprise' in body.data.attributes));
  });

  it('deletes softly and restores', async () => {
    const business = { data: { type: 'businesses', id: '1' } };
    const data = { attributes: { name: 'Pop-up' }, relationships: { business } };
    const created = await server.request('POST', 'v1/locations', { data });
    assert.equal(created.status, 201);
    const path = `v1/locations/${created.body.data.id}`;
    // Looks in the list, which leaves deleted records out, whereas a request by id still finds
    // them.
    const listed = async () =>
      names((await server.request('GET', 'v1/locations?filter[business_id]=1')).body.data).includes('Pop-up');

    const deleted = await server.request('DELETE', path);
    assert.deepEqual([deleted.status, deleted.body, await listed()], [204, null, false]);
    assert.notEqual((await server.request('GET', path)).body.data.attributes['deleted_at'], null);
    // Restoring has no endpoint of its own: it is an ordinary change that empties deleted_at.
    await server.request('PATCH', path, { data: { attributes: { deleted_at: null } } });
    assert.equal(await listed(), true);
  });

  it('saves nested records with their owner: changes, creates and removes', async () => {
    // The records themselves travel inside the attributes. The empty list under relationships goes
    // along with them and must not detach what was just saved.
    const nested = (...locations: object[]) => ({
      data: {
        attributes: { relationships: { locations: { data: locations } } },
        relationships: { locations: { data: [] } },
      },
    });
    const read = async () =>
      (await server.request('GET', 'v1/businesses/6?include=locations')).body.included.map(({ id, attributes }) => [
        id,
        attributes['name'],
      ]);

    // Neither record has an id, so both are created.
    await server.request(
      'PATCH',
      'v1/businesses/6',
      nested({ attributes: { name: 'A' } }, { attributes: { name: 'B' } }),
    );
    const [[first], [second]] = (await read()) as [string[], string[]];
    // The list sent is the complete new list: the second record is changed by its id, and the
    // first is removed because it is missing.
    await server.request('PATCH', 'v1/businesses/6', nested({ id: second, attributes: { name: 'B2' } }));

    assert.deepEqual(await read(), [[second, 'B2']]);
    // Gone even by id, unlike a record deleted through its own path, which can still be read.
    assert.equal((await server.request('GET', `v1/locations/${first}`)).status, 404);
  });

  it('changes a setting by group and key and keeps the others', async () => {
    // Carries no id, so the group and the key alone have to find the existing setting.
    const setting = { attributes: { group: 'payments', key: 'required_cash_register', value: true } };
    const data = {
      attributes: { relationships: { settings: { data: [setting] } } },
      relationships: { settings: { data: [] } },
    };
    const settings = async () =>
      (await server.request('GET', 'v1/businesses/3?include=settings')).body.included.map(
        ({ attributes }) => attributes,
      );
    const before = await settings();
    await server.request('PATCH', 'v1/businesses/3', { data });

    // Built from the earlier state, so a setting that was lost, added or moved fails the
    // comparison too.
    const changed = before.map((old) => (old['key'] === 'required_cash_register' ? setting.attributes : old));
    assert.deepEqual(await settings(), changed);
  });

  it('refuses a save field by field and changes nothing', async () => {
    // The first location is valid and the second is not; one error is enough to refuse the whole
    // save.
    const nested = { locations: { data: [{ attributes: { name: 'Fine' } }, { attributes: { name: '' } }] } };
    const { status, body } = await server.request('PATCH', 'v1/businesses/1', {
      data: { attributes: { name: 'Changed', relationships: nested } },
    });

    assert.equal(status, 422);
    assert.deepEqual(body.errors, { name: ['The name field is required.'] });
    // The new name was valid in itself, so finding the old one shows that nothing was written
    // ahead of the check.
    assert.equal((await server.request('GET', 'v1/businesses/1')).body.data.attributes['name'], 'Studio Varnel');
  });

  it('takes a new order', async () => {
    // Only two of the three locations are sent. The third keeps its place at the end.
    const order = [
      { id: '1', order_index: 1 },
      { id: '2', order_index: 0 },
    ];
    await server.request('POST', 'v1/reorder', { type: 'locations', order });

    const { body } = await server.request('GET', 'v1/locations?filter[business_id]=1');
    assert.deepEqual(names(body.data), ['Old Town', 'Lake Street', 'Mall']);
  });

  it('answers unknown types, records and bodies as errors', async () => {
    // None of these changes anything, so they can run at once. The last one names an existing
    // location, which leaves the missing data as the reason for its 400.
    const answers = await Promise.all([
      server.request('GET', 'v1/dragons'),
      server.request('GET', 'v1/locations/9999'),
      server.request('PATCH', 'v1/locations/1', {}),
    ]);

    assert.deepEqual(
      answers.map(({ status }) => status),
      [404, 404, 400],
    );
  });
});
