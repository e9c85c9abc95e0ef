/*
 * Declares commissions, the logs of what employees earned with them, and the payments that pay
 * these out. Logs and payouts both feed changeBalance when saved, with opposite signs: a counted
 * log raises the balance, a payout lowers it. Each save passes on the difference from the row as
 * it was before, so saving without a change moves nothing.
 */
import { anyType, type RecordType } from '../json-api/record-type';
import { address, type Row } from '../json-api/store';
import { cents } from '../money/amounts';
import { changeBalance, paidOut } from '../money/payouts';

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
      // A log of 10.00 that is switched off or deleted counts 0 now against 10.00 before, so its
      // amount is taken off again.
      changeBalance(log, cents(countedAmount(log)) - cents(before && countedAmount(before)), context);
    },
  },
  {
    type: 'commission-payments',
    attributes: {},
    one: { payment: 'payments', recipient: 'employees', business: 'businesses' },
    ways: { employee_id: 'recipient' },
    // A payout also counts as deleted when the payment behind it is.
    deleted: (payout, { store }) =>
      [payout, store.linkedOne(payout, 'payment')].some((row) => row?.attributes['deleted_at']),
    day: (payout, { store }) => String(store.linkedOne(payout, 'payment')?.attributes['paid_at']).slice(0, 10),
    saved: (payout, context, before) => {
      const payment = context.store.linkedOne(payout, 'payment');
      // Done on the first save, when there is no earlier row, so that the payment points back to
      // its payout.
      if (payment && !before) context.store.link(payment, 'model', address(payout));
      // Earlier minus present: if 500 was paid out before and 300 is now, 200 goes back to the
      // balance.
      changeBalance(payout, (before ? paidOut(payment, before) : 0) - paidOut(payment, payout), context);
    },
  },
];

function countedAmount({ attributes }: Row): unknown {
  return attributes['active'] && !attributes['deleted_at'] ? attributes['amount'] : 0;
}
