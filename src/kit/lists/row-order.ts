import { moveItemInArray } from '@angular/cdk/drag-drop';
import { signal } from '@angular/core';
import { Logger } from '../../core/log/logger';
import type { BaseCollection } from '../../json-api/base-collection';
import type { BaseResource } from '../../json-api/base-resource';
import type { RowMove } from './sortable-rows.directive';

/** Carries out the moves of a table's rows and saves their order. */
export class RowOrder {
  /** While it runs no other row can be moved. */
  readonly isSaving = signal(false);

  private readonly logger = new Logger('RowOrder');

  /** `firstPlace` is the place of the first row in the whole list, counted from 0. */
  move(list: BaseCollection<BaseResource>, { from, to }: RowMove, firstPlace = 0): void {
    const before = list.data;
    const rows = [...before];
    moveItemInArray(rows, from, to);
    list.data = rows;

    const [first] = rows;
    if (!first?.id) return rows.forEach((row, place) => (row.attributes['order_index'] = place));

    const places = getPlaces(before, firstPlace);
    const items = rows.map((resource, index) => ({ resource, order_index: places[index]! }));
    this.isSaving.set(true);
    first
      .getService()
      .setOrder(items)
      .subscribe({
        complete: () => this.isSaving.set(false),
        error: (err: unknown) => {
          this.logger.error('err', err);
          this.isSaving.set(false);
          // A list that was loaded in the meantime is right as it is.
          if (list.data === rows) list.data = before;
        },
      });
  }
}

/**
 * The numbers by which the server sorts these rows. They are handed round, so that the rows keep their place among those
 * of other pages. New records all hold 0: where two numbers are alike, the rows are counted anew.
 */
function getPlaces(rows: readonly BaseResource[], firstPlace: number): number[] {
  const counted = rows.map((_row, index) => firstPlace + index);
  const stored = rows.map(({ attributes }, index) => Number(attributes['order_index']) || counted[index]!);
  return new Set(stored).size === stored.length ? stored : counted;
}
