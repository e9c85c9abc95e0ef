import { findService } from './data-services';
import type { Attributes, Identifier, JsonApiDocument, ResourceObject } from './document';

type Relationships = NonNullable<ResourceObject['relationships']>;

/** What the server has told about one record, over all answers. */
export interface Known {
  attributes: Attributes;
  relationships: Relationships;
  /** When the newest answer about it was asked for. */
  moment: number;
  /** Answers asked for before this moment tell a former state. */
  changedAt: number;
  /** Answers asked for before this moment still hold the record. */
  deletedAt: number;
}

const never = -Infinity;

/**
 * One place for each record, by type and id. Answers may overtake each other: what was asked for last wins, and an older
 * answer only fills gaps. Documents are shared, so nobody may change them.
 */
export class RecordStore {
  private readonly types = new Map<string, Map<string, Known>>();

  find({ type, id }: Identifier): Known | undefined {
    return this.types.get(type)?.get(id);
  }

  /** The highest id of a type that any answer has told; 0 for none. Ids count upwards. */
  newestId(type: string): number {
    const ids = [...(this.types.get(type)?.keys() ?? [])].map((id) => Number(id) || 0);
    return ids.reduce((newest, id) => Math.max(newest, id), 0);
  }

  take({ data, included = [] }: JsonApiDocument, moment: number): void {
    for (const resource of included) this.takeResource(resource, moment);
    for (const resource of [data ?? []].flat()) this.takeResource(resource, moment);
  }

  /** After a save: the answer may not name the new values, so the former ones are forgotten. */
  markChanged(identifier: Identifier, attributes: string[], moment: number): void {
    const known = this.find(identifier);
    if (!known) return;
    const left = Object.entries(known.attributes).filter(([name]) => !attributes.includes(name));
    known.attributes = Object.fromEntries(left);
    known.changedAt = moment;
  }

  bury(identifier: Identifier, moment: number): void {
    this.place(identifier, { attributes: {}, relationships: {}, moment, changedAt: moment, deletedAt: moment });
  }

  clear(): void {
    this.types.clear();
  }

  private takeResource(resource: ResourceObject, moment: number): void {
    const { type, id, attributes = {}, relationships = {} } = resource;
    if (!id || findService(type)?.belongsToAnswer) return;
    const known = this.types.get(type)?.get(id);
    if (!known) {
      this.place({ type, id }, { attributes, relationships, moment, changedAt: never, deletedAt: never });
    } else if (moment >= known.moment) {
      known.attributes = merge(known.attributes, attributes);
      known.relationships = merge(known.relationships, relationships);
      known.moment = moment;
    } else if (moment >= known.changedAt) {
      known.attributes = merge(attributes, known.attributes);
      known.relationships = merge(relationships, known.relationships);
    }
  }

  private place({ type, id }: Identifier, known: Known): void {
    let records = this.types.get(type);
    if (!records) this.types.set(type, (records = new Map<string, Known>()));
    records.set(id, known);
  }
}

/** The newer map itself when it names all that the older one names: most answers need no new map. */
function merge<Map extends object>(older: Map, newer: Map): Map {
  for (const name in older) if (!(name in newer)) return { ...older, ...newer };
  return newer;
}
