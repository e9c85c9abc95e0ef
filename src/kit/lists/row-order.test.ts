/*
 * Moves the last of three rooms to the top while the server refuses the whole list with a 403, and
 * checks the places then sent for the rows on the screen alone.
 */
import { TestBed } from '@angular/core/testing';
import { BaseCollection } from '../../json-api/base-collection';
import type { BaseResource } from '../../json-api/base-resource';
import { room, startServices } from '../../testing/records';
import { RowOrder } from './row-order';

describe('a moved row', () => {
  // The new order is 3, 1, 2. Distinct places are dealt out again in that order, so 3 gets 4;
  // three zeros can't tell rows apart, so the indexes 0, 1, 2 replace them.
  it.each([
    ['shares the places of the others on the screen', [4, 6, 9], { 3: 4, 1: 6, 2: 9 }],
    ['gets a place of its own where new ones all have the same', [0, 0, 0], { 3: 0, 1: 1, 2: 2 }],
  ])('%s when its user may not list them all', async (_title, places, expected) => {
    const { load, next } = startServices();
    const rows = places.map((order_index, place) => load(room(String(place + 1), { order_index })));
    const list = Object.assign(new BaseCollection<BaseResource>(), { data: rows });
    TestBed.runInInjectionContext(() => new RowOrder()).move(list, { from: 2, to: 0 });
    next('GET v1/rooms?fields[rooms]=order_index&page[size]=9999').flush(null, { status: 403, statusText: 'Refused' });
    const request = await vi.waitFor(() => next('POST v1/reorder'));
    const { order } = request.request.body as { order: { id: string; order_index: number }[] };
    expect(Object.fromEntries(order.map(({ id, order_index }) => [id, order_index]))).toEqual(expected);
  });
});
