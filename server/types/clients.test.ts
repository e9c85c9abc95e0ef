/*
 * Tests the client records through HTTP requests against a running test server, signed in as the
 * owner. The tests cover searching, the channels that a client does not want, the answer to a
 * refused client, merging two clients and taking over contacts in a batch. Where something is
 * changed, a later request reads it back, so the assertions check what the server kept and not
 * just what it answered.
 */
import assert from 'node:assert/strict';
import { afterEach, beforeEach, describe, it } from 'node:test';
import { startTestServer, type TestServer } from '../testing';

describe('clients', () => {
  let server: TestServer;
  // Several tests change clients, and the merge marks one as deleted, so each test starts a server
  // of its own and signs in again.
  beforeEach(async () => {
    server = await startTestServer();
    await server.signIn('owner');
  });
  // The result of close is returned, so that the test runner can wait for it.
  afterEach(() => server.close());
  const business = { data: { type: 'businesses', id: '1' } };

  // The same phone number is found in national form, with its country code and spaces, and with
  // the code but no plus. The short pieces 0142, 888 and 359 find nobody. The plus is written as
  // %2B because a bare one in a query is read as a space.
  const filters: [filter: string, expected: string[]][] = [
    ['keywords=laura minkova', ['Laura']],
    ['keywords=0142', []],
    ['keywords=888', []],
    ['keywords=0885550101', ['Ana']],
    ['keywords=%2B359 885 550 101', ['Ana']],
    ['keywords=359885550101', ['Ana']],
    ['keywords=359', []],
    ['groups=2', ['Alexandra', 'Ana']],
    ['has_user=1', ['Peter']],
    ['birthdate=02-29', ['Silvia']],
    ['only_trashed=1', ['Old']],
  ];
  for (const [filter, expected] of filters) {
    it(`finds clients by ${filter}`, async () => {
      // Replacing the equals sign closes the bracket: "groups=2" becomes filter[groups]=2. Sorting
      // by first name fixes the order, so Alexandra can be expected before Ana.
      const { body } = await server.request(
        'GET',
        `v1/clients?filter[business_id]=1&sort=first_name&filter[${filter.replace('=', ']=')}`,
      );

      assert.deepEqual(
        body.data.map(({ attributes }) => attributes['first_name']),
        expected,
      );
    });
  }

  it('switches a channel off for one client and leaves the channel as it is', async () => {
    // The name "x" differs from the stored one on purpose of the check below: if the nested
    // channel were saved as a record, the name would change along with the active flag.
    const channel = (id: string, active: boolean) => ({
      type: 'notification-channels',
      id,
      attributes: { name: 'x', active },
    });
    const nested = { notificationChannels: { data: [channel('1', true), channel('3', false)] } };
    await server.request('PATCH', 'v1/clients/1', { data: { attributes: { relationships: nested } } });

    const { body } = await server.request('GET', 'v1/clients/1?include=disabledNotificationChannels');
    // Channel 3 is now listed as disabled for the client, yet it still has its own name and is
    // active, although the request said "x" and false.
    assert.deepEqual(body.included, [
      { type: 'notification-channels', id: '3', attributes: { name: 'sms', active: true }, relationships: {} },
    ]);
  });

  it('answers a refused client with a list of faults', async () => {
    const { status, body } = await server.request('POST', 'v1/clients', {
      data: { attributes: {}, relationships: { business } },
    });

    assert.equal(status, 422);
    // The whole list is compared, so a second fault or a missing title fails too.
    assert.deepEqual(body.errors, [{ title: 'Unprocessable Entity', detail: 'The first name field is required.' }]);
  });

  it('moves only what was ticked to the client that is kept', async () => {
    // The total comes from the page data and not from the number of rows returned, so it holds
    // even if the visits span several pages.
    const visits = async (id: string) =>
      (await server.request('GET', `v1/appointment-clients?filter[client_id]=${id}`)).body.meta.page['total']!;
    // Groups and notes arrive in one list. Groups have a name, notes have the text in note, so one
    // of the two identifies each entry.
    const read = async () => {
      const { body } = await server.request('GET', 'v1/clients/1?include=groups,notes');
      return body.included.map(({ attributes }) => attributes['name'] ?? attributes['note']);
    };
    // Both counts must be read before the merge, as their sum is what client 1 should have
    // afterwards.
    const [mine, theirs] = [await visits('1'), await visits('4')];
    // Notes are the one thing not ticked. The full list of groups and notes is compared later, so
    // a note that moved along would make the test fail.
    const choice = { delete: true, appointments: true, sales: true, notes: false, discounts: true, groups: true };
    const merged = await server.request('POST', 'v1/clients/1/merge', { clients: [{ ...choice, id: 4 }] });

    assert.equal(merged.status, 200);
    assert.equal(await visits('1'), mine + theirs);
    assert.deepEqual(await read(), ['Regulars', 'VIP', 'Winter 2023', 'Colour club']);
    // The merged client can still be read by its id; it is marked as deleted rather than gone. The
    // request after it tries to merge client 1 into itself, which is refused with 422.
    assert.notEqual((await server.request('GET', 'v1/clients/4')).body.data.attributes['deleted_at'], null);
    assert.equal(
      (await server.request('POST', 'v1/clients/1/merge', { clients: [{ ...choice, id: '1' }] })).status,
      422,
    );
  });

  it('takes over contacts with their notes and a birthday in words', async () => {
    // A contact from a phone may have no first name; a last name is enough. The birthday in words
    // must come back as 2024-01-02, the same day without a shift by time zone.
    const contact = {
      id: '',
      type: 'clients',
      attributes: { last_name: 'Only', birthdate: 'Tue Jan 02 2024' },
      relationships: { business, notes: { data: [{ type: 'notes', attributes: { note: 'From the phone' } }] } },
    };
    await server.request('POST', 'v1/clients/batch/create', { data: { resources: [contact] } });

    const { body } = await server.request('GET', 'v1/clients?filter[keywords]=only&include=notes');
    assert.equal(body.data[0]!.attributes['birthdate'], '2024-01-02');
    assert.equal(body.included[0]!.attributes['note'], 'From the phone');
  });
});
