/*
 * Plays the server by hand to pin down what reading records hands over, in which order, and what
 * stays remembered afterwards. `next` takes an open request by method and address, and nothing is
 * answered until the test flushes it, so answers can arrive late or in the wrong order. `listen`
 * collects what a reading hands over, ending in `done` or `failed`; a reading whose request is
 * still open shows neither. Much of it rests on the client's counter: requests, changes and
 * sign-outs each get a number, and the higher one wins when they cross.
 */
import { TestBed } from '@angular/core/testing';
import { AppEventsEnum } from '../core/events/app-events.enum';
import { EventQueueService } from '../core/events/event-queue.service';
import { CurrentLanguage } from '../core/texts/translator';
import type { BaseCollection } from './base-collection';
import { listen, room, startServices, type Room } from '../testing/records';
import { JsonApiClient } from './json-api-client';

/**
 * The word before the colon shows `loaded`: `earlier` is what was known already, `answer` is the
 * server's. Nothing after the colon means a list without rows.
 */
const names = (list: BaseCollection<Room>) =>
  `${list.loaded ? 'answer' : 'earlier'}: ${list.data.map(({ attributes }) => attributes.name).join(', ')}`;
const name = (record: Room) => `${record.loaded ? 'answer' : 'earlier'}: ${record.attributes.name}`;

describe('reading records', () => {
  it('hands over at once what an earlier answer left, then the new one', () => {
    const { rooms, next } = startServices();
    const first = listen(rooms.all(), names);
    next('GET v1/rooms').flush({ data: [room('1', { name: 'Blue' })] });
    const second = listen(rooms.all(), names);
    next('GET v1/rooms').flush({ data: [room('1', { name: 'Red' }), room('2', { name: 'Green' })] });
    // Record 2 was never read by its own address. Its first reading comes from the store, which
    // the list's answer has filled with `Green`.
    const one = listen(rooms.get('2'), name);
    next('GET v1/rooms/2').flush({ data: room('2', { name: 'Gold' }) });

    expect(first).toEqual(['earlier: ', 'answer: Blue', 'done']);
    expect(second).toEqual(['earlier: Blue', 'answer: Red, Green', 'done']);
    expect(one).toEqual(['earlier: Green', 'answer: Gold', 'done']);
  });

  it('asks in the media type of the server', () => {
    const { rooms, next } = startServices();
    // Nobody subscribes here: `read` subscribes to the request itself, so the call alone sends it.
    // Many tests below rely on this.
    rooms.all();
    const { headers } = next('GET v1/rooms').request;
    expect([headers.get('Accept'), headers.get('Content-Type')]).toEqual(Array(2).fill('application/vnd.api+json'));
  });

  it('hands over no list when the connection breaks, keeps the rows and asks again next time', () => {
    const { rooms, next } = startServices();
    rooms.all();
    next('GET v1/rooms').flush({ data: [room('1', { name: 'Blue' })] });
    // A failure ends the running request without touching the kept answer, so the next call sends
    // a new one and still starts with `Blue`.
    const broken = listen(rooms.all(), names);
    next('GET v1/rooms').error(new ProgressEvent('error'));
    const again = listen(rooms.all(), names);
    next('GET v1/rooms').flush({ data: [] });

    expect(broken).toEqual(['earlier: Blue', 'failed']);
    expect(again).toEqual(['earlier: Blue', 'answer: ', 'done']);
  });

  // The first three have no data, and the last has a single record where a list was asked for.
  // Each counts as a failure, since an empty list would look like a true answer.
  for (const body of [null, {}, { data: null }, { data: room('1') }]) {
    it(`takes ${JSON.stringify(body)} for a failed list`, () => {
      const { rooms, next } = startServices();
      const seen = listen(rooms.all(), names);
      next('GET v1/rooms').flush(body);
      expect(seen).toEqual(['earlier: ', 'failed']);
    });
  }

  it('reads no record without an id, which would be the whole list', () => {
    const { rooms, requests } = startServices();
    expect(listen(rooms.get(''), name)).toEqual(['failed']);
    expect(requests()).toEqual([]);
  });

  it('waits for an answer that others asked for, but not for ever', () => {
    // Only the date is faked: the client compares `Date.now()` values to judge the age of a
    // running request.
    vi.useFakeTimers({ toFake: ['Date'] });
    const { rooms, next, requests } = startServices();
    rooms.all();
    const lost = next('GET v1/rooms');
    // After 9 seconds the running request is still shared, as the limit is 10. The 2 seconds added
    // below make it 11, so the third call sends its own.
    vi.setSystemTime(Date.now() + 9000);
    rooms.all();
    expect(requests()).toEqual([]);
    vi.setSystemTime(Date.now() + 2000);
    const seen = listen(rooms.all(), names);
    next('GET v1/rooms').flush({ data: [room('1', { name: 'Blue' })] });
    // The older answer knows less.
    lost.flush({ data: [] });
    // The lost request has number 1 and its successor number 2. When 1 arrives last, the kept
    // answer 2 is handed over in its place and stays in the cache.
    expect(seen).toEqual(['earlier: ', 'answer: Blue', 'done']);
    expect(listen(rooms.all(), names)).toEqual(['earlier: Blue']);
    vi.useRealTimers();
  });

  it('sends one request for all who ask the same meanwhile', () => {
    const { rooms, next, requests } = startServices();
    const seen = [listen(rooms.all(), names), listen(rooms.all(), names)];
    next('GET v1/rooms').flush({ data: [room('1', { name: 'Blue' })] });
    expect(requests()).toEqual([]);
    expect(seen).toEqual(Array(2).fill(['earlier: ', 'answer: Blue', 'done']));
  });

  it('asks anew when the server has told of a change while the answer was on its way', () => {
    const { rooms, next } = startServices();
    rooms.all();
    const before = next('GET v1/rooms');
    // The event raises the last change above the number of the running request, so the next call
    // may not share it although hardly any time has passed.
    TestBed.inject(EventQueueService).publish(AppEventsEnum.OnlineAppointmentChanged);
    const seen = listen(rooms.all(), names);
    next('GET v1/rooms').flush({ data: [room('1', { name: 'Blue' })] });
    before.flush({ data: [] });
    expect(seen).toEqual(['earlier: ', 'answer: Blue', 'done']);
  });

  it('lets no answer bring back what was saved or deleted after its request had gone out', () => {
    const { rooms, load, next } = startServices();
    const saved = load(room('1', { name: 'Blue' }));
    const deleted = load(room('2', { name: 'Old' }));
    const before = [listen(rooms.all(), names), listen(rooms.all({ sort: ['name'] }), names)];
    const late = [next('GET v1/rooms'), next('GET v1/rooms?sort=name')];

    saved.attributes.name = 'Red';
    saved.save();
    next('PATCH v1/rooms/1').flush({ data: room('1', { name: 'Red' }) });
    deleted.delete();
    next('DELETE v1/rooms/2').flush(null);
    rooms.all();
    next('GET v1/rooms').flush({ data: [room('1', { name: 'Red' }), room('3', { name: 'New' })] });
    for (const request of late) request.flush({ data: [room('1', { name: 'Blue' }), room('2', { name: 'Old' })] });

    // The unsorted address already holds a newer answer, which replaces the late one whole, with
    // room 3. The sorted address holds none, so its late rows count, but room 1 reads as saved and
    // the deleted room 2 is left out.
    expect(before.map((seen) => seen.at(-2))).toEqual(['answer: Red, New', 'answer: Red']);
    expect(listen(rooms.all({ sort: ['name'] }), names)).toEqual(['earlier: Red']);
  });

  it('shows a deleted record again where the server still lists it', () => {
    const { rooms, load, next } = startServices();
    load(room('1', { name: 'Blue' })).delete();
    next('DELETE v1/rooms/1').flush(null);
    // This request goes out after the deletion and so has the higher number. A burial only holds
    // against answers to older requests.
    const trash = listen(rooms.all({ remotefilter: { only_trashed: 1 } }), names);
    next('GET v1/rooms?filter[only_trashed]=1').flush({ data: [room('1', { name: 'Blue' })] });
    expect(trash.at(-2)).toBe('answer: Blue');
  });

  describe('within its time to live', () => {
    beforeEach(() => vi.useFakeTimers());
    afterEach(() => vi.useRealTimers());

    it('serves a list without a request until it is too old, a room was saved, or other fields or words are wanted', () => {
      const { rooms, load, next, requests } = startServices();
      const query = { ttl: 600 };
      rooms.all(query);
      next('GET v1/rooms').flush({ data: [room('1', { name: 'Blue' })] });
      // At 599 of 600 seconds the list is served from the cache. One second later its age equals
      // the time to live, which is already too old.
      vi.advanceTimersByTime(599_000);
      expect(listen(rooms.all(query), names)).toEqual(['answer: Blue', 'done']);
      expect(requests()).toEqual([]);

      vi.advanceTimersByTime(1000);
      rooms.all(query);
      next('GET v1/rooms').flush({ data: [room('1', { name: 'Blue' })] });
      const record = load(room('1', { name: 'Blue' }));
      record.save();
      next('PATCH v1/rooms/1').flush({ data: room('1', { name: 'Blue' }) });
      rooms.all(query);
      next('GET v1/rooms').flush({ data: [] });

      const sparse = { ...query, fields: { rooms: ['name'] } };
      // Twice, because the first request would go out anyway for a new address. The second shows
      // that the time to live does not count for sparse answers.
      for (let time = 0; time < 2; time++) {
        rooms.all(sparse);
        next('GET v1/rooms?fields[rooms]=name').flush({ data: [] });
      }

      // The clock has not moved since the last full answer, so only the language can be the reason
      // for the new request.
      TestBed.inject(CurrentLanguage).key.set('bg');
      rooms.all(query);
      next('GET v1/rooms').flush({ data: [] });
    });
  });

  it('reads declared defaults where the server is silent, keeps what it adds, and saves only what it told', () => {
    const { load, next } = startServices();
    const record = load({ ...room('1', { name: 'Blue' }), attributes: { name: 'Blue', floor: 3 } } as never);
    // `color` is inherited from the declared defaults, while `floor` is not declared and comes
    // from the answer. A save takes own attributes only, so `white` is missing from the request
    // below.
    expect([record.attributes.color, record.attributes as object]).toMatchObject(['white', { floor: 3 }]);

    record.save();
    expect(next('PATCH v1/rooms/1').request.body).toEqual({
      data: { type: 'rooms', id: '1', attributes: { name: 'Blue', floor: 3 }, relationships: {} },
    });
  });

  it('still reads what an earlier answer told when only some attributes come, but does not save it', () => {
    const { rooms, load, next } = startServices();
    load(room('1', { name: 'Blue', color: 'navy' }));
    let row!: Room;
    // The first reading has no rows and leaves `row` undefined; the answer then sets it.
    rooms.all({ fields: { rooms: ['name'] } }).subscribe(({ data }) => (row = data[0]!));
    next('GET v1/rooms?fields[rooms]=name').flush({ data: [room('1', { name: 'Red' })] });

    expect(row.attributes.color).toBe('navy');
    expect(row.toObject().data.attributes).toEqual({ name: 'Red' });
  });

  it('gives every answer records of its own', () => {
    const { rooms, load } = startServices();
    const mine = load(room('1', { name: 'Blue' }, { staff: { data: [{ type: 'people', id: '5' }] } }), [
      { type: 'people', id: '5', attributes: { name: 'Ana' } },
    ]);
    mine.attributes.name = 'Mine';
    mine.relationships.staff.data[0]!.attributes.name = 'Mine';
    // This request stays unanswered, so the one reading is built from what the client remembers.
    // The changes to `mine` and its linked person must not show there.
    const theirs = listen(rooms.get('1'), ({ attributes, relationships }) => [
      attributes.name,
      relationships.staff.data[0]!.attributes.name,
    ]);
    expect(theirs).toEqual([['Blue', 'Ana']]);
  });

  it('does not mix rows whose ids mean something in their own answer only', () => {
    const { rooms, next } = startServices();
    rooms.belongsToAnswer = true;
    for (const sort of ['name', 'color']) {
      rooms.all({ sort: [sort] });
      next(`GET v1/rooms?sort=${sort}`).flush({ data: [room('1', { name: `by ${sort}` })] });
    }
    // Both answers use id 1, and the one sorted by color came later. Were the rows shared by id,
    // this list would read `by color`.
    expect(listen(rooms.all({ sort: ['name'] }), names)).toEqual(['earlier: by name']);
  });

  it('links records that point to each other', () => {
    const { load } = startServices();
    const people = { data: [{ type: 'people', id: '5' }] };
    const record = load(room('1', {}, { staff: people, owner: { data: null } }), [
      { type: 'people', id: '5', relationships: { rooms: { data: [{ type: 'rooms', id: '1' }] } } },
    ]);
    expect(record.relationships.staff.data[0]!.relationships.rooms.data[0]).toBe(record);
    expect(record.relationships.owner.data).toBeNull();
    // `copy` notes each copy before it follows the relationships. Without that, two records that
    // point to each other would be copied without end.
    expect(record.copy().relationships.staff.data[0]!.relationships.rooms.data[0]).not.toBe(record);
  });

  it('gives the next user nothing of the former one, not even a late answer', async () => {
    const { rooms, load, next } = startServices();
    load(room('1', { name: 'Blue' }));
    rooms.all();
    const late = next('GET v1/rooms');
    await TestBed.inject(JsonApiClient).clearCache();
    // The request is older than the sign-out, so its answer is neither stored nor cached.
    late.flush({ data: [room('1', { name: 'Blue' })] });

    const list = listen(rooms.all(), names);
    const one = listen(rooms.get('1'), name);
    next('GET v1/rooms').flush({ data: [] });
    expect(list).toEqual(['earlier: ', 'answer: ', 'done']);
    expect(one).toEqual(['earlier: ']);
  });
});
