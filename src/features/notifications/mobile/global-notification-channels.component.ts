/*
 * Sets the channel boxes into a phone page, below a header and a hint. The page loads and saves
 * nothing itself: it hands the boxes a pause of 1000 and leaves the rest to them.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';

/** On which channels the business sends messages at all, on phones. */
@Component({
  selector: 'app-list',
  standalone: false,
  template: `
    <vn-mobile-header [title]="'Global Notification Channels' | translate" />
    <vn-mobile-content [background]="true">
      <div class="page">
        <vn-message type="info" [icon]="icons.help" [removeStorageKey]="messageKey">
          {{ 'channel_stop_warning' | translate }}
          <b>{{ 'Select the desired channels and activate them.' | translate }}</b>
        </vn-message>
        <app-channel-boxes [pause]="1000" />
      </div>
    </vn-mobile-content>
  `,
  styleUrl: './settings-page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GlobalNotificationChannelsComponent {
  /**
   * A template reaches only the members of its class, so the imported enum has to become a field
   * before the markup can name an icon.
   */
  protected readonly icons = IconsEnum;
  protected readonly messageKey = MessageStorageKeysEnum.globalNotificationChannelsStorageKey;
}
