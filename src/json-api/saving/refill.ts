import { nestedIn, setNested, type Attributes, type ResourceObject } from '../document';
import type { JsonApiRecord } from '../json-api-record';
import { isList, linkageOf, markLeftover, type Holder } from '../relationships';
import { isSame } from '../values';

/**
 * Brings a record to the state that the server answered to its save. What was changed since the request went out stays,
 * and so does what the answer leaves out.
 */
export function refill(record: JsonApiRecord, sent: ResourceObject, saved: JsonApiRecord, answered: string[]): void {
  record.id = saved.id;
  record.isNew = false;
  record.loaded = true;
  refillAttributes(record, sent.attributes ?? {}, saved);
  for (const name of answered) {
    const holder = record.relationships[name];
    const isChanged = holder && !isSame(linkageOf(holder), sent.relationships?.[name]?.data);
    if (!isChanged) record.relationships[name] = withDetails(saved.relationships[name]!, holder);
  }
  for (const name of Object.keys(nestedIn(sent.attributes))) {
    const holder = record.relationships[name];
    // Only the server knows the whole list now: a list without the new records would take them away again.
    if (holder && !answered.includes(name)) markLeftover(holder);
  }
}

function refillAttributes(record: JsonApiRecord, sent: Attributes, saved: JsonApiRecord): void {
  const own = { ...record.attributes };
  const kept = Object.entries(own).filter(([name, value]) => {
    const isAnswered = Object.hasOwn(saved.attributes, name) || value === undefined;
    return !isAnswered || !isSame(value, sent[name]);
  });
  record.attributes = Object.assign(saved.attributes, Object.fromEntries(kept));

  const sentNested = nestedIn(sent);
  for (const [name, value] of Object.entries(nestedIn(own))) {
    if (isSame(value, sentNested[name])) setNested(record.attributes, name);
  }
}

/** The answer may only name linked records that are already here in full. */
function withDetails(holder: Holder, former?: Holder): Holder {
  const known = new Map([former?.data ?? []].flat().map((record) => [record.id, record]));
  const detailed = (record: JsonApiRecord) => (record.loaded ? record : (known.get(record.id) ?? record));
  if (isList(holder)) holder.data = holder.data.map(detailed);
  else if (holder.data) holder.data = detailed(holder.data);
  return holder;
}
