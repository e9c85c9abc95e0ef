import { Injectable } from '@angular/core';
import type { Appointment } from '../appointments/appointment';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Client } from '../clients/client';
import { toOne } from '../../json-api/relationships';
import type { NotificationChannel } from './notification-channel';

/** A message that was sent. */
export class NotificationLog extends BaseResource {
  override attributes = {
    notifiable_type: '',
    /** The server's name for it. */
    notification: '',
    response: '',
    /** In euro. */
    price: 0 as number | string,
    created_at: '',
    /** Where it went to. */
    destination: '',
    /** Billed units. */
    quantity: '' as string | number,
  };
  override relationships = {
    channel: toOne<NotificationChannel>(),
    /** Who got it. */
    notifiable: toOne<Client>(),
    /** What it was about. */
    model: toOne<Appointment>(),
  };
}

@Injectable({ providedIn: 'root' })
export class NotificationLogsService extends BaseService<NotificationLog> {
  constructor() {
    super('notification-logs', NotificationLog);
  }
}
