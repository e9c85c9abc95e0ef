/*
 * Turns a campaign into one status and shows it as a coloured, translated tag. `status` is derived
 * from the campaign and `color` from `status`, so a new input value updates both.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { MarketingCampaign } from '../../../records/messages/marketing-campaign';
import type { ColorEnum } from '../../../styles/style.enums';

/**
 * The values matter beyond this enum: they are matched against the server's `review_status` and
 * end the translation key, as in `marketing_campaign_status_in_review`.
 */
export enum MarketingCampaignStatus {
  waiting = 'waiting',
  inReview = 'in_review',
  published = 'published',
  rejected = 'rejected',
  sent = 'sent',
}

/**
 * The `Record` type makes a new status without a colour fail to compile.
 */
const colors: Record<MarketingCampaignStatus, `${ColorEnum}`> = {
  [MarketingCampaignStatus.waiting]: 'warning',
  [MarketingCampaignStatus.inReview]: 'info',
  [MarketingCampaignStatus.published]: 'success',
  [MarketingCampaignStatus.rejected]: 'danger',
  [MarketingCampaignStatus.sent]: 'success',
};

/** How far a campaign has come: through its review, or to its clients. */
@Component({
  selector: 'vn-marketing-campaign-status',
  standalone: false,
  template: `
    @if (color(); as color) {
      <vn-tag [gradient]="true" [type]="color">{{ 'marketing_campaign_status_' + status() | translate }}</vn-tag>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketingCampaignStatusComponent {
  readonly marketingCampaign = input.required<MarketingCampaign>();

  protected readonly status = computed(() => {
    const campaign = this.marketingCampaign();
    // Being sent outranks the review: a campaign that was published and then sent reads as sent.
    return campaign.isSent() ? MarketingCampaignStatus.sent : campaign.attributes.review_status;
  });
  /**
   * The cast is not checked at run time. A missing or unknown review status finds no colour, and
   * the template then draws no tag.
   */
  protected readonly color = computed(() => colors[this.status() as MarketingCampaignStatus]);
}
