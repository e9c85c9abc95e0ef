/*
 * Offers payment methods in a form select, labelled with their names and narrowed by the base
 * class's active filter. The class supplies the request and the label, and the base class loads
 * and presents the options.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { PaymentMethodsService, type PaymentMethod } from '../../records/sales/payment-method';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** Active payment methods of the business. */
@Component({
  selector: 'vn-form-select-payment-methods',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectPaymentMethodsComponent extends RecordSelect<PaymentMethod> {
  override readonly label = input<string | false>('Payment Methods');
  override readonly defaultOptionText = input('Please select payment method');

  /**
   * Injected as a field, so it is set after super() has returned and is not available to code run
   * by the base constructor.
   */
  private readonly service = inject(PaymentMethodsService);

  constructor() {
    super('vn-form-select-payment-methods');
  }

  protected override request(): Observable<Answer<PaymentMethod>> {
    // Caching is left to the service's defaults, as no ttl or cache method is passed.
    return this.service.all({ remotefilter: this.activeOnes(), page: { number: 1, size: 999 } });
  }

  protected override labelOf({ attributes }: PaymentMethod): string {
    return attributes.name;
  }
}
