/*
 * Shows the payment methods in a sortable desktop table with name, default and active state. One
 * DesktopSettings object joins the service, the requested attributes and the opening of the form,
 * and the template passes it on to the settings component, which is given the columns as content.
 * The constructor sets the title of the top menu.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { DesktopSettings } from '../../../kit/lists/settings-page/settings-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { PaymentMethodsService } from '../../../records/sales/payment-method';

/** How clients can pay, on desktops. */
@Component({
  selector: 'app-list',
  standalone: false,
  template: `
    <vn-desktop-settings
      sortable
      addTitle="New payment method"
      notAddedTitle="You have no payment methods added. You need to add a new one."
      notFoundTitle="No payment methods were found."
      [list]="methods"
    >
      <vn-message type="info" [icon]="icons.help" [removeStorageKey]="messageKey">
        {{
          ' Editing payment methods in the administration for different transactions, like Cash, Bank and etc.'
            | translate
        }}
      </vn-message>
      <vn-table-column field="name" [title]="'Name' | translate" />
      <vn-table-column [title]="'Default' | translate">
        <ng-template vn-table-cell let-method><vn-active-indicator [active]="method.attributes.default" /></ng-template>
      </vn-table-column>
      <vn-table-column [title]="'Active' | translate">
        <ng-template vn-table-cell let-method><vn-active-indicator [active]="method.attributes.active" /></ng-template>
      </vn-table-column>
    </vn-desktop-settings>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentMethodListComponent {
  protected readonly icons = IconsEnum;
  /**
   * A key of its own, apart from the one that the lists of expense types use.
   */
  protected readonly messageKey = MessageStorageKeysEnum.paymentMethodsListStorageKey;
  private readonly service = inject(PaymentMethodsService);
  /**
   * The service must be declared above, as this initializer reads it at once. The two indicators
   * depend on "default" and "active" being among the fields.
   */
  protected readonly methods = new DesktopSettings(
    this.service,
    { fields: { 'payment-methods': ['name', 'active', 'order_index', 'deleted_at', 'default'] } },
    (id) => this.service.openForm(id),
  );

  /**
   * Runs in the injection context that inject needs; the menu service is used once and not kept.
   */
  constructor() {
    inject(TopMenuService).setTitle('Payment methods');
  }
}
