/*
 * Serves the part of the Pusher protocol that the client needs, on the port of the HTTP server. A
 * connecting client gets a socket id, has the endpoint sign it together with a channel name, and
 * shows that signature when it subscribes. Publishing then reaches the sockets remembered for the
 * channel. All of this lives in memory and ends with the process.
 */
import { createHmac, randomBytes } from 'node:crypto';
import type { Server } from 'node:http';
import { WebSocketServer, type WebSocket } from 'ws';
import type { Endpoint } from './http';
import { ApiError } from './json-api/api-error';

interface Message {
  event: string;
  channel?: string;
  data?: unknown;
}

/** The realtime channels of this server, in the protocol that the browser's client library speaks. */
export class Realtime {
  /** Made anew at every start: nothing to keep secret, nothing to configure. */
  readonly key = randomBytes(10).toString('hex');
  /**
   * Signs in the endpoint and checks in receive. Signatures from before a restart no longer match.
   */
  private readonly secret = randomBytes(16).toString('hex');
  /**
   * The sockets that have joined, by channel name. A channel keeps its entry, with an empty set,
   * after the last one leaves.
   */
  private readonly members = new Map<string, Set<WebSocket>>();
  /**
   * Opens no port: the upgrade handler below passes the connections in.
   */
  private readonly sockets = new WebSocketServer({ noServer: true });

  constructor(server: Server) {
    server.on('upgrade', (request, socket, head) => {
      // The question mark closes the key, so a longer path that merely begins with it does not
      // match.
      if (request.url?.startsWith(`/app/${this.key}?`)) {
        this.sockets.handleUpgrade(request, socket, head, (client) => this.welcome(client));
      } else {
        // Node leaves an upgrade request to its listener, so the connection would stay open if
        // nobody ended it here.
        socket.destroy();
      }
    });
  }

  /** Sends an event to everybody who has joined the channel. */
  publish(channel: string, event: string, data: unknown): void {
    for (const client of this.members.get(channel) ?? []) send(client, { event, channel, data });
  }

  publishToUser(userId: string, event: string, data: unknown): void {
    this.publish(userChannel(userId), event, data);
  }

  close(): void {
    // Cut without a closing handshake, so that no client can hold up the shutdown.
    for (const client of this.sockets.clients) client.terminate();
    this.sockets.close();
  }

  /** Lets a signed-in user join the private channel of their own, and no other. */
  readonly endpoint: Endpoint = {
    method: 'POST',
    path: 'broadcasting/auth',
    answer: ({ body, user }) => {
      const { socket_id: socketId, channel_name: channel } = body as { socket_id: string; channel_name: string };
      if (channel !== userChannel(user!.id)) throw new ApiError(403, { message: 'This channel is not yours.' });
      // Holds for this one connection and channel, because both are part of what is signed.
      return { auth: this.signature(socketId, channel) };
    },
  };

  private welcome(client: WebSocket): void {
    // Two random numbers from 0 to 16777215 joined by a dot, the form of a Pusher socket id.
    const socketId = `${randomBytes(3).readUIntBE(0, 3)}.${randomBytes(3).readUIntBE(0, 3)}`;
    send(client, { event: 'pusher:connection_established', data: { socket_id: socketId, activity_timeout: 120 } });
    client.on('message', (text: Buffer) => this.receive(client, socketId, JSON.parse(text.toString()) as Message));
    // Without this, publish would go on sending to closed sockets and the sets would keep them in
    // memory.
    client.on('close', () => this.members.forEach((clients) => clients.delete(client)));
  }

  private receive(client: WebSocket, socketId: string, { event, data }: Message): void {
    const { channel = '', auth } = (data ?? {}) as { channel?: string; auth?: string };
    if (event === 'pusher:ping') {
      send(client, { event: 'pusher:pong', data: {} });
    } else if (event === 'pusher:unsubscribe') {
      this.members.get(channel)?.delete(client);
    } else if (event === 'pusher:subscribe') {
      // Only private channels need a signature. It is computed again with the id of this very
      // socket, so one made for another connection fails.
      if (channel.startsWith('private-') && auth !== this.signature(socketId, channel)) {
        send(client, { event: 'pusher:subscription_error', channel, data: { type: 'AuthError', status: 401 } });
        return;
      }
      // Being a set, it holds a client that subscribes twice only once, and each event still
      // arrives once.
      this.members.set(channel, (this.members.get(channel) ?? new Set()).add(client));
      // The client library reports this internal event to its users as
      // pusher:subscription_succeeded.
      send(client, { event: 'pusher_internal:subscription_succeeded', channel, data: {} });
    }
  }

  private signature(socketId: string, channel: string): string {
    return `${this.key}:${createHmac('sha256', this.secret).update(`${socketId}:${channel}`).digest('hex')}`;
  }
}

function userChannel(userId: string): string {
  return `private-users.${userId}`;
}

/** The protocol carries an event's data as JSON text inside the JSON message. */
function send(client: WebSocket, { event, channel, data }: Message): void {
  // JSON.stringify drops undefined values, so a message without a channel simply has no such key.
  client.send(JSON.stringify({ event, channel, data: JSON.stringify(data) }));
}
