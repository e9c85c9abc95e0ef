import type { Commission, CommissionType } from '../../records/commissions/commission';

export const serviceType = 'services';

export interface AppliedRule {
  /** Empty for a rule that holds for more than this service and this employee, and without any. */
  id: string;
  value: number | string | null;
  type: CommissionType;
}

/**
 * The rule by which an employee earns with a service: his own for it, everybody's for it, his usual one, everybody's usual
 * one. An empty `serviceId` asks for the usual one, an empty `employeeId` for everybody's.
 */
export function findRule(rules: readonly Commission[], serviceId: string, employeeId: string): AppliedRule {
  const find = (service: string, employee: string) =>
    rules.find(
      ({ attributes, relationships }) =>
        attributes.commissionable_type === serviceType &&
        String(attributes.commissionable_id ?? '').replace(/^0$/, '') === service &&
        String(relationships.recipient.data?.id ?? '') === employee,
    );
  const own = find(serviceId, employeeId);
  const exact = own ?? find(serviceId, '');
  const { value = null, commission_type: type } = (exact ?? find('', employeeId) ?? find('', ''))?.attributes ?? {};
  // A usual rule below 0 is none for the services.
  return { id: own?.id ?? '', value: exact || Number(value) >= 0 ? value : null, type: type || 'fixed' };
}
