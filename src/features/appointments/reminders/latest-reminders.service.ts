/*
 * Fetches sets of suggested reminders for the current business and turns the plain answer into
 * records that a form can hold. `load` is the way in and `suggestedNotifications` the way out;
 * once that signal has sets, it also serves as the cache. The class is not provided in root, so
 * the sets live as long as the injector that provides it, such as that of the reminders component.
 */
import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable, signal } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import {
  AppointmentNotificationsService,
  type AppointmentNotification,
} from '../../../records/appointments/appointment-notification';
import { NotificationChannelsService } from '../../../records/messages/notification-channel';

type Suggestion = Partial<AppointmentNotification['attributes']> & {
  channel: { id: number | string; name: string };
};

/** The sets of reminders that recent appointments had, the latest first. They are asked for until there are some. */
@Injectable()
export class LatestReminders {
  readonly suggestedNotifications = signal<readonly AppointmentNotification[][]>([]);

  private readonly logger = new Logger('AppointmentFormComponent');
  private readonly http = inject(HttpClient);
  private readonly business = inject(CurrentSession).business;
  private readonly reminders = inject(AppointmentNotificationsService);
  private readonly channels = inject(NotificationChannelsService);

  /** Resolves also after a failure, which leaves them empty. */
  async load(): Promise<void> {
    // An empty answer or a failure leaves the signal empty, so the next call asks again.
    if (this.suggestedNotifications().length) return;
    const params = new HttpParams({ fromObject: { business_id: this.business()?.id ?? '' } });
    try {
      const { data } = await lastValueFrom(
        this.http.get<{ data: Record<string, Suggestion[]> }>('v1/appointments/notifications/suggestion', { params }),
      );
      // The keys are numbers, which JavaScript puts in ascending order.
      const groups = Object.values(data).reverse();
      // Keys 7, 12 and 9 are listed as 7, 9, 12 and reversed to 12, 9, 7. This takes a higher key
      // for a more recent set.
      this.suggestedNotifications.set(groups.map((group) => group.map((suggestion) => this.toReminder(suggestion))));
    } catch (err) {
      this.logger.error('err', err);
    }
  }

  private toReminder(suggestion: Suggestion): AppointmentNotification {
    const reminder = this.reminders.new();
    const channel = this.channels.new();
    // The channel is put together from the id and name in the suggestion, without a request of its
    // own. Its id becomes text, and `isNew` is false because the server already has it.
    Object.assign(channel, { id: String(suggestion.channel.id), isNew: false });
    Object.assign(channel.attributes, { name: suggestion.channel.name, active: true });
    reminder.fillAttributes(suggestion);
    // The suggestion carries its channel as a plain object; a reminder holds it as a relationship,
    // so it is set separately.
    reminder.relationships.channel.data = channel;
    return reminder;
  }
}
