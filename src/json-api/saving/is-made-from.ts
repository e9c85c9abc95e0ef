import { nestedIn, type Attributes, type ResourceObject } from '../document';
import type { JsonApiRecord } from '../json-api-record';
import { linkageOf, type Holder } from '../relationships';
import { isAlike } from '../values';

/**
 * Whether a record of the server can be the one that this request was to create: it has the same values, empty ones too,
 * the same links and all the nested records. Somebody may have added others since. What its answer does not tell counts as
 * the same.
 */
export function isMadeFrom({ attributes = {}, relationships = {} }: ResourceObject, record: JsonApiRecord): boolean {
  const nested = nestedIn(attributes);
  const isKnown = (name: string) => name !== 'relationships' && Object.hasOwn(record.attributes, name);
  const given: Attributes = record.attributes;
  return (
    Object.keys(attributes).every((name) => !isKnown(name) || isAlike(plain(attributes[name]), plain(given[name]))) &&
    Object.entries(relationships).every(([name, { data }]) => {
      const links = linksIn(record.relationships[name]);
      return name in nested || links === undefined || isAlike(data ?? null, links);
    }) &&
    Object.entries(nested).every(([name, { data }]) => holdsAll([data ?? []].flat(), record.relationships[name]))
  );
}

function linksIn(holder: Holder | undefined) {
  return holder && linkageOf(holder);
}

function holdsAll(resources: ResourceObject[], holder: Holder | undefined): boolean {
  if (linksIn(holder) === undefined) return true;
  const records = [holder!.data ?? []].flat();
  return (
    records.length >= resources.length &&
    resources.every((resource) => records.some((record) => isMadeFrom(resource, record)))
  );
}

/** The server writes "20.00" for 20, null for nothing and "2026-12-23T10:00:00.000Z" for "2026-12-23 10:00:00". */
function plain(value: unknown): unknown {
  if (Array.isArray(value)) return value.length ? value.map(plain) : null;
  if (typeof value === 'object' && value !== null) {
    return Object.fromEntries(Object.entries(value).map(([name, member]) => [name, plain(member)]));
  }
  const text = String(typeof value === 'boolean' ? Number(value) : (value ?? '')).trim();
  const time = /^(\d{4}-\d\d-\d\d)[T ](\d\d:\d\d)/.exec(text);
  if (time) return `${time[1]} ${time[2]}`;
  return Number.isNaN(Number(text)) ? text : Number(text) || null;
}
