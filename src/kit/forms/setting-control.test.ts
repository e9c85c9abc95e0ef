/*
 * Checks both directions between a control and a setting of a record: what `showSetting` puts into
 * the control, and what `changeSetting` adds to the owner's next save. The owner is a room loaded
 * with two settings, while a third name finds none. The second test reads the request body, since
 * an unchanged setting must not appear there.
 */
import { FormControl } from '@angular/forms';
import { room, startServices } from '../../testing/records';
import { changeSetting, showSetting, type SettingName } from './setting-control';

interface Sent {
  attributes: { relationships?: { settings: { data: { id: string; attributes: { value: unknown } }[] } } };
}

describe('a control for a setting', () => {
  const setting = (id: string, key: string, value: unknown) => ({
    type: 'settings',
    id,
    attributes: { group: 'calendar', key, value },
  });
  const start = () => {
    const server = startServices();
    const stored = [setting('20', 'week_start_day', '1'), setting('21', 'colours', ['red'])];
    const settings = { data: stored.map(({ type, id }) => ({ type, id })) };
    return { ...server, owner: server.load(room('1', {}, { settings }), stored) };
  };
  const week: SettingName = ['calendar', 'week_start_day'];
  const missing: SettingName = ['calendar', 'outside_working_hours'];

  it('shows the stored value, and keeps its own in a disabled field where the setting is missing', () => {
    const { owner } = start();
    const seen: unknown[] = [];
    const control = new FormControl<unknown>(5);
    control.valueChanges.subscribe((value) => seen.push(value));
    // One control passes through all three states, so the middle one proves that it keeps the 1
    // shown before, and the last that it is enabled again.
    const states = [week, missing, week].map((name) => {
      showSetting(control, owner, name, Number);
      return [control.value, control.disabled];
    });
    expect(states).toEqual([
      [1, false],
      [1, true],
      [1, false],
    ]);
    showSetting(control, null, week);
    expect([control.disabled, seen]).toEqual([true, []]);
  });

  // The stored day is the text '1', so the number 1 counts as unchanged and 0 does not. Lists are
  // compared by content: another `['red']` is not sent.
  it.each([
    ['what is stored already', 1, ['red'], undefined],
    ['a changed number', 0, ['red'], [['20', 0]]],
    ['a changed list', 1, [], [['21', []]]],
  ])('sends no setting but those that were changed: %s', (_, day, colours, expected) => {
    const { owner, next } = start();
    changeSetting(owner, week, day);
    changeSetting(owner, ['calendar', 'colours'], colours);
    changeSetting(owner, missing, 3);
    owner.save();
    const { attributes } = (next('PATCH v1/rooms/1').request.body as { data: Sent }).data;
    expect(attributes.relationships?.settings.data.map(({ id, attributes }) => [id, attributes.value])).toEqual(
      expected,
    );
  });
});
