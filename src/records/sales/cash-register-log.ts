import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { fromCents, toCents } from '../../core/money/money';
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

  /** Above 0 for money that was taken out. */
  takenOut(): number {
    // A plain minus would turn 0 into "-0".
    return fromCents(0 - toCents(this.attributes.amount));
  }
}

@Injectable({ providedIn: 'root' })
export class CashRegisterLogsService extends BaseService<CashRegisterLog> {
  constructor() {
    super('cash-register-logs', CashRegisterLog);
  }

  /** Those of the same register. */
  protected override newestLike({ relationships }: CashRegisterLog): Observable<{ data: readonly CashRegisterLog[] }> {
    return this.all({
      fields: { 'cash-register-logs': ['initial_amount'] },
      remotefilter: { cash_register_id: relationships.cashRegister.data!.id },
    });
  }

  protected override isOftenAlike(): boolean {
    return true;
  }
}
