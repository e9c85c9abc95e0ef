/*
 * Offers payment categories in a form select, presented to the user as expense types. The request
 * uses the active filter of the base class, and the options go through withHeldRecords() instead
 * of being taken over as inherited.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { PaymentCategoriesService, type PaymentCategory } from '../../records/sales/payment-category';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** Active expense types of the business. */
@Component({
  selector: 'vn-form-select-payment-categories',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectPaymentCategoriesComponent extends RecordSelect<PaymentCategory> {
  override readonly label = input<string | false>('Expense Types');
  override readonly defaultOptionText = input('Please select category');
  /**
   * This calls a base class method from a field initialiser, which works because such initialisers
   * run after super() has returned.
   */
  override readonly options = this.withHeldRecords(true);

  private readonly service = inject(PaymentCategoriesService);

  constructor() {
    super('vn-form-select-payment-categories');
  }

  protected override request(): Observable<Answer<PaymentCategory>> {
    // One page of up to 999 records is requested. Without a ttl or cache method, the service's
    // defaults apply.
    return this.service.all({ remotefilter: this.activeOnes(), page: { number: 1, size: 999 } });
  }

  protected override labelOf({ attributes }: PaymentCategory): string {
    return attributes.name;
  }
}
