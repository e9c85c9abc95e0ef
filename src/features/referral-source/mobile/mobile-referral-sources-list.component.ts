/*
 * Sets up the list of referral sources for phones. The shared phone list does the loading and
 * showing; this component supplies the records service, the attributes to ask for and what opens a
 * source's form.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PhoneSettings } from '../../../kit/lists/settings-page/settings-list';
import { ReferralSourcesService } from '../../../records/clients/referral-source';

/** How clients hear of the business, on phones. */
@Component({
  selector: 'vn-referral-sources-list',
  standalone: false,
  template: `
    <vn-phone-settings
      sortable
      title="Referral sources"
      addTitle="New referral source"
      notAddedTitle="You have no referrals added. You need to add a new one."
      notFoundTitle="No referrals were found."
      [list]="sources"
      [placeholders]="20"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileReferralSourcesListComponent {
  private readonly service = inject(ReferralSourcesService);
  /**
   * Needs service to be set already, so it stays below it. The form opens only when the list calls
   * the function with an id.
   */
  protected readonly sources = new PhoneSettings(
    this.service,
    { fields: { 'referral-sources': ['name', 'active', 'order_index', 'deleted_at'] } },
    (id) => this.service.openForm(id),
  );
}
