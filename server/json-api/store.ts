import { notFound } from './api-error';
import { anyType, type Attributes, type RecordType } from './record-type';

export interface Row {
  readonly type: string;
  readonly id: string;
  attributes: Attributes;
  /**
   * Relationship → id or ids; "TYPE/ID" where records of any type may stand. Other sides of a relationship are not kept,
   * they are looked up.
   */
  links: Links;
}

export type Links = Record<string, string | string[] | null>;

/** What a link to a record of any type holds. */
export const address = ({ type, id }: Pick<Row, 'type' | 'id'>) => `${type}/${id}`;

interface OtherSide {
  type: string;
  name: string;
  any: boolean;
}

/** All records, by type and id, and the ways between them. */
export class Store {
  private readonly types = new Map<string, RecordType>();
  private readonly tables = new Map<string, Map<string, Row>>();
  private readonly lastIds = new Map<string, number>();
  private readonly startValues = new Map<string, () => Attributes>();
  /** Type → relationships that are looked up at the other side. */
  private readonly otherSides = new Map<string, Record<string, OtherSide>>();
  /** Type → relationship → id → the rows of that type that point there. */
  private readonly backLinks = new Map<string, Map<string, Map<string, Row[]>>>();

  constructor(types: readonly RecordType[]) {
    for (const type of types) {
      this.types.set(type.type, type);
      this.tables.set(type.type, new Map());
      this.startValues.set(type.type, startValues(type));
    }
    for (const type of types) this.otherSides.set(type.type, this.findOtherSides(type));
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

  add(type: string, attributes: Attributes = {}, links: Links = {}): Row {
    const values = this.startValues.get(type);
    if (!values) throw notFound();
    const number = (this.lastIds.get(type) ?? 0) + 1;
    const row: Row = { type, id: String(number), attributes: { ...values(), ...attributes }, links: { ...links } };
    row.attributes['created_at'] ||= new Date().toISOString();
    this.table(type).set(row.id, row);
    this.lastIds.set(type, number);
    this.backLinks.delete(type);
    for (const name in this.otherSides.get(type)) {
      if (!(name in links)) continue;
      delete row.links[name];
      this.link(row, name, links[name]!);
    }
    return row;
  }

  remove(row: Row): void {
    this.table(row.type).delete(row.id);
    this.backLinks.delete(row.type);
  }

  /** Sets a relationship from either side. A list is the complete new list. */
  link(row: Row, name: string, value: string | string[] | null): void {
    const other = this.otherSides.get(row.type)?.[name];
    if (!other) {
      row.links[name] = value;
      this.backLinks.delete(row.type);
      return;
    }
    const own = other.any ? address(row) : row.id;
    const wanted = new Set(value);
    for (const candidate of this.rows(other.type)) {
      const ids = candidate.links[other.name];
      const linked = Array.isArray(ids) ? ids.includes(own) : ids === own;
      if (linked === wanted.has(candidate.id)) continue;
      if (Array.isArray(ids) || this.definition(other.type).many?.[other.name]) {
        const rest = (Array.isArray(ids) ? ids : []).filter((id) => id !== own);
        candidate.links[other.name] = linked ? rest : [...rest, own];
      } else {
        candidate.links[other.name] = linked ? null : own;
      }
    }
    this.backLinks.delete(other.type);
  }

  /** The records at the other end of a relationship; a to-one gives one or none. */
  linked(row: Row, name: string): Row[] {
    const other = this.otherSides.get(row.type)?.[name];
    if (other) return this.pointingBack(other).get(other.any ? address(row) : row.id) ?? [];
    const value = row.links[name];
    if (value == null) return [];
    const { one, many } = this.definition(row.type);
    const type = one?.[name] ?? many?.[name];
    const rows: Row[] = [];
    for (const id of Array.isArray(value) ? value : [value]) {
      const linked = type && this.follow(type, id);
      if (linked) rows.push(linked);
    }
    return rows;
  }

  linkedOne(row: Row, name: string): Row | undefined {
    return this.linked(row, name)[0];
  }

  private follow(type: string, id: string): Row | undefined {
    if (type !== anyType) return this.find(type, id);
    const [linkedType = '', linkedId = ''] = id.split('/');
    return this.find(linkedType, linkedId);
  }

  private table(type: string): Map<string, Row> {
    const table = this.tables.get(type);
    if (!table) throw notFound();
    return table;
  }

  private findOtherSides({ many = {} }: RecordType): Record<string, OtherSide> {
    const sides: Record<string, OtherSide> = {};
    for (const [relationship, target] of Object.entries(many)) {
      const [type, name] = target.split('.');
      if (type && name) sides[relationship] = { type, name, any: this.definition(type).one?.[name] === anyType };
    }
    return sides;
  }

  private pointingBack({ type, name }: OtherSide): Map<string, Row[]> {
    let indexes = this.backLinks.get(type);
    if (!indexes) this.backLinks.set(type, (indexes = new Map<string, Map<string, Row[]>>()));
    let index = indexes.get(name);
    if (index) return index;
    indexes.set(name, (index = new Map<string, Row[]>()));
    for (const row of this.table(type).values()) {
      const value = row.links[name];
      if (value == null) continue;
      for (const id of Array.isArray(value) ? value : [value]) {
        const rows = index.get(id);
        if (rows) rows.push(row);
        else index.set(id, [row]);
      }
    }
    return index;
  }
}

/**
 * Gives the attributes of a new record. The seed makes thousands: values are copied only where they can change inside,
 * and every name stands here already, since an object that gets a new one later is ten times as slow.
 */
function startValues({ attributes, computed }: RecordType): () => Attributes {
  const values: Attributes = { ...attributes, ...computed, created_at: '', deleted_at: null };
  const nested = Object.values(values).some((value) => typeof value === 'object' && value !== null);
  return nested ? () => structuredClone(values) : () => values;
}
