/*
 * Turns URL parameters into the `Query` that lists and documents work from, with defaults for a
 * page that is absent or no number.
 */
import type { DocumentOptions } from './document';
import type { FilterValue } from './record-type';

export interface Query extends DocumentOptions {
  filters: Record<string, FilterValue>;
  sort: string[];
  page: { number: number; size: number };
}

const defaultPageSize = 15;

/** Reads the parameters of a list or record request. */
export function parseQuery(parameters: URLSearchParams): Query {
  const query: Query = {
    filters: {},
    fields: {},
    include: list(parameters.get('include')),
    sort: list(parameters.get('sort')),
    page: {
      number: Math.max(1, Number(parameters.get('page[number]')) || 1),
      size: Number(parameters.get('page[size]')) || defaultPageSize,
    },
  };
  for (const [name, value] of parameters) {
    // `filter[ids][]=3&filter[ids][]=5` gathers into a list of "3" and "5", while
    // `filter[ids]=3,5` stays one text.
    const [, kind, key, index] = /^(filter|fields)\[([^\]]+)\](\[\d*\])?$/.exec(name) ?? [];
    if (!key) continue;
    // An empty `fields[clients]=` gives an empty list and so no attributes, whereas a type left
    // out shows them all.
    if (kind === 'fields') query.fields![key] = list(value);
    else if (index) query.filters[key] = [...[query.filters[key] ?? []].flat(), value];
    else if (value !== '' && value !== 'null') query.filters[key] = value;
  }
  return query;
}

function list(text: string | null): string[] {
  return text ? text.split(',').filter(Boolean) : [];
}
