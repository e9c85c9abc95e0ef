import type { Context } from './context';
import type { Attributes, Filters } from './record-type';
import type { Row } from './store';

export interface ResourceObject {
  type: string;
  id: string;
  attributes: Attributes;
  relationships: Record<string, { data: Identifier | Identifier[] | null }>;
}

interface Identifier {
  type: string;
  id: string;
}

export interface DocumentOptions {
  /** Dotted relationship paths. */
  include?: string[];
  /** Type → the only attributes wanted. */
  fields?: Record<string, string[]>;
  /** Those of the list; some thin out an included relationship. */
  filters?: Filters;
}

/** The relationships asked for, by record. */
type Asked = Map<Row, Map<string, Row[]>>;

/** A JSON:API document that names just the relationships asked for. */
export function toDocument(rows: Row | Row[], options: DocumentOptions, context: Context) {
  const primary = [rows].flat();
  const asked: Asked = new Map(primary.map((row) => [row, new Map<string, Row[]>()]));
  // The paths are all followed before anything is presented, since a later path can add
  // relationships to a record already reached.
  for (const path of options.include ?? []) follow(primary, path.split('.'), asked, options, context);

  const present = presenter(asked, options, context);
  // Map keys keep their insertion order, so whatever comes after the primary rows was reached
  // through a relationship. This needs distinct `rows`. A primary row that another one links to is
  // not repeated here.
  const included = [...asked.keys()].slice(primary.length);
  return {
    data: Array.isArray(rows) ? rows.map(present) : present(rows),
    ...(options.include?.length ? { included: included.map(present) } : {}),
  };
}

/** The records of a relationship. A list that belongs to its owner comes in order and without deleted records. */
export function related(row: Row, name: string, context: Context): Row[] {
  const { derived, many } = context.store.definition(row.type);
  // A derived relationship is returned as worked out, without the filter and the order below.
  if (derived?.[name]) return derived[name](row, context);
  const linked = context.store.linked(row, name);
  if (!many?.[name]?.includes('.')) return linked;
  const rows = linked.filter(({ attributes }) => !attributes['deleted_at']);
  // The first row's type decides for the whole list; an empty list has none and is returned as it
  // is.
  const ordered = rows[0] && 'order_index' in context.store.definition(rows[0].type).attributes;
  return ordered ? rows.sort((a, b) => orderIndex(a) - orderIndex(b)) : rows;
}

const orderIndex = (row: Row) => Number(row.attributes['order_index']);

function follow(rows: Row[], path: string[], asked: Asked, options: DocumentOptions, context: Context): void {
  const [name, ...rest] = path;
  if (!name) return;
  const next = new Set<Row>();
  for (const row of rows) {
    const relationships = asked.get(row)!;
    let linked = relationships.get(name);
    // `client` and `client.address` share their first step, so the second path reuses the list
    // already found and narrowed.
    if (!linked) {
      const { one, many, derived, narrows } = context.store.definition(row.type);
      // One step can reach rows of several types; those without this relationship are passed over.
      if (!one?.[name] && !many?.[name] && !derived?.[name]) continue;
      linked = related(row, name, context);
      const narrow = options.filters && narrows?.[name];
      if (narrow) linked = linked.filter((other) => narrow(other, options.filters!));
      relationships.set(name, linked);
    }
    for (const other of linked) {
      // A record reached earlier keeps its map, as a new one would drop the relationships noted so
      // far.
      if (!asked.has(other)) asked.set(other, new Map());
      next.add(other);
    }
  }
  // The path gets shorter with each call, so records that link to each other cannot make this
  // endless.
  if (next.size) follow([...next], rest, asked, options, context);
}

function presenter(asked: Asked, options: DocumentOptions, context: Context): (row: Row) => ResourceObject {
  const readers = new Map<string, (row: Row) => Attributes>();
  return (row) => {
    let read = readers.get(row.type);
    if (!read) readers.set(row.type, (read = attributeReader(row.type, context, options.fields?.[row.type])));
    const { one } = context.store.definition(row.type);
    const relationships: ResourceObject['relationships'] = {};
    for (const [name, linked] of asked.get(row)!) {
      const identifiers = linked.map(({ type, id }) => ({ type, id }));
      relationships[name] = { data: one?.[name] ? (identifiers[0] ?? null) : identifiers };
    }
    return { type: row.type, id: row.id, attributes: read(row), relationships };
  };
}

function attributeReader(type: string, context: Context, wanted?: string[]): (row: Row) => Attributes {
  const { store } = context;
  const { attributes, computed, one, read } = store.definition(type);
  const columns = Object.entries({ ...attributes, ...computed })
    .filter(([name]) => !wanted || wanted.includes(name))
    .map(([name, start]) => {
      const relationship = mirroredRelationship(name);
      return { name, mirrors: relationship && one?.[relationship] ? relationship : null, start };
    });
  return (row) => {
    const values: Attributes = {};
    for (const { name, mirrors, start } of columns) {
      const id = mirrors ? store.linkedOne(row, mirrors)?.id : undefined;
      // A `read` function wins over the link, and the link over the stored attribute. With a link
      // to "7", a start value of 0 gives the number 7 and a text gives "7"; without a link the
      // value is null.
      if (read?.[name]) values[name] = read[name](row, context);
      else if (id === undefined) values[name] = mirrors ? null : row.attributes[name];
      else values[name] = typeof start === 'number' ? Number(id) : id;
    }
    return values;
  };
}

/** The attribute `x_id` of a record with the to-one `x` is always that record's id. */
export function mirroredRelationship(attribute: string): string | null {
  if (!attribute.endsWith('_id')) return null;
  // `phone_country_id` becomes `phoneCountry`. Only the name is converted, so callers check that
  // the type has such a to-one.
  return attribute.slice(0, -3).replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase());
}
