/*
 * Gives a row the next number among the rows of its type in the same business.
 */
import type { Context } from '../json-api/context';
import { businessOf } from '../json-api/rights';
import type { Row } from '../json-api/store';

/** Appointments, sales and payments are numbered within their business. */
export function nextLocalId(row: Row, context: Context): number {
  const business = businessOf(row, context);
  const others = context.store.rows(row.type).filter((other) => businessOf(other, context) === business);
  // Numbers 1, 2 and 5 give 6, so gaps stay; the first row gets 1.
  return Math.max(0, ...others.map(({ attributes }) => Number(attributes['local_id']))) + 1;
}
