import { signal } from '@angular/core';

/** The rows that the user ticked, on all pages. */
export class RowSelection<Row extends { id: string }> {
  private readonly selected = signal<ReadonlyMap<string, Row>>(new Map());

  getRows(): Row[] {
    return [...this.selected().values()];
  }

  has({ id }: Row): boolean {
    return this.selected().has(id);
  }

  hasAll(rows: readonly Row[]): boolean {
    return rows.every((row) => this.has(row));
  }

  /** Takes the rows out when all of them are selected already. */
  toggle(...rows: Row[]): void {
    const isRemoval = this.hasAll(rows);
    this.selected.update((selected) => {
      const next = new Map(selected);
      for (const row of rows) {
        if (isRemoval) next.delete(row.id);
        else next.set(row.id, row);
      }
      return next;
    });
  }
}
