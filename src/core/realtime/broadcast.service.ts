import { inject, Injectable } from '@angular/core';
import type { Channel, default as Pusher } from 'pusher-js';
import { CredentialsService } from '../session/credentials.service';
import { environment } from '../environment/environment';
import { AppEventsEnum } from '../events/app-events.enum';
import { EventQueueService } from '../events/event-queue.service';
import { Logger } from '../log/logger';

const broadcastNotification = 'Illuminate\\Notifications\\Events\\BroadcastNotificationCreated';

/** Server events of the user's channel and the app events that they become. */
const appEvents: Record<string, AppEventsEnum> = {
  'notifications.database.created': AppEventsEnum.DatabaseNotificationsUpdated,
  'online.appointment.client.status.changed': AppEventsEnum.OnlineAppointmentChanged,
  'online.appointment.deleted': AppEventsEnum.OnlineAppointmentChanged,
};

/** Hears what the server tells the signed-in user, so that counts and prices refresh by themselves. */
@Injectable({ providedIn: 'root' })
export class BroadcastService {
  private readonly logger = new Logger('BroadcastService');
  private readonly credentials = inject(CredentialsService);
  private readonly events = inject(EventQueueService);
  private client?: Pusher;
  private channel?: Channel;
  private joined?: Channel;
  private wanted: string | null = null;

  /** Joins the user's private channel; a later call renews the permission and a lost connection. */
  async subscribeUserPrivateChannel(userId: number | string): Promise<void> {
    const name = `private-users.${userId}`;
    this.wanted = name;
    if (!environment.pusher.key) return;
    try {
      const { default: Pusher } = await import('pusher-js');
      if (this.wanted !== name) return;
      this.client ??= this.connect(Pusher);
      if (this.client.connection.state !== 'connected') this.client.connect();
      if (this.channel?.name === name && this.channel.subscribed) return;
      if (this.channel && this.channel.name !== name) this.client.unsubscribe(this.channel.name);
      this.channel?.unbind();
      this.channel = this.client.subscribe(name);
      this.bind(this.channel);
    } catch (err) {
      this.logger.error('err', err);
    }
  }

  unsubscribeAll(): void {
    this.wanted = null;
    if (this.channel) this.client?.unsubscribe(this.channel.name);
    this.channel?.unbind();
    this.channel = undefined;
    this.client?.disconnect();
  }

  private connect(PusherClient: typeof Pusher): Pusher {
    const { key, cluster, host, port, authEndpoint } = environment.pusher;
    const isLoopback = ['localhost', '127.0.0.1', '[::1]'].includes(host);
    return new PusherClient(key, {
      cluster,
      forceTLS: !isLoopback,
      // With a host of one's own the other transports would ask the service's hosts; a loopback one has no TLS.
      ...(host
        ? { wsHost: host, wsPort: port, wssPort: port, enabledTransports: isLoopback ? ['ws'] : ['ws', 'wss'] }
        : {}),
      channelAuthorization: {
        transport: 'ajax',
        endpoint: authEndpoint,
        headersProvider: () => ({
          Accept: 'application/vnd.api+json',
          Authorization: `Bearer ${this.credentials.credentials?.access_token ?? ''}`,
        }),
      },
    });
  }

  private bind(channel: Channel): void {
    channel.bind('pusher:subscription_succeeded', () => {
      // What happened while the connection was lost, such as in a closed laptop, was told to nobody.
      if (this.joined === channel) this.events.publish(AppEventsEnum.DatabaseNotificationsUpdated);
      this.joined = channel;
    });
    for (const [serverEvent, appEvent] of Object.entries(appEvents)) {
      channel.bind(serverEvent, (data: unknown) => {
        this.logger.debug(serverEvent, data);
        this.events.publish(appEvent, data);
      });
    }
    channel.bind(broadcastNotification, (data: { type?: string }) => {
      this.logger.debug(broadcastNotification, data);
      if (data.type === 'marketing-campaign.calculate-prices') {
        this.events.publish(AppEventsEnum.MarketingCampaignCalculatePrices, data);
      }
    });
  }
}
