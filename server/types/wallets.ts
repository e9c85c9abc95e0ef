/*
 * Defines the wallet of a business and the transactions that belong to it. A new transaction
 * starts as an unconfirmed bank deposit of "0.00" with blank invoice details, and is given a
 * payment address as soon as it is created.
 */
import type { Context } from '../json-api/context';
import { anyType, type RecordType } from '../json-api/record-type';
import type { Row } from '../json-api/store';

const noRecipient = {
  name: '',
  vat_number: '',
  address: '',
  city: '',
  country_id: '',
  type: '',
  responsible_person: '',
};

export const walletTypes: RecordType[] = [
  {
    type: 'wallets',
    fixed: true,
    attributes: {},
    computed: { balance: '0.00', deposits_count: 0 },
    one: { business: 'businesses' },
  },
  {
    type: 'wallet-transactions',
    attributes: { transaction_type: 'deposit', amount: '0.00', invoice_details: noRecipient, payment_gateway: 'bank' },
    computed: {
      confirmed: false,
      payment_url: '',
      start_at: null,
      end_at: null,
      quantity: 0,
      created_at: '',
      invoice_number: '',
    },
    formats: { amount: 'money' },
    one: { wallet: 'wallets', payable: anyType },
    belongsTo: ['wallet'],
    created: offerPayment,
  },
];

/**
 * The address is built from the record's id, so the id must exist first: deposit 7 gets the
 * address of `pay/7`.
 */
export function offerPayment(deposit: Row, { files }: Context): void {
  deposit.attributes['payment_url'] = files.address(`pay/${deposit.id}`);
}
