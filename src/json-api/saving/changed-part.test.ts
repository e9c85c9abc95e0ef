/*
 * Checks which part of a form's request is left once it is compared with the request built from
 * the form's first values. Each case gives changedPart both requests and expects a third one that
 * holds only what has to be sent. Equal values drop out, while nested lists, settings and names
 * that belong together follow rules of their own.
 */
import type { ResourceObject } from '../document';
import { changedPart } from './changed-part';

const link = (id: string) => ({ type: 'people', id });
const priced = (id: string, price: string) => ({ type: 'prices', id, attributes: { price } });
/**
 * Both maps are present even when empty, because changedPart returns both as well: part({}) stands
 * for "nothing to send".
 */
const part = (attributes: object, relationships: ResourceObject['relationships'] = {}): ResourceObject => ({
  type: 'rooms',
  id: '1',
  attributes: { ...attributes },
  relationships,
});

describe('what a form saves', () => {
  // Nested prices and settings differ on purpose: one changed price sends the whole list, but of
  // the settings only record 2 goes out, since record 1 equals its former state.
  const cases: [title: string, before: ResourceObject, now: ResourceObject, sent: ResourceObject][] = [
    [
      'is what its user changed, an emptied field too',
      part({ name: 'Blue', note: 'Upstairs', size: 3 }, { owner: { data: link('5') } }),
      part({ name: 'Green', note: null, size: 3 }, { owner: { data: link('5') } }),
      part({ name: 'Green', note: null }),
    ],
    ['is nothing when nothing was changed', part({ name: 'Blue' }), part({ name: 'Blue' }), part({})],
    [
      'leaves out links that only stand in another order',
      part({ days: [1, 2] }, { staff: { data: [link('5'), link('6')] } }),
      part({ days: [2, 1] }, { staff: { data: [link('6'), link('5')] } }),
      part({}),
    ],
    [
      'holds all of a list in which one link was changed',
      part({}, { staff: { data: [link('5'), link('6')] }, owner: { data: null } }),
      part({}, { staff: { data: [link('5'), link('7')] }, owner: { data: null } }),
      part({}, { staff: { data: [link('5'), link('7')] } }),
    ],
    [
      'keeps a nested list and the links of its name together',
      part({ relationships: { prices: { data: [priced('1', '10'), priced('2', '20')] } } }, { prices: { data: [] } }),
      part({ relationships: { prices: { data: [priced('1', '10'), priced('2', '25')] } } }, { prices: { data: [] } }),
      part({ relationships: { prices: { data: [priced('1', '10'), priced('2', '25')] } } }, { prices: { data: [] } }),
    ],
    [
      'holds only the settings that were changed',
      part({ relationships: { settings: { data: [priced('1', 'on'), priced('2', 'on')] } } }),
      part({ relationships: { settings: { data: [priced('1', 'on'), priced('2', 'off')] } } }),
      part({ relationships: { settings: { data: [priced('2', 'off')] } } }),
    ],
    [
      'holds what only means something beside the change',
      part({ name: 'Blue', phone: '88 1' }, { phoneCountry: { data: link('1') } }),
      part({ name: 'Blue', phone: '88 2' }, { phoneCountry: { data: link('1') } }),
      part({ phone: '88 2' }, { phoneCountry: { data: link('1') } }),
    ],
  ];
  for (const [title, before, now, sent] of cases) {
    // The pair goes to every case but matters only in the last: phone changed, so phoneCountry is
    // sent with it although its link is the same, and name stays out.
    it(title, () => expect(changedPart(before, now, [['phone', 'phoneCountry']])).toEqual(sent));
  }
});
