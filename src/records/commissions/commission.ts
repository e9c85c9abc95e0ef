import { inject, Injectable } from '@angular/core';
import { tap, type Observable } from 'rxjs';
import { CurrentSession } from '../../core/session/current-session';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import type { Employee } from '../staff/employee';
import { toOne } from '../../json-api/relationships';
import { isAnswerLost } from '../../json-api/saving/lost-answer';
import { sendNow } from '../../json-api/saving/send-now';

export type CommissionType = 'fixed' | 'percentage';

/**
 * A rule. Without a `recipient` it holds for every employee, without a `commissionable_id` for everything of the type; one
 * with neither is the general default.
 */
export class Commission extends BaseResource {
  override attributes = {
    /** Percent or money, as `commission_type` says; null where the rule gives nothing. */
    value: 0 as number | string | null,
    commission_type: '' as CommissionType | '',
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
  /** The rule that holds there. It has an id only if it was made for exactly this service and this recipient. */
  resource: Commission;
}

const commissions = () => import('../../features/commissions/commissions.module');

@Injectable({ providedIn: 'root' })
export class CommissionsService extends BaseService<Commission> {
  private readonly dialogs = inject(DialogOpener);
  private readonly business = inject(CurrentSession).business;

  constructor() {
    super('commissions', Commission);
  }

  openForm(items: CommissionRow[]): Promise<void> {
    return this.dialogs.open({
      modules: [commissions],
      screen: () => commissions().then(({ FormComponent }) => FormComponent),
      inputs: { items },
      options: centred('md'),
    });
  }

  /** Gives all rows the same rule. Without a type they lose their own, and what holds for everything holds for them. */
  setRules(
    rows: readonly CommissionRow[],
    value: number | string | null,
    type: CommissionType | null,
  ): Observable<unknown> {
    const rules = rows.map(({ resource }) => resource);
    const recipient = rules.flatMap(({ relationships }) => relationships.recipient.data ?? []).at(-1);
    const data = {
      commissionable: rules.map(({ attributes }) => ({
        type: attributes.commissionable_type,
        id: String(attributes.commissionable_id || ''),
      })),
      recipient: recipient ? { type: recipient.type, id: recipient.id } : {},
      value,
      type,
      business_id: this.business()?.id,
    };
    const reload = () => this.markStale();
    return sendNow(
      this.http
        .post<unknown>('v1/commissions/batch/create', { data })
        .pipe(tap({ next: reload, error: (err: unknown) => isAnswerLost(err) && reload() })),
    );
  }
}
