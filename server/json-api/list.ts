import type { Context } from './context';
import { toDocument } from './document';
import { filterTest } from './filter';
import type { Query } from './query';
import { visibility } from './rights';
import type { Row } from './store';

/** The answer to a list request: one page of the visible records that pass the filters, in order. */
export function listDocument(type: string, query: Query, context: Context) {
  const { meta } = context.store.definition(type);
  const { items, page } = pageOf(sorted(type, matching(type, query, context), query.sort, context), query);
  return { ...toDocument(items, query, context), meta: { page, ...meta?.(context) } };
}

/** The visible records that pass the filters: all but deleted ones, or only these. */
export function matching(type: string, { filters }: Pick<Query, 'filters'>, context: Context): Row[] {
  const { only_trashed: onlyTrashed, ...rest } = filters;
  const { deleted = ({ attributes }: Row) => Boolean(attributes['deleted_at']) } = context.store.definition(type);
  const passes = filterTest(type, rest, context);
  const isVisible = visibility(context);
  return context.store
    .rows(type)
    .filter((row) => deleted(row, context) === (onlyTrashed === '1') && passes(row) && isVisible(row));
}

export function pageOf<Item>(all: Item[], { page: { number, size } }: Pick<Query, 'page'>) {
  return {
    items: all.slice((number - 1) * size, number * size),
    page: {
      'current-page': number,
      'last-page': Math.max(1, Math.ceil(all.length / size)),
      'per-page': size,
      total: all.length,
    },
  };
}

function sorted(type: string, rows: Row[], keys: string[], context: Context): Row[] {
  const { attributes, read: shown, sorts = {}, defaultSort } = context.store.definition(type);
  const wanted = keys.length ? keys : [defaultSort ?? ('order_index' in attributes ? 'order_index' : '')];
  const order = wanted.filter(Boolean).map((key) => {
    const name = key.replace(/^-/, '');
    const read = sorts[name] ?? shown?.[name] ?? ((row: Row) => (name === 'id' ? row.id : row.attributes[name]));
    return { direction: key.startsWith('-') ? -1 : 1, values: new Map(rows.map((row) => [row, read(row, context)])) };
  });
  return rows.sort((a, b) => {
    for (const { direction, values } of order) {
      const difference = compare(values.get(a), values.get(b));
      if (difference) return difference * direction;
    }
    return newestFirst(a, b);
  });
}

function newestFirst(a: Row, b: Row): number {
  return compareTexts(b.attributes['created_at'], a.attributes['created_at']) || Number(b.id) - Number(a.id);
}

const alphabet = new Intl.Collator();

/** Numbers by size, also when they are kept as texts; all else as text, in the order of the alphabet. */
function compare(a: unknown, b: unknown): number {
  const numbers = [Number(a ?? 0), Number(b ?? 0)] as const;
  if (!numbers.some(Number.isNaN)) return numbers[0] - numbers[1];
  return alphabet.compare(String(a ?? ''), String(b ?? ''));
}

/** Times in the same form sort by their characters. */
function compareTexts(a: unknown, b: unknown): number {
  const [first, second] = [String(a), String(b)];
  return first === second ? 0 : first < second ? -1 : 1;
}
