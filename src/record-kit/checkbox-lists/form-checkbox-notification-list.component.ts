/*
 * Offers notification channels as rows to tick, taken either from the server or from the business
 * that the session already holds. Both sources come back as an observable, so the loading in the
 * base class treats them alike.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { of, type Observable } from 'rxjs';
import { Translator } from '../../core/texts/translator';
import { CurrentSession } from '../../core/session/current-session';
import { NotificationChannelsService, type NotificationChannel } from '../../records/messages/notification-channel';
import { FormCheckboxListComponent } from '../../kit/inputs/checkbox/form-checkbox-list.component';
import { LoadedCheckboxList, type RecordList } from './loaded-checkbox-list';

/** The channels by which messages go out: all there are, or those of the business. */
@Component({
  selector: 'vn-form-checkbox-notification-list',
  imports: [FormCheckboxListComponent],
  template: '<vn-form-checkbox-list [label]="label()" [notFound]="notFound()" [isAnswered]="isAnswered()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormCheckboxNotificationListComponent extends LoadedCheckboxList<NotificationChannel> {
  readonly label = input('Notifications');
  readonly notFound = input('Not Found');
  /**
   * Read when the list loads, to choose between the two sources.
   */
  readonly type = input<'server' | 'business'>('server');
  readonly selectedNotifications = input<RecordList<NotificationChannel>>({ data: [] });

  protected override readonly selected = this.selectedNotifications;
  private readonly translator = inject(Translator);
  private readonly channels = inject(NotificationChannelsService);
  private readonly currentBusiness = inject(CurrentSession).business;

  constructor() {
    super('vn-form-checkbox-notification-list');
  }

  protected override request(): Observable<RecordList<NotificationChannel>> {
    // The base class makes no request without a business, so there is one here. This observable
    // gives its value and completes at once, which the base class needs, as it waits for the last
    // value before it fills the rows.
    if (this.type() === 'business') return of(this.currentBusiness()!.relationships.notificationChannels);
    return this.channels.all({ page: { number: 1, size: 999 } });
  }

  protected override getName({ attributes }: NotificationChannel): string {
    // The name of a channel serves as a key for the translator, so the row shows it in the
    // language of the user.
    return this.translator.translate(attributes.name);
  }
}
