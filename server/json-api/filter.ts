import type { Context } from './context';
import { mirroredRelationship, related } from './document';
import type { Filters, FilterValue, RecordType } from './record-type';
import { businessOf } from './rights';
import type { Row } from './store';
import { businessDay } from './time';

type Test = (row: Row) => boolean;

/** Attributes that keywords look at. */
const searched = ['name', 'first_name', 'last_name', 'title', 'email', 'phone'];

/** Tells which rows of a type pass the filters. Every filter is looked up once, not for each row. */
export function filterTest(type: string, filters: Filters, context: Context): Test {
  const tests = Object.entries(filters).map(([name, value]) => testOf(type, name, value, context));
  return (row) => tests.every((test) => test(row));
}

function testOf(type: string, name: string, value: FilterValue, context: Context): Test {
  const definition = context.store.definition(type);
  const own = definition.filters?.[name];
  if (own) return (row) => own(row, value, context);
  if (name === 'id' || name === 'ids') return ({ id }) => values(value).includes(id);
  const { filteredBy } = definition;
  if (filteredBy) {
    const test = testOf(definition.one![filteredBy]!, name, value, context);
    return (row) => context.store.linked(row, filteredBy).some(test);
  }
  return (
    generalTest(definition, name, value, context) ??
    linkTest(definition, name, value, context) ??
    attributeTest(definition, name, value)
  );
}

function generalTest(definition: RecordType, name: string, value: FilterValue, context: Context): Test | null {
  const text = String(value);
  switch (name) {
    case 'keywords':
      return keywordTest(definition, text, context);
    case 'business_id':
      return (row) => values(value).includes(businessOf(row, context)?.id ?? '');
    case 'date_from':
      return (row) => dayOf(row, context) >= text;
    case 'date_to':
      return (row) => dayOf(row, context) <= text;
    case 'amount_from':
      return (row) => Number(row.attributes['amount']) >= Number(value);
    case 'amount_to':
      return (row) => Number(row.attributes['amount']) <= Number(value);
    default:
      return null;
  }
}

/** The day that a record counts for, in lists and in reports. */
export function dayOf(row: Row, context: Context): string {
  const { day } = context.store.definition(row.type);
  return day?.(row, context) ?? businessDay(row, String(row.attributes['created_at']), context);
}

function keywordTest({ keywords }: RecordType, text: string, context: Context): Test {
  const words = text.toLowerCase().split(/\s+/).filter(Boolean);
  const hasNumber = phoneTest(text, context);
  return (row) => {
    const found = [...searched.map((name) => row.attributes[name]), ...(keywords?.(row, context) ?? [])];
    const texts = found.map((value) => String(value ?? '').toLowerCase());
    return hasNumber(row) || words.every((word) => texts.some((text) => text.includes(word)));
  };
}

/** Finds a phone number from its start, with a 0 or the country's code before it, and with blanks, as people say it. */
function phoneTest(text: string, { store }: Context): Test {
  const wanted = text.replace(/[\s()/.-]/g, '');
  if (!/^\+?\d+$/.test(wanted)) return () => false;
  return (row) => {
    const number = String(row.attributes['phone'] ?? '').replace(/^0|\D/g, '');
    const code = String(store.linkedOne(row, 'phoneCountry')?.attributes['phone_code'] ?? '');
    const forms = [number, `0${number}`, `+${code}${number}`, `00${code}${number}`];
    // "35" alone asks for no country.
    if (wanted.length > code.length) forms.push(`${code}${number}`);
    return number !== '' && forms.some((form) => form.startsWith(wanted));
  };
}

/** `x_id`: the x that the row is linked to, by the way that its type names or directly. */
function linkTest(definition: RecordType, name: string, value: FilterValue, context: Context): Test | null {
  const { one = {}, many = {}, derived = {}, ways } = definition;
  const relationship = mirroredRelationship(name) ?? '';
  const direct = [relationship, `${relationship}s`].find((key) => one[key] ?? many[key] ?? derived[key]);
  const way = (ways?.[name] ?? direct)?.split('.');
  if (!way) return null;
  const wanted = values(value);
  return (row) => {
    const linked = way.reduce((rows, step) => rows.flatMap((other) => related(other, step, context)), [row]);
    return linked.some(({ id }) => wanted.includes(id));
  };
}

function attributeTest({ attributes, computed = {} }: RecordType, name: string, value: FilterValue): Test {
  if (!(name in attributes) && !(name in computed)) return () => true;
  return (row) => values(value).includes(asText(row.attributes[name]));
}

/** Ids come as a list or as one text with commas. */
export function values(value: FilterValue): string[] {
  return Array.isArray(value) ? value : value.split(',');
}

function asText(value: unknown): string {
  return typeof value === 'boolean' ? String(Number(value)) : String(value ?? '');
}
