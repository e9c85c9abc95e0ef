import { inject, Injectable } from '@angular/core';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import { comingScreen } from '../../kit/dialogs/coming-screen';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import type { Employee } from '../staff/employee';
import { toOne } from '../../json-api/relationships';

/**
 * A rule. Without a `recipient` it holds for every employee, without a `commissionable_id` for everything of the type; one
 * with neither is the general default.
 */
export class Commission extends BaseResource {
  override attributes = {
    /** Percent or money, as `commission_type` says. */
    value: 0 as number | string,
    commission_type: '' as 'fixed' | 'percentage' | '',
    commissionable_id: '' as string | null,
    /** "services" */
    commissionable_type: '',
  };
  override relationships = {
    recipient: toOne<Employee>(),
    commissionable: toOne<BaseResource>(),
  };
}

/** A row of the commission lists. */
export interface CommissionRow {
  resource: Commission;
}

@Injectable({ providedIn: 'root' })
export class CommissionsService extends BaseService<Commission> {
  private readonly dialogs = inject(DialogOpener);

  constructor() {
    super('commissions', Commission);
  }

  openForm(items: CommissionRow[]): Promise<void> {
    return this.dialogs.open({
      screen: comingScreen('CommissionsModule', 'FormComponent'),
      inputs: { items },
      options: centred('md'),
    });
  }
}
