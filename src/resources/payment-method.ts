/*
 * Models a way of paying that belongs to a business, and supplies the service that handles these
 * records and opens their form in a dialog.
 */
import { inject, Injectable } from '@angular/core';
import { BaseResource } from './base-resource';
import { BaseService } from './base-service';
import type { Business } from './business';
import { comingScreen } from './coming-screen';
import { centred, DialogOpener } from './dialog-opener';
import { toOne } from './json-api/relationships';

export class PaymentMethod extends BaseResource {
  /**
   * Nothing here keeps `default` unique: setting it on one record leaves the others as they are.
   */
  override attributes = {
    name: '',
    active: true,
    /** Payment forms begin with it. */
    default: false,
    order_index: 0,
    deleted_at: '' as string | null,
  };
  override relationships = { business: toOne<Business>() };
}

@Injectable({ providedIn: 'root' })
export class PaymentMethodsService extends BaseService<PaymentMethod> {
  private readonly dialogs = inject(DialogOpener);

  constructor() {
    super('payment-methods', PaymentMethod);
  }

  /**
   * A call without an id hands the form an explicit null for `paymentMethodId`.
   */
  openForm(paymentMethodId: string | null = null): Promise<void> {
    return this.dialogs.open({
      screen: comingScreen('PaymentMethodsModule', 'FormComponent'),
      inputs: { paymentMethodId },
      options: centred('md'),
    });
  }
}
