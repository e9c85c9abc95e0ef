/*
 * Shows the expense types as a sortable list for phones, with each name in bold and in the colour
 * of its type. It hands PhoneSettings the same service and the same attributes as the desktop list
 * does, so both ask for the same data, and a chosen id opens the form through that service. The
 * title is given in the template, without the top menu.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { PhoneSettings } from '../../../kit/lists/settings-page/settings-list';
import { PaymentCategoriesService } from '../../../records/sales/payment-category';

/** What the business spends money on, on phones. */
@Component({
  selector: 'app-list',
  standalone: false,
  template: `
    <vn-phone-settings
      sortable
      title="Expense Types"
      addTitle="New expenses type"
      notAddedTitle="You have no expense types added. You need to add a new one."
      notFoundTitle="No expense types were found."
      [list]="categories"
    >
      <vn-message type="info" [icon]="icons.help" [removeStorageKey]="messageKey">
        {{ 'Track and collect your expenses, pay bills like rent, Daily bills, petty cash, consumables.' | translate }}
      </vn-message>
      <ng-template let-category>
        <vn-mobile-table-column
          width="large"
          titleStyle="bold"
          [title]="category.attributes.name"
          [titleColor]="category.attributes.color"
        />
      </ng-template>
    </vn-phone-settings>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentCategoryMobileListComponent {
  protected readonly icons = IconsEnum;
  /**
   * Shared with the desktop list, which shows the same message.
   */
  protected readonly messageKey = MessageStorageKeysEnum.paymentStorageKey;
  private readonly service = inject(PaymentCategoriesService);
  /**
   * Reads the service on construction, so it must stay below it. The row template takes name and
   * color from these attributes.
   */
  protected readonly categories = new PhoneSettings(
    this.service,
    { fields: { 'payment-categories': ['name', 'color', 'active', 'deleted_at', 'order_index'] } },
    (id) => this.service.openForm(id),
  );
}
