import type { Context } from './context';
import type { Attributes } from './record-type';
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
}

/** A JSON:API document that names just the relationships asked for. */
export function toDocument(rows: Row | Row[], options: DocumentOptions, context: Context) {
  const primary = [rows].flat();
  const asked = new Map<Row, Set<string>>();
  for (const row of primary) asked.set(row, new Set());
  for (const path of options.include ?? []) follow(primary, path.split('.'), asked, context);

  const primaryRows = new Set(primary);
  const included = [...asked.keys()].filter((row) => !primaryRows.has(row));
  const present = (row: Row) => toResource(row, asked.get(row) ?? new Set(), options, context);
  return {
    data: Array.isArray(rows) ? rows.map(present) : present(rows),
    ...(options.include?.length ? { included: included.map(present) } : {}),
  };
}

export function related(row: Row, name: string, context: Context): Row[] {
  const derived = context.store.definition(row.type).derived?.[name];
  return derived ? derived(row, context) : context.store.linked(row, name);
}

function follow(rows: Row[], path: string[], asked: Map<Row, Set<string>>, context: Context): void {
  const [name, ...rest] = path;
  if (!name) return;
  const next = new Set<Row>();
  for (const row of rows) {
    const { one, many, derived } = context.store.definition(row.type);
    if (!one?.[name] && !many?.[name] && !derived?.[name]) continue;
    asked.get(row)?.add(name);
    for (const linked of related(row, name, context)) {
      if (!asked.has(linked)) asked.set(linked, new Set());
      next.add(linked);
    }
  }
  if (next.size) follow([...next], rest, asked, context);
}

function toResource(row: Row, relationships: Set<string>, options: DocumentOptions, context: Context): ResourceObject {
  return {
    type: row.type,
    id: row.id,
    attributes: attributesOf(row, context, options.fields?.[row.type]),
    relationships: Object.fromEntries([...relationships].map((name) => [name, { data: linkage(row, name, context) }])),
  };
}

function linkage(row: Row, name: string, context: Context): Identifier | Identifier[] | null {
  const identifiers = related(row, name, context).map(({ type, id }) => ({ type, id }));
  return context.store.definition(row.type).one?.[name] ? (identifiers[0] ?? null) : identifiers;
}

function attributesOf(row: Row, context: Context, wanted?: string[]): Attributes {
  const definition = context.store.definition(row.type);
  const declared = Object.entries({ ...definition.attributes, ...definition.computed });
  return Object.fromEntries(
    declared
      .filter(([name]) => !wanted || wanted.includes(name))
      .map(([name, start]) => [name, mirroredId(row, name, start, context) ?? row.attributes[name]]),
  );
}

/** The attribute `x_id` of a record with the to-one `x`: always that record's id. */
function mirroredId(row: Row, name: string, start: unknown, { store }: Context): unknown {
  const relationship = mirroredRelationship(name);
  if (!relationship || !store.definition(row.type).one?.[relationship]) return undefined;
  const id = store.linkedOne(row, relationship)?.id ?? null;
  return id !== null && typeof start === 'number' ? Number(id) : id;
}

export function mirroredRelationship(attribute: string): string | null {
  if (!attribute.endsWith('_id')) return null;
  return attribute.slice(0, -3).replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase());
}
