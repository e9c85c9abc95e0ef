import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { MarketingCampaign } from '../../../records/messages/marketing-campaign';

/** What a campaign costs, and of how many messages it consists, as far as the server has worked it out. */
@Component({
  selector: 'vn-marketing-campaign-price',
  standalone: false,
  template: `
    @let attributes = marketingCampaign().attributes;
    @if (attributes.approximate_price) {
      <span>~{{ attributes.approximate_price }} EUR</span>
    }
    @if (attributes.approximate_quantity && attributes.approximate_quantity !== '0') {
      <span class="parts">({{ attributes.approximate_quantity }} {{ 'parts' | translate }})</span>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      gap: var(--space-4);
      white-space: nowrap;
      font-variant-numeric: tabular-nums;
    }

    .parts {
      color: var(--muted);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketingCampaignPriceComponent {
  readonly marketingCampaign = input.required<MarketingCampaign>();
}
