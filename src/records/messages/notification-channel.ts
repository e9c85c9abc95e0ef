import { inject, Injectable } from '@angular/core';
import { Logger } from '../../core/log/logger';
import { BaseResource } from '../../json-api/base-resource';
import { centred, DialogOpener, type Opener } from '../../kit/dialogs/dialog-opener';
import { JsonApiService } from '../../json-api/json-api-service';

/** A way in which messages travel. */
export class NotificationChannel extends BaseResource {
  override attributes = {
    /** "fcm" for push messages, "sms" or "mail". */
    name: '',
    /** False inside a client who does not want messages this way. */
    active: true,
  };
}

export interface CountryPrice {
  iso: string;
  name: string;
  unit_price: number;
}

/** Its screens come with it. */
const notifications = () => import('../../features/notifications/mobile/notifications.module');

@Injectable({ providedIn: 'root' })
export class NotificationChannelsService extends JsonApiService<NotificationChannel> {
  private readonly logger = new Logger('NotificationChannelsService/NotificationChannel');
  private readonly dialogs = inject(DialogOpener);

  constructor() {
    super('notification-channels', NotificationChannel);
  }

  /** What a message costs on each channel. */
  openTypes(): Promise<void> {
    return this.show({
      modules: [notifications],
      screen: () => notifications().then(({ TypesComponent }) => TypesComponent),
      options: centred('md'),
    });
  }

  /** What a message costs on one channel in each country. */
  openTypeByCountry(type: string, countries: CountryPrice[]): Promise<void> {
    return this.show({
      modules: [notifications],
      screen: () => notifications().then(({ ByCountryComponent }) => ByCountryComponent),
      inputs: { type, countries },
      options: centred('md'),
    });
  }

  /** Resolves whatever happens: nobody waits for an outcome. */
  private show<Screen>(opener: Opener<Screen, unknown>): Promise<void> {
    return this.dialogs
      .open<Screen, unknown, void>(opener)
      .catch((reason: unknown) => this.logger.debug('closed', reason));
  }
}
