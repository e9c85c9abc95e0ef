/*
 * Exercises the storage service against the browser's own storages, reading entries back through
 * the service or looking at the raw keys. One instance serves the tests, so its state is reset
 * before each; a second instance stands for a reloaded page.
 */
import { StorageService } from './storage.service';

describe('StorageService', () => {
  const storage = new StorageService();
  beforeEach(() => {
    localStorage.clear();
    // Also removes window entries of an earlier test from sessionStorage, which
    // localStorage.clear() does not touch.
    storage.isLasting = true;
  });

  it('gives back shared and circular references as one object', async () => {
    const shared = { name: 'Lake Street' };
    const value: Record<string, unknown> = { first: shared, second: shared, at: new Date(0) };
    value['self'] = value;
    await storage.set('selected_location', value, 'session');

    const read = await storage.get<typeof value>('selected_location', null, 'session');
    expect(read!['self']).toBe(read);
    expect(read!['first']).toBe(read!['second']);
    // Dates are stored through toJSON, so they come back as text.
    expect(read!['at']).toBe('1970-01-01T00:00:00.000Z');
  });

  it('reads what earlier versions stored', async () => {
    await storage.set('probe', 1);
    // The probe is the sole entry, so its raw key without the name leaves the prefix that
    // Preferences adds.
    const prefix = localStorage.key(0)!.replace('probe', '');
    // Strings inside the first element are positions in the outer array: "1" leads to "x", "2" to
    // the object.
    localStorage.setItem(`${prefix}side-menu_folded`, '[{"a":"1","b":"2","d":"1"},"x",{"c":1}]');

    expect(await storage.get('folded', null, 'side-menu')).toEqual({ a: 'x', b: { c: 1 }, d: 'x' });
  });

  it('takes a stored null for a value, and the default only for a missing entry', async () => {
    await storage.set('selected_business', null);

    expect(await storage.get('selected_business', 5)).toBeNull();
    expect(await storage.get('never set', {})).toEqual({});
  });

  it('empties its own entries only', async () => {
    localStorage.setItem('language', 'bg');
    await storage.set('credentials', { access_token: 'x' });
    await storage.clear();

    expect(await storage.get('credentials')).toBeNull();
    expect(localStorage.getItem('language')).toBe('bg');
  });

  it('leaves nothing on the device when the session ends with its window', async () => {
    storage.isLasting = false;
    await storage.set('selected_business', 5, 'session');

    // A new instance finds the window entry in sessionStorage, so it starts as not lasting and
    // reads from there.
    expect(localStorage).toHaveLength(0);
    // A reload of the page finds it again.
    expect(await new StorageService().get('selected_business', null, 'session')).toBe(5);
    await storage.clear();
    expect(await new StorageService().get('selected_business', null, 'session')).toBeNull();
  });

  it('rejects when a stored text is broken', async () => {
    await storage.set('slotDuration', '00:15:00');
    localStorage.setItem(localStorage.key(0)!, 'no JSON');

    await expect(storage.get('slotDuration')).rejects.toThrow();
  });
});
