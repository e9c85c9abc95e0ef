/*
 * Lets the user pick the channel for a new campaign and then opens the campaign form for it. The
 * channels come from the server, while the business in the session decides which of them can be
 * chosen; the others are listed as not active. The dialog stays open beneath the form and closes
 * when the form ends. The link to the settings closes it as well.
 */
import { ChangeDetectionStrategy, Component, inject, signal, type OnInit } from '@angular/core';
import { takeUntil } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { LOADED_LAYOUT } from '../../../core/platform/loaded-layout';
import { CurrentSession } from '../../../core/session/current-session';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { MobileModalService } from '../../../kit/dialogs/mobile-modal/mobile-modal.service';
import { OpenDialog } from '../../../kit/dialogs/open-dialog';
import { MarketingCampaignService } from '../../../records/messages/marketing-campaign';
import { NotificationChannelsService, type NotificationChannel } from '../../../records/messages/notification-channel';
import { LayoutEnum } from '../../../styles/style.enums';

/** The way in which a new campaign travels. Only those that the business has switched on can be chosen. */
@Component({
  selector: 'app-notification-channels-form',
  standalone: false,
  template: `
    <vn-mobile-modal [title]="'Notification campaign channel' | translate">
      <vn-mobile-modal-body>
        <vn-message type="info" [icon]="iconsEnum.alert">
          <a class="link" [routerLink]="settingsPath" (click)="save()">
            {{ 'You can manage your channels in Settings > Notifications or click here.' | translate }}
          </a>
        </vn-message>
        <vn-mobile-table>
          @for (channel of notificationChannels(); track channel.id) {
            <vn-mobile-table-row
              [clickable]="isActive(channel)"
              [disabled]="!isActive(channel)"
              (click)="isActive(channel) && openMarketingCampaignForm(channel)"
            >
              <vn-mobile-table-column [icon]="iconOf(channel)" />
              <vn-mobile-table-column
                class="name"
                width="large"
                titleStyle="bold"
                subtitleType="danger"
                [title]="channel.attributes.name | translate"
                [subtitle]="isActive(channel) ? null : ('Not active' | translate)"
              />
              <vn-mobile-table-column iconColorType="secondary" [icon]="iconsEnum.open" />
            </vn-mobile-table-row>
          }
        </vn-mobile-table>
      </vn-mobile-modal-body>
    </vn-mobile-modal>
  `,
  styles: `
    .link {
      color: inherit;
    }

    /* Why a row is disabled reads in its own colour. */
    .name {
      --row-text: initial;
    }

    vn-mobile-table {
      margin-top: var(--space-16);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationChannelsFormComponent extends BaseModal implements OnInit {
  /**
   * Empty until the first answer, so the table starts without rows.
   */
  protected readonly notificationChannels = signal<readonly NotificationChannel[]>([]);
  /**
   * The two layouts have different routes for the same settings. The layout is read once, when the
   * dialog is created.
   */
  protected readonly settingsPath =
    inject(LOADED_LAYOUT) === LayoutEnum.mobile ? '/notifications/global-notifications' : '/notification-templates';

  private readonly logger = new Logger('NotificationChannelsFormComponent');
  private readonly business = inject(CurrentSession).business;
  private readonly channels = inject(NotificationChannelsService);
  private readonly campaigns = inject(MarketingCampaignService);
  private readonly frames = inject(MobileModalService);
  private readonly dialog = inject(OpenDialog);

  ngOnInit(): void {
    // Ends with the dialog, so an answer that comes late no longer touches it.
    this.channels
      .all({ page: { number: 1, size: 999 } })
      .pipe(takeUntil(this.dialog.ended))
      .subscribe({
        // The rows are set with each answer, but the loader goes only with one that is marked as
        // loaded.
        next: ({ data, loaded }) => {
          this.notificationChannels.set(data);
          if (loaded) this.frames.hideLoader();
        },
        // The loader has to go here too, or it would cover the dialog for good; the list keeps the
        // rows it had.
        error: (err: unknown) => {
          this.logger.error('err', err);
          this.frames.hideLoader();
        },
      });
  }

  protected isActive({ id }: NotificationChannel): boolean {
    // Compared by id, as the two lists come from different sources. Without a business in the
    // session no channel is active and every row is disabled.
    return !!this.business()?.relationships.notificationChannels.data.some((channel) => channel.id === id);
  }

  protected iconOf({ attributes }: NotificationChannel): string {
    // Looks up the icon under the channel's own name. The cast only satisfies the compiler and
    // checks nothing, so a new kind of channel needs an icon of the same name.
    return this.iconsEnum[attributes.name as 'mail' | 'sms' | 'fcm'];
  }

  protected openMarketingCampaignForm(channel: NotificationChannel): void {
    const end = () => this.save();
    // Passed for both outcomes: a form that is dismissed with a rejection closes this dialog just
    // as a finished one does, and leaves no unhandled rejection.
    this.campaigns.openForm(channel).then(end, end);
  }
}
