import type { Context } from './context';
import { toDocument } from './document';
import { matches } from './filter';
import type { Query } from './query';
import { isVisible } from './rights';
import type { Row } from './store';

/** The answer to a list request: one page of the visible records that pass the filters, in order. */
export function listDocument(type: string, query: Query, context: Context) {
  const rows = sorted(
    type,
    context.store.rows(type).filter((row) => isVisible(row, context) && matches(row, query.filters, context)),
    query.sort,
    context,
  );
  const { number, size } = query.page;
  return {
    ...toDocument(rows.slice((number - 1) * size, number * size), query, context),
    meta: {
      page: {
        'current-page': number,
        'last-page': Math.max(1, Math.ceil(rows.length / size)),
        'per-page': size,
        total: rows.length,
      },
    },
  };
}

function sorted(type: string, rows: Row[], keys: string[], context: Context): Row[] {
  const { attributes, sorts = {}, defaultSort } = context.store.definition(type);
  const wanted = keys.length ? keys : [defaultSort ?? ('order_index' in attributes ? 'order_index' : '')];
  const order = wanted.filter(Boolean).map((key) => {
    const name = key.replace(/^-/, '');
    const read = sorts[name] ?? ((row: Row) => row.attributes[name]);
    return { direction: key.startsWith('-') ? -1 : 1, read: (row: Row) => read(row, context) };
  });
  return rows.sort((a, b) => {
    for (const { direction, read } of order) {
      const difference = compare(read(a), read(b));
      if (difference) return difference * direction;
    }
    return newestFirst(a, b);
  });
}

function newestFirst(a: Row, b: Row): number {
  return compare(b.attributes['created_at'], a.attributes['created_at']) || Number(b.id) - Number(a.id);
}

/** Numbers by size, also when they are kept as texts; all else as text, in the order of the alphabet. */
function compare(a: unknown, b: unknown): number {
  const numbers = [Number(a ?? 0), Number(b ?? 0)] as const;
  if (!numbers.some(Number.isNaN)) return numbers[0] - numbers[1];
  return String(a ?? '').localeCompare(String(b ?? ''));
}
