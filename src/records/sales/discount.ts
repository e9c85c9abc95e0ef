/*
 * Models a price reduction, with its scope and its period, and serves its lists, its label and its
 * form. Switches in the attributes go together with lists in the relationships, so both halves
 * have to be read to know what a discount applies to. The service takes the current business from
 * the session twice: for the list filter and for the currency of a label. Its form is imported
 * lazily and hands its result back through the dialog's promise.
 */
import { inject, Injectable } from '@angular/core';
import type { FilterService } from '../../kit/filters/filter.service';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import type { Client } from '../clients/client';
import type { ClientGroup } from '../clients/client-group';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import { toMany, toOne } from '../../json-api/relationships';
import { injectLaterSession } from '../../core/session/later-session';
import { CurrentBusinessFilter, onlyDeletedFilter, threeWayFilter } from '../../kit/filters/list-filters';
import type { Service } from '../services/service';
import type { ServiceCategory } from '../services/service-category';

export class Discount extends BaseResource {
  /**
   * `limit_client_groups` goes with `clientGroups`, for example, while `for_inventory` and
   * `for_vouchers` have no list among the relationships below. A new discount has every switch off
   * and an empty `discount_type`.
   */
  override attributes = {
    name: '',
    /** Percent or money, as `discount_type` says. */
    amount: 0 as number | string,
    discount_type: '' as 'percentage' | 'fixed' | '',
    /** Each of these switches belongs to the list of its name. */
    for_services: false,
    for_service_categories: false,
    for_inventory: false,
    for_vouchers: false,
    limit_client_groups: false,
    limit_clients: false,
    active: true,
    /** True instants; empty for no limit. */
    from_datetime: '' as string | null,
    to_datetime: '' as string | null,
    deleted_at: '' as string | null,
  };
  override relationships = {
    services: toMany<Service>(),
    clients: toMany<Client>(),
    clientGroups: toMany<ClientGroup>(),
    business: toOne<Business>(),
    serviceCategories: toMany<ServiceCategory>(),
  };
}

/** Its dialog comes with it: where the feature is loaded, it opens at once. */
const discounts = () => import('../../features/discounts/mobile/discounts.module');

@Injectable({ providedIn: 'root' })
export class DiscountsService extends BaseService<Discount> {
  private readonly dialogs = inject(DialogOpener);
  private readonly session = injectLaterSession();

  constructor() {
    super('discounts', Discount);
  }

  setupFilters(filterService: FilterService): void {
    filterService.init([threeWayFilter(), onlyDeletedFilter(), new CurrentBusinessFilter(this.session)]);
  }

  /** "10.00%" or "5.00 EUR" */
  generateDiscountLabel({ attributes }: Discount): string {
    // The amount may be text or a number, so it is converted first: "5" and 5 both give "5.00".
    // Empty text counts as 0 and gives "0.00".
    const amount = Number(attributes.amount).toFixed(2);
    // Only "percentage" gets the percent sign; "fixed" and a type that is still empty both go on
    // to the money form.
    if (attributes.discount_type === 'percentage') return `${amount}%`;
    // The currency is that of the session's business, not of the discount's own `business`. While
    // either the business or its currency is absent, the amount stands without a code.
    return `${amount} ${this.session().business()?.relationships.currency.data?.attributes.code ?? ''}`;
  }

  /** Resolves with the saved discount, or with nothing after it was deleted or restored. */
  openForm(discountId: string | null = null, name: string | null = null): Promise<Discount | undefined> {
    // Callers have to handle undefined before they use the result. Both inputs are always passed,
    // as null when omitted.
    return this.dialogs.open({
      modules: [discounts],
      screen: () => discounts().then(({ FormComponent }) => FormComponent),
      inputs: { discountId, name },
      options: centred('md'),
    });
  }
}
