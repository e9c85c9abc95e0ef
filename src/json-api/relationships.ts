import type { Identifier, Linkage, Meta } from './document';
import type { JsonApiRecord } from './json-api-record';
import { firstPage, RecordList, type Listed, type Page } from './record-list';

export interface ToOne<Related> {
  /** Null is known to be nothing, and a save says so. Undefined is not known, and a save leaves it out. */
  data: Related | null | undefined;
}

/** A plain list: records hold thousands of them. */
export class ToMany<Related extends Listed> extends RecordList<Related> {
  data: Related[] = [];
  built = false;
  loaded = false;
  is_loading = false;
  page: Page = firstPage;
  meta: Meta = {};
}

export type Holder = ToOne<JsonApiRecord> | RecordList<JsonApiRecord>;

export function toOne<Related>(): ToOne<Related> {
  return { data: undefined };
}

export function toMany<Related extends Listed>(): ToMany<Related> {
  return new ToMany<Related>();
}

/** An empty holder of the same kind as another one, or of the kind that the linkage needs. */
export function emptyHolder(like: Holder | { data: Linkage }): Holder {
  return Array.isArray(like.data) ? toMany<JsonApiRecord>() : toOne<JsonApiRecord>();
}

export function isList(holder: Holder): holder is RecordList<JsonApiRecord> {
  return Array.isArray(holder.data);
}

/** What earlier answers have left. It may be old, so a save must not send it over something newer. */
const leftovers = new WeakMap<Holder, Holder['data']>();

/** Shows what the holder has now, but sends it only once it is changed. */
export function markLeftover(holder: Holder): void {
  leftovers.set(holder, holder.data);
}

export function isLeftover(holder: Holder): boolean {
  return leftovers.has(holder) && leftovers.get(holder) === holder.data;
}

/** What a save sends of a relationship: nothing unless it is known. */
export function linkageOf(holder: Holder): Linkage | undefined {
  if (isLeftover(holder)) return undefined;
  if (isList(holder)) {
    return holder.built || holder.data.length ? holder.data.filter(({ id }) => id).map(identifierOf) : undefined;
  }
  if (!holder.data) return holder.data;
  return holder.data.id ? identifierOf(holder.data) : undefined;
}

function identifierOf({ type, id }: Identifier): Identifier {
  return { type, id };
}
