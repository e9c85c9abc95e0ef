/*
 * Checks what saving a record sends and what the record looks like after the answer. Most tests
 * take the same path: load or create a room, change it, save, pick up the open request with `next`
 * and answer it by hand. Changes made between the save and the answer stand for a user who goes on
 * typing. `listen` collects what an outcome tells, so a list that is still empty means the save
 * has not ended.
 */
import { listen, Person, room, startServices, type Room } from '../../testing/records';

const person = (id: string) => Object.assign(new Person(), { type: 'people', id });
const people = (...ids: string[]) => ({ data: ids.map((id) => ({ type: 'people', id })) });
/**
 * Stands in for the answer where only the ending matters: a save that succeeds reads `saved`,
 * `done`, and one that does not reads `failed`.
 */
const ended = () => 'saved';

describe('saving records', () => {
  // Each row holds a title, a change to a new room and the relationships its request must then
  // carry.
  const relationships: [string, (room: Room) => void, object][] = [
    ['leaves out what was never filled', () => undefined, {}],
    [
      'names linked records by type and id',
      (room) => {
        room.addRelationship(person('5'), 'owner');
        room.addRelationship(person('6'), 'staff');
        // Added a second time on purpose: the request must name person 6 once.
        room.addRelationship(person('6'), 'staff');
      },
      { owner: { data: { type: 'people', id: '5' } }, staff: people('6') },
    ],
    [
      'says what was cleared',
      (room) => {
        // Clearing differs from never filling: a cleared single link goes out as null and a
        // cleared list as an empty one, while untouched names are missing altogether.
        room.clearRelation('owner');
        room.clearRelation('staff');
      },
      { owner: { data: null }, staff: { data: [] } },
    ],
  ];
  for (const [title, change, expected] of relationships) {
    it(`${title} when it creates a record`, () => {
      const { rooms, next } = startServices();
      const record = rooms.new();
      record.attributes.name = 'Blue';
      change(record);
      record.save();
      expect(next('POST v1/rooms').request.body).toEqual({
        data: { type: 'rooms', attributes: { name: 'Blue' }, relationships: expected },
      });
    });
  }

  // Unlike in a new record, the empty owner goes out here too, because the server's answer had
  // filled it in with null.
  it('sends back the links that the answer held, an emptied list too', () => {
    const { load, next } = startServices();
    const record = load(room('1', {}, { owner: { data: null }, staff: people('5', '6') }));
    record.relationships.staff.data = [];
    record.save();
    expect(next('PATCH v1/rooms/1').request.body).toEqual({
      data: { type: 'rooms', id: '1', attributes: {}, relationships: { owner: { data: null }, staff: { data: [] } } },
    });
  });

  it('sends the request though nobody listens, and hands over the answer to whoever does later', () => {
    const { rooms, next } = startServices();
    const record = rooms.new();
    const save = record.save();
    const answer = { data: room('7', { name: 'Blue' }) };
    next('POST v1/rooms').flush(answer);
    // Listening starts after the answer has come. The outcome still replays it, since it keeps its
    // last value once complete.
    expect(listen(save, (document) => document)).toEqual([answer, 'done']);
    expect([record.id, record.isNew, record.attributes.name]).toEqual(['7', false, 'Blue']);
  });

  it('sends a second save only for what has changed since the first, and creates nothing twice', () => {
    const { rooms, next, requests } = startServices();
    const record = rooms.new();
    record.attributes.name = 'Blue';
    // Nothing changed between these two calls, so the second gets the outcome of the first instead
    // of a request of its own.
    const outcomes = [listen(record.save(), ended), listen(record.save(), ended)];
    // Now the record differs from what went out, so the next save has to wait for the first and
    // then send the rest.
    record.attributes.color = 'navy';
    const last = listen(record.save(), ended);
    expect(requests()).toEqual(['POST v1/rooms']);

    // The answer brings another colour than the one typed meanwhile. As navy was set after the
    // request had gone out, it must survive and be in the follow-up.
    next('POST v1/rooms').flush({ data: room('7', { name: 'Blue', color: 'white' }) });
    expect(outcomes).toEqual(Array(2).fill(['saved', 'done']));
    // The first answer ends the first two saves only; the third ends with its own request.
    expect(last).toEqual([]);
    // The follow-up is a PATCH to the id that the first answer gave. A second POST would create
    // the room twice.
    const follower = next('PATCH v1/rooms/7');
    expect(follower.request.body).toMatchObject({ data: { id: '7', attributes: { name: 'Blue', color: 'navy' } } });
    follower.flush({ data: room('7', { name: 'Blue', color: 'navy' }) });
    expect(last).toEqual(['saved', 'done']);
    expect(requests()).toEqual([]);
  });

  it('fails every waiting save with the first, changes nothing and can save again', () => {
    const { rooms, next, requests } = startServices();
    const record = rooms.new();
    record.attributes.name = 'Blue';
    const first = listen(record.save(), ended);
    record.attributes.name = 'Red';
    const second = listen(record.save(), ended);
    // A broken connection ends the running save with an error, which passes to the save waiting
    // behind it, so no follow-up goes out.
    next('POST v1/rooms').error(new ProgressEvent('error'));

    expect([first, second]).toEqual([['failed'], ['failed']]);
    expect([record.isNew, record.attributes.name, requests()]).toEqual([true, 'Red', []]);
    // The failed save no longer counts as running, and the record is still new, so this goes out
    // as a fresh POST.
    record.save();
    next('POST v1/rooms');
  });

  it('tells of every change, and of answers that were lost', () => {
    const { rooms, load, next } = startServices();
    const seen: [string, string][] = [];
    rooms.changes.subscribe(({ kind, id }) => seen.push([kind, id]));

    rooms.new().save();
    next('POST v1/rooms').flush({ data: room('7') });
    const stored = load(room('7', { deleted_at: '2026-12-01T00:00:00Z' }));
    stored.restore();
    // Sending `deleted_at` as null is what makes this change count as restored rather than saved.
    next('PATCH v1/rooms/7').flush({ data: room('7', { deleted_at: null }) });
    stored.saveOnly({ name: 'Blue' }).subscribe({ error: () => undefined });
    // A plain refusal changed nothing on the server, so it is not announced and has no entry in
    // `seen`.
    next('PATCH v1/rooms/7').flush(null, { status: 422, statusText: 'Refused' });
    stored.saveOnly({ name: 'Blue' }).subscribe({ error: () => undefined });
    // Here the server may have saved the name before the connection broke, so the change is
    // announced as unknown.
    next('PATCH v1/rooms/7').error(new ProgressEvent('error'));
    stored.delete();
    next('DELETE v1/rooms/7').flush(null);
    expect(seen).toEqual([
      ['created', '7'],
      ['restored', '7'],
      ['unknown', ''],
      ['deleted', '7'],
    ]);
  });

  it('saves nothing over a record that could not be loaded', () => {
    const { rooms, next, requests } = startServices();
    let blank!: Room;
    // The record is handed out before its data has come. When loading fails, the caller is left
    // with one that is neither new nor loaded, and saving it could overwrite real data with
    // blanks.
    rooms.get('1').subscribe({ next: (record) => (blank = record), error: () => undefined });
    next('GET v1/rooms/1').flush(null, { status: 500, statusText: 'Server error' });
    blank.attributes.name = 'Blue';
    expect(listen(blank.save(), ended)).toEqual(['failed']);
    // A new room has no id that a delete could address, so this fails without a request as well.
    expect(listen(rooms.new().delete(), ended)).toEqual(['failed']);
    expect(requests()).toEqual([]);
  });

  it('takes over the answer, but keeps what was typed meanwhile and what the answer leaves out', () => {
    const { load, next } = startServices();
    const record = load(room('1', { name: 'Blue', color: 'navy', order_index: 4 }, { staff: people('5') }), [
      {
        type: 'people',
        id: '5',
        attributes: { name: 'Ana' },
        relationships: { rooms: { data: [{ type: 'rooms', id: '2' }] } },
      },
    ]);
    // Each attribute takes a different way: `name` is taken from the answer, `color` changes again
    // after the request and stays at sea, and `order_index` stays at 4 because the answer leaves
    // it out.
    record.fillAttributes({ name: 'blue', color: 'sky' });
    record.save();
    record.attributes.color = 'sea';
    const answer = { name: 'Blue!', color: 'sky' };
    next('PATCH v1/rooms/1').flush({ data: room('1', answer, { staff: people('5') }) });

    expect(record.attributes).toMatchObject({ name: 'Blue!', color: 'sea', order_index: 4 });
    // The answer names person 5 by type and id alone. The fuller record from the first load must
    // stay in the list, with its link to room 2.
    expect(record.relationships.staff.data[0]!.relationships.rooms.data).toHaveLength(1);
  });

  it('keeps links that were changed while it was saving, and takes over the others', () => {
    const { load, next } = startServices();
    const record = load(room('1', {}, { owner: { data: { type: 'people', id: '4' } }, staff: people('5') }));
    record.save();
    record.relationships.owner.data = person('7');
    record.relationships.staff.data = [person('5'), person('6')];
    const request = next('PATCH v1/rooms/1');
    // The answer repeats the links as they were sent. Both have changed since, so neither may be
    // put back.
    request.flush({ data: room('1', {}, { owner: { data: { type: 'people', id: '4' } }, staff: people('5') }) });

    const ids = () => [record.relationships.owner.data?.id, record.relationships.staff.data.map(({ id }) => id)];
    expect(ids()).toEqual(['7', ['5', '6']]);
    record.save();
    // Nothing changes during this second save, so staff becomes the answered list with person 6
    // alone. Owner is not in the answer and stays 7.
    next('PATCH v1/rooms/1').flush({ data: room('1', {}, { staff: people('6') }) });
    expect(ids()).toEqual(['7', ['6']]);
  });

  it('shows nobody a value that was replaced, though the answer does not name the new one', () => {
    const { rooms, load, next } = startServices();
    const record = load(room('1', { name: 'Blue', color: 'navy' }));
    rooms.all();
    // This list was asked for before the save, so its answer may still show the old colour
    // although it arrives last.
    const late = next('GET v1/rooms');
    record.attributes.color = 'sky';
    record.save();
    next('PATCH v1/rooms/1').flush({ data: room('1', { name: 'Blue' }) });
    const color = () => listen(rooms.get('1'), ({ attributes }) => attributes.color);
    // Only the old value is ruled out: the answer to the save was silent about the colour, so the
    // new one need not be known.
    expect(color()).not.toEqual(['navy']);
    late.flush({ data: [room('1', { name: 'Blue', color: 'navy' })] });
    expect(color()).not.toEqual(['navy']);
  });

  it('does not remember what the server keeps to itself', () => {
    const { rooms, next } = startServices();
    const record = rooms.new();
    Object.assign(record.attributes, { name: 'Blue', password: 'secret' });
    record.save();
    next('POST v1/rooms').flush({ data: room('7', { name: 'Blue' }) });
    // What is remembered comes from the answer and not from the form, so a password the server did
    // not send back is not found there.
    expect(listen(rooms.get('7'), ({ attributes }) => 'password' in attributes)).toEqual([false]);
  });

  describe('with nested records', () => {
    // Nested records travel inside the attributes, under a `relationships` member that the
    // attribute type does not show.
    const nested = (record: Room) => (record.attributes as { relationships?: object }).relationships;

    it('creates them once, and the next save neither repeats nor removes them', () => {
      const { load, next } = startServices();
      const record = load(room('1', {}, { staff: people('5') }));
      record.clearCustomRelation('staff');
      record.addCustomRelationship(Object.assign(new Person(), { type: 'people' }), 'staff');
      record.save();
      // The answer says nothing of staff, so the record cannot know the ids of what was created.
      next('PATCH v1/rooms/1').flush({ data: room('1') });
      expect(nested(record)).toBeUndefined();

      record.save();
      // Staff is missing rather than empty. Repeating the nested list would create the person
      // again, and sending the old links would take the new one away.
      expect(next('PATCH v1/rooms/1').request.body).toEqual({
        data: { type: 'rooms', id: '1', attributes: {}, relationships: {} },
      });
    });

    it('refuses to follow up when new ones were changed while they were being created', () => {
      const { rooms, next, requests } = startServices();
      const record = rooms.new();
      record.addCustomRelationship(new Person(), 'staff');
      record.save();
      // The first person still has no id here. A follow-up with both would create that one a
      // second time, so the waiting save must fail without sending anything.
      record.addCustomRelationship(new Person(), 'staff');
      const second = listen(record.save(), ended);
      next('POST v1/rooms').flush({ data: room('7') });
      expect(second).toEqual(['failed']);
      expect(requests()).toEqual([]);
    });
  });
});
