import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { NotificationTemplatesService, type NotificationTypes } from '../../records/messages/notification-template';

/** A way to notify somebody. One that is not enabled shows, but cannot be chosen. */
export type AllowedChannel = NotificationTypes['data'][number]['channels'][number];

/** Which channels the business may use for each notification. */
@Injectable({ providedIn: 'root' })
export class AllowedChannels {
  private readonly templates = inject(NotificationTemplatesService);

  /** Gives the channels by notification, such as "Clients\AppointmentUpdatedNotification". */
  load(): Observable<(notification: string) => AllowedChannel[]> {
    return this.templates.loadSimpleNotifications().pipe(
      map(
        ({ data }) =>
          (name) =>
            data.find(({ notification }) => notification === `App\\Notifications\\${name}`)?.channels ?? [],
      ),
    );
  }
}
