/*
 * Works out the amounts of a sale from plain values, without reading or writing records itself.
 * Items are priced first, because a percentage tip counts on their net plus tax; the sums kept
 * along the way then give the totals. All steps run in whole cents, and amounts become text only
 * in the result.
 */
import type { Row } from '../json-api/store';
import { cents, money } from './amounts';

export interface SaleParts {
  items: { unit_amount: unknown; quantity: unknown; discount: Row | undefined; tax: Row | undefined }[];
  tips: { value: unknown; tip_type: unknown }[];
  payments: unknown[];
  /** "include": prices contain the tax. "exclude": it comes on top. */
  taxCalculation: unknown;
}

/** What a sale comes to. All amounts are texts. */
export function calculate({ items, tips, payments, taxCalculation }: SaleParts) {
  const sums = { discount: 0, tax: 0, net: 0, tips: 0, paid: 0 };
  const pricedItems = items.map((item) => {
    const { discount, tax, net } = priceItem(item, taxCalculation);
    sums.discount += discount;
    sums.tax += tax;
    sums.net += net;
    return { discount_amount: money(discount), tax_amount: money(tax), total_amount: money(net + tax) };
  });
  const tipAmounts = tips.map(({ value, tip_type: type }) => {
    const amount = type === 'percentage' ? share(sums.net + sums.tax, value) : cents(value);
    sums.tips += amount;
    return money(amount);
  });
  for (const amount of payments) sums.paid += cents(amount);
  // The balance is what was paid minus this total: it is negative while money is owed and zero
  // once the sale is paid exactly.
  const total = sums.net + sums.tax + sums.tips;
  return {
    items: pricedItems,
    tips: tipAmounts,
    totals: {
      total: money(total),
      balance: money(sums.paid - total),
      discount: money(sums.discount),
      tax: money(sums.tax),
      tips: money(sums.tips),
      amount: money(sums.net),
      payments: money(sums.paid),
    },
  };
}

/** In cents. */
function priceItem({ unit_amount, quantity, discount, tax }: SaleParts['items'][number], taxCalculation: unknown) {
  // Rounded after multiplying, so that a fractional quantity still gives whole cents. A missing
  // quantity counts as one.
  const price = Math.round(cents(unit_amount) * Number(quantity ?? 1));
  const reduction = discount ? reductionOf(price, discount) : 0;
  const reduced = price - reduction;
  const rate = Number(tax?.attributes['rate'] ?? 0) / 100;
  const isIncluded = taxCalculation === 'include';
  // With a rate of 25 on 100.00, an included tax is 10000 * 0.25 / 1.25 = 2000 cents and leaves
  // 80.00 net; on top it is 2500 cents and the net stays 100.00.
  const taxed = Math.round(isIncluded ? (reduced * rate) / (1 + rate) : reduced * rate);
  return { discount: reduction, tax: taxed, net: isIncluded ? reduced - taxed : reduced };
}

function reductionOf(price: number, { attributes }: Row): number {
  const { discount_type: type, amount } = attributes;
  // Capped at the price: 15.00 off an item of 10.00 takes only 10.00, so the discount cannot push
  // it below zero.
  return Math.min(price, type === 'percentage' ? share(price, amount) : cents(amount));
}

const share = (cents: number, percent: unknown): number => Math.round((cents * Number(percent)) / 100);
