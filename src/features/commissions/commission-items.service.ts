import { inject, Injectable } from '@angular/core';
import { CommissionsService, type Commission, type CommissionRow } from '../../records/commissions/commission';
import type { Service } from '../../records/services/service';
import type { Employee } from '../../records/staff/employee';
import { findRule, serviceType } from './commission-rules';

/** What an employee earns with a service, or usually. */
export interface CommissionItem extends CommissionRow {
  /** Of the service. */
  id: string;
  title: string;
  subtitle?: string;
  /** Hex digits without "#". */
  color?: string;
}

@Injectable({ providedIn: 'root' })
export class CommissionItems {
  private readonly commissions = inject(CommissionsService);

  /** Without a service what holds unless a service has a rule; without a recipient what holds for everybody. */
  create(rules: readonly Commission[], recipient: Employee | null, service?: Service): CommissionItem {
    const { id = '', attributes, relationships } = service ?? {};
    return {
      id,
      title: attributes?.name ?? 'By Services',
      subtitle: relationships?.categories.data.map(({ attributes: { name } }) => name).join(', '),
      color: attributes?.color,
      resource: this.createRule(rules, recipient, id),
    };
  }

  /** Not the stored record: a change of an inherited rule makes one for this recipient and leaves that one alone. */
  private createRule(rules: readonly Commission[], recipient: Employee | null, serviceId: string): Commission {
    const { id, value, type } = findRule(rules, serviceId, recipient?.id ?? '');
    const rule = Object.assign(this.commissions.new(), { id });
    rule.fillAttributes({
      value,
      commission_type: type,
      commissionable_id: serviceId,
      commissionable_type: serviceType,
    });
    rule.relationships.recipient.data = recipient;
    return rule;
  }
}
