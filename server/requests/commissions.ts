import type { ApiRequest, Endpoint } from '../http';
import { demand } from '../json-api/rights';
import { findVisible } from '../json-api/save';
import { address } from '../json-api/store';

export const commissionEndpoints: Endpoint[] = [
  { method: 'POST', path: 'v1/commissions/batch/create', answer: saveRules },
];

interface Rules {
  /** Without an id: the default of the whole type. */
  commissionable: { type: string; id: string }[];
  /** Empty: everybody. */
  recipient: { type?: string; id?: string | number };
  value: number | null;
  /** Null resets to what applies without these rules. */
  type: 'fixed' | 'percentage' | null;
  business_id: string | number;
}

/** One rule for each record named takes the place of the one that was there. */
function saveRules(request: ApiRequest) {
  const { store } = request;
  const rules = request.body['data'] as Rules;
  const business = findVisible('businesses', String(rules.business_id), request);
  demand('v1.commissions.batch-create', business, request);
  const recipient = rules.recipient.id ? String(rules.recipient.id) : null;
  for (const { type, id } of rules.commissionable) {
    const old = store.rows('commissions').filter(({ attributes, links }) => {
      const isSame = attributes['commissionable_type'] === type && String(attributes['commissionable_id']) === id;
      return isSame && links['business'] === business.id && (links['recipient'] ?? null) === recipient;
    });
    for (const rule of old) store.remove(rule);
    if (!rules.type) continue;
    store.add(
      'commissions',
      { value: rules.value, commission_type: rules.type, commissionable_type: type, commissionable_id: id },
      { business: business.id, recipient, commissionable: id ? address({ type, id }) : null },
    );
  }
  return { data: null };
}
