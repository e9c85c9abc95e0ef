import { findService } from './data-services';
import type { Attributes, Identifier, JsonApiDocument, Linkage, ResourceObject } from './document';
import { JsonApiRecord } from './json-api-record';
import type { RecordStore } from './record-store';
import { emptyHolder, isList, markLeftover } from './relationships';
import { inherit } from './values';

/**
 * The records of one answer, linked as the answer says. Each answer gets records of its own: what a screen changes shows
 * nowhere else, and templates see that there is something new.
 */
export class RecordGraph {
  private readonly records = new Map<string, Map<string, JsonApiRecord>>();

  constructor(
    private readonly store: RecordStore,
    /** When the answer was asked for. What was deleted later is left out, what changed later shows as it is now. */
    private readonly moment: number,
  ) {}

  /** The records that were asked for, in the answer's order. */
  read({ data, included = [] }: JsonApiDocument): JsonApiRecord[] {
    const primary = [data ?? []].flat();
    const resources = [...primary, ...included];
    const records = resources.map((resource) => this.add(resource));
    for (const [place, record] of records.entries()) if (record) this.link(record, resources[place]!);
    return records.slice(0, primary.length).filter((record) => record !== null);
  }

  /** What earlier answers told about a record. */
  recall(identifier: Identifier): JsonApiRecord {
    return this.create(identifier, {}, this.store.find(identifier)?.attributes);
  }

  /** Shows the relationships that only earlier answers told about. */
  addLeftovers(record: JsonApiRecord): void {
    for (const [name, { data }] of Object.entries(this.store.find(record)?.relationships ?? {})) {
      const holder = record.relationships[name];
      if (data === undefined || !holder || (isList(holder) ? holder.built : holder.data !== undefined)) continue;
      this.fill(record, name, data);
      markLeftover(holder);
    }
  }

  private add(resource: ResourceObject): JsonApiRecord | null {
    const { type, id = '', attributes = {} } = resource;
    const known = this.store.find({ type, id });
    if (known && known.deletedAt > this.moment) return null;
    const record = this.create({ type, id }, attributes, known?.attributes);
    record.loaded = true;
    return record;
  }

  /** The answer's own links count: a filter may have thinned them out for this request. */
  private link(record: JsonApiRecord, { relationships = {} }: ResourceObject): void {
    for (const name in relationships) {
      const { data } = relationships[name]!;
      if (data !== undefined) this.fill(record, name, data);
    }
  }

  private fill(record: JsonApiRecord, name: string, data: Linkage): void {
    const records = [data ?? []]
      .flat()
      .map((identifier) => this.resolve(identifier))
      .filter((linked) => linked !== null);
    const holder = (record.relationships[name] ??= emptyHolder({ data }));
    if (!isList(holder)) {
      holder.data = records[0] ?? null;
    } else {
      holder.data = records;
      holder.built = holder.loaded = true;
    }
  }

  private resolve(identifier: Identifier): JsonApiRecord | null {
    const present = this.records.get(identifier.type)?.get(identifier.id);
    if (present) return present;
    const known = this.store.find(identifier);
    return known && known.deletedAt > this.moment ? null : this.create(identifier, {}, known?.attributes);
  }

  private create({ type, id }: Identifier, delivered: Attributes, known = delivered): JsonApiRecord {
    const service = findService(type);
    const record = service ? new service.resource() : new JsonApiRecord();
    record.id = id;
    record.type = type;
    record.isNew = false;
    const declared = service?.declared ?? undeclared;
    const inherited = hasMore(known, delivered) ? inherit(declared, known) : declared;
    record.attributes = inherit(inherited, delivered, known);
    let records = this.records.get(type);
    if (!records) this.records.set(type, (records = new Map<string, JsonApiRecord>()));
    records.set(id, record);
    return record;
  }
}

/** One for all records: an object of its own for each would make reading them slow. */
const undeclared: Attributes = {};

function hasMore(known: Attributes, delivered: Attributes): boolean {
  if (known !== delivered) for (const name in known) if (!(name in delivered)) return true;
  return false;
}
