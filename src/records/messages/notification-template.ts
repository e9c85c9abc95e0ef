import { HttpParams } from '@angular/common/http';
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import { toOne } from '../../json-api/relationships';
import type { Language } from '../language';
import { injectLaterSession } from '../../core/session/later-session';
import type { NotificationChannel } from './notification-channel';

/** The text of one notification for one channel and language. */
export class NotificationTemplate extends BaseResource {
  override attributes = {
    /** The server's name for it: "App\Notifications\Clients\BirthdayNotification". */
    notification: '',
    active: true,
    /** The texts by field. */
    settings: {} as Record<string, unknown>,
  };
  override relationships = {
    language: toOne<Language>(),
    business: toOne<Business>(),
    notificationChannel: toOne<NotificationChannel>(),
  };
}

/** A notification and the channels that it may use. */
export interface NotificationTypes {
  data: {
    notification: string;
    channels: { notification_channel_id: number | string; name: string; enabled: boolean }[];
  }[];
}

@Injectable({ providedIn: 'root' })
export class NotificationTemplatesService extends BaseService<NotificationTemplate> {
  private readonly session = injectLaterSession();

  constructor() {
    super('notification-templates', NotificationTemplate);
  }

  loadSimpleNotifications(): Observable<NotificationTypes> {
    const params = new HttpParams({ fromObject: { business_id: this.session().business()?.id ?? '', simple: 1 } });
    return this.http.get<NotificationTypes>('v1/notification-templates/types', { params });
  }
}
