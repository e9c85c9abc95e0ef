/*
 * Serves the invoice of a wallet transaction as a PDF and a small page on which a deposit is paid.
 * Opening the page shows a button; pressing it confirms the deposit, gives it an invoice number
 * and raises the balance of the wallet. The invoice and the page both read the state that this
 * confirmation leaves on the transaction.
 */
import type { ApiRequest, Endpoint } from '../http';
import { Content } from '../http';
import { textPdf } from '../documents/pdf';
import { notFound } from '../json-api/api-error';
import { businessOf, demand } from '../json-api/rights';
import { findVisible } from '../json-api/save';
import type { Row } from '../json-api/store';
import { cents, money } from '../money/amounts';
import { translate } from '../texts/translate';

/** The documents of a deposit, and the page where it is paid. */
export const depositEndpoints: Endpoint[] = [
  { method: 'GET', path: 'v1/wallet-transactions/download/:id', answer: invoice },
  { method: 'GET', path: 'pay/:id', open: true, answer: paymentPage },
  {
    method: 'POST',
    path: 'pay/:id',
    open: true,
    // Confirming comes first, so the page that follows already says the deposit is paid.
    answer: (request) => {
      confirm(deposit(request), request);
      return paymentPage(request);
    },
  },
];

function invoice(request: ApiRequest): Content {
  const transaction = findVisible('wallet-transactions', request.path['id']!, request);
  demand('v1.wallet-transactions.download-invoice', businessOf(transaction, request), request);
  // The number is set on payment; until then the document is a proforma invoice.
  const { invoice_number: number, invoice_details: details, amount } = transaction.attributes;
  const { name, vat_number, address, city } = details as Record<string, string>;
  return textPdf([
    translate(number ? `Invoice ${String(number)}` : 'Proforma invoice', request.language),
    '',
    ...[name, vat_number, address, city].map((line) => String(line ?? '')),
    '',
    translate(`Deposit: ${String(amount)} EUR`, request.language),
  ]);
}

function deposit({ store, path }: ApiRequest): Row {
  const row = store.get('wallet-transactions', path['id']!);
  // Other wallet transactions answer as not found, so they cannot be confirmed through this page.
  if (row.attributes['transaction_type'] !== 'deposit') throw notFound();
  return row;
}

/** Paying twice changes nothing. */
function confirm(transaction: Row, { store }: ApiRequest): void {
  const { attributes } = transaction;
  // Without this return, a second click or a reload would add the amount to the balance again.
  if (attributes['confirmed']) return;
  // Id '12' gives 'INV-0000012'; ids longer than seven characters are not shortened. This is set
  // before the wallet is looked up, so a deposit without one still counts as paid.
  Object.assign(attributes, { confirmed: true, invoice_number: `INV-${transaction.id.padStart(7, '0')}` });
  const wallet = store.linkedOne(transaction, 'wallet');
  if (!wallet) return;
  const { balance } = wallet.attributes;
  // Added in cents to avoid rounding errors: 100.00 and 20.00 become 10000 + 2000, which is
  // 120.00.
  wallet.attributes['balance'] = money(cents(balance) + cents(attributes['amount']));
}

function paymentPage(request: ApiRequest): Content {
  const { attributes } = deposit(request);
  const read = (text: string) => translate(text, request.language);
  // The form names no target, so the browser posts it to the page's own path, where the POST
  // endpoint confirms the deposit.
  const action = attributes['confirmed']
    ? `<p>${read('Paid. Thank you!')}</p>`
    : `<form method="post"><button>${read('Pay')}</button></form>`;
  const page = `<!doctype html><title>${read('Payment')}</title><h1>${String(attributes['amount'])} EUR</h1>${action}`;
  return new Content(page, 'text/html; charset=utf-8');
}
