/*
 * Recalculates a sale from its linked records and writes the amounts back into them. The terms of
 * each item are settled first, then calculate gets plain values, and its results return to the
 * rows by position. The lookups for service, tax and discount can also be used on their own.
 */
import type { Context } from '../json-api/context';
import type { Row } from '../json-api/store';
import { calculate } from './calculation';

/** Writes into a sale, its items and its tips what they come to. */
export function settleSale(sale: Row, context: Context): void {
  const { store } = context;
  const business = store.linkedOne(sale, 'business');
  const items = store.linked(sale, 'items');
  const tips = store.linked(sale, 'tips');
  // Has to come before the items are read below, since it may link the discount and the tax that
  // enter the calculation.
  for (const item of items) fixTerms(item, sale, business, context);
  // A deleted payment stays linked but no longer counts, so the balance drops by its amount.
  const payments = store.linked(sale, 'payments').filter(({ attributes }) => !attributes['deleted_at']);
  const result = calculate({
    items: items.map((item) => ({
      unit_amount: item.attributes['unit_amount'],
      quantity: item.attributes['quantity'],
      discount: store.linkedOne(item, 'discount'),
      tax: store.linkedOne(item, 'tax'),
    })),
    tips: tips.map(({ attributes }) => ({ value: attributes['value'], tip_type: attributes['tip_type'] })),
    payments: payments.map(({ attributes }) => attributes['amount']),
    taxCalculation: business?.attributes['tax_calculation_type'],
  });
  // calculate keeps the order of its input, so the same index means the same item.
  for (const [index, item] of items.entries()) Object.assign(item.attributes, result.items[index]);
  for (const [index, tip] of tips.entries()) tip.attributes['amount'] = result.tips[index];
  const { total, balance, discount, tax, tips: tipped, amount } = result.totals;
  Object.assign(sale.attributes, {
    total_amount: total,
    balance,
    discount_amount: discount,
    tax_amount: tax,
    tips_amount: tipped,
    net_amount: amount,
  });
}

/** An item keeps the discount and the tax that applied when it was sold. */
function fixTerms(item: Row, sale: Row, business: Row | undefined, context: Context): void {
  const { store } = context;
  // An item for a booked service finds its price through the booking, any other item through its
  // own link.
  const service = serviceOf(store.linkedOne(item, 'appointmentService') ?? item, context);
  // Asks for the key and not its value: a link that is present but null also counts as decided, so
  // no later discount gets into the sale.
  if (!('discount' in item.links)) {
    const discount = discountFor(store.linkedOne(sale, 'client'), service, context);
    store.link(item, 'discount', discount?.id ?? null);
  }
  // Unlike the discount, a null link is not final here: the tax is looked up again at the next
  // settling.
  if (!item.links['tax']) store.link(item, 'tax', taxFor(service, business, context)?.id ?? null);
}

/** The service behind the price of a booked service or a sale's item. */
export function serviceOf(priced: Row, { store }: Context): Row | undefined {
  const price = store.linkedOne(priced, 'servicePrice');
  return price && store.linkedOne(price, 'service');
}

/**
 * A tax of the service itself goes before the one that the business sets for its services.
 */
export function taxFor(service: Row | undefined, business: Row | undefined, { store }: Context): Row | undefined {
  return (service && store.linkedOne(service, 'tax')) ?? (business && store.linkedOne(business, 'taxServices'));
}

/** The discount that a client gets without being asked: one that is limited to them. */
export function discountFor(client: Row | undefined, service: Row | undefined, context: Context): Row | undefined {
  const now = new Date().toISOString();
  return (client ? context.store.linked(client, 'discounts') : []).find(({ attributes, links }) => {
    // The link may be missing, a single id or a list; this makes a list of all three.
    const services = [links['services'] ?? []].flat();
    // Dates are compared as texts, which needs them in the same ISO form and in UTC. A missing end
    // becomes 9999, which sorts after the current year.
    const isValid =
      String(attributes['from_datetime'] || '') <= now && now <= String(attributes['to_datetime'] || '9999');
    // A discount for services that names none fits all of them; once it names some, the service
    // must be known and among them.
    const fits = !attributes['for_services'] || !services.length || Boolean(service && services.includes(service.id));
    return attributes['active'] && !attributes['deleted_at'] && attributes['limit_clients'] && isValid && fits;
  });
}
