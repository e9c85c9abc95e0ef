import { Injectable } from '@angular/core';
import { BaseResource } from './base-resource';
import { JsonApiService } from './json-api/json-api-service';

/** A way in which messages travel. */
export class NotificationChannel extends BaseResource {
  override attributes = {
    /** "fcm" for push messages, "sms" or "mail". */
    name: '',
    /** False inside a client who does not want messages this way. */
    active: true,
  };
}

@Injectable({ providedIn: 'root' })
export class NotificationChannelsService extends JsonApiService<NotificationChannel> {
  constructor() {
    super('notification-channels', NotificationChannel);
  }
}
