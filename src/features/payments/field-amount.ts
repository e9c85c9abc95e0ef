import { fromCents, type Amount } from '../../core/money/money';

/** What stands in a field for so many cents, as people write it: "12.50", but "25". */
export function fieldAmount(cents: number): Amount {
  const amount = fromCents(cents);
  return Number.isInteger(amount) ? amount : amount.toFixed(2);
}
