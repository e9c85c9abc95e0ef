/*
 * Models a cash register and serves its lists and dialogs. The service fetches records through
 * `BaseService`, fills a list's filters, and opens three screens by handing `DialogOpener` a
 * description: a lazy import, a function that picks the component, the inputs and the layout. All
 * three screens come from the same feature module, which stays out of the importing bundle until
 * it is needed.
 */
import { inject, Injectable } from '@angular/core';
import type { FilterService } from '../../kit/filters/filter.service';
import { LocationFilter } from '../../kit/filters/record.filters';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import { centred, DialogOpener, plain } from '../../kit/dialogs/dialog-opener';
import type { Employee } from '../staff/employee';
import { toOne } from '../../json-api/relationships';
import { injectLaterSession } from '../../core/session/later-session';
import { CurrentBusinessFilter, onlyDeletedFilter, threeWayFilter } from '../../kit/filters/list-filters';
import type { Location } from '../business/location';

export class CashRegister extends BaseResource {
  /**
   * Both amounts may be text or numbers. Convert them before calculating: `+` on "10.00" and
   * "5.00" would join them to "10.005.00".
   */
  override attributes = {
    name: '',
    /** What stays in the register. */
    initial_amount: '' as string | number,
    /** What is in it now. */
    balance: '' as string | number,
    deleted_at: '' as string | null,
    active: true,
  };
  override relationships = {
    /** Who works with it. */
    employee: toOne<Employee>(),
    location: toOne<Location>(),
    business: toOne<Business>(),
  };
}

/** Its dialogs come with it: where the feature is loaded, they open at once. */
const cashRegisters = () => import('../../features/cash-register/mobile/cash-register.module');

@Injectable({ providedIn: 'root' })
export class CashRegistersService extends BaseService<CashRegister> {
  private readonly dialogs = inject(DialogOpener);
  /**
   * A function, not a value: `setupFilters` passes it on uncalled, so no business is fixed when
   * this service is created.
   */
  private readonly session = injectLaterSession();

  constructor() {
    super('cash-registers', CashRegister);
  }

  setupFilters(filterService: FilterService): void {
    filterService.init([
      new CurrentBusinessFilter(this.session),
      threeWayFilter(),
      new LocationFilter(),
      onlyDeletedFilter(),
    ]);
  }

  /**
   * An omitted id reaches the screen as null, never as undefined. The promise carries no record,
   * and a rejection goes on to the caller because nothing is caught here.
   */
  openForm(cashRegisterId: string | null = null): Promise<void> {
    return this.dialogs.open({
      modules: [cashRegisters],
      // Calling the import again loads nothing twice: the module system hands out the same module
      // for the same path.
      screen: () => cashRegisters().then(({ FormComponent }) => FormComponent),
      inputs: { cashRegisterId },
      options: centred('md'),
    });
  }

  openView(cashRegisterId: string | null = null): Promise<void> {
    return this.dialogs.open({
      modules: [cashRegisters],
      screen: () => cashRegisters().then(({ ViewComponent }) => ViewComponent),
      inputs: { cashRegisterId },
      options: centred('md'),
    });
  }

  openWithdraws(cashRegisterId: string | null = null): Promise<void> {
    return this.dialogs.open({
      modules: [cashRegisters],
      // The withdrawals use the `plain` layout, unlike the two centred dialogs above.
      screen: () => cashRegisters().then(({ WithdrawsComponent }) => WithdrawsComponent),
      inputs: { cashRegisterId },
      options: plain,
    });
  }
}
