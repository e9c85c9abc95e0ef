import { inject, Injectable } from '@angular/core';
import type { FilterService } from '../ui/filters/filter.service';
import { BaseResource } from './base-resource';
import { BaseService } from './base-service';
import type { Business } from './business';
import { comingScreen } from './coming-screen';
import { centred, DialogOpener } from './dialog-opener';
import { toOne } from './json-api/relationships';
import { injectLaterSession } from './later-session';
import { CurrentBusinessFilter, onlyDeletedFilter, threeWayFilter } from './list-filters';

export class PaymentMethod extends BaseResource {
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
  private readonly session = injectLaterSession();

  constructor() {
    super('payment-methods', PaymentMethod);
  }

  setupFilters(filterService: FilterService): void {
    filterService.init([threeWayFilter('Show'), onlyDeletedFilter(), new CurrentBusinessFilter(this.session)]);
  }

  openForm(paymentMethodId: string | null = null): Promise<void> {
    return this.dialogs.open({
      screen: comingScreen('PaymentMethodsModule', 'FormComponent'),
      inputs: { paymentMethodId },
      options: centred('md'),
    });
  }
}
