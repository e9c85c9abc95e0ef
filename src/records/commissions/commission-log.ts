/*
 * Maps the API's `commission-logs` to records. An entry keeps the type and value of its commission
 * beside the link to it, so its amount can still be explained after the commission itself has
 * changed.
 */
import { Injectable } from '@angular/core';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Commission } from './commission';
import type { Currency } from '../currency';
import type { Employee } from '../staff/employee';
import { toOne } from '../../json-api/relationships';
import type { SalesItem } from '../sales/sale-item';

/** What an employee earned with one sold item. */
export class CommissionLog extends BaseResource {
  /**
   * Both `amount` and the snapshot's `value` may be strings, so convert them before adding up: '5'
   * + '5' gives '55'.
   */
  override attributes = {
    /** Counts towards payouts. */
    active: true,
    amount: 0 as number | string,
    /** The rule as it was then. */
    commission_snapshot: { type: '', value: 0 as number | string },
    created_at: '',
  };
  override relationships = {
    recipient: toOne<Employee>(),
    commission: toOne<Commission>(),
    model: toOne<SalesItem>(),
    currency: toOne<Currency>(),
  };
}

@Injectable({ providedIn: 'root' })
export class CommissionLogsService extends BaseService<CommissionLog> {
  constructor() {
    super('commission-logs', CommissionLog);
  }
}
