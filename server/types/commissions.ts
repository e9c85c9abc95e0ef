import type { Context } from '../json-api/context';
import { anyType, type RecordType } from '../json-api/record-type';
import type { Row } from '../json-api/store';
import { cents, money } from '../money/amounts';

export const commissionTypes: RecordType[] = [
  {
    type: 'commissions',
    attributes: { value: null, commission_type: 'fixed', commissionable_id: '', commissionable_type: 'services' },
    one: { recipient: 'employees', commissionable: anyType, business: 'businesses' },
    ways: { employee_id: 'recipient' },
  },
  {
    type: 'commission-logs',
    attributes: { active: true },
    computed: { amount: '0.00', commission_snapshot: { type: '', value: 0 }, created_at: '' },
    one: { recipient: 'employees', commission: 'commissions', model: 'sale-items', currency: 'currencies' },
    belongsTo: ['recipient'],
    ways: { employee_id: 'recipient' },
    // Only logs that are included wait to be paid out.
    saved: (log, context, before) => {
      const change = cents(countedAmount(log)) - cents(before && countedAmount(before));
      if (change) changeBalance(log, change, context);
    },
  },
  {
    type: 'commission-payments',
    attributes: {},
    one: { payment: 'payments', recipient: 'employees', business: 'businesses' },
    ways: { employee_id: 'recipient' },
    day: (payout, { store }) => String(store.linkedOne(payout, 'payment')?.attributes['paid_at']).slice(0, 10),
    saved: (payout, context, before) => {
      const paid = Math.abs(cents(context.store.linkedOne(payout, 'payment')?.attributes['amount']));
      if (!before) changeBalance(payout, -paid, context);
      else if (payout.attributes['deleted_at'] && !before.attributes['deleted_at'])
        changeBalance(payout, paid, context);
    },
  },
];

function countedAmount({ attributes }: Row): unknown {
  return attributes['active'] && !attributes['deleted_at'] ? attributes['amount'] : 0;
}

function changeBalance(row: Row, difference: number, { store }: Context): void {
  const recipient = store.linkedOne(row, 'recipient');
  if (!recipient) return;
  const { commission_balance: balance } = recipient.attributes;
  recipient.attributes['commission_balance'] = money(cents(balance) + difference);
}
