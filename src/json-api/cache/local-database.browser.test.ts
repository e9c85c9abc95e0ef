/*
 * Runs the answer cache against the browser's real IndexedDB. Some tests go through the data
 * services, others use `LocalDatabase` directly, where a further instance plays a restarted
 * application or another tab. Writes and removals behind a data service are not awaited by it, so
 * those tests poll until the database shows the result.
 */
import { TestBed } from '@angular/core/testing';
import type { BaseCollection } from '../base-collection';
import { listen, room, startServices, type Room } from '../../testing/records';
import { LocalDatabase, type StoredAnswer } from './local-database';

const answer = (name: string, time = Date.now()): StoredAnswer => ({
  document: { data: [room('1', { name })] },
  time,
  path: 'rooms',
  language: 'en',
});
/**
 * Tells an emission before the answer from the answer itself, with the names it holds.
 */
const names = ({ data, loaded }: BaseCollection<Room>) =>
  `${loaded ? 'answer' : 'earlier'}: ${data.map(({ attributes }) => attributes.name).join(', ')}`;

function finished(request: IDBRequest): Promise<void> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve();
    request.onerror = () => reject(request.error ?? new Error());
  });
}

describe('answers kept on the device', () => {
  // The database outlives a test, and with it the rows and the owner, so it is deleted before the
  // next one.
  beforeEach(() => finished(indexedDB.deleteDatabase('records')));

  it('serve a list after a restart, without a request, while they are young enough', async () => {
    const first = startServices();
    first.rooms.all();
    first.next('GET v1/rooms').flush({ data: [room('1', { name: 'Blue' })] });
    // The answer is written 300 milliseconds after it came, hence the waiting. A new instance
    // takes over the stored owner and may therefore read the row.
    await vi.waitFor(async () => expect(await new LocalDatabase().read('v1/rooms')).toBeDefined());

    // Drops the services and the answers they hold in memory, so the list can come from the
    // database alone.
    TestBed.resetTestingModule();
    const { rooms, requests } = startServices();
    const young = listen(rooms.all({ ttl: 60 }), names);
    await vi.waitFor(() => expect(young).toEqual(['earlier: ', 'answer: Blue', 'done']));
    expect(requests()).toEqual([]);
  });

  it('are asked for anew when they are too old, or hold something that is no list', async () => {
    const database = new LocalDatabase();
    // With a time to live of 60 seconds, an age of 61 is just too old.
    await database.write('v1/rooms', answer('Blue', Date.now() - 61_000));
    // This row is young and has the expected fields, so it passes the check in `read`; its `data`
    // still cannot serve as a list.
    await database.write('v1/rooms?sort=name', { ...answer('Blue'), document: { data: 'torn' } as never });
    const { rooms, next, requests } = startServices();
    const seen = [{}, { sort: ['name'] }].map((query) => listen(rooms.all({ ...query, ttl: 60 }), names));
    await vi.waitFor(() => expect(requests()).toHaveLength(2));
    for (const request of requests()) next(request).flush({ data: [] });
    expect(seen).toEqual(Array(2).fill(['earlier: ', 'answer: ', 'done']));
    // The new answers replace both unusable rows.
    for (const address of ['v1/rooms', 'v1/rooms?sort=name']) {
      await vi.waitFor(async () => expect((await database.read(address))?.document).toEqual({ data: [] }));
    }
  });

  it('do not bring back a deleted record, nor a list from before a save', async () => {
    const { load, next } = startServices();
    const database = new LocalDatabase();
    await database.write('v1/rooms', answer('Blue'));
    await database.write('v1/people', { ...answer('Ana'), path: 'people' });
    const record = load(room('1', { name: 'Blue' }));
    record.save();
    next('PATCH v1/rooms/1').flush({ data: room('1') });
    // A save removes the stored answers of its own path, so the list of people stays.
    await vi.waitFor(async () => expect(await new LocalDatabase().read('v1/rooms')).toBeUndefined());
    expect(await database.read('v1/people')).toBeDefined();

    record.delete();
    next('DELETE v1/rooms/1').flush(null);
    // After a deletion the other paths go too, since any stored answer may hold the deleted
    // record.
    await vi.waitFor(async () => expect(await new LocalDatabase().read('v1/people')).toBeUndefined());
  });

  it('survive a broken database: it is built anew while the server answers', async () => {
    // Leaves a database of the right version without the store. Opening it triggers no upgrade, so
    // the first transaction fails.
    const broken = indexedDB.open('records', 1);
    await finished(broken);
    // An open connection would hold up the deletion of the database.
    broken.result.close();

    const database = new LocalDatabase();
    expect(await database.read('v1/rooms')).toBeUndefined();
    // The failed read has already asked for the deletion, so this write opens a new database. One
    // failure is allowed; after a second the instance gives up.
    await database.write('v1/rooms', answer('Blue'));
    expect(await database.read('v1/rooms')).toMatchObject(answer('Blue', expect.any(Number) as never));
  });

  it('are shared by tabs until one of them signs out', async () => {
    const [mine, theirs] = [new LocalDatabase(), new LocalDatabase()];
    await mine.write('v1/rooms', answer('Blue'));
    // This read also makes the second tab take over the present owner. Without it, that tab would
    // first open the database after the sign-out and count as the new user's.
    expect(await theirs.read('v1/rooms')).toBeDefined();

    await mine.clear();
    // The row of the owner has changed, so this write is dropped without an error.
    await theirs.write('v1/rooms', answer('Blue'));
    expect(await mine.read('v1/rooms')).toBeUndefined();
    await mine.write('v1/rooms', answer('Red'));
    expect(await theirs.read('v1/rooms')).toBeUndefined();
    expect(await new LocalDatabase().read('v1/rooms')).toBeDefined();
  });

  it('go when they are a day old', async () => {
    // Old rows are removed when a connection opens, before its first write. The row of 25 hours
    // therefore survives in the instance that writes it and goes when the next one opens.
    await new LocalDatabase().write('v1/rooms', answer('Blue', Date.now() - 25 * 60 * 60 * 1000));
    expect(await new LocalDatabase().read('v1/rooms')).toBeUndefined();
  });
});
