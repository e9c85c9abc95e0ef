import type { TableColumnComponent } from './table-column.component';

/**
 * The columns of each cell. Desktops give every column a cell of its own; phones show the numbered ones, and those with
 * the same number below one another.
 */
export function groupColumns(columns: readonly TableColumnComponent[], isMobile: boolean): TableColumnComponent[][] {
  if (!isMobile) return columns.map((column) => [column]);
  const groups = new Map<number, TableColumnComponent[]>();
  for (const column of columns.filter((column) => column.index())) {
    groups.set(column.index(), [...(groups.get(column.index()) ?? []), column]);
  }
  return [...groups].sort(([one], [other]) => one - other).map(([, group]) => group);
}
