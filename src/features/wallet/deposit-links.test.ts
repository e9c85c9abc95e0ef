/*
 * Checks which links a deposit offers for bank transfers and cards, before and after the money has
 * arrived. Each row gives the attributes and the names of the links expected to show.
 */
import type { WalletTransaction } from '../../records/business/wallet-transaction';
import { depositLinks } from './deposit-links';

const page = 'https://pay.example/7';

it.each([
  ['a transfer on its way', 'bank', false, page, '', ['bankDetails', 'proforma']],
  ['a transfer that has arrived', 'bank', true, page, 'INV-1', ['bankDetails', 'invoice']],
  ['a transfer without details or invoice', 'bank', true, '', '', []],
  ['an unpaid card', 'stripe', false, '', '', ['pay']],
  ['a paid card', 'stripe', true, page, 'INV-1', ['invoice']],
  ['a paid card without an invoice', 'stripe', true, page, '', []],
])('offers for %s what is left to do', (_what, payment_gateway, confirmed, payment_url, invoice_number, expected) => {
  const attributes = { payment_gateway, confirmed, payment_url, invoice_number };
  // The cast is enough because depositLinks reads nothing but these four attributes.
  const links = depositLinks({ attributes } as unknown as WalletTransaction);
  // Keeps the names of the links that show, in the order depositLinks returns them, so
  // 'bankDetails' comes before 'proforma'.
  expect(Object.entries(links).flatMap(([name, shows]) => (shows ? [name] : []))).toEqual(expected);
});
