import type { Context } from './context';
import { businessOf } from './rights';
import type { Row } from './store';

/** The day, "YYYY-MM-DD", on which a true instant falls for the record's business. */
export function businessDay(row: Row, instant: string, context: Context): string {
  const timeZone = String(businessOf(row, context)?.attributes['timezone'] || 'UTC');
  return new Date(instant).toLocaleDateString('sv-SE', { timeZone });
}
