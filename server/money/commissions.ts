import type { Context } from '../json-api/context';
import type { Row } from '../json-api/store';
import { cents, money } from './amounts';
import { calculate } from './calculation';
import { serviceOf } from './sale';

/** Of the rule that applied when the sale was paid. */
interface Terms {
  type: unknown;
  value: unknown;
}

/**
 * Once a sale is paid in full, whoever has worked for it gets a commission for each booked service. It follows later
 * corrections of the price. Deleting the sale takes it back, restoring it brings it again.
 */
export function settleCommissions(sale: Row, context: Context): void {
  const { store } = context;
  const isDeleted = Boolean(sale.attributes['deleted_at']);
  const logs = store.rows('commission-logs');
  for (const item of store.linked(sale, 'items')) {
    const booked = store.linkedOne(item, 'appointmentService');
    for (const employee of booked ? store.linked(booked, 'employees') : []) {
      const log = logs.find(({ links }) => links['model'] === item.id && links['recipient'] === employee.id);
      if (log) {
        const amount = amountOf(log.attributes['commission_snapshot'] as Terms, item, employee, context);
        change(log, { amount, deleted_at: isDeleted ? new Date().toISOString() : null }, context);
      } else if (!isDeleted && cents(sale.attributes['balance']) >= 0) write(item, employee, booked!, context);
    }
  }
}

/** An item that leaves its sale brings nobody anything. */
export function withdrawCommissions(item: Row, context: Context): void {
  const { deleted_at } = item.attributes;
  if (!deleted_at) return;
  const logs = context.store.rows('commission-logs').filter(({ links }) => links['model'] === item.id);
  for (const log of logs) change(log, { deleted_at }, context);
}

function write(item: Row, employee: Row, booked: Row, context: Context): void {
  const { store } = context;
  const rule = findRule(employee, serviceOf(booked, context), context);
  if (!rule) return;
  const terms = { type: rule.attributes['commission_type'], value: rule.attributes['value'] };
  const amount = amountOf(terms, item, employee, context);
  const log = store.add(
    'commission-logs',
    { amount, commission_snapshot: terms, created_at: new Date().toISOString() },
    {
      recipient: employee.id,
      commission: rule.id,
      model: item.id,
      currency: store.linkedOne(employee, 'business')!.links['currency']!,
    },
  );
  store.definition(log.type).saved?.(log, context, undefined);
}

function amountOf({ type, value }: Terms, item: Row, employee: Row, context: Context): string {
  const isShare = type === 'percentage';
  return money(isShare ? Math.round((basisOf(item, employee, context) * Number(value)) / 100) : cents(value));
}

/** What a percentage counts on, in cents: the business may leave out the discount, the tax or both. */
function basisOf(item: Row, employee: Row, { store }: Context): number {
  const business = store.linkedOne(employee, 'business')!;
  const settings = store.linked(business, 'settings').map(({ attributes }) => attributes);
  const isOn = (name: string) =>
    settings.some(({ group, key, value }) => group === 'commissions' && key === name && value);
  const { unit_amount, quantity } = item.attributes;
  const discount = isOn('exclude_discount') ? undefined : store.linkedOne(item, 'discount');
  const { items } = calculate({
    items: [{ unit_amount, quantity, discount, tax: store.linkedOne(item, 'tax') }],
    tips: [],
    payments: [],
    taxCalculation: business.attributes['tax_calculation_type'],
  });
  const { total_amount: total, tax_amount: tax } = items[0]!;
  return cents(total) - (isOn('exclude_tax') ? cents(tax) : 0);
}

/** The employee's own for the service, everybody's for it, the employee's usual one, everybody's usual one. */
function findRule(employee: Row, service: Row | undefined, { store }: Context): Row | undefined {
  const rules = store.rows('commissions').filter(({ links }) => links['business'] === employee.links['business']);
  const find = (target: string, recipient: string | null) =>
    rules.find(
      ({ attributes, links }) =>
        String(attributes['commissionable_id'] || '') === target && (links['recipient'] ?? null) === recipient,
    );
  const own = service && (find(service.id, employee.id) ?? find(service.id, null));
  return own ?? find('', employee.id) ?? find('', null);
}

function change(row: Row, attributes: Row['attributes'], context: Context): void {
  const before = { ...row, attributes: { ...row.attributes } };
  Object.assign(row.attributes, attributes);
  context.store.definition(row.type).saved?.(row, context, before);
}
