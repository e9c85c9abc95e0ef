/*
 * Shows the payment methods as a sortable list for phones and marks the default one. The settings
 * component gets the list and the isDefault test, and a chosen id opens the form through the
 * service.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PhoneSettings } from '../../../kit/lists/settings-page/settings-list';
import { PaymentMethodsService, type PaymentMethod } from '../../../records/sales/payment-method';

/** How clients can pay, on phones. */
@Component({
  selector: 'app-list',
  standalone: false,
  template: `
    <vn-phone-settings
      sortable
      title="Payment methods"
      addTitle="New payment method"
      notAddedTitle="You have no payment methods added. You need to add a new one."
      notFoundTitle="No payment methods were found."
      [list]="methods"
      [isChosen]="isDefault"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentMethodMobileListComponent {
  private readonly service = inject(PaymentMethodsService);
  /**
   * Initialized after the service, which it reads. "default" has to stay among the fields, since
   * isDefault looks at it.
   */
  protected readonly methods = new PhoneSettings(
    this.service,
    { fields: { 'payment-methods': ['name', 'active', 'order_index', 'deleted_at', 'default'] } },
    (id) => this.service.openForm(id),
  );
  /**
   * Passed to the template as a value; it uses nothing of the component, so it can be called on
   * its own.
   */
  protected readonly isDefault = ({ attributes }: PaymentMethod): boolean => attributes.default;
}
