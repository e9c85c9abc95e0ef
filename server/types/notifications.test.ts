/*
 * Checks over HTTP the counts that come with the list of notifications, and that marking as read
 * reaches only the signed-in user. Both cases share one server and its session, so each signs in
 * before it reads.
 */
import assert from 'node:assert/strict';
import { after, describe, it } from 'node:test';
import { startTestServer } from '../testing';

const server = await startTestServer();
after(() => server.close());

describe('notifications', () => {
  const read = async (path: string) => (await server.request('GET', `v1/${path}`)).body;

  it('come with the numbers of bookings and people that wait for an answer', async () => {
    await server.signIn('reception');
    const { meta } = await read('notifications?filter[unread]=1');
    const bookings = await read(
      'appointment-clients?filter[appointment_status_id]=1&filter[created_channel]=shared_mobile_application',
    );
    const people = await read('user-locations?filter[status]=waiting');

    assert.deepEqual((meta as unknown as { counts: object }).counts, {
      waiting_online_bookings: bookings.meta.page['total'],
      waiting_user_locations: people.meta.page['total'],
    });
    // Equal counts would also pass with nothing waiting, so this asks for at least one booking and
    // exactly three people.
    assert.deepEqual([bookings.meta.page['total']! > 0, people.meta.page['total']], [true, 3]);
  });

  it('are marked as read for the one who asks', async () => {
    const unread = async (name: string) => {
      await server.signIn(name);
      return (await read('notifications?filter[unread]=1')).meta.page['total'];
    };
    // This leaves reception signed in, so the owner has to sign in again before read-all.
    const before = await unread('reception');
    await server.signIn('owner');
    await server.request('POST', 'v1/notifications/read-all', []);

    assert.deepEqual([before, await unread('owner'), await unread('reception')], [1, 0, 1]);
  });
});
