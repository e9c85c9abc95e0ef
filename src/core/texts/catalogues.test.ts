/*
 * Fills one instance with overlapping catalogues while the suite is being set up; the tests then
 * look up keys in Bulgarian and compare which catalogue answers.
 */
import { Catalogues } from './catalogues';

describe('Catalogues', () => {
  // Runs after the suite's body, when the constant below is set. Without the library, a text with
  // placeholders would come back raw.
  beforeAll(() => catalogues.loadFormats());
  const catalogues = new Catalogues();
  catalogues.add('bg', 'shell/base', { Name: 'Име', greeting: 'Здравей, {name}', empty: 'Основа' });
  catalogues.add('bg', 'shell/variables', { Name: 'Наименование', empty: '' });
  catalogues.add('bg', 'mobile/clients', { Name: 'Клиент', 'a.b': 'с точка' });
  catalogues.add('bg', 'mobile/sales', { Total: '{count, plural, one {# продажба} other {# продажби}}' });
  catalogues.add('en', 'shell/variables', { ticket_status_open: 'Open' });
  const translate = (key: string, values?: Record<string, unknown>, own: string[] = []) =>
    catalogues.translate(key, values, 'bg', own);

  it('asks the screen’s own catalogue, the shell’s two, the others, then English', () => {
    expect(translate('Name', undefined, ['mobile/clients'])).toBe('Клиент');
    // Both shell catalogues hold the key, and the variables are asked before the base.
    expect(translate('Name')).toBe('Наименование');
    expect(translate('a.b')).toBe('с точка');
    expect(translate('ticket_status_open')).toBe('Open');
  });

  it('takes an empty text for a text', () => {
    expect(translate('empty')).toBe('');
  });

  it('fills in values and gives the raw text when one is missing', () => {
    // Braces and tags within a value are inserted as they are, not parsed.
    expect(translate('greeting', { name: '<b>{Ана}</b>' })).toBe('Здравей, <b>{Ана}</b>');
    expect(translate('Total', { count: 2 })).toBe('2 продажби');
    expect(translate('greeting')).toBe('Здравей, {name}');
  });

  it('leaves names alone that people have typed', () => {
    // No catalogue has these as own keys, so even "constructor" and braces come back unformatted.
    for (const name of ['Ana {the best}', 'constructor', 'St. Kliment', "O'Hara"]) expect(translate(name)).toBe(name);
  });
});
