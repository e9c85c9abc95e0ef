import { HttpParams } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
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

/** A way in which one kind of notification can be sent. */
export interface TypeChannel {
  /** "mail", "sms" or "fcm" for push messages. */
  name: string;
  /** Whether the business has switched it on for this kind. */
  enabled: boolean;
  notification_channel_id: number;
  /** The fields of a template with the server's rules: "required|min:10|max:255". */
  fields: Record<string, string>;
  /** The message that goes out while the business has no template, with examples in place of its variables. */
  preview: object | string;
  /** How many SMS that message takes. */
  parts: number;
}

/** A kind of notification that the platform sends to clients or employees. A record only for lists: nobody saves it. */
export class NotificationType extends BaseResource {
  /** The server's name for it, as in `NotificationTemplate`. */
  notification = '';
  channels: TypeChannel[] = [];
  /** What templates may name, with markup that explains it. */
  variables: Record<string, string> = {};

  /** Takes an entry of the server's answer. */
  deserialize(entry: object): this {
    Object.assign(this, entry);
    this.id = this.notification;
    return this;
  }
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

  protected override newestLike({
    attributes,
    relationships,
  }: NotificationTemplate): Observable<{ data: readonly NotificationTemplate[] }> {
    return this.all({
      include: ['language', 'notificationChannel'],
      remotefilter: { business_id: relationships.business.data?.id, notification: attributes.notification },
    });
  }

  /** All kinds with everything that their templates need. */
  loadTypes(): Observable<NotificationType[]> {
    const params = new HttpParams({ fromObject: { business_id: this.session().business()?.id ?? '' } });
    return this.http
      .get<{ data: object[] }>('v1/notification-templates/types', { params })
      .pipe(map(({ data }) => data.map((entry) => new NotificationType().deserialize(entry))));
  }

  /** The message that the server makes of a template, saved or not, and the SMS that it takes. */
  preview(template: NotificationTemplate): Observable<{ data: { preview: object | string; parts: number } }> {
    const { type, attributes, relationships } = template.toRequest();
    return this.http.post<{ data: { preview: object | string; parts: number } }>('v1/notification-templates/preview', {
      data: { type, attributes, relationships },
    });
  }

  /** Only their names and channels. */
  loadSimpleNotifications(): Observable<NotificationTypes> {
    const params = new HttpParams({ fromObject: { business_id: this.session().business()?.id ?? '', simple: 1 } });
    return this.http.get<NotificationTypes>('v1/notification-templates/types', { params });
  }
}
