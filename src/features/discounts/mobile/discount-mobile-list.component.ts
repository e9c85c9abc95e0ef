/*
 * Shows the discounts of the business as a phone list inside the shared settings page, which gets
 * its texts, its rows and the template of one row from here. The `PhoneSettings` object joins the
 * service, the fields to ask for and the way to open a form, and the template hands it over as the
 * list. Each row shows a name and, below it, a label that the service makes from the whole record.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { PhoneSettings } from '../../../kit/lists/settings-page/settings-list';
import { DiscountsService, type Discount } from '../../../records/sales/discount';

/** The discounts of the business, on phones. */
@Component({
  selector: 'app-list',
  standalone: false,
  template: `
    <vn-phone-settings
      title="Discount Rules"
      addTitle="New discount"
      notAddedTitle="You have no discounts added. You need to add a new one."
      notFoundTitle="No discounts were found."
      [list]="discounts"
    >
      <vn-message type="info" [icon]="icons.help" [removeStorageKey]="messageKey">
        {{ 'Before starting to use discounts during a sale, create and configure them.' | translate }}<br /><br />
        {{
          'The “Percent” discounts applies a percentage discount on the entire amount. Discounts “Amount” deducts an amount from the total amount.'
            | translate
        }}
      </vn-message>
      <ng-template let-discount>
        <vn-mobile-table-column
          width="large"
          titleStyle="bold"
          [title]="discount.attributes.name"
          [subtitle]="labelOf(discount) + ' ' + ('discount' | translate)"
        />
      </ng-template>
    </vn-phone-settings>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DiscountMobileListComponent {
  protected readonly icons = IconsEnum;
  protected readonly messageKey = MessageStorageKeysEnum.discountsListStorageKey;
  private readonly service = inject(DiscountsService);
  /**
   * The initializer reads `this.service`, so that field has to stay declared above this one. The
   * row template uses `name` itself, while `labelOf` passes the record on to the service.
   */
  protected readonly discounts = new PhoneSettings(
    this.service,
    { fields: { discounts: ['name', 'active', 'discount_type', 'amount', 'deleted_at'] } },
    (id) => this.service.openForm(id),
  );
  protected readonly labelOf = (discount: Discount): string => this.service.generateDiscountLabel(discount);
}
