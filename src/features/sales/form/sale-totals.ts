import { fromCents, sumMoney, toCents, type Amount } from '../../../core/money/money';
import type { JsonApiDocument, ResourceObject } from '../../../json-api/document';
import type { Sale } from '../../../records/sales/sale';

/** What a sale comes to. */
export interface SaleSummary {
  total: Amount;
  /** What was paid less the total: below 0 while something is still to be paid. */
  balance: Amount;
  discount: Amount;
  tax: Amount;
  /** Without the tax. */
  amount: Amount;
  /** All payments together. */
  payments: Amount;
}

/** A stored sale keeps the amounts that the server gave it until something in it changes. */
export function generateTotals({ attributes, relationships }: Sale): SaleSummary {
  return {
    total: attributes.total_amount,
    balance: fromCents(toCents(attributes.balance)),
    discount: attributes.discount_amount,
    tax: attributes.tax_amount,
    amount: attributes.net_amount,
    payments: sumMoney(relationships.payments.data.map((payment) => payment.attributes.amount)),
  };
}

/** With what the server has worked out at the save: somebody may have changed a discount or a tax since the last look. */
export function savedTotals(totals: SaleSummary | null, answer?: JsonApiDocument): SaleSummary | null {
  const { attributes } = (answer?.data ?? {}) as ResourceObject;
  const total = attributes?.['total_amount'] as Amount;
  return totals && toCents(total) ? { ...totals, total } : totals;
}

/** 0.6 for 60 paid of 100. */
export function calculatePayment({ total, balance }: SaleSummary): number {
  return 1 - Math.abs(toCents(balance)) / toCents(total);
}
