/*
 * Shows a spinner beside a campaign that has no price yet, as long as its last update is recent.
 * The template asks `showPriceLoader()`, which compares the campaign's `updated_at` with the
 * present time, so no state is kept here.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { DateTimeService } from '../../../core/time/date-time.service';
import type { MarketingCampaign } from '../../../records/messages/marketing-campaign';

/** Minutes after which a price that has not come is not awaited any more. */
const patience = 5;

/** Says that the server works out what a campaign will cost. */
@Component({
  selector: 'vn-marketing-campaign-price-loader',
  standalone: false,
  template: `
    @if (showPriceLoader()) {
      <span class="spinner"></span> {{ 'calculating price...' | translate }}
    }
  `,
  styles: `
    .spinner {
      display: inline-block;
      width: 12px;
      height: 12px;
      border: 2px solid var(--accent-line);
      border-top-color: var(--accent);
      border-radius: var(--radius-full);
      vertical-align: -1px;
    }

    @media (prefers-reduced-motion: no-preference) {
      .spinner {
        animation: turn 0.9s linear infinite;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketingCampaignPriceLoaderComponent {
  readonly marketingCampaign = input.required<MarketingCampaign>();

  private readonly dates = inject(DateTimeService);

  /**
   * A method and not a `computed`, which would keep its first answer while the clock goes on: the
   * time is read anew at each check of the template.
   */
  protected showPriceLoader(): boolean {
    const { approximate_price: price, updated_at } = this.marketingCampaign().attributes;
    // An update 3 minutes ago gives 3 < 5 and the spinner shows; at 5 minutes the comparison fails
    // and it goes, price or not.
    return !price && this.dates.localTime().diff(this.dates.localTime(updated_at), 'minute') < patience;
  }
}
