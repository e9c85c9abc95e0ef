import { toCents } from '../../../core/money/money';
import { clockDigits } from '../../../core/time/plain-time';
import type { BaseResource } from '../../../json-api/base-resource';
import { holdsAll, joinLists, sentOf, type Choice, type Sent } from '../../../json-api/saving/join-lists';
import { isAlike, isSame } from '../../../json-api/values';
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

const choiceOfTip: Choice<SalesTip> = ({ attributes, relationships }) => [
  relationships.employee.data?.id,
  Number(attributes.value),
  attributes.tip_type,
];

export const choiceOfPayment: Choice<Payment> = ({ attributes, relationships: { paymentMethod, cashRegister } }) => [
  clockDigits(attributes.paid_at),
  toCents(attributes.amount),
  paymentMethod.data?.id,
  cashRegister.data?.id,
];

/** The lists of a save whose answer got lost. */
export interface SentLists {
  items: Sent<SalesItem>;
  tips: Sent<SalesTip>;
  payments: Sent<Payment>;
}

export function sentLists({ items, tips, payments }: SaleLists): SentLists {
  return {
    items: sentOf(items, choiceOfItem),
    tips: sentOf(tips, choiceOfTip),
    payments: sentOf(payments, choiceOfPayment),
  };
}

interface Versions {
  /** As the form was filled; none for a new sale. */
  before?: SaleLists;
  mine: SaleLists;
  /** As the server has them by now. */
  now: SaleLists;
  sent?: SentLists;
}

/** What the user and his colleagues have made of a sale together. */
export function joinSales({ before, mine, now, sent }: Versions): SaleLists {
  const { items = [], tips = [], payments = [] } = before ?? {};
  return {
    items: joinLists({ before: items, mine: mine.items, now: now.items, choice: choiceOfItem, sent: sent?.items }),
    tips: joinLists({ before: tips, mine: mine.tips, now: now.tips, choice: choiceOfTip, sent: sent?.tips }),
    payments: joinLists({
      before: payments,
      mine: mine.payments,
      now: now.payments,
      choice: choiceOfPayment,
      sent: sent?.payments,
    }),
  };
}

/** Whether nobody else was there: the server has what it had, or what the lost attempt has made of that. */
export function isAsLeft({ before, now, sent }: Omit<Versions, 'mine'>): boolean {
  const choicesIn = ({ items, tips, payments }: SentLists) => [items, tips, payments].map((rows) => [...rows.values()]);
  const stored = choicesIn(sentLists(now));
  if (before && isAlike(choicesIn(sentLists(before)), stored)) return true;
  return !!sent && choicesIn(sent).every((choices, place) => holdsAll(stored[place]!, choices));
}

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
