import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import type { Client } from '../../../records/clients/client';
import type { NotificationChannel } from '../../../records/messages/notification-channel';
import { IconComponent } from '../../../kit/basics/icon/icon.component';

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
