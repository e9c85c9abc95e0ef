import type { RecordType } from '../json-api/record-type';

/** What all businesses share and nobody changes. */
export const referenceTypes: RecordType[] = [
  { type: 'business-types', attributes: { name: '' }, defaultSort: 'name' },
  {
    type: 'countries',
    attributes: { name: '', iso: '', phone_code: '', timezone: '', currency_id: 0, language_id: 0 },
    one: { currency: 'currencies', language: 'languages' },
    defaultSort: 'name',
  },
  { type: 'currencies', attributes: { name: '', code: '' }, defaultSort: 'code' },
  { type: 'languages', attributes: { name: '', native: '', direction: 'ltr', locale: '' }, defaultSort: 'name' },
  { type: 'notification-channels', attributes: { name: '' }, defaultSort: 'name' },
  { type: 'permissions', attributes: { name: '' }, defaultSort: 'name' },
  { type: 'settings', attributes: { group: '', key: '', value: null }, visible: () => false },
];
