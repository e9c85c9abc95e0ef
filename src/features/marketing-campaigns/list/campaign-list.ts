/*
 * Carries what a campaign list does whatever its layout: the query it asks for, the icon and
 * balance warning of a row, and the dialog that a press leads to. Constructing it starts loading
 * the wallet and subscribes to the event about calculated prices, and each such event calls the
 * subclass's `reload()`. The subclass owns the rows and hands them to `open`, so this class keeps
 * no list itself.
 */
import { Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { DateFormats } from '../../../core/time/date-formats.enum';
import type { ListQuery } from '../../../json-api/request';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MarketingCampaignService, type MarketingCampaign } from '../../../records/messages/marketing-campaign';
import { BusinessWallet } from '../../wallet/shared/business-wallet.service';

/** What the lists of both layouts have in common. They provide `BusinessWallet`. */
@Directive()
export abstract class CampaignList {
  protected readonly icons = IconsEnum;
  protected readonly formats = DateFormats;
  protected readonly service = inject(MarketingCampaignService);
  /**
   * `iconOf` reads the name of the included channel, and `open` needs the channel record itself;
   * without the include a press on an unsent campaign would lead to the choice of channels.
   */
  protected readonly wanted: ListQuery = {
    include: ['notificationChannel'],
    fields: { 'notification-channels': ['name'] },
  };
  private readonly wallet = inject(BusinessWallet).wallet;

  constructor() {
    // Not awaited: until the wallet is there, `isPartial` answers false and the rows show without
    // a warning.
    void inject(BusinessWallet).load();
    // `takeUntilDestroyed()` without an argument works only in an injection context, so the
    // subscription has to be made while the class is constructed.
    inject(EventQueueService)
      .on(AppEventsEnum.MarketingCampaignCalculatePrices)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.reload());
  }

  protected abstract reload(): void;

  /** Only where the balance is known can it be too small. */
  protected isPartial(campaign: MarketingCampaign): boolean {
    const wallet = this.wallet();
    // A missing price counts as 0. With a balance of 12.5, a price of 20 gives true, while a price
    // of 12.5 gives false because the balance just covers it.
    const price = Number(campaign.attributes.approximate_price || 0);
    return !!wallet && !campaign.isSent() && Number(wallet.attributes.balance) < price;
  }

  protected iconOf({ relationships }: MarketingCampaign): string {
    return IconsEnum[relationships.notificationChannel.data?.attributes.name as 'mail' | 'sms' | 'fcm'];
  }

  /** A sent campaign can only be looked at. Without an id a new one begins. */
  protected open(campaigns: readonly MarketingCampaign[], id?: string): Promise<unknown> {
    // An id that is not among the given rows ends like no id at all, in the choice of a channel.
    const campaign = campaigns.find((candidate) => candidate.id === id);
    const channel = campaign?.relationships.notificationChannel.data;
    if (!campaign || !channel) return this.service.openNotificationChannelsForm();
    return campaign.isSent() ? this.service.openPreviewForm(campaign) : this.service.openForm(channel, campaign);
  }
}
