import type { Amount } from '../../../core/money/money';
import { dayOf } from '../../../core/time/plain-time';
import type { BaseCollection } from '../../../json-api/base-collection';
import type { ReportItem } from '../../../records/sales/report-item';
import type { ChartReport, Figure } from './chart-report';
import { firstOfMonth, lastOfMonth } from './series';

/** The sums of all pages, as far as the server sends them. */
export function getTotals({ meta }: BaseCollection<ReportItem>): Partial<Record<Figure['field'], Amount>> {
  return meta['totals'] ?? {};
}

interface Person {
  id: string;
  names: string;
}

/** The employee of a row; null for what nobody did. */
export function findPerson({ id, attributes }: ReportItem, attribute: string): Person | null {
  const person = attributes[attribute] as { id?: string; first_name?: string; last_name?: string } | null | undefined;
  // Tips name their employee by the row's own id alone.
  return person ? { id: person.id ?? id, names: `${person.first_name ?? ''} ${person.last_name ?? ''}` } : null;
}

/** Picks a row's records out of their list; null where it has none. */
export function getParameters({ rows }: ChartReport, row: ReportItem): Record<string, string> | null {
  if (rows === 'employee' || rows === 'recipient') {
    const person = findPerson(row, rows);
    return person && { employee_id: person.id };
  }
  const day = dayOf(row.attributes['date']);
  if (!day) return null;
  return rows === 'day'
    ? { date_from: day, date_to: day }
    : { date_from: firstOfMonth(day), date_to: lastOfMonth(day) };
}
