/*
 * Describes payments and what surrounds them: categories, methods, taxes, discounts, cash
 * registers and withdrawals. Saving a payment fills its gaps, moves the balance of its register
 * and then settles payouts, the sale and the commissions, in that order. A register's balance is a
 * running sum and is not recounted from its payments, so each change has to undo the old amount
 * before it adds the new one. Sales use completePayment and moveRegister too, to carry their
 * payments along when they are deleted or restored.
 */
import type { Context } from '../json-api/context';
import type { RecordType } from '../json-api/record-type';
import { businessOf, employeeOf } from '../json-api/rights';
import type { Row } from '../json-api/store';
import { businessClock } from '../json-api/time';
import { cents, money } from '../money/amounts';
import { settleCommissions } from '../money/commissions';
import { settlePayout } from '../money/payouts';
import { settleSale } from '../money/sale';
import { nextLocalId } from './local-id';

const catalogueAttributes = { name: '', active: true, order_index: 0, deleted_at: null };

function refusePercentage(name: string, value: unknown): Record<string, string> {
  // A missing or empty value counts as 0 and passes, while text that is no number becomes NaN,
  // fails both comparisons and is refused.
  const percent = Number(value ?? 0);
  const isPossible = percent >= 0 && percent <= 100;
  return isPossible ? {} : { [name]: `The ${name} must be between 0 and 100.` };
}

export const paymentTypes: RecordType[] = [
  {
    type: 'payments',
    attributes: { amount: '0.00', description: '', paid_at: '', reference: '', deleted_at: null },
    computed: { payment_type: '', local_id: 0 },
    formats: { amount: 'money', paid_at: 'clock' },
    one: {
      currency: 'currencies',
      paymentMethod: 'payment-methods',
      paymentCategory: 'payment-categories',
      location: 'locations',
      employee: 'employees',
      business: 'businesses',
      cashRegister: 'cash-registers',
      model: '*',
    },
    ways: { cashier_id: 'employee' },
    // A payment also counts as deleted while its sale is, though its own deleted_at stays null.
    // That is why restoring the sale brings back just the payments that were not deleted by
    // themselves.
    deleted: (payment, { store }) =>
      [payment, store.linkedOne(payment, 'model')].some((row) => row?.attributes['deleted_at']),
    // Takes the first ten characters, so paid_at has to begin with the full date.
    day: ({ attributes }) => String(attributes['paid_at']).slice(0, 10),
    // Runs after each save, with the state before it when there was one. The payment is completed
    // first, because the later steps work on its final values.
    saved: (payment, context, before) => {
      const sale = context.store.linkedOne(payment, 'model');
      completePayment(payment, context);
      // The payments of a deleted sale have left their registers with it.
      if (!sale?.attributes['deleted_at']) {
        // Taking the old state out and putting the new one in covers every change alike: 30
        // corrected to 50 gives -30 and +50, and another register loses the old amount while the
        // new one gains it. On deletion only the first step counts, on restoring only the second,
        // since moveRegister skips a deleted payment.
        if (before) moveRegister(before, -1, context);
        moveRegister(payment, 1, context);
      }
      // Called whatever the payment is linked to, so it stands before the return for payments
      // without a sale.
      settlePayout(payment, context, before);
      if (sale?.type !== 'sales') return;
      // The sums of the sale are brought up to date before its commissions, which depend on
      // whether it is paid in full.
      settleSale(sale, context);
      settleCommissions(sale, context);
    },
  },
  {
    type: 'payment-categories',
    attributes: { ...catalogueAttributes, description: '', business_id: '', color: '' },
    one: { business: 'businesses' },
    many: { payments: 'payments.paymentCategory' },
    required: ['name'],
  },
  {
    type: 'payment-methods',
    attributes: { ...catalogueAttributes, default: false },
    one: { business: 'businesses' },
    required: ['name'],
  },
  {
    type: 'taxes',
    attributes: { ...catalogueAttributes, rate: '' },
    one: { business: 'businesses' },
    required: ['name'],
    refuse: ({ rate }) => refusePercentage('rate', rate),
  },
  {
    type: 'discounts',
    attributes: {
      name: '',
      amount: '0.00',
      discount_type: 'percentage',
      for_services: false,
      for_service_categories: false,
      for_inventory: false,
      for_vouchers: false,
      limit_client_groups: false,
      limit_clients: false,
      active: true,
      from_datetime: null,
      to_datetime: null,
      deleted_at: null,
    },
    formats: { amount: 'money', from_datetime: 'instant', to_datetime: 'instant' },
    one: { business: 'businesses' },
    many: {
      services: 'services',
      clients: 'clients',
      clientGroups: 'client-groups',
      serviceCategories: 'service-categories',
    },
    required: ['name'],
    // The bounds hold for percentages only: 150 is refused as a percentage and accepted with
    // another discount_type.
    refuse: ({ amount, discount_type }) => (discount_type === 'percentage' ? refusePercentage('amount', amount) : {}),
  },
  {
    type: 'cash-registers',
    attributes: { name: '', initial_amount: '0.00', active: true, deleted_at: null },
    computed: { balance: '0.00' },
    formats: { initial_amount: 'money' },
    one: { employee: 'employees', location: 'locations', business: 'businesses' },
    required: ['name'],
    // Sets the starting balance once; from then on payments and withdrawals move it.
    created: ({ attributes }) => (attributes['balance'] = attributes['initial_amount']),
  },
  {
    type: 'cash-register-logs',
    attributes: { note: '', initial_amount: '0.00' },
    computed: { amount: '0.00', created_at: '' },
    formats: { initial_amount: 'money' },
    one: { cashRegister: 'cash-registers', user: 'users', currency: 'currencies' },
    belongsTo: ['cashRegister'],
    filters: {
      // The filter offers employees, the log names the account.
      user_id: (log, value, { store }) =>
        log.links['user'] === store.find('employees', String(value))?.attributes['user_id'],
    },
    created: withdraw,
  },
];

/** What the server fills in when a payment comes without it. */
export function completePayment(payment: Row, context: Context): void {
  const { attributes, links } = payment;
  // Worked out again on each call, so correcting -20 to 20 turns an expense into income. Zero
  // counts as income.
  attributes['payment_type'] = cents(attributes['amount']) < 0 ? 'expenses' : 'income';
  const business = businessOf(payment, context);
  // Time, employee, currency and number all depend on the business. A payment sent inside a sale
  // may still lack one here; completeSale hands it down and calls this function again.
  if (!business) return;
  attributes['paid_at'] ||= businessClock(payment, context);
  // Only an undefined link is filled in. A null that is already there means no employee and is
  // kept.
  if (links['employee'] === undefined)
    context.store.link(payment, 'employee', employeeOf(business, context)?.id ?? null);
  if (!links['currency']) context.store.link(payment, 'currency', business.links['currency'] ?? null);
  // The number is given once: later calls find it set and leave it, while the initial 0 counts as
  // missing.
  attributes['local_id'] ||= nextLocalId(payment, context);
}

/**
 * Adds the payment to its register with direction 1 and takes it out again with -1. Expenses have
 * negative amounts, so a balance of 100 and an amount of -20 give 80 with direction 1. Without a
 * register, or when the payment itself is deleted, nothing moves; whether its sale is deleted is
 * for the caller to check.
 */
export function moveRegister(payment: Row, direction: 1 | -1, { store }: Context): void {
  const register = store.linkedOne(payment, 'cashRegister');
  if (!register || payment.attributes['deleted_at']) return;
  const { balance } = register.attributes;
  register.attributes['balance'] = money(cents(balance) + direction * cents(payment.attributes['amount']));
}

/** A withdrawal leaves `initial_amount` in the register and takes the rest. */
function withdraw(log: Row, { store, user }: Context): void {
  const register = store.linkedOne(log, 'cashRegister');
  if (!register) return;
  const { initial_amount: left } = log.attributes;
  // With 150 in the register and 40 left behind, the amount is -110. It has to be worked out
  // before the next line overwrites the balance.
  log.attributes['amount'] = money(cents(left) - cents(register.attributes['balance']));
  Object.assign(register.attributes, { balance: left, initial_amount: left });
  store.link(log, 'user', user?.id ?? null);
  // The currency comes from the business of the register and is null when there is no such
  // business.
  store.link(log, 'currency', store.linkedOne(register, 'business')?.links['currency'] ?? null);
}
