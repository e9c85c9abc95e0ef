/*
 * Offers notification channels in a form select, labelled with their names. The class supplies an
 * unfiltered request and the label, and the base class handles loading and the options.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { NotificationChannelsService, type NotificationChannel } from '../../records/messages/notification-channel';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** All channels by which messages go out. */
@Component({
  selector: 'vn-form-select-notification-channel',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectNotificationChannelComponent extends RecordSelect<NotificationChannel> {
  override readonly label = input<string | false>('Notification Channels');
  /**
   * Replaces the base class's default option text. As an input it can still be set by the parent
   * template.
   */
  override readonly defaultOptionText = input('Please select notification channel');

  private readonly service = inject(NotificationChannelsService);

  constructor() {
    super('vn-form-select-notification-channel');
  }

  protected override request(): Observable<Answer<NotificationChannel>> {
    // No active filter is sent, so the server decides which channels are listed. No ttl or cache
    // method is given either, which leaves caching to the service's defaults.
    return this.service.all({ page: { number: 1, size: 999 } });
  }

  protected override labelOf({ attributes }: NotificationChannel): string {
    return attributes.name;
  }
}
