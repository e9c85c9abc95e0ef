/*
 * Models a way to pay and serves its lists and its form. Payments refer to these records through
 * their `paymentMethod` relationship. The service combines the inherited record access with a set
 * of list filters and one dialog, whose code is imported on demand.
 */
import { inject, Injectable } from '@angular/core';
import type { FilterService } from '../../kit/filters/filter.service';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import { toOne } from '../../json-api/relationships';
import { injectLaterSession } from '../../core/session/later-session';
import { CurrentBusinessFilter, onlyDeletedFilter, threeWayFilter } from '../../kit/filters/list-filters';

export class PaymentMethod extends BaseResource {
  /**
   * A new method is active, is not the default and has position 0. Nothing in this class keeps
   * `default` unique among the methods of a business.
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

/** Its dialog comes with it: where the feature is loaded, it opens at once. */
const paymentMethods = () => import('../../features/payment-methods/mobile/payment-methods.module');

@Injectable({ providedIn: 'root' })
export class PaymentMethodsService extends BaseService<PaymentMethod> {
  /**
   * `inject` works only while Angular creates the service, so get it from the injector, not with
   * `new`.
   */
  private readonly dialogs = inject(DialogOpener);
  private readonly session = injectLaterSession();

  constructor() {
    super('payment-methods', PaymentMethod);
  }

  setupFilters(filterService: FilterService): void {
    filterService.init([threeWayFilter('Show'), onlyDeletedFilter(), new CurrentBusinessFilter(this.session)]);
  }

  /**
   * Unlike the forms for discounts and expense categories, this one resolves without the record,
   * so a caller that shows the methods has to fetch them itself.
   */
  openForm(paymentMethodId: string | null = null): Promise<void> {
    return this.dialogs.open({
      modules: [paymentMethods],
      screen: () => paymentMethods().then(({ FormComponent }) => FormComponent),
      inputs: { paymentMethodId },
      options: centred('md'),
    });
  }
}
