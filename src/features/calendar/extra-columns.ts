import type { Employee } from '../../records/staff/employee';
import type { BookedEvent, CalendarColumn } from './calendar-entries';
import { partOfDay } from './grid/placement';

/** The column of what is booked with nobody. No record has this id. */
export const nobody = 'nobody';

/**
 * Whoever has left, is hidden or works elsewhere by now has no column. What is booked with them, or with nobody, needs
 * one all the same: the client will come.
 */
export function extraColumns(
  booked: readonly BookedEvent[],
  columns: readonly CalendarColumn[],
  days: readonly string[],
  nobodyTitle: string,
): CalendarColumn[] {
  const known = new Set(columns.map(({ id }) => id));
  const found = new Map<string, { employee: Employee | null; days: Set<string> }>();
  for (const event of booked) {
    for (const employee of event.withoutColumn) {
      const id = employee?.id ?? nobody;
      if (known.has(id)) continue;
      const entry = found.get(id) ?? { employee, days: new Set() };
      found.set(id, entry);
      for (const day of days) if (partOfDay(event, day)) entry.days.add(day);
    }
  }
  const toColumn = (id: string, employee: Employee | null, days: Set<string>): CalendarColumn => ({
    id,
    title: employee?.shortName() ?? nobodyTitle,
    record: employee,
    hours: [],
    days: [...days],
    isClosed: true,
  });
  return [...found]
    .map(([id, { employee, days }]) => toColumn(id, employee, days))
    .sort((one, other) => Number(!one.record) - Number(!other.record) || one.title.localeCompare(other.title));
}
