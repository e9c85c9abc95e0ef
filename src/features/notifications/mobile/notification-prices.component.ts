/*
 * Shows hints, a picture and a button on a phone page. The hints come from a fixed array that the
 * template loops over. The button passes on to the channels service, so the page requests no
 * prices itself.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { NotificationChannelsService } from '../../../records/messages/notification-channel';

/** Leads to what messages cost, on phones. */
@Component({
  selector: 'app-prices',
  standalone: false,
  template: `
    <vn-mobile-header [title]="'Notification Prices' | translate" />
    <vn-mobile-content [background]="true">
      <div class="page">
        @for (message of messages; track message.key) {
          <vn-message type="info" [icon]="icons.help" [removeStorageKey]="message.key">
            {{ message.text | translate }}
          </vn-message>
        }
        <img class="picture" src="assets/images/notifications/notification.svg" width="240" height="180" alt="" />
        <vn-form-button class="button" color="info" [icon]="icons.withdraw" (click)="openPrices()">
          {{ 'Notification pricing' | translate }}
        </vn-form-button>
      </div>
    </vn-mobile-content>
  `,
  styleUrl: './settings-page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationPricesComponent {
  protected readonly icons = IconsEnum;
  /**
   * Each key serves twice: the loop tracks its entries by it, and the message gets it as its
   * removeStorageKey, so no two entries may share one. The text goes through the translate pipe,
   * which means that its exact wording is what gets looked up.
   */
  protected readonly messages = [
    {
      key: MessageStorageKeysEnum.notificationPricesAppointmentRemindersListStorageKey,
      text: 'Create your own appointment reminders and use different channels to notify your team and your customers.',
    },
    {
      key: MessageStorageKeysEnum.notificationPricesTopUpBalanceListStorageKey,
      text: 'Top up your balance from your wallet and start sending customizable reminders with SMS, email, and app notifications.',
    },
  ];
  private readonly channels = inject(NotificationChannelsService);

  protected openPrices(): void {
    // The click has nothing to wait for, so the result is dropped, and `void` marks that.
    void this.channels.openTypes();
  }
}
