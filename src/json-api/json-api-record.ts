import type { Observable } from 'rxjs';
import { serviceOf } from './data-services';
import type { Attributes, JsonApiDocument, ResourceObject } from './document';
import type { JsonApiService } from './json-api-service';
import { isLeftover, isList, linkageOf, markLeftover, type Holder } from './relationships';
import { copyValue } from './values';

/**
 * A record of the server. Its own attributes are those that this answer delivered or that were set since, and only they
 * are saved. Reading also finds what earlier answers told and, last, the defaults that the class declares.
 */
export class JsonApiRecord {
  /** Empty until the record is saved. */
  id = '';
  type = '';
  attributes: Attributes = {};
  relationships: Record<string, Holder> = {};
  /** A save creates it. */
  isNew = true;
  /** False while only a blank or an earlier state stands here: such a record cannot be saved. */
  loaded = false;

  /** The data service registered for the record's type. */
  getService(): JsonApiService {
    return serviceOf(this.type);
  }

  /**
   * Sends the request at once, whether or not anybody listens. Hands over the server's answer. With `before`, the request
   * of the freshly filled form, only what its user has changed since goes out.
   */
  save(before?: ResourceObject): Observable<JsonApiDocument> {
    return this.getService().save(this, before);
  }

  /** Sends the request at once, whether or not anybody listens. */
  delete(): Observable<void> {
    return this.getService().delete(this);
  }

  /** Puts a record into a relationship: a list keeps one record for each id. */
  addRelationship(record: JsonApiRecord | null, name: string): void {
    const holder = this.relationships[name];
    if (holder && isList(holder)) {
      if (record) holder.replaceOrAdd(record);
    } else {
      this.relationships[name] = { data: record };
    }
  }

  /** The record as a document, with the ids of what it is linked to. */
  toObject(): { data: ResourceObject } {
    const relationships: ResourceObject['relationships'] = {};
    for (const [name, holder] of Object.entries(this.relationships)) {
      const data = linkageOf(holder);
      if (data !== undefined) relationships[name] = { data };
    }
    const attributes = Object.entries(this.attributes).filter(([, value]) => value !== undefined);
    return {
      data: {
        type: this.type,
        ...(this.id ? { id: this.id } : {}),
        attributes: copyValue(Object.fromEntries(attributes)),
        relationships,
      },
    };
  }

  /** What a save of this record sends. */
  toRequest(): ResourceObject {
    return this.toObject().data;
  }

  /** A deep copy: what changes there never shows here. */
  copy(copies: Copies = new Map()): this {
    const known = copies.get(this) as this | undefined;
    if (known) return known;
    const copy = new (this.constructor as new () => this)();
    copies.set(this, copy);
    const inherited = Object.create(Object.getPrototypeOf(this.attributes) as object) as Attributes;
    Object.assign(copy, this, { attributes: Object.assign(inherited, copyValue({ ...this.attributes })) });
    copy.relationships = Object.fromEntries(
      Object.entries(this.relationships).map(([name, holder]) => [name, copyHolder(holder, copies)]),
    );
    return copy;
  }
}

/** Original → copy, so that records which point to each other are copied once. */
export type Copies = Map<JsonApiRecord, JsonApiRecord>;

function copyHolder(holder: Holder, copies: Copies): Holder {
  const copy = isList(holder) ? holder.copy(copies) : { data: holder.data?.copy(copies) ?? holder.data };
  if (isLeftover(holder)) markLeftover(copy);
  return copy;
}
