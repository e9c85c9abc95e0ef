import { toCents } from '../../../core/money/money';
import { clockDigits } from '../../../core/time/plain-time';
import type { BaseResource } from '../../../json-api/base-resource';
import type { Choice } from '../../../json-api/saving/join-lists';
import { isSame } from '../../../json-api/values';
import type { Payment } from '../../../records/sales/payment';
import type { Sale } from '../../../records/sales/sale';
import type { SalesItem } from '../../../records/sales/sale-item';
import type { SalesTip } from '../../../records/sales/sale-tip';
import type { SaleLists } from './sale-draft';

const choiceOfItem: Choice<SalesItem> = ({ attributes, relationships: { discount, tax } }) => [
  attributes.name,
  Number(attributes.quantity),
  toCents(attributes.unit_amount),
  discount.data?.id,
  tax.data?.id,
];

export const choiceOfTip: Choice<SalesTip> = ({ attributes, relationships }) => [
  Number(attributes.value),
  attributes.tip_type,
  relationships.employee.data?.id,
];

export const choiceOfPayment: Choice<Payment> = ({ attributes, relationships: { paymentMethod, cashRegister } }) => [
  toCents(attributes.amount),
  clockDigits(attributes.paid_at),
  paymentMethod.data?.id,
  cashRegister.data?.id,
];

/** Copies: the form changes its records in place, and what is stored is the measure of that. */
export function listsOf({ relationships }: Sale): SaleLists {
  const { items, tips, payments } = relationships;
  return { items: items.copy().data, tips: tips.copy().data, payments: payments.copy().data };
}

/** Lists in which the user changed nothing stay as they were stored, and so out of the save. */
export function changedLists(stored: SaleLists, { items, tips, payments }: SaleLists): SaleLists {
  return {
    items: isAsBefore(stored.items, items, choiceOfItem) ? stored.items : items,
    tips: isAsBefore(stored.tips, tips, choiceOfTip) ? stored.tips : tips,
    payments: isAsBefore(stored.payments, payments, choiceOfPayment) ? stored.payments : payments,
  };
}

function isAsBefore<Row extends BaseResource>(
  before: readonly Row[],
  now: readonly Row[],
  choice: Choice<Row>,
): boolean {
  return isSame(
    before.map((record) => [record.id, ...choice(record)]),
    now.map((record) => [record.id, ...choice(record)]),
  );
}
