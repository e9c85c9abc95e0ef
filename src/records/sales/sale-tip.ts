import { inject, Injectable } from '@angular/core';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import { comingScreen } from '../../kit/dialogs/coming-screen';
import type { Currency } from '../currency';
import { DialogOpener, sliding } from '../../kit/dialogs/dialog-opener';
import type { Amount } from '../../core/money/money';
import type { Employee } from '../staff/employee';
import { toOne } from '../../json-api/relationships';

export class SalesTip extends BaseResource {
  override attributes = {
    /** As entered: a percentage or an amount. */
    value: 0 as Amount,
    /** In money. The server works it out. */
    amount: 0 as Amount,
    tip_type: '' as 'percentage' | 'fixed' | '',
    created_at: '',
  };
  override relationships = {
    /** Who gets it. */
    employee: toOne<Employee>(),
    currency: toOne<Currency>(),
  };
}

@Injectable({ providedIn: 'root' })
export class SalesTipsService extends BaseService<SalesTip> {
  private readonly dialogs = inject(DialogOpener);

  constructor() {
    super('sale-tips', SalesTip);
  }

  /** Resolves with the tip, not yet saved, or with nothing when the user deleted it. */
  openForm(): Promise<SalesTip | undefined> {
    return this.dialogs.open({ screen: comingScreen('SalesModule', 'TipsFormComponent'), options: sliding });
  }
}
