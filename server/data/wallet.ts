/*
 * Sets the balance of a wallet and writes the deposits and withdrawals that explain it. The
 * balance is a given figure and is not computed from the transactions, so the table of deposits
 * and the sum spent on messages must be kept in step with it by hand.
 */
import type { Context } from '../json-api/context';
import { address, type Row } from '../json-api/store';
import { cents, money } from '../money/amounts';
import { offerPayment } from '../types/wallets';
import { daysAgo } from './people';
import { named } from './reference';

/**
 * The business must already have a wallet linked. Whatever balance it had is overwritten.
 */
export function fillWallet({ store }: Context, business: Row, balance: string): Row {
  const wallet = store.linkedOne(business, 'wallet')!;
  Object.assign(wallet.attributes, { balance, deposits_count: 1 });
  return wallet;
}

/**
 * Only confirmed deposits count: 50 + 30 + 30 = 110 euro, and 10 spent on messages leaves 100.
 */
const deposits: [age: number, gateway: string, amount: string, confirmed: boolean, invoice: string][] = [
  [90, 'bank', '50.00', true, 'INV-0000101'],
  [60, 'stripe', '30.00', true, 'INV-0000102'],
  [31, 'bank', '30.00', true, ''],
  [6, 'bank', '100.00', false, ''],
  [1, 'stripe', '40.00', false, ''],
];

/** Deposits less what messages cost leave a hundred euro. */
export function addWalletTransactions(context: Context, studio: Row, logs: Row[]): void {
  const { store } = context;
  const wallet = fillWallet(context, studio, '100.00');
  // Replaces the 1 set by fillWallet, and counts unconfirmed deposits too.
  wallet.attributes['deposits_count'] = deposits.length;
  const invoice_details = {
    name: 'Studio Varnel OOD',
    vat_number: 'BG000000000',
    address: '12 Lake Street',
    city: 'Sofia',
    country_id: named(store, 'countries', 'BG'),
    type: 'company',
    responsible_person: 'Nadia Kirova',
  };
  for (const [age, payment_gateway, amount, confirmed, invoice_number] of deposits) {
    const state = { confirmed, invoice_number, created_at: daysAgo(age) };
    const deposit = store.add(
      'wallet-transactions',
      { payment_gateway, amount, invoice_details, ...state },
      { wallet: wallet.id },
    );
    if (!confirmed) offerPayment(deposit, context);
  }

  // Cents still to be spent, 10.00 euro in all.
  let left = 1000;
  for (const [index, log] of logs.entries()) {
    // Amounts go 20, 27, 34 and so on, never above 59, until the last log takes what is left. The
    // sum is therefore exactly 1000 for any list that is not empty, and Math.min keeps the rest
    // from falling below zero.
    const amount = index === logs.length - 1 ? left : Math.min(left, 20 + ((index * 7) % 40));
    left -= amount;
    const { created_at } = log.attributes;
    // The quantity is rounded up: 20 cents at 7 a message give 3.
    store.add(
      'wallet-transactions',
      {
        transaction_type: 'withdraw',
        amount: money(amount),
        confirmed: true,
        payment_gateway: '',
        quantity: Math.ceil(amount / cents('0.07')),
        start_at: created_at,
        end_at: created_at,
        created_at,
      },
      { wallet: wallet.id, payable: address(log) },
    );
  }
}
