import type { Context } from '../json-api/context';
import type { Row } from '../json-api/store';
import { cents, money } from './amounts';

const payouts = 'commission-payments';

/** The payment of a payout may be changed, deleted and restored like any other expense. */
export function settlePayout(payment: Row, context: Context, before: Row | undefined): void {
  const payout = context.store.linkedOne(payment, 'model');
  if (payout?.type !== payouts || !before) return;
  changeBalance(payout, paidOut(before, payout) - paidOut(payment, payout), context);
}

/** In cents. */
export function paidOut(payment: Row | undefined, payout: Row): number {
  const isDeleted = payment?.attributes['deleted_at'] || payout.attributes['deleted_at'];
  return isDeleted ? 0 : Math.abs(cents(payment?.attributes['amount']));
}

/** What the recipient of a commission or a payout still waits for, in cents. */
export function changeBalance(row: Row, difference: number, { store }: Context): void {
  const recipient = store.linkedOne(row, 'recipient');
  if (!recipient || !difference) return;
  const { commission_balance: balance } = recipient.attributes;
  recipient.attributes['commission_balance'] = money(cents(balance) + difference);
}
