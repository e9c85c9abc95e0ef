/*
 * Sets up the list of referral sources for desktops and leaves loading, sorting and showing to the
 * shared settings list. The component supplies the records service, the attributes to ask for, and
 * what opens a source's form; the template adds the columns and a hint.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { DesktopSettings } from '../../../kit/lists/settings-page/settings-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { ReferralSourcesService } from '../../../records/clients/referral-source';

/** How clients hear of the business, on desktops. */
@Component({
  selector: 'app-list',
  standalone: false,
  template: `
    <vn-desktop-settings
      sortable
      addTitle="New referral source"
      notAddedTitle="You have no referrals added. You need to add a new one."
      notFoundTitle="No referrals were found."
      [list]="sources"
    >
      <vn-message type="info" [icon]="icons.help" [removeStorageKey]="messageKey">
        {{ 'You can create different sources of referrals to track the flow of your customers.' | translate }}
      </vn-message>
      <vn-table-column field="name" [title]="'Name' | translate" />
      <vn-table-column [title]="'Active' | translate">
        <ng-template vn-table-cell let-source><vn-active-indicator [active]="source.attributes.active" /></ng-template>
      </vn-table-column>
    </vn-desktop-settings>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopReferralSourcesListComponent {
  /**
   * The template cannot see imported enums, so the icons are passed on through a field.
   */
  protected readonly icons = IconsEnum;
  protected readonly messageKey = MessageStorageKeysEnum.referralSourceListStorageKey;
  private readonly service = inject(ReferralSourcesService);
  /**
   * Has to stay below service, which is handed over while the fields are being set. The columns
   * read name and active, so both must remain among the requested fields; an attribute shown in a
   * new column has to be added there too.
   */
  protected readonly sources = new DesktopSettings(
    this.service,
    { fields: { 'referral-sources': ['name', 'active', 'order_index', 'deleted_at'] } },
    (id) => this.service.openForm(id),
  );

  constructor() {
    // Calling inject() is allowed here because the constructor runs in an injection context; it
    // would throw in an ordinary method called later.
    inject(TopMenuService).setTitle('Referral source');
  }
}
