/*
 * Models the categories that expenses are sorted into, and serves their lists and their form.
 * `Payment` points back here through its `paymentCategory`; the two files import each other for
 * types only, so no import cycle exists at run time. The service adds filters and a lazily
 * imported dialog to what `BaseService` does.
 */
import { inject, Injectable } from '@angular/core';
import type { FilterService } from '../../kit/filters/filter.service';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import { toMany, toOne } from '../../json-api/relationships';
import { injectLaterSession } from '../../core/session/later-session';
import { CurrentBusinessFilter, onlyDeletedFilter, threeWayFilter } from '../../kit/filters/list-filters';
import type { Payment } from './payment';

/** A kind of expense. */
export class PaymentCategory extends BaseResource {
  /**
   * The business appears twice: as the plain `business_id` here and as the `business` relationship
   * below. Code that puts "#" before `color` must allow for its empty start value.
   */
  override attributes = {
    name: '',
    description: '' as string | null,
    business_id: '',
    /** Hex digits without "#". */
    color: '',
    active: true,
    deleted_at: '' as string | null,
  };
  override relationships = {
    payments: toMany<Payment>(),
    business: toOne<Business>(),
  };
}

/** Its dialog comes with it: where the feature is loaded, it opens at once. */
const paymentCategories = () => import('../../features/payment-categories/mobile/payment-categories.module');

@Injectable({ providedIn: 'root' })
export class PaymentCategoriesService extends BaseService<PaymentCategory> {
  private readonly dialogs = inject(DialogOpener);
  private readonly session = injectLaterSession();

  constructor() {
    super('payment-categories', PaymentCategory);
  }

  setupFilters(filterService: FilterService): void {
    // The business filter gets the session function itself rather than the business of this
    // moment.
    filterService.init([threeWayFilter('Show'), onlyDeletedFilter(), new CurrentBusinessFilter(this.session)]);
  }

  /** Resolves with the saved kind of expense, or with nothing after it was deleted or restored. */
  openForm(paymentCategoryId: string | null = null): Promise<PaymentCategory | undefined> {
    // The dialog's result is passed through unchanged, so undefined does not mean failure; a
    // failure rejects the promise.
    return this.dialogs.open({
      modules: [paymentCategories],
      screen: () => paymentCategories().then(({ FormComponent }) => FormComponent),
      inputs: { paymentCategoryId },
      options: centred('md'),
    });
  }
}
