/*
 * Models a cash register and supplies the service that handles the records and opens three dialogs
 * about them. Each open method passes a screen, the register's id and the display options to the
 * shared dialog opener, and returns its promise.
 */
import { inject, Injectable } from '@angular/core';
import { BaseResource } from './base-resource';
import { BaseService } from './base-service';
import type { Business } from './business';
import { comingScreen } from './coming-screen';
import { centred, DialogOpener, plain } from './dialog-opener';
import type { Employee } from './employee';
import { toOne } from './json-api/relationships';
import type { Location } from './location';

export class CashRegister extends BaseResource {
  /**
   * Both amounts may be text or numbers, so convert them before adding: '10' + 5 would give '105',
   * not 15.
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

@Injectable({ providedIn: 'root' })
export class CashRegistersService extends BaseService<CashRegister> {
  /**
   * `inject` needs an injection context, which a field initialiser has while Angular creates the
   * service; called inside `openForm` later, it would throw.
   */
  private readonly dialogs = inject(DialogOpener);

  constructor() {
    super('cash-registers', CashRegister);
  }

  /**
   * Without an argument the id is null, not undefined, and the input is still passed.
   */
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

  /**
   * Uses the `plain` options, unlike the two dialogs above, which are centred.
   */
  openWithdraws(cashRegisterId: string | null = null): Promise<void> {
    return this.dialogs.open({
      screen: comingScreen('CashRegisterModule', 'WithdrawsComponent'),
      inputs: { cashRegisterId },
      options: plain,
    });
  }
}
