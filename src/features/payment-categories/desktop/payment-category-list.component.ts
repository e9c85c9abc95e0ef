/*
 * Shows the expense types in a sortable desktop table with name, colour and active state. The
 * DesktopSettings object ties the page together: it gets the service to load from, the attributes
 * to ask for and what to do with an id, and the template passes it whole to the settings
 * component. Opening a form goes back through the same service. The constructor only sets the
 * title of the top menu.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { DesktopSettings } from '../../../kit/lists/settings-page/settings-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { PaymentCategoriesService } from '../../../records/sales/payment-category';

/** What the business spends money on, on desktops. */
@Component({
  selector: 'app-list',
  standalone: false,
  template: `
    <vn-desktop-settings
      sortable
      addTitle="New expenses type"
      notAddedTitle="You have no expense types added. You need to add a new one."
      notFoundTitle="No expense types were found."
      [list]="categories"
    >
      <vn-message type="info" [icon]="icons.help" [removeStorageKey]="messageKey">
        {{ 'Track and collect your expenses, pay bills like rent, Daily bills, petty cash, consumables.' | translate }}
      </vn-message>
      <vn-table-column field="name" [title]="'Name' | translate" />
      <vn-table-column [title]="'Color' | translate">
        <ng-template vn-table-cell let-category>
          @if (category.attributes.color; as color) {
            <vn-color-dot [color]="color" />
          }
        </ng-template>
      </vn-table-column>
      <vn-table-column [title]="'Active' | translate">
        <ng-template vn-table-cell let-category>
          <vn-active-indicator trueText="active_state" [active]="category.attributes.active" />
        </ng-template>
      </vn-table-column>
    </vn-desktop-settings>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentCategoryListComponent {
  protected readonly icons = IconsEnum;
  /**
   * The phone list uses the same key for this message.
   */
  protected readonly messageKey = MessageStorageKeysEnum.paymentStorageKey;
  private readonly service = inject(PaymentCategoriesService);
  /**
   * Fields are initialized in order, so the service has to stand above this one. The cells read
   * name, color and active from the attributes, so a new column needs its attribute added here
   * too.
   */
  protected readonly categories = new DesktopSettings(
    this.service,
    { fields: { 'payment-categories': ['name', 'color', 'active', 'deleted_at', 'order_index'] } },
    (id) => this.service.openForm(id),
  );

  constructor() {
    // inject works only while the component is being constructed, so this call can't move into a
    // later hook.
    inject(TopMenuService).setTitle('Expense Types');
  }
}
