/*
 * Finds what a service costs for chosen employees at a location. Each employee gets the closest
 * matching row, and several rows are merged in the way that the service names. Without such a way,
 * or with fewer than two employees, the first row's terms stand.
 */
import type { Row, Store } from '../json-api/store';
import { cents, money } from './amounts';

export interface Price {
  price: string | null;
  price_type: string;
}

/** How one price comes from those of several employees at once. */
const together: Record<string, (prices: number[]) => number> = {
  multiple_sum_prices: (prices) => prices.reduce((sum, price) => sum + price, 0),
  multiple_min_price: (prices) => Math.min(...prices),
  multiple_max_price: (prices) => Math.max(...prices),
  // Rounded to whole cents: 10.00 and 15.01 give 1250.5, so 12.51.
  multiple_avg_price: (prices) => Math.round(prices.reduce((sum, price) => sum + price, 0) / prices.length),
};

/** What a service costs with these employees at that location. */
export function priceAt(price: Row, employees: string[], location: string | undefined, store: Store): Price {
  const own = store.linked(price, 'children').filter(({ links }) => links['location'] === location);
  // A local row without an employee replaces the usual price for whoever has no local row of their
  // own.
  const forAll = own.find(({ links }) => !links['employee']) ?? price;
  const rows = employees.map((id) => own.find(({ links }) => links['employee'] === id) ?? forAll);
  const [first = forAll, ...others] = rows;
  const combine = together[String(store.linkedOne(price, 'service')?.attributes['employees_at_once'])];
  if (!others.length || !combine) return terms(first);
  // One "from" makes the joint price a "from" price; "free" is left only when no row is "from" or
  // "fixed".
  const type = ['from', 'fixed'].find((type) => rows.some((row) => row.attributes['price_type'] === type));
  return { price: money(combine(rows.map((row) => cents(row.attributes['price'])))), price_type: type ?? 'free' };
}

function terms({ attributes }: Row): Price {
  return { price: attributes['price'] as string | null, price_type: String(attributes['price_type']) };
}
