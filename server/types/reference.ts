/*
 * Declares the lists that are the same for every business, such as countries, currencies and
 * permissions. Names are stored once and translated while a row is read, so the stored rows stay
 * as they are. Countries, currencies and languages get their names from Intl by code, business
 * types from the translated texts.
 */
import type { Context } from '../json-api/context';
import type { RecordType } from '../json-api/record-type';
import type { Row } from '../json-api/store';
import { translate } from '../texts/translate';

/** Names in other languages than English come from the standard's tables, where the code leads to them. */
const nameBy =
  (code: string, type: Intl.DisplayNamesType) =>
  ({ attributes }: Row, { language }: Context) => {
    // English needs no lookup, so the stored name is used even where the tables would word it
    // differently.
    if (language === 'en') return attributes['name'];
    // A well-formed code that the tables don't know comes back as the code itself, but a malformed
    // one makes Intl throw a RangeError.
    const name = new Intl.DisplayNames(language, { type }).of(String(attributes[code])) ?? '';
    // Many languages write such names in lower case, so "français" becomes "Français" to stand
    // well in a list.
    return name.charAt(0).toUpperCase() + name.slice(1);
  };

/** What all businesses share and nobody changes. */
export const referenceTypes: RecordType[] = [
  { type: 'appointment-statuses', fixed: true, attributes: { name: '', order_index: 0 } },
  {
    type: 'business-types',
    fixed: true,
    attributes: { name: '' },
    read: { name: ({ attributes }, { language }) => translate(String(attributes['name']), language) },
    defaultSort: 'name',
  },
  {
    type: 'countries',
    fixed: true,
    attributes: { name: '', iso: '', phone_code: '', timezone: '', currency_id: 0, language_id: 0 },
    read: { name: nameBy('iso', 'region') },
    one: { currency: 'currencies', language: 'languages' },
  },
  {
    type: 'currencies',
    fixed: true,
    attributes: { name: '', code: '' },
    read: { name: nameBy('code', 'currency') },
  },
  {
    type: 'languages',
    fixed: true,
    attributes: { name: '', native: '', direction: 'ltr', locale: '' },
    read: { name: nameBy('locale', 'language') },
  },
  { type: 'notification-channels', fixed: true, attributes: { name: '', active: true } },
  { type: 'permissions', fixed: true, attributes: { name: '' }, defaultSort: 'name' },
  { type: 'settings', fixed: true, attributes: { group: '', key: '', value: null }, visible: () => false },
];
