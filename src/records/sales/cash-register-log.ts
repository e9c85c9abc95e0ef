import { Injectable } from '@angular/core';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { CashRegister } from './cash-register';
import type { Currency } from '../currency';
import { toOne } from '../../json-api/relationships';
import type { User } from '../users/user';

/** Money taken out of a cash register. */
export class CashRegisterLog extends BaseResource {
  override attributes = {
    note: '' as string | null,
    /** What stays in the register. */
    initial_amount: '' as string | number,
    /** The change of the register: below 0. The server works it out. */
    amount: '' as string | number,
    created_at: '',
  };
  override relationships = {
    cashRegister: toOne<CashRegister>(),
    /** Who took it. */
    user: toOne<User>(),
    currency: toOne<Currency>(),
  };
}

@Injectable({ providedIn: 'root' })
export class CashRegisterLogsService extends BaseService<CashRegisterLog> {
  constructor() {
    super('cash-register-logs', CashRegisterLog);
  }
}
