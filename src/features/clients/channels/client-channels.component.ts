import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { IconsEnum } from '../../../core/enums/icons.enum';
import { TranslatePipe } from '../../../core/i18n/translator';
import type { Client } from '../../../resources/client';
import type { NotificationChannel } from '../../../resources/notification-channel';
import { IconComponent } from '../../../ui/icon/icon.component';

/** The ways in which the business writes to its clients, crossed out where this client does not want it. */
@Component({
  selector: 'vn-client-channels',
  imports: [IconComponent, NgbTooltip, TranslatePipe],
  templateUrl: './client-channels.component.html',
  styleUrl: './client-channels.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientChannelsComponent {
  /** With `disabledNotificationChannels`. */
  readonly client = input.required<Client>();
  /** All channels of the client's business. */
  readonly channels = input<readonly NotificationChannel[]>([]);

  protected isActiveChannel({ id }: NotificationChannel): boolean {
    return !this.client().relationships.disabledNotificationChannels.data.some((channel) => channel.id === id);
  }

  protected getIcon({ attributes }: NotificationChannel): string | undefined {
    return IconsEnum[attributes.name as keyof typeof IconsEnum];
  }
}
