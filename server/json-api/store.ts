import { notFound } from './api-error';
import type { Attributes, RecordType } from './record-type';

export interface Row {
  readonly type: string;
  readonly id: string;
  attributes: Attributes;
  /** Relationship → id or ids. Other sides of a relationship are not kept, they are looked up. */
  links: Record<string, string | string[] | null>;
}

type Links = Record<string, string | string[] | null>;

/** All records, by type and id, and the ways between them. */
export class Store {
  private readonly types = new Map<string, RecordType>();
  private readonly tables = new Map<string, Map<string, Row>>();
  private readonly lastIds = new Map<string, number>();
  private readonly backLinks = new Map<string, Map<string, Row[]>>();

  constructor(types: readonly RecordType[]) {
    for (const type of types) {
      this.types.set(type.type, type);
      this.tables.set(type.type, new Map());
    }
  }

  hasType(type: string): boolean {
    return this.types.has(type);
  }

  definition(type: string): RecordType {
    const definition = this.types.get(type);
    if (!definition) throw notFound();
    return definition;
  }

  rows(type: string): Row[] {
    return [...this.table(type).values()];
  }

  find(type: string, id: string): Row | undefined {
    return this.table(type).get(id);
  }

  get(type: string, id: string): Row {
    const row = this.find(type, id);
    if (!row) throw notFound();
    return row;
  }

  add(type: string, attributes: Attributes = {}, links: Links = {}, id = this.nextId(type)): Row {
    const definition = this.definition(type);
    const row: Row = {
      type,
      id,
      attributes: {
        created_at: new Date().toISOString(),
        deleted_at: null,
        ...structuredClone({ ...definition.attributes, ...definition.computed }),
        ...attributes,
      },
      links: {},
    };
    this.table(type).set(id, row);
    this.lastIds.set(type, Math.max(this.lastIds.get(type) ?? 0, Number(id) || 0));
    this.backLinks.clear();
    for (const [name, value] of Object.entries(links)) this.link(row, name, value);
    return row;
  }

  remove(row: Row): void {
    this.table(row.type).delete(row.id);
    this.backLinks.clear();
  }

  /** Sets a relationship from either side. A list is the complete new list. */
  link(row: Row, name: string, value: string | string[] | null): void {
    const other = this.otherSide(row.type, name);
    if (!other) {
      row.links[name] = value;
    } else {
      const wanted = new Set(value);
      for (const candidate of this.rows(other.type)) {
        const ids = candidate.links[other.name];
        const linked = Array.isArray(ids) ? ids.includes(row.id) : ids === row.id;
        if (linked === wanted.has(candidate.id)) continue;
        if (Array.isArray(ids) || this.definition(other.type).many?.[other.name]) {
          const rest = (Array.isArray(ids) ? ids : []).filter((id) => id !== row.id);
          candidate.links[other.name] = linked ? rest : [...rest, row.id];
        } else {
          candidate.links[other.name] = linked ? null : row.id;
        }
      }
    }
    this.backLinks.clear();
  }

  /** The records at the other end of a relationship; a to-one gives one or none. */
  linked(row: Row, name: string): Row[] {
    const other = this.otherSide(row.type, name);
    if (other) return this.pointingBack(other.type, other.name).get(row.id) ?? [];
    const definition = this.definition(row.type);
    const type = definition.one?.[name] ?? definition.many?.[name];
    const value = row.links[name];
    if (!type || value == null) return [];
    const ids = Array.isArray(value) ? value : [value];
    return ids.map((id) => this.find(type, id)).filter((linked) => linked !== undefined);
  }

  linkedOne(row: Row, name: string): Row | undefined {
    return this.linked(row, name)[0];
  }

  private table(type: string): Map<string, Row> {
    const table = this.tables.get(type);
    if (!table) throw notFound();
    return table;
  }

  private nextId(type: string): string {
    return String((this.lastIds.get(type) ?? 0) + 1);
  }

  private otherSide(type: string, name: string): { type: string; name: string } | null {
    const [otherType, otherName] = this.definition(type).many?.[name]?.split('.') ?? [];
    return otherType && otherName ? { type: otherType, name: otherName } : null;
  }

  private pointingBack(type: string, name: string): Map<string, Row[]> {
    const key = `${type}.${name}`;
    let index = this.backLinks.get(key);
    if (!index) {
      index = new Map();
      for (const row of this.rows(type)) {
        for (const id of [row.links[name] ?? []].flat()) {
          const rows = index.get(id);
          if (rows) rows.push(row);
          else index.set(id, [row]);
        }
      }
      this.backLinks.set(key, index);
    }
    return index;
  }
}
