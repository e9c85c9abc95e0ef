/*
 * Shows the discounts as a table on a desktop settings page. DesktopSettings receives the service,
 * the query and what to do when a record is opened, and the template hands it to the page
 * component and describes the columns. The discount type is translated in its cell and the active
 * state is drawn as an indicator.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { DesktopSettings } from '../../../kit/lists/settings-page/settings-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { DiscountsService } from '../../../records/sales/discount';

/** The discounts of the business, on desktops. */
@Component({
  selector: 'app-list',
  standalone: false,
  template: `
    <vn-desktop-settings
      addTitle="New discount"
      notAddedTitle="You have no discounts added. You need to add a new one."
      notFoundTitle="No discounts were found."
      [list]="discounts"
    >
      <vn-message type="info" [icon]="icons.help" [removeStorageKey]="messageKey">
        {{ 'Allow you to create discounts for your clients and give them a new discounted price.' | translate }}
      </vn-message>
      <vn-table-column field="name" [title]="'Name' | translate" />
      <vn-table-column [title]="'Discount type' | translate">
        <ng-template vn-table-cell let-discount>{{ discount.attributes.discount_type | translate }}</ng-template>
      </vn-table-column>
      <vn-table-column field="amount" [title]="'Amount' | translate" />
      <vn-table-column [title]="'Active' | translate">
        <ng-template vn-table-cell let-discount>
          <vn-active-indicator [active]="discount.attributes.active" />
        </ng-template>
      </vn-table-column>
    </vn-desktop-settings>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DiscountListComponent {
  /**
   * Enum values are reachable from the template only through fields such as this and the next.
   */
  protected readonly icons = IconsEnum;
  protected readonly messageKey = MessageStorageKeysEnum.discountsListStorageKey;
  /**
   * Has to stand before discounts, because field initialisers run in order and that one reads it.
   */
  private readonly service = inject(DiscountsService);
  /**
   * The request names the attributes it wants, so a new column needs its attribute added here as
   * well.
   */
  protected readonly discounts = new DesktopSettings(
    this.service,
    { fields: { discounts: ['name', 'active', 'discount_type', 'amount', 'deleted_at'] } },
    (id) => this.service.openForm(id),
  );

  constructor() {
    inject(TopMenuService).setTitle('Discounts');
  }
}
