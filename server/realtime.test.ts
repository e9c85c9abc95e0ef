/*
 * Connects the real Pusher client to a test server and checks which private channels it may join.
 * Both tests share one server and one connection, signed in as the owner, whose user id is 1.
 */
import assert from 'node:assert/strict';
import { after, describe, it } from 'node:test';
import Pusher, { type Channel } from 'pusher-js';
import { startTestServer } from './testing';

const server = await startTestServer();
// Comes before the client is made, because the token is copied into its headers at that moment.
await server.signIn('owner');
const { hostname, port } = new URL(server.apiUrl);
const client = new Pusher(server.realtime.key, {
  cluster: 'eu',
  wsHost: hostname,
  wsPort: Number(port),
  forceTLS: false,
  enabledTransports: ['ws', 'wss'],
  channelAuthorization: {
    transport: 'ajax',
    endpoint: `${server.apiUrl}broadcasting/auth`,
    headers: { Authorization: `Bearer ${server.token()}` },
  },
});
after(async () => {
  client.disconnect();
  await server.close();
});

describe('realtime channels', () => {
  const event = (channel: Channel, name: string) =>
    new Promise<unknown>((resolve) => channel.bind(name, (data: unknown) => resolve(data)));

  it('brings the real client the events of the user’s own channel', async () => {
    const channel = client.subscribe('private-users.1');
    await event(channel, 'pusher:subscription_succeeded');
    // Bound before publishing and awaited afterwards, or the event could arrive with nobody
    // listening.
    const received = event(channel, 'notifications.database.created');
    // Quotes and Cyrillic letters show that the data survives being JSON inside JSON.
    server.realtime.publishToUser('1', 'notifications.database.created', { name: 'Мария "М" ' });

    assert.deepEqual(await received, { name: 'Мария "М" ' });
  });

  it('keeps the channels of others closed', async () => {
    const refused = await event(client.subscribe('private-users.2'), 'pusher:subscription_error');

    // 403 comes from the endpoint that signs; the socket itself would answer a wrong signature
    // with 401.
    assert.equal((refused as { status: number }).status, 403);
  });
});
