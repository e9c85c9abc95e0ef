import { fromCents, toCents, type Amount } from '../../core/money/money';

/** "1,368.40 EUR", in every language. */
export function amountLabel(amount: Amount, currency: string): string {
  const figures = { minimumFractionDigits: 2, maximumFractionDigits: 2 };
  return `${new Intl.NumberFormat('en-US', figures).format(fromCents(toCents(amount)))} ${currency}`;
}

/** The large and the small part of a headline: "484" and ",50". */
export function amountParts(amount: Amount): [whole: string, fraction: string] {
  const cents = toCents(amount);
  const size = Math.abs(cents);
  const sign = cents < 0 ? '-' : '';
  return [`${sign}${Math.trunc(size / 100)}`, `,${String(size % 100).padStart(2, '0')}`];
}

/** What a withdrawal takes out: the register's balance without what is left in it. */
export function withdrawnAmount(balance: Amount, left: Amount): number {
  return fromCents(toCents(balance) - (toCents(left) || 0));
}
