/*
 * Holds a sale with its money fields and related records, and the service that lists sales, looks
 * up similar ones and opens the sale form. A sale is turned into a request by the base class,
 * after which an empty client is rewritten into the form that the server takes. The service leaves
 * requests to the base class and adds the filters of the list and the query for earlier sales. The
 * session is kept as a function and handed on as such.
 */
import { inject, Injectable } from '@angular/core';
import { of, type Observable } from 'rxjs';
import type { FilterService } from '../../kit/filters/filter.service';
import { ClientFilter, EmployeeFilter, LocationFilter } from '../../kit/filters/record.filters';
import type { Appointment } from '../appointments/appointment';
import type { AppointmentClient } from '../appointments/appointment-client';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import type { Client } from '../clients/client';
import type { Currency } from '../currency';
import { DialogOpener, sliding } from '../../kit/dialogs/dialog-opener';
import type { Amount } from '../../core/money/money';
import type { Identifier, ResourceObject } from '../../json-api/document';
import { toMany, toOne } from '../../json-api/relationships';
import { injectLaterSession } from '../../core/session/later-session';
import { CurrentBusinessFilter, onlyDeletedFilter } from '../../kit/filters/list-filters';
import type { Location } from '../business/location';
import type { Payment } from './payment';
import type { SalesItem } from './sale-item';
import type { SalesTip } from './sale-tip';

/** The server works out all amounts. */
export class Sale extends BaseResource {
  /**
   * The defaults also give the fields their types: without its cast, private_note would be a plain
   * string and could not take null.
   */
  override attributes = {
    private_note: '' as string | null,
    total_amount: 0 as Amount,
    /** What was paid less the total: below 0 while something is still to be paid. */
    balance: 0 as Amount,
    discount_amount: 0 as Amount,
    net_amount: 0 as Amount,
    tax_amount: 0 as Amount,
    tips_amount: 0 as Amount,
    /** The number within the business. */
    local_id: 0,
    deleted_at: '' as string | null,
    created_at: '',
  };
  override relationships = {
    items: toMany<SalesItem>(),
    location: toOne<Location>(),
    /** Whom the sale checks out, when it comes from an appointment. */
    appointmentClient: toOne<AppointmentClient>(),
    client: toOne<Client>(),
    business: toOne<Business>(),
    tips: toMany<SalesTip>(),
    currency: toOne<Currency>(),
    payments: toMany<Payment>(),
  };

  /** For the server no client is an empty one. */
  override toRequest(): ResourceObject {
    // The finished request is checked, not the relationship. If the base class leaves the client
    // out, data is undefined and not null, and the request goes out unchanged.
    const request = super.toRequest();
    // Builds a copy and leaves the first request alone. The client comes after the spread so that
    // it replaces the null: a client of null beside a location becomes an empty object beside the
    // same location.
    return request.relationships?.['client']?.data === null
      ? { ...request, relationships: { ...request.relationships, client: { data: {} as Identifier } } }
      : request;
  }
}

/** Its screen comes with it: where the feature is loaded, the dialog opens at once. */
const sales = () => import('../../features/sales/sales.module');

@Injectable({ providedIn: 'root' })
export class SalesService extends BaseService<Sale> {
  private readonly dialogs = inject(DialogOpener);
  private readonly session = injectLaterSession();

  constructor() {
    super('sales', Sale);
  }

  /**
   * The employee filter is reused under another label and parameter, so the chosen person is sent
   * as cashier_id.
   */
  setupFilters(filterService: FilterService): void {
    filterService.init([
      onlyDeletedFilter(),
      new CurrentBusinessFilter(this.session),
      new EmployeeFilter().setLabel('Cashier').setParameterName('cashier_id'),
      new ClientFilter(),
      new LocationFilter(),
    ]);
  }

  /** Those of the same client. What checks out a visit is looked for through that visit, by the form. */
  protected override newestLike({ relationships }: Sale): Observable<{ data: readonly Sale[] }> {
    // Emits an empty list and completes at once, so the caller gets the usual shape without a
    // request.
    if (relationships.appointmentClient.data) return of({ data: [] });
    // In JSON:API a field list also leaves out the relationships it does not name, so those under
    // include are repeated under sales. Without a client the id is undefined.
    return this.all({
      include: ['items', 'tips', 'payments'],
      fields: {
        sales: ['client', 'location', 'items', 'tips', 'payments'],
        'sale-items': ['name', 'quantity', 'unit_amount'],
        'sale-tips': ['value', 'tip_type'],
        payments: ['amount', 'paid_at'],
      },
      remotefilter: { client_id: relationships.client.data?.id },
    });
  }

  protected override isOftenAlike(): boolean {
    return true;
  }

  protected override mayBecome(): boolean {
    return true;
  }

  /**
   * Each argument may be left out and then reaches the form as null. A caller with only an
   * appointment has to pass null for the first two.
   */
  openSaleForm(
    saleId: string | null = null,
    appointmentClient: AppointmentClient | null = null,
    appointment: Appointment | null = null,
  ): Promise<void> {
    return this.dialogs.open({
      modules: [sales],
      screen: () => sales().then(({ FormComponent }) => FormComponent),
      inputs: { saleId, appointmentClient, appointment },
      options: sliding,
    });
  }
}
