import { toCents } from '../../../core/money/money';
import { clockDigits } from '../../../core/time/plain-time';
import type { BaseResource } from '../../../json-api/base-resource';
import { isSame } from '../../../json-api/values';
import type { Payment } from '../../../records/sales/payment';
import type { Sale } from '../../../records/sales/sale';
import type { SalesItem } from '../../../records/sales/sale-item';
import type { SalesTip } from '../../../records/sales/sale-tip';
import type { SaleLists } from './sale-draft';

/** Reads from a record what its user decides. The server works out the rest, and writes it in its own way. */
type Choice<Row> = (record: Row) => unknown[];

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

interface Versions<Row> {
  /** As the form was filled. */
  before: readonly Row[];
  /** As the user left it. */
  mine: readonly Row[];
  /** As the server has it by now. */
  now: readonly Row[];
  choice: Choice<Row>;
  /** An earlier attempt to save may have reached the server: what it added must not be added twice. */
  wasSent: boolean;
}

/**
 * Lists with money in them travel whole, and the server deletes what they lack. So what colleagues have added, changed and
 * removed meanwhile goes along, except where this user has changed the same record.
 */
export function joinLists<Row extends BaseResource>({ before, mine, now, choice, wasSent }: Versions<Row>): Row[] {
  const find = (list: readonly Row[], id: string) => (id ? list.find((record) => record.id === id) : undefined);
  const came = now.filter(({ id }) => !find(before, id) && !find(mine, id));
  const joined = mine.flatMap((record) => {
    if (!record.id) {
      const place = wasSent ? came.findIndex((other) => isSame(choice(other), choice(record))) : -1;
      return place < 0 ? [record] : came.splice(place, 1);
    }
    const known = find(now, record.id);
    const former = find(before, record.id);
    const isChanged = !former || !isSame(choice(former), choice(record));
    return known ? [isChanged ? record : known] : [];
  });
  return [...joined, ...came];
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
