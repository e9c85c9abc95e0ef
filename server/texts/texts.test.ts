/*
 * Checks the translations in two ways: by asking a running server the same thing in two languages,
 * and by searching the server's source for sentences without a Bulgarian text. The first tests
 * share one server and one sign-in, made before any test runs, and records they create stay for
 * the tests after them. The last two tests call the translation functions directly and need no
 * server.
 */
import assert from 'node:assert/strict';
import { readdirSync, readFileSync } from 'node:fs';
import { after, describe, it } from 'node:test';
import { startTestServer } from '../testing';
import { recordTypes } from '../types';
import { languageOf, translate } from './translate';

const server = await startTestServer();
after(() => server.close());
await server.signIn('owner');

/** The same request in English and in Bulgarian. */
const bothAnswers = (method: string, path: string, body?: unknown) =>
  Promise.all(
    ['en;q=0.9,en;q=0.8', 'bg;q=0.9,en;q=0.8'].map((language) => server.request(method, path, body, language)),
  );

describe('the server answers in the language that it is asked in', () => {
  it('when it refuses something', async () => {
    // The name is left out on purpose. The Bulgarian answer also translates the field's name
    // inside the sentence.
    const nameless = await bothAnswers('POST', 'v1/taxes', { data: { attributes: { business_id: 1 } } });
    assert.deepEqual(
      nameless.map(({ body }) => body.errors),
      [{ name: ['The name field is required.'] }, { name: ['Попълни полето „Име“.'] }],
    );
    // A percentage above 100 is what gets refused here.
    const discount = { name: 'All', business_id: 1, discount_type: 'percentage', amount: '150' };
    const discounts = await bothAnswers('POST', 'v1/discounts', { data: { attributes: discount } });
    assert.deepEqual(
      discounts.map(({ body }) => body.errors),
      [
        { amount: ['The amount must be between 0 and 100.'] },
        { amount: ['В полето „Сума“ въведи число от 0 до 100.'] },
      ],
    );
    const clients = await bothAnswers('POST', 'v1/clients', { data: { attributes: { last_name: 'X', email: 'x' } } });
    assert.deepEqual(
      clients.map(({ body }) => (body.errors as { detail: string }[])[0]!.detail),
      ['The email must be a valid email address.', 'Имейл адресът не е валиден.'],
    );
  });

  it('when it warns of a booking', async () => {
    // Three in the morning lies outside the employee's working hours, which gives a warning in
    // `meta` instead of an error. The booked service is sent whole under
    // `attributes.relationships`.
    const attributes = { start_at: '2020-01-06 03:00:00', duration: 30 };
    const employees = { data: [{ type: 'employees', id: '3' }] };
    const service = { type: 'appointment-services', attributes, relationships: { employees } };
    const data = { type: 'appointments', attributes: { relationships: { services: { data: [service] } } } };
    const answers = await bothAnswers('POST', 'v1/appointments/calculate', { data });
    assert.deepEqual(
      answers.map(({ body }) => (body.meta as object as Record<string, string[]>)['employees_availability_errors']),
      [['Martin Petrov does not work at 03:00.'], ['Martin Petrov не е на работа в 03:00.']],
    );
  });

  it('when it names countries, in the order of their alphabet, and what belongs to them', async () => {
    // The large page keeps Bulgaria and both its neighbours in one answer.
    const path = 'v1/countries?sort=name&page[size]=99&include=currency,language';
    const [english, bulgarian] = (await bothAnswers('GET', path)).map(({ body }) => {
      const names = body.data.map(({ attributes }) => String(attributes['name']));
      // Looks for either name, since the same code reads both answers.
      const place = names.findIndex((name) => name === 'Bulgaria' || name === 'България');
      const { relationships } = body.data[place]!;
      const linked = ['currency', 'language'].map((name) => {
        const { type, id } = relationships[name]!.data as { type: string; id: string };
        return body.included.find((row) => row.type === type && row.id === id)!.attributes['name'];
      });
      // Takes the country before, Bulgaria itself and the one after. The neighbours differ by
      // language, Canada against Германия, which proves that sorting uses the translated names.
      return [...names.slice(place - 1, place + 2), ...linked];
    });
    assert.deepEqual(english, ['Belgium', 'Bulgaria', 'Canada', 'Euro', 'Bulgarian']);
    assert.deepEqual(bulgarian, ['Белгия', 'България', 'Германия', 'Евро', 'Български']);
  });

  it('but leaves alone what its users have written', async () => {
    // An English word that a user typed has to come back unchanged, though the request asks for
    // Bulgarian.
    const data = { attributes: { name: 'Massage', business_id: 1 } };
    const { body } = await server.request('POST', 'v1/service-categories', { data }, 'bg');
    assert.equal(body.data.attributes['name'], 'Massage');
    // `translateAnswer` does not touch `data`, so a Bulgarian name here must already be in the
    // endpoint's result.
    const kinds = await server.request('GET', 'v1/business-types', undefined, 'bg');
    assert.ok(kinds.body.data.some(({ attributes }) => attributes['name'] === 'Масажно студио'));
  });
});

it('browsers name their region too, and other languages get English', () => {
  // Only the start of the header counts: `en-GB,bg;q=0.5` gives English although it lists
  // Bulgarian, and a missing header gives English too.
  const headers = ['bg-BG,bg;q=0.9,en;q=0.8', 'en-GB,bg;q=0.5', 'de', undefined];
  assert.deepEqual(headers.map(languageOf), ['bg', 'en', 'en', 'en']);
});

it('every sentence of the server has a Bulgarian text, and so has every field that it demands', () => {
  // The path is relative, so the tests must run from the folder that contains `server`.
  const files = readdirSync('server', { recursive: true, encoding: 'utf8' }).filter(
    (name) => name.endsWith('.ts') && !/\.test\.|^(data|documents|messages|texts)\b/.test(name),
  );
  const sentences = files.flatMap((name) => {
    const source = readFileSync(`server/${name}`, 'utf8');
    // Finds literals in single quotes or backticks that start with a capital, or with a
    // placeholder in backticks, and end in a full stop or exclamation mark. A sentence in double
    // quotes would go unnoticed.
    const found = source.matchAll(/'([A-Z][^'\n]*[.!])'|`((?:[A-Z]|\$\{)(?:\$\{[^}]*\}|[^`\n])*[.!])`/g);
    // Each placeholder becomes `1`, so `${name} does not work at ${time}.` is tested as `1 does
    // not work at 1.`, which a pattern with two places can match.
    return [...found].map(([, plain, template = '']) => plain ?? template.replace(/\$\{[^}]*\}/g, '1'));
  });
  // Guards against a search that finds nothing and would let the test pass without checking
  // anything.
  assert.ok(sentences.length > 20);
  const fields = recordTypes.flatMap(({ required = [] }) => required).map((name) => name.replaceAll('_', ' '));
  // `translate` returns its input when it knows no text, so whatever equals its translation is
  // missing one, and a failure lists exactly those.
  assert.deepEqual(
    [...sentences, ...fields].filter((text) => translate(text, 'bg') === text),
    [],
  );
});
