/*
 * Describes one line of a sale and opens the dialogs that find a service to sell or edit a line.
 * Both dialogs go through the shared opener, which gets a function that imports the feature and
 * picks the component from it, so this code imports neither feature before a dialog is asked for.
 * The search passes its outcome on untouched, while the edit form turns a rejection into an empty
 * result.
 */
import { inject, Injectable } from '@angular/core';
import { Logger } from '../../core/log/logger';
import type { AppointmentService } from '../appointments/appointment-service';
import { BaseResource } from '../../json-api/base-resource';
import { DialogOpener, plain, sliding } from '../../kit/dialogs/dialog-opener';
import type { Amount } from '../../core/money/money';
import type { Discount } from './discount';
import { JsonApiService } from '../../json-api/json-api-service';
import type { Location } from '../business/location';
import { toOne } from '../../json-api/relationships';
import type { ServicePrice } from '../services/service-price';
import type { Tax } from './tax';

/** The server works out all amounts but that of one unit. */
export class SalesItem extends BaseResource {
  override attributes = {
    name: '',
    description: '' as string | null,
    quantity: 0,
    unit_amount: 0 as Amount,
    tax_amount: 0 as Amount,
    discount_amount: 0 as Amount,
    total_amount: 0 as Amount,
    sale_id: 0,
  };
  override relationships = {
    tax: toOne<Tax>(),
    discount: toOne<Discount>(),
    /** The booked service that the item bills. */
    appointmentService: toOne<AppointmentService>(),
    servicePrice: toOne<ServicePrice>(),
  };
}

/**
 * The import sits inside a function, so it starts with the first call; later calls get the module
 * that is already loaded.
 */
const sales = () => import('../../features/sales/sales.module');
const appointments = () => import('../../features/appointments/appointments.module');

@Injectable({ providedIn: 'root' })
export class SalesItemsService extends JsonApiService<SalesItem> {
  private readonly logger = new Logger('SalesItemsService/SalesItem');
  private readonly dialogs = inject(DialogOpener);

  constructor() {
    super('sale-items', SalesItem);
  }

  /** Searches what a location offers. Resolves with a new item that sells it. */
  openServiceSearch(location: Location | null): Promise<SalesItem> {
    // No rejection is caught here, unlike in openFormWithResource, so the caller has to handle it.
    return this.dialogs.open({
      modules: [appointments],
      screen: () =>
        appointments().then(({ SearchAppointmentServiceModalComponent }) => SearchAppointmentServiceModalComponent),
      inputs: { location: location ?? undefined, formType: 'sale' },
      options: sliding,
    });
  }

  /** Resolves with the edited item, or with nothing when the dialog was dismissed. */
  openFormWithResource(salesItem: SalesItem): Promise<SalesItem | void> {
    // Any rejection is logged with its reason and ends here. The catch passes on what debug
    // returns, which is nothing, so callers must check for a missing item before they use it.
    return this.dialogs
      .open<unknown, unknown, SalesItem>({
        modules: [sales],
        screen: () => sales().then(({ SalesItemFormComponent }) => SalesItemFormComponent),
        inputs: { salesItem },
        options: plain,
      })
      .catch((reason: unknown) => this.logger.debug('closed', reason));
  }
}
