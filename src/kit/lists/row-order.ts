import { moveItemInArray } from '@angular/cdk/drag-drop';
import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, lastValueFrom } from 'rxjs';
import { Logger } from '../../core/log/logger';
import type { BaseCollection } from '../../json-api/base-collection';
import type { BaseResource } from '../../json-api/base-resource';
import type { OrderedRecord } from '../../json-api/base-service';
import type { RowMove } from './sortable-rows.directive';

/** Whether an order is on its way to the server. Lists that load meanwhile may still get the former one. */
@Injectable({ providedIn: 'root' })
export class OrderSaving extends BehaviorSubject<boolean> {
  constructor() {
    super(false);
  }
}

/** Carries out the moves of a table's rows and saves their order. */
export class RowOrder {
  private readonly saving = inject(OrderSaving);
  /** While it runs no other row can be moved. */
  readonly isSaving = toSignal(this.saving, { requireSync: true });

  private readonly logger = new Logger('RowOrder');

  move(list: BaseCollection<BaseResource>, { from, to }: RowMove): void {
    const before = list.data;
    const rows = [...before];
    moveItemInArray(rows, from, to);
    list.data = rows;

    if (!rows[0]?.id) return rows.forEach((row, place) => (row.attributes['order_index'] = place));

    this.saving.next(true);
    this.save(before, rows, to)
      .catch((err: unknown) => {
        this.logger.error('err', err);
        // A list that was loaded in the meantime is right as it is.
        if (list.data === rows) list.data = before;
      })
      .finally(() => this.saving.next(false));
  }

  /**
   * Takes one record out of the whole list and puts it beside its new neighbour: the screen shows only a page of it, or
   * what a filter leaves, and nobody else may change places. New records all hold 0, so each gets a number of its own.
   */
  private async save(before: readonly BaseResource[], rows: readonly BaseResource[], to: number): Promise<void> {
    const moved = rows[to]!;
    const service = moved.getService();
    const shown = new Map(before.map((row) => [row.id, row]));
    const present = await service.readOrder();
    if (!present) return this.send(handPlacesRound(before, rows));
    const all = present.filter(({ id }) => id !== moved.id);
    const known = new Set(all.map(({ id }) => id));
    // What only a filter shows, such as deleted records, comes last.
    const others = [...all, ...before.filter(({ id }) => id !== moved.id && !known.has(id))];
    const placeOf = (row?: BaseResource) => others.findIndex(({ id }) => id === row?.id);
    others.splice(to ? placeOf(rows[to - 1]) + 1 : placeOf(rows[1]), 0, moved);
    const order = others
      .map((row, order_index) => ({ row, order_index }))
      .filter(({ row, order_index }) => row === moved || row.attributes['order_index'] !== order_index)
      .map(({ row, order_index }) => ({ resource: shown.get(row.id) ?? row, order_index }));
    return this.send(order);
  }

  private async send(order: OrderedRecord[]): Promise<void> {
    await lastValueFrom(order[0]!.resource.getService().setOrder(order), { defaultValue: null });
  }
}

/** The rows on the screen share the places that they have. Where two have the same, each gets one of its own. */
function handPlacesRound(before: readonly BaseResource[], rows: readonly BaseResource[]): OrderedRecord[] {
  const places = before.map(({ attributes }) => Number(attributes['order_index']));
  const isClear = new Set(places).size === places.length;
  return rows.map((resource, place) => ({ resource, order_index: isClear ? places[place]! : place }));
}
