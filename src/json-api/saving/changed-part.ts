import { nestedIn, type Nested, type ResourceObject } from '../document';
import { isAlike } from '../values';

/**
 * What differs between two requests of the same form: the one built from the values it was filled with, and the one that
 * its user wants to save. Everything else may have been changed by others meanwhile, and stays out. `together` lists
 * names that only mean something side by side.
 */
export function changedPart(
  before: ResourceObject,
  now: ResourceObject,
  together: readonly (readonly string[])[] = [],
): ResourceObject {
  const attributes = { ...now.attributes };
  delete attributes['relationships'];
  const links = now.relationships ?? {};
  const nested = nestedIn(now.attributes);

  // A nested list and the relationship of its name are one thing: either alone would say something else.
  const changed = Object.keys({ ...attributes, ...links, ...nested }).filter(
    (name) => !isAlike(partOf(before, name), partOf(now, name)),
  );
  const wanted = new Set([
    ...changed,
    ...together.filter((names) => names.some((name) => changed.includes(name))).flat(),
  ]);
  const pick = <Member>(members: Record<string, Member>) =>
    Object.fromEntries(Object.entries(members).filter(([name]) => wanted.has(name)));

  const records = pick<Nested[string]>(nested);
  if (records['settings']) records['settings'] = { data: changedSettings(before, records['settings'].data) };
  return {
    ...now,
    attributes: { ...pick(attributes), ...(Object.keys(records).length ? { relationships: records } : {}) },
    relationships: pick(links),
  };
}

function partOf({ attributes = {}, relationships = {} }: ResourceObject, name: string): unknown[] {
  return [name === 'relationships' ? undefined : attributes[name], relationships[name], nestedIn(attributes)[name]];
}

/** The server changes those sent and leaves the others alone. */
function changedSettings(before: ResourceObject, settings: Nested[string]['data']): ResourceObject[] {
  const known = listOf(nestedIn(before.attributes)['settings']?.data);
  return listOf(settings).filter((setting) => !known.some((former) => isAlike(former, setting)));
}

function listOf(data: Nested[string]['data'] | undefined): ResourceObject[] {
  return [data ?? []].flat();
}
