/*
 * Checks the requests of a data service and what they leave in its records, lists and toasts.
 * Requests stay open until a test answers them, so it can look at what a caller sees before the
 * answer and choose which of two requests is answered first.
 */
import { TestBed } from '@angular/core/testing';
import { ToastService } from '../core/toast/toast.service';
import { listen, room, startServices, type Room } from '../testing/records';

describe('BaseService', () => {
  it('writes filters that are objects as JSON text, in the caller’s query too', () => {
    const { rooms, requests } = startServices();
    // One filter of each kind: an object becomes JSON text, an array stays an array, and null,
    // whose `typeof` is also `object`, becomes the text `null`.
    const remotefilter = { date: { from: 1 }, ids: [1, 2], x: null };
    rooms.all({ remotefilter });
    expect(requests().map(decodeURIComponent)).toEqual([
      'GET v1/rooms?filter[date]={"from":1}&filter[ids][0]=1&filter[ids][1]=2&filter[x]=null',
    ]);
    expect(remotefilter).toEqual({ date: '{"from":1}', ids: [1, 2], x: 'null' });
  });

  it('gives a record with the relationships asked for, and saves none that an earlier request left', () => {
    const { rooms, load, next } = startServices();
    const owner = { data: { type: 'people', id: '5' } };
    load(room('1', {}, { owner, staff: { data: [owner.data] } }), [{ ...owner.data, attributes: { name: 'Ana' } }]);
    const seen = (record: Room) => [
      record.relationships.owner.data?.attributes.name,
      record.relationships.staff.data.length,
    ];

    // `staff.rooms` begins with `staff`, so the staff stay and the owner is emptied. No request
    // has been answered here: what is seen comes from the room loaded before.
    expect(listen(rooms.get('1', { include: ['staff.rooms'] }), seen)).toEqual([[undefined, 1]]);
    const plain = load(room('1'));
    // The emptying did not reach what is known of the room: loaded again without relationships, it
    // still shows its owner and staff.
    expect(seen(plain)).toEqual(['Ana', 1]);
    plain.save();
    const { data } = next('PATCH v1/rooms/1').request.body as ReturnType<Room['toObject']>;
    // The last answer named no relationships, so the save sends none, even though the record shows
    // some.
    expect(data.relationships).toEqual({});
  });

  it('saves a new order once and tells how it went', () => {
    const { rooms, load, next, requests } = startServices();
    const toasts = TestBed.inject(ToastService).toasts;
    const rows = [load(room('1', { order_index: 1 })), load(room('2', { order_index: 2 }))];
    const order = () => rows.map(({ attributes }) => attributes.order_index);
    // The places are swapped: index 0 gets 2 and index 1 gets 1.
    const change = () => rooms.setOrder(rows.map((resource, index) => ({ resource, order_index: 2 - index })));

    // The handler keeps RxJS from reporting the expected failure as an unhandled error.
    change().subscribe({ error: () => undefined });
    next('POST v1/reorder').error(new ProgressEvent('error'));
    // The new places are written into the records after a success, so a failure leaves 1 and 2.
    expect(order()).toEqual([1, 2]);
    change().subscribe();
    const request = next('POST v1/reorder');
    expect(request.request.body).toEqual({
      type: 'rooms',
      order: [
        { id: '1', order_index: 2 },
        { id: '2', order_index: 1 },
      ],
    });
    const shown = () => listen(rooms.all(), ({ data }) => data.map(({ id }) => id).join());
    shown();
    next('GET v1/rooms').flush({ data: [room('1'), room('2')] });
    // The second call shows the kept list at once while its own request is still open. That one is
    // answered before the reorder, so that no list request is left over.
    expect(shown()).toEqual(['1,2']);
    next('GET v1/rooms').flush({ data: [room('1'), room('2')] });
    request.flush({});
    expect(order()).toEqual([2, 1]);
    // The reorder was sent once despite the subscription, and forgetting the order asks for no
    // list by itself.
    expect(requests()).toEqual([]);
    // Nobody sees the former order until the next answer comes.
    expect(shown()).toEqual(['']);
    expect(toasts().map(({ message }) => message)).toEqual(['Order fail. Please, try again.', 'Successful sorting.']);
  });

  it('calculates beside a save without mixing the two', () => {
    const { rooms, next } = startServices();
    const record = rooms.new();
    record.attributes.name = 'Blue';
    const sums = listen(rooms.calculate(record), (answer) => answer);
    record.save();
    // Takes the save's request and leaves it unanswered. The answer to the calculation must then
    // reach `sums` alone and not make the record count as saved.
    next('POST v1/rooms');
    next('POST v1/rooms/calculate').flush({ data: { total: 5 } });
    expect(sums).toEqual([{ data: { total: 5 } }, 'done']);
    expect(record.isNew).toBe(true);
  });

  it('sends requests where the path says until it is set again', () => {
    const { rooms, requests } = startServices();
    rooms.setPath('reports/rooms/by-date');
    rooms.all();
    rooms.setPath('rooms');
    rooms.all();
    expect(requests()).toEqual(['GET v1/reports/rooms/by-date', 'GET v1/rooms']);
  });
});
