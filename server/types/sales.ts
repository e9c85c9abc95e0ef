/*
 * Describes sales with their items and tips, and settles a sale each time it is saved.
 * completeSale first completes the payments, then works out the sums and last the commissions. A
 * payment moves its register when it is saved itself; the sale moves it only when it is deleted or
 * restored, since its payments are not saved then.
 */
import type { Context } from '../json-api/context';
import type { RecordType } from '../json-api/record-type';
import type { Row } from '../json-api/store';
import { settleCommissions, withdrawCommissions } from '../money/commissions';
import { settleSale } from '../money/sale';
import { nextLocalId } from './local-id';
import { completePayment, moveRegister } from './payments';

export const saleTypes: RecordType[] = [
  {
    type: 'sales',
    attributes: { private_note: null, deleted_at: null },
    computed: {
      total_amount: '0.00',
      balance: '0.00',
      discount_amount: '0.00',
      net_amount: '0.00',
      tax_amount: '0.00',
      tips_amount: '0.00',
      local_id: 0,
      created_at: '',
    },
    one: {
      location: 'locations',
      appointmentClient: 'appointment-clients',
      client: 'clients',
      business: 'businesses',
      currency: 'currencies',
    },
    many: { items: 'sale-items.sale', tips: 'sale-tips.sale', payments: 'payments.model' },
    ways: { cashier_id: 'payments.employee' },
    filters: {
      payment_type: (sale, value, { store }) =>
        store.linked(sale, 'payments').some(({ attributes }) => attributes['payment_type'] === value),
    },
    // Missing names give undefined here, so a sale without a client can still be found by its
    // number.
    keywords: (sale, { store }) => {
      const client = store.linkedOne(sale, 'client');
      return [client?.attributes['first_name'], client?.attributes['last_name'], sale.attributes['local_id']];
    },
    saved: completeSale,
  },
  {
    type: 'sale-items',
    attributes: { name: '', description: '', quantity: 1, unit_amount: '0.00', sale_id: 0 },
    computed: { tax_amount: '0.00', discount_amount: '0.00', total_amount: '0.00' },
    formats: { unit_amount: 'money' },
    one: {
      sale: 'sales',
      tax: 'taxes',
      discount: 'discounts',
      appointmentService: 'appointment-services',
      servicePrice: 'service-prices',
    },
    belongsTo: ['sale'],
    saved: withdrawCommissions,
  },
  {
    type: 'sale-tips',
    attributes: { value: 0, tip_type: 'percentage' },
    computed: { amount: '0.00', created_at: '' },
    one: { sale: 'sales', employee: 'employees', currency: 'currencies' },
    belongsTo: ['sale'],
    // A tip goes with its sale: it counts as deleted while the sale does and returns with it.
    deleted: (tip, { store }) => [tip, store.linkedOne(tip, 'sale')].some((row) => row?.attributes['deleted_at']),
    ways: { location_id: 'sale.location' },
  },
];

function completeSale(sale: Row, context: Context, before: Row | undefined): void {
  const { store } = context;
  const isDeleted = Boolean(sale.attributes['deleted_at']);
  // True only when the mark has changed in this save. A new sale has no state before, and its
  // payments have already moved the register in their own save, so counting them here would double
  // them.
  const hasMoved = before && isDeleted !== Boolean(before.attributes['deleted_at']);
  const currency = store.linkedOne(sale, 'business')?.links['currency'] ?? null;
  if (!sale.links['currency']) store.link(sale, 'currency', currency);
  sale.attributes['local_id'] ||= nextLocalId(sale, context);
  for (const payment of store.linked(sale, 'payments')) {
    for (const name of ['business', 'location']) {
      // Fills in only what the payment lacks. It has to happen before completePayment, which stops
      // early without a business.
      if (!payment.links[name]) store.link(payment, name, sale.links[name] ?? null);
    }
    completePayment(payment, context);
    // Deleting a sale with payments of 50 and 7.50 lowers the register by 57.50, and restoring it
    // adds the same. A payment that is deleted itself is skipped by moveRegister both times.
    if (hasMoved) moveRegister(payment, isDeleted ? -1 : 1, context);
  }
  // The sums come after the payments are complete and before the commissions, which depend on full
  // payment.
  settleSale(sale, context);
  settleCommissions(sale, context);
}
