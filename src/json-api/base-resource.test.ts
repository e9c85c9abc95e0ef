/*
 * Checks what a record sends to the server and what it still holds afterwards, with rooms and
 * people as samples. A test loads a room from server data or makes a new one, changes it, then
 * takes the awaited request by method and address to compare its body and, where the outcome
 * matters, answer it or let it fail. Whole records nested for a save lie in the attributes under
 * `relationships`, apart from the record's plain links, so both places are compared.
 */
import { listen, Person, room, startServices, type Room } from '../testing/records';

const setting = (id: string, group: string, key: string, value: unknown) => ({
  type: 'settings',
  id,
  attributes: { group, key, value },
});

/**
 * The room links its settings by type and id, and the whole settings come beside it as the second
 * argument. Setting 2 has no value and setting 3 is of another group, which the filters of
 * `saveSettings` need to show a difference.
 */
const loadWithSettings = (load: ReturnType<typeof startServices>['load']) => {
  const settings = [
    setting('1', 'calendar', 'start', 1),
    setting('2', 'calendar', 'end', null),
    setting('3', 'news', 'read', 5),
  ];
  const data = settings.map(({ type, id }) => ({ type, id }));
  return load(room('1', { name: 'Blue' }, { settings: { data } }), settings);
};

describe('BaseResource', () => {
  it('takes what a form holds, null too, and saves nothing that the form lacks', () => {
    const { rooms, load, next } = startServices();
    const record = load(room('1', { name: 'Blue', order_index: 4 }));
    // The loop in `fillAttributes` runs over the record's attribute names, not the form's. So
    // `size` is dropped, `color` is taken although the loaded room had no value for it, and
    // `order_index` goes from 4 to undefined, which leaves it out of `toObject`.
    record.fillAttributes({ name: null, color: 'red', size: 3 });
    record.save();
    expect(next('PATCH v1/rooms/1').request.body).toMatchObject({ data: { attributes: { name: null, color: 'red' } } });
    expect(Object.keys(record.toObject().data.attributes!)).toEqual(['name', 'color']);

    const fresh = rooms.new();
    fresh.fillAttributes({ name: 'Red', size: 3 });
    expect(fresh.toObject().data.attributes).toEqual({ name: 'Red' });
  });

  it('restores a record without sending anything else of it', () => {
    const { load, next } = startServices();
    // The name and the staff are there to be left out: `restore` saves a separate part that has
    // the same id and just `deleted_at`.
    load(room('1', { name: 'Blue', deleted_at: 'yesterday' }, { staff: { data: [] } })).restore();
    expect(next('PATCH v1/rooms/1').request.body).toEqual({
      data: { type: 'rooms', id: '1', attributes: { deleted_at: null }, relationships: {} },
    });
  });

  it('names a relationship that does not exist', () => {
    const { rooms } = startServices();
    expect(() => rooms.new().clearRelation('garden')).toThrow('Relation not found: garden');
  });

  it('nests whole records: one for each id in a list, each new one, and a single one as it is', () => {
    const { rooms } = startServices();
    const record = rooms.new();
    // An empty id stands for a record that the server does not know yet.
    const person = (id: string, name: string) =>
      Object.assign(new Person(), { type: 'people', id, attributes: { name } });
    // `staff` is a list, so records with an id are matched by it: Anna takes the place of Ana at
    // index 0 instead of going to the end. The two Evas have no id to compare and are both
    // appended.
    record.addCustomRelationship(person('5', 'Ana'), 'staff');
    record.addCustomRelationship(person('', 'Eva'), 'staff');
    record.addCustomRelationship(person('', 'Eva'), 'staff');
    record.addCustomRelationship(person('5', 'Anna'), 'staff');
    record.addCustomRelationship(person('5', 'Anna'), 'owner');
    // Without a name the record's type is used. `people` is no list relationship of a room, so the
    // record is nested as a single one.
    record.addCustomRelationship(person('', 'Eva'));

    const anna = { type: 'people', id: '5', attributes: { name: 'Anna' }, relationships: {} };
    const eva = { type: 'people', attributes: { name: 'Eva' }, relationships: {} };
    expect(record.toObject().data.attributes).toEqual({
      relationships: { staff: { data: [anna, eva, eva] }, owner: { data: anna }, people: { data: eva } },
    });
    // Clearing empties the nested records and the plain links together, with an empty list for
    // `staff` and null for `owner`.
    record.clearCustomRelation('staff');
    record.clearCustomRelation('owner');
    expect(record.toObject().data).toMatchObject({
      attributes: { relationships: { staff: { data: [] }, owner: { data: null } } },
      relationships: { staff: { data: [] }, owner: { data: null } },
    });
  });

  describe('with settings', () => {
    it('finds them by group and key, and says what is missing', () => {
      const { load } = startServices();
      const record = loadWithSettings(load);
      expect(record.getSettingValue('news', 'read')).toBe(5);
      // The group `news` and the key `start` both occur, but in different settings; one setting
      // has to match both.
      expect(record.findSetting('news', 'start')).toBeUndefined();
      expect(() => record.getSetting('news', 'start')).toThrow('Setting with group `news` and key `start` not found!');
      expect(() => new Person().getSetting('news', 'read')).toThrow('Relation `settings` not included!');
    });

    it('carries a changed one inside the next save, and keeps all of them at hand', () => {
      const { load, next } = startServices();
      const record = loadWithSettings(load);
      // Zero is a value like any other and has to arrive as 0.
      record.setSetting('calendar', 'start', 0);
      record.save();
      const request = next('PATCH v1/rooms/1');
      // Setting 1 travels whole among the attributes. The plain list of settings is sent empty,
      // although the record still holds three.
      expect(request.request.body).toEqual({
        data: {
          type: 'rooms',
          id: '1',
          attributes: {
            name: 'Blue',
            relationships: { settings: { data: [{ ...setting('1', 'calendar', 'start', 0), relationships: {} }] } },
          },
          relationships: { settings: { data: [] } },
        },
      });
      // The answer says nothing about settings, and the record must keep both the changed one and
      // the untouched ones.
      request.flush({ data: room('1', { name: 'Blue' }) });
      expect([record.getSettingValue('calendar', 'start'), record.getSettingValue('news', 'read')]).toEqual([0, 5]);
    });

    // Title, call and the ids expected in the request. Setting 2 is null, so it goes with its
    // group until `onlyNonNull` drops it.
    const partly: [string, (record: Room) => void, string[]][] = [
      ['one setting', (record) => record.saveSetting('calendar', 'start', 0), ['1']],
      ['all settings', (record) => record.saveSettings(), ['1', '2', '3']],
      ['a group', (record) => record.saveSettings('calendar'), ['1', '2']],
      ['a group without what is null', (record) => record.saveSettings('calendar', true), ['1']],
    ];
    for (const [title, save, ids] of partly) {
      it(`saves ${title} and nothing else`, () => {
        const { load, next } = startServices();
        const record = loadWithSettings(load);
        save(record);
        const request = next('PATCH v1/rooms/1');
        const { attributes, relationships } = (request.request.body as ReturnType<Room['toObject']>).data;
        // The request comes from a separate part of the record, so neither the links nor the name
        // of the room go with it.
        expect(relationships).toEqual({});
        expect(Object.keys(attributes!)).toEqual(['relationships']);
        expect(attributes).toMatchObject({ relationships: { settings: { data: ids.map((id) => ({ id })) } } });
        request.flush({ data: room('1', { name: 'Blue' }) });
        // Once the request completes, what was sent is withdrawn from the nested records, so a
        // later save does not repeat it.
        expect(record.toObject().data.attributes).toEqual({ name: 'Blue' });
      });
    }

    it('takes back a setting that could not be saved', () => {
      const { load, next } = startServices();
      const record = loadWithSettings(load);
      const seen = listen(record.saveSetting('calendar', 'start', 0), () => 'saved');
      next('PATCH v1/rooms/1').error(new ProgressEvent('error'));
      expect(seen).toEqual(['failed']);
      // The value is still the 0 that was sent, so it goes back to the former 1. A value changed
      // in the meantime would have been left alone.
      expect(record.getSettingValue('calendar', 'start')).toBe(1);
      expect(record.toObject().data.attributes).toEqual({ name: 'Blue' });
    });
  });
});
