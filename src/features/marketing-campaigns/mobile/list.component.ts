/*
 * Draws the campaigns as rows on phones and ties the shared list logic to a `PhoneSettings` list.
 * The list gets the service and query of the base class, and a callback that passes an id on to
 * `open` together with the rows loaded so far. Price events reach the list through `reload()`. The
 * component provides `BusinessWallet` itself, because the base class injects it during
 * construction.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PhoneSettings } from '../../../kit/lists/settings-page/settings-list';
import { BusinessWallet } from '../../wallet/shared/business-wallet.service';
import { CampaignList } from '../list/campaign-list';

/** The marketing campaigns of the business, on phones. */
@Component({
  selector: 'app-list',
  standalone: false,
  template: `
    <vn-phone-settings
      title="Marketing campaigns"
      addTitle="Create a new campaign"
      notAddedTitle="You have not made any marketing campaigns. You have to make one."
      notFoundTitle="No data was found."
      [list]="campaigns"
      [rowIcon]="icons.open"
    >
      <ng-template let-campaign>
        <div class="campaign">
          <b class="name"><vn-icon color="success" [name]="iconOf(campaign)" /> {{ campaign.attributes.name }}</b>
          <span class="time">{{ campaign.attributes.send_at | utcDate: formats.date_time }}</span>
          <span class="state">
            <vn-marketing-campaign-status [marketingCampaign]="campaign" />
            <vn-marketing-campaign-price [marketingCampaign]="campaign" />
            <vn-marketing-campaign-price-loader [marketingCampaign]="campaign" />
          </span>
          @if (isPartial(campaign)) {
            <span class="short">
              {{ 'Insufficient wallet balance. The campaign will be sent partially' | translate }}
            </span>
          }
        </div>
      </ng-template>
    </vn-phone-settings>
  `,
  styles: `
    .campaign {
      display: grid;
      flex: 1;
      gap: var(--space-4);
      min-width: 0;
      padding: var(--space-12) var(--space-8);
      font: var(--type-paragraph);
    }

    .name {
      overflow: hidden;
      font: var(--type-header);
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    .time {
      color: var(--muted);
    }

    .state {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-8);
    }

    .short {
      color: var(--danger-text);
    }
  `,
  providers: [BusinessWallet],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListComponent extends CampaignList {
  /**
   * Fields of the base class are set before those of the subclass, so `service` and `wanted` are
   * ready here. The callback reads `this.campaigns` only when it is called, after the assignment;
   * reading it while the list is being built would find undefined. The written return type also
   * keeps the type of `campaigns` from depending on itself. Rows are looked up at the time of the
   * call, so a reloaded list is searched with its new records.
   */
  protected readonly campaigns = new PhoneSettings(this.service, this.wanted, (id): Promise<unknown> =>
    this.open(this.campaigns.rows.list.data, id),
  );

  /**
   * Called by the subscription in the base class, which knows nothing of `PhoneSettings`.
   */
  protected override reload(): void {
    this.campaigns.reload();
  }
}
