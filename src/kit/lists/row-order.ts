import { moveItemInArray } from '@angular/cdk/drag-drop';
import { signal } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { Logger } from '../../core/log/logger';
import type { BaseCollection } from '../../json-api/base-collection';
import type { BaseResource } from '../../json-api/base-resource';
import type { OrderedRecord } from '../../json-api/base-service';
import type { RowMove } from './sortable-rows.directive';

/** Carries out the moves of a table's rows and saves their order. */
export class RowOrder {
  /** While it runs no other row can be moved. */
  readonly isSaving = signal(false);

  private readonly logger = new Logger('RowOrder');

  move(list: BaseCollection<BaseResource>, { from, to }: RowMove): void {
    const before = list.data;
    const rows = [...before];
    moveItemInArray(rows, from, to);
    list.data = rows;

    const [first] = rows;
    if (!first?.id) return rows.forEach((row, place) => (row.attributes['order_index'] = place));

    this.isSaving.set(true);
    this.save(before, rows)
      .catch((err: unknown) => {
        this.logger.error('err', err);
        // A list that was loaded in the meantime is right as it is.
        if (list.data === rows) list.data = before;
      })
      .finally(() => this.isSaving.set(false));
  }

  private async save(before: readonly BaseResource[], rows: readonly BaseResource[]): Promise<void> {
    const service = rows[0]!.getService();
    const places = before.map(({ attributes }) => Number(attributes['order_index'] ?? 0));
    const isClear = new Set(places).size === places.length;
    // The numbers by which the server sorts these rows are handed round: the others keep their places.
    const order = isClear
      ? rows.map((resource, index) => ({ resource, order_index: places[index]! }))
      : countAnew(await service.readOrder(), before, rows);
    await lastValueFrom(service.setOrder(order), { defaultValue: null });
  }
}

/** New records all hold 0. To part two of them every record of the list needs a number of its own, in today's order. */
function countAnew(
  all: readonly BaseResource[],
  before: readonly BaseResource[],
  rows: readonly BaseResource[],
): OrderedRecord[] {
  const moved = new Map(before.map(({ id }, index) => [id, rows[index]!]));
  const known = new Set(all.map(({ id }) => id));
  // What only a filter shows, such as deleted records, comes last.
  const others = before.filter(({ id }) => !known.has(id));
  return [...all, ...others].map((resource, order_index) => ({
    resource: moved.get(resource.id) ?? resource,
    order_index,
  }));
}
