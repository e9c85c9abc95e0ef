/*
 * Works out a sale from the data sent and answers with its items, tips and totals without writing
 * to the store. Each item first gets its discount and tax, either those sent or the usual ones.
 * `calculate` then does the sums, and its results are joined to the items and tips by position.
 */
import type { ApiRequest, Endpoint } from '../http';
import type { SentResource } from '../json-api/save';
import type { Row } from '../json-api/store';
import { calculate } from '../money/calculation';
import { discountFor, serviceOf, taxFor } from '../money/sale';
import { sentData } from '../records';
import { idsOf, nested } from './sent';

export const saleEndpoints: Endpoint[] = [{ method: 'POST', path: 'v1/sales/calculate', answer: calculateSale }];

/** What a sale would come to that is not saved yet. */
function calculateSale(request: ApiRequest) {
  const { store } = request;
  const sent = sentData(request);
  const linked = (resource: SentResource, name: string, type: string) =>
    store.find(type, idsOf(resource, name)[0] ?? '');
  const business = linked(sent, 'business', 'businesses');
  const client = linked(sent, 'client', 'clients');
  const items = nested(sent, 'items').map((item) => {
    const booked = linked(item, 'appointmentService', 'appointment-services');
    const price = linked(item, 'servicePrice', 'service-prices');
    // A booking sent with the item decides the service; only without one does the service price.
    // With neither, the service stays undefined.
    const service = booked ? serviceOf(booked, request) : price && store.linkedOne(price, 'service');
    // Only a discount left out altogether is open to the usual one. Sent as `null`, the key is
    // there, so the item stays without a discount.
    const isOpen = !item.relationships || !('discount' in item.relationships);
    // The defaults come first and give way to what was sent, so an item with nothing but a price
    // has a quantity of 1. Tax differs from discount: when none is found among the sent data, the
    // usual one applies.
    return {
      attributes: { name: '', description: '', quantity: 1, unit_amount: '0.00', sale_id: null, ...item.attributes },
      discount: isOpen ? discountFor(client, service, request) : linked(item, 'discount', 'discounts'),
      tax: linked(item, 'tax', 'taxes') ?? taxFor(service, business, request),
    };
  });
  const tips = nested(sent, 'tips').map(({ attributes }) => ({
    value: attributes?.['value'],
    tip_type: attributes?.['tip_type'],
  }));
  const result = calculate({
    items: items.map(({ attributes: { unit_amount, quantity }, discount, tax }) => ({
      unit_amount,
      quantity,
      discount,
      tax,
    })),
    tips,
    payments: nested(sent, 'payments').map(({ attributes }) => attributes?.['amount']),
    taxCalculation: business?.attributes['tax_calculation_type'],
  });
  // Relies on `items` and `tips` keeping the order in which they went into `calculate`. Results
  // are spread after the sent attributes and replace those of the same name.
  return {
    data: {
      items: items.map(({ attributes, discount, tax }, index) => ({
        ...attributes,
        ...result.items[index],
        tax: plain(tax),
        discount: plain(discount),
      })),
      tips: tips.map((tip, index) => ({ ...tip, amount: result.tips[index] })),
      totals: result.totals,
    },
  };
}

/** The attributes with the id beside them; an empty object without a record. */
const plain = (row: Row | undefined) => (row ? { id: Number(row.id), ...row.attributes } : {});
