/*
 * Checks that cleaning keeps only complete rows and groups, and that a form built from stored
 * rules gives the same rules back. Small builders make the filters, so that each case shows just
 * what matters to it.
 */
import type { AudienceFilter, AudienceRow } from '../../../records/messages/marketing-campaign';
import { getCleanQuery, rulesForm } from './audience-rules';

/**
 * Complete unless told otherwise: the defaults stand in for arguments left out, while an explicit
 * null stays null and makes the row incomplete.
 */
const row = (field: string | null, value: unknown = 'x', operator: string | null = 'eq'): AudienceRow => ({
  field,
  operator,
  value,
});
const rules = (...groups: AudienceRow[][]): AudienceFilter => ({
  logic: 'or',
  filters: groups.map((filters) => ({ logic: 'and', filters })),
});
const empty = row(null, null, null);

it.each([
  ['an empty city', rules([row('city', ''), row('gender')]), rules([row('gender')])],
  [
    'incomplete groups after a complete one',
    rules([row('city')], [empty], [row('gender', null)]),
    rules([row('city')]),
  ],
  [
    'incomplete groups before a complete one',
    rules([empty], [row('gender', null)], [row('city')]),
    rules([row('city')]),
  ],
  ['every row, which means everybody', rules([empty]), rules()],
])('leaves out %s', (_what, given, expected) => {
  // A deep copy, since the form's own value is passed in elsewhere and cleaning must not change
  // it, not even in nested rows.
  const before = structuredClone(given);
  expect(getCleanQuery(given)).toEqual(expected);
  expect(given).toEqual(before);
});

it('starts with an empty row where there are no rules, and gives back those that there are', () => {
  expect(rulesForm(null).getRawValue()).toEqual(rules([empty]));
  // Rules without groups have to start like null does, with one row to fill in.
  expect(rulesForm(rules()).getRawValue()).toEqual(rules([empty]));
  const stored = rules([row('city'), row('active', true, 'neq')], [row('group_id', '7')]);
  expect(rulesForm(stored).getRawValue()).toEqual(stored);
});
