import { inject, Injectable } from '@angular/core';
import type { FilterService } from '../ui/filters/filter.service';
import { LocationFilter } from '../ui/filters/record.filters';
import { BaseResource } from './base-resource';
import { BaseService } from './base-service';
import type { Business } from './business';
import { comingScreen } from './coming-screen';
import { centred, DialogOpener, plain } from './dialog-opener';
import type { Employee } from './employee';
import { toOne } from './json-api/relationships';
import { injectLaterSession } from './later-session';
import { CurrentBusinessFilter, onlyDeletedFilter, threeWayFilter } from './list-filters';
import type { Location } from './location';

export class CashRegister extends BaseResource {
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

@Injectable({ providedIn: 'root' })
export class CashRegistersService extends BaseService<CashRegister> {
  private readonly dialogs = inject(DialogOpener);
  private readonly session = injectLaterSession();

  constructor() {
    super('cash-registers', CashRegister);
  }

  setupFilters(filterService: FilterService): void {
    filterService.init([
      new CurrentBusinessFilter(this.session),
      threeWayFilter('Active'),
      new LocationFilter(),
      onlyDeletedFilter(),
    ]);
  }

  openForm(cashRegisterId: string | null = null): Promise<void> {
    return this.dialogs.open({
      screen: comingScreen('CashRegisterModule', 'FormComponent'),
      inputs: { cashRegisterId },
      options: centred('md'),
    });
  }

  openView(cashRegisterId: string | null = null): Promise<void> {
    return this.dialogs.open({
      screen: comingScreen('CashRegisterModule', 'ViewComponent'),
      inputs: { cashRegisterId },
      options: centred('md'),
    });
  }

  openWithdraws(cashRegisterId: string | null = null): Promise<void> {
    return this.dialogs.open({
      screen: comingScreen('CashRegisterModule', 'WithdrawsComponent'),
      inputs: { cashRegisterId },
      options: plain,
    });
  }
}
