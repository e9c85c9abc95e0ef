import type { RecordType } from '../json-api/record-type';

/** What all businesses share and nobody changes. */
export const referenceTypes: RecordType[] = [
  { type: 'appointment-statuses', fixed: true, attributes: { name: '', order_index: 0 } },
  { type: 'business-types', fixed: true, attributes: { name: '' } },
  {
    type: 'countries',
    fixed: true,
    attributes: { name: '', iso: '', phone_code: '', timezone: '', currency_id: 0, language_id: 0 },
    one: { currency: 'currencies', language: 'languages' },
  },
  { type: 'currencies', fixed: true, attributes: { name: '', code: '' } },
  { type: 'languages', fixed: true, attributes: { name: '', native: '', direction: 'ltr', locale: '' } },
  { type: 'notification-channels', fixed: true, attributes: { name: '', active: true } },
  { type: 'permissions', fixed: true, attributes: { name: '' }, defaultSort: 'name' },
  { type: 'settings', fixed: true, attributes: { group: '', key: '', value: null }, visible: () => false },
];
