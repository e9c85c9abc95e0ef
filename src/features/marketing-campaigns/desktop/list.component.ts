/*
 * Lists the campaigns in a desktop table and opens the one that is chosen. What to load and how to
 * open come from the inherited `CampaignList`; this class adds the table, the page title and the
 * way to reload.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DesktopSettings } from '../../../kit/lists/settings-page/settings-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { BusinessWallet } from '../../wallet/shared/business-wallet.service';
import { CampaignList } from '../list/campaign-list';

/** The marketing campaigns of the business, on desktops. */
@Component({
  selector: 'app-list',
  standalone: false,
  templateUrl: './list.component.html',
  styleUrl: './list.component.css',
  providers: [BusinessWallet],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListComponent extends CampaignList {
  /**
   * The callback reads `campaigns` only when a row is opened, by which time it is set. Its written
   * return type keeps the type of the field from depending on itself.
   */
  protected readonly campaigns = new DesktopSettings(this.service, this.wanted, (id): Promise<unknown> =>
    this.open(this.campaigns.table.list().data, id),
  );

  constructor() {
    super();
    inject(TopMenuService).setTitle('Marketing campaigns');
  }

  protected override reload(): void {
    this.campaigns.reload();
  }
}
