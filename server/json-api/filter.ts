import type { Context } from './context';
import { mirroredRelationship, related } from './document';
import type { FilterValue } from './record-type';
import type { Row } from './store';
import { businessDay } from './time';

type Test = (row: Row, value: FilterValue, context: Context) => boolean;

const generalFilters: Record<string, Test> = {
  id: byId,
  ids: byId,
  keywords: (row, value) => {
    const texts = searched.map((name) => String(row.attributes[name] ?? '').toLowerCase());
    const words = String(value).toLowerCase().split(/\s+/).filter(Boolean);
    return words.every((word) => texts.some((text) => text.includes(word)));
  },
  date_from: (row, value, context) => dayOf(row, context) >= String(value),
  date_to: (row, value, context) => dayOf(row, context) <= String(value),
  amount_from: (row, value) => Number(row.attributes['amount']) >= Number(value),
  amount_to: (row, value) => Number(row.attributes['amount']) <= Number(value),
};

const searched = ['name', 'first_name', 'last_name', 'title', 'email', 'phone'];

/** Records by which a row may hang on another: a payment on its sale, a booked service on its appointment. */
const parents = ['appointment', 'appointmentService', 'service', 'sale', 'saleItem'];

export function matches(row: Row, filters: Record<string, FilterValue>, context: Context): boolean {
  const { only_trashed: onlyTrashed, ...rest } = filters;
  if ((onlyTrashed === '1') !== Boolean(row.attributes['deleted_at'])) return false;
  return Object.entries(rest).every(([name, value]) => test(row, name, value, context));
}

function test(row: Row, name: string, value: FilterValue, context: Context): boolean {
  const definition = context.store.definition(row.type);
  const filter = definition.filters?.[name] ?? generalFilters[name];
  if (filter) return filter(row, value, context);
  const relationship = mirroredRelationship(name);
  if (relationship) {
    const ids = linkedIds(row, relationship, context);
    if (ids) return values(value).some((id) => ids.includes(id));
  }
  if (name in definition.attributes || (definition.computed && name in definition.computed)) {
    return values(value).includes(asText(row.attributes[name]));
  }
  return true;
}

function linkedIds(row: Row, name: string, context: Context, parentsLeft = 2): string[] | null {
  const { one = {}, many = {}, derived = {} } = context.store.definition(row.type);
  const key = [name, `${name}s`].find((key) => one[key] || many[key] || derived[key]);
  if (key) return related(row, key, context).map(({ id }) => id);
  if (!parentsLeft) return null;
  for (const parent of parents.filter((parent) => one[parent])) {
    const linked = context.store.linkedOne(row, parent);
    const ids = linked && linkedIds(linked, name, context, parentsLeft - 1);
    if (ids) return ids;
  }
  return null;
}

function byId(row: Row, value: FilterValue): boolean {
  return values(value).includes(row.id);
}

/** Ids come as a list or as one text with commas. */
function values(value: FilterValue): string[] {
  return Array.isArray(value) ? value : value.split(',');
}

function asText(value: unknown): string {
  return typeof value === 'boolean' ? String(Number(value)) : String(value ?? '');
}

function dayOf(row: Row, context: Context): string {
  const day = context.store.definition(row.type).day;
  return day ? day(row, context) : businessDay(row, String(row.attributes['created_at']), context);
}
