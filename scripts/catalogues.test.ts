/*
 * Compares the English and Bulgarian texts under `src/i18n`. The folder is listed once while the
 * module loads, and each Bulgarian file is parsed there together with its English twin, so a
 * missing twin or broken JSON stops the run before any test. The tests then go from files to keys,
 * to texts and to the values inside them.
 */
import assert from 'node:assert/strict';
import { readFileSync, readdirSync } from 'node:fs';
import { describe, it } from 'node:test';
import { IntlMessageFormat } from 'intl-messageformat';

type Catalogue = Record<string, string>;
type Elements = ReturnType<IntlMessageFormat['getAst']>;

const root = 'src/i18n';
const read = (path: string) => readFileSync(`${root}/${path}`, 'utf8');

/**
 * Windows separates folders with backslashes, while everything below looks for `/bg/` and `/en/`.
 */
const paths = readdirSync(root, { recursive: true, encoding: 'utf8' })
  .map((path) => path.replaceAll('\\', '/'))
  .filter((path) => path.endsWith('.json'));

/** The catalogues that exist in Bulgarian, such as "mobile/clients", with their texts in both languages. */
const twins = paths
  .filter((path) => path.includes('/bg/'))
  .map((path) => ({
    name: path.replace('/bg/', '/').replace('.json', ''),
    bulgarian: JSON.parse(read(path)) as Catalogue,
    english: JSON.parse(read(path.replace('/bg/', '/en/'))) as Catalogue,
  }));

/** Keys whose Bulgarian text holds no Cyrillic letter: names, and a few texts that stay English. */
const latin = new Set([
  ...['Analytics', 'Analytics ID', 'Facebook pixel', 'Facebook pixel ID', 'Google Analytics', 'Pixel'],
  ...['Varnel', 'Business Varnel!', 'ID', 'ID:', 'ID#', 'fcm', 'sms', 'notification_settings_form_fcm'],
  ...['Build', 'Buttons', 'Color', 'commission-payment', 'permissions_v1.inventory-metrics'],
  '{value} {currency} {type}',
  'Create your own appointment reminders and use different channels to notify your team and your customers.',
  'Top up your balance from your wallet and start sending customizable reminders with SMS, email, and app notifications.',
]);

/** Addresses, which each deployment fills in. */
const addresses = /_(url|link)$/;

describe('text catalogues', () => {
  it('exist in both languages, but for three that desktops take from the phone layout', () => {
    // Translating one of the three fails as well: the list must then be shortened.
    const alone = paths.filter((path) => path.includes('/en/') && !paths.includes(path.replace('/en/', '/bg/')));
    assert.deepEqual(
      alone.sort(),
      ['appointments', 'dashboard', 'notifications'].map((name) => `desktop/en/${name}.json`),
    );
  });

  it('hold the same keys in both languages, but for the words of tickets, which stay English', () => {
    for (const { name, english, bulgarian } of twins) {
      // A key such as `ticket_status_open` must be absent from the Bulgarian file, not merely
      // allowed to be.
      const expected = Object.keys(english).filter((key) => !/^ticket_(priority|status)_/.test(key));
      assert.deepEqual(Object.keys(bulgarian).sort(), expected.sort(), name);
    }
  });

  it('have a Bulgarian text for every key', () => {
    for (const { name, bulgarian } of twins) {
      // Names in braces count as Latin letters, so a text of just `{count}` is reported unless its
      // key is in `latin`. An empty text is reported even then; only keys of addresses may have
      // one.
      const missing = Object.entries(bulgarian)
        .filter(([key, text]) => !text || (/[a-z]/i.test(text) && !/[а-я]/i.test(text) && !latin.has(key)))
        .filter(([key]) => !addresses.test(key));
      assert.deepEqual(missing, [], name);
    }
  });

  it('hold texts that compile and take the same values in both languages', () => {
    for (const { name, english, bulgarian } of twins) {
      for (const [key, text] of Object.entries(bulgarian)) {
        // The names come sorted, so each language may order its words freely.
        assert.deepEqual(placeholders(text, 'bg'), placeholders(english[key] ?? '', 'en'), `${name}: ${key}`);
      }
    }
  });

  it('hold each key once, or the last of its texts would silently win', () => {
    for (const path of paths) {
      // Read from the raw text, because parsing keeps just the last of equal keys. The pattern
      // sees a key only at the start of its line.
      const keys: string[] = read(path).match(/^ *"(?:[^"\\]|\\.)*"(?=:)/gm) ?? [];
      assert.deepEqual(
        keys.filter((key, position) => keys.indexOf(key) !== position),
        [],
        path,
      );
    }
  });
});

/** The names of the values that a text asks for, those inside plural and select forms included. */
function placeholders(text: string, language: string): string[] {
  const names = new Set<string>();
  const collect = (elements: Elements): void => {
    for (const element of elements) {
      // Type 0 is literal text, whose `value` is the wording itself and not a name.
      const isPlainText = (element.type as number) === 0;
      if ('value' in element && !isPlainText) names.add(element.value);
      if ('options' in element) Object.values(element.options).forEach((option) => collect(option.value));
    }
  };
  // A text with broken syntax throws here, which fails the test; tags are left as plain text.
  collect(new IntlMessageFormat(text, language, undefined, { ignoreTag: true }).getAst());
  return [...names].sort();
}
