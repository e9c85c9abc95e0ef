/*
 * Saves and deletes records together with the records nested in them. `save` makes two passes over
 * the same tree: `check` collects faults and throws, then `write` changes the store. `write` fills
 * attributes, sets links and hands nested records to `saveNested`, which calls `write` again for
 * each. Both passes must agree on which nested records count, so `nestedResources` skips the same
 * names that `saveNested` treats separately. The hooks of a record type run at fixed points in
 * between, and `saved` comes last.
 */
import { invalid, notFound } from './api-error';
import type { Context } from './context';
import { mirroredRelationship } from './document';
import { formatted } from './formats';
import { anyType, type Attributes } from './record-type';
import { isVisible } from './rights';
import { address, type Row } from './store';

/** A record as clients send it. Whole records to save with it lie in `attributes.relationships`. */
export interface SentResource {
  type?: string;
  /**
   * A nested record with an id changes the stored one; without an id it becomes a new record.
   */
  id?: string | number;
  attributes?: Attributes & { relationships?: Record<string, { data?: SentResource | SentResource[] | null }> };
  /**
   * Records in here are only linked by their id; their attributes are not saved, unless an
   * `accept` of the type does so.
   */
  relationships?: Record<string, { data?: SentResource | SentResource[] | null }>;
}

/** Creates a record, or changes the given one. Everything is checked first: a refused save changes nothing. */
export function save(type: string, sent: SentResource, context: Context, row?: Row): Row {
  check(type, sent, context, row);
  return write(type, sent, context, row);
}

/** Deletes softly. Like any other change it may set things off, such as a register's new balance. */
export function remove(row: Row, context: Context): void {
  const { refuseDeletion, saved } = context.store.definition(row.type);
  const faults = refuseDeletion?.(row) ?? {};
  if (Object.keys(faults).length) throw invalid(faults, row.type);
  // Taken before the deletion mark is set, so that `saved` can compare both states.
  const before = copy(row);
  row.attributes['deleted_at'] = new Date().toISOString();
  saved?.(row, context, before);
}

function check(type: string, sent: SentResource, context: Context, row?: Row): void {
  const { required = [], refuse } = context.store.definition(type);
  const attributes = sent.attributes ?? {};
  // `refuse` judges the record as it would be after the save, with sent values laid over the
  // stored ones.
  const complete: Attributes = { ...row?.attributes, ...attributes };
  // A new record needs every required attribute. A change is faulted only for those it sends:
  // leaving out `name` passes, sending it as "" does not.
  const faults = Object.fromEntries(
    required
      .filter((name) => isBlank(complete[name]) && (!row || name in attributes))
      .map((name) => [name, `The ${name.replaceAll('_', ' ')} field is required.`]),
  );
  // Comes second, so a text from `refuse` replaces the general one for the same attribute.
  Object.assign(faults, refuse?.(complete, context, row, sent));
  if (Object.keys(faults).length) throw invalid(faults, type);
  for (const nested of nestedResources(type, sent, context)) {
    const { id } = nested.resource;
    // The user must be able to see a nested record that is named by its id. `write` relies on this
    // and does not ask again.
    check(nested.type, nested.resource, context, id ? findVisible(nested.type, String(id), context) : undefined);
  }
}

function write(type: string, sent: SentResource, context: Context, stored?: Row): Row {
  const { store } = context;
  const definition = store.definition(type);
  // The row is changed in place below, so its earlier state has to be copied now.
  const before = stored && copy(stored);
  const row = stored ?? store.add(type);
  for (const [name, value] of Object.entries(sent.attributes ?? {})) {
    // Clients can only restore: an empty `deleted_at` clears the mark, and any other value leaves
    // it as it was.
    if (name === 'deleted_at') row.attributes[name] = value ? row.attributes[name] : null;
    else if (name in definition.attributes) row.attributes[name] = formatted(value, definition.formats?.[name]);
  }
  if (!stored) linkMirroredIds(row, sent.attributes ?? {}, context);
  // Runs after the mirrored ids, so a relationship that is sent outright wins over an `x_id`
  // attribute.
  linkSent(row, sent, context);
  if (!stored) definition.created?.(row, context);
  for (const [name, { data }] of Object.entries(sent.attributes?.relationships ?? {})) {
    saveNested(row, name, data ?? null, context);
  }
  // Nested records are written by now and have run their own `saved`, so this hook sees the
  // finished whole.
  definition.saved?.(row, context, before);
  return row;
}

/**
 * Attributes and links get their own objects, as a copy of the row alone would change along with
 * it.
 */
const copy = (row: Row): Row => ({ ...row, attributes: { ...row.attributes }, links: { ...row.links } });

/** A new record may name its owner by an attribute only, such as `business_id`. */
function linkMirroredIds(row: Row, attributes: Attributes, { store }: Context): void {
  for (const [name, value] of Object.entries(attributes)) {
    const relationship = mirroredRelationship(name);
    const type = relationship && store.definition(row.type).one?.[relationship];
    // An id that finds no record makes no link. A to-one of any type is left out, because the id
    // alone does not tell the type.
    if (type && type !== anyType && store.find(type, String(value))) store.link(row, relationship, String(value));
  }
}

function linkSent(row: Row, sent: SentResource, context: Context): void {
  const { one = {}, many = {}, accept } = context.store.definition(row.type);
  const nested = sent.attributes?.relationships ?? {};
  for (const [name, { data }] of Object.entries(sent.relationships ?? {})) {
    // `saveNested` links these itself once their records are written and have ids.
    if (name in nested) continue;
    const records = [data ?? []].flat();
    const link = (value: string | string[] | null) => context.store.link(row, name, value);
    // Without a record that has an id, a to-one is cleared. A to-many changes only when a list is
    // sent: an empty list empties it, null leaves it alone.
    if (accept?.[name]) accept[name](row, records, context);
    else if (one[name]) link(records[0]?.id ? linkTo(one[name], records[0]) : null);
    else if (many[name] && Array.isArray(data) && name !== 'settings') link(data.map(({ id }) => String(id)));
  }
}

function linkTo(type: string, { type: sentType = '', id }: SentResource): string {
  // Where any type may stand, the link has to carry the type along with the id.
  return type === anyType ? address({ type: sentType, id: String(id) }) : String(id);
}

function saveNested(row: Row, name: string, data: SentResource | SentResource[] | null, context: Context): void {
  const { store } = context;
  const { one, many, accept } = store.definition(row.type);
  const resources = [data ?? []].flat();
  if (accept?.[name]) return accept[name](row, resources, context);
  const type = one?.[name] ?? many?.[name]?.split('.')[0];
  if (!type) return;
  if (name === 'settings') return saveSettings(row, resources, context);

  // Read before the nested records are written, to know which ones were linked until now.
  const before = store.linked(row, name);
  const saved = resources.map((resource) =>
    write(type, resource, context, resource.id ? store.get(type, String(resource.id)) : undefined),
  );
  // A to-one takes the first record; null or an empty list clears it.
  if (one?.[name]) return store.link(row, name, saved[0]?.id ?? null);

  const ids = saved.map(({ id }) => id);
  // Media are only added: 3 and 4 stored with 4 and 9 sent gives 3, 4, 9.
  if (name === 'media') return store.link(row, name, [...new Set([...before.map(({ id }) => id), ...ids])]);
  // For the other side of a relationship, the sent list is complete: with 1, 2, 3 stored and only
  // 2 sent, 1 and 3 are deleted. A list kept here merely loses the link to them.
  if (many?.[name]?.includes('.')) {
    for (const absent of before.filter(({ id }) => !ids.includes(id))) {
      // Goes first, so that the type's `saved` runs before the row is taken out of the store.
      remove(absent, context);
      store.remove(absent);
    }
  }
  store.link(row, name, ids);
}

/** Changes the settings sent, found by group and key. No setting comes into being or goes this way. */
function saveSettings(owner: Row, sent: SentResource[], { store }: Context): void {
  const settings = store.linked(owner, 'settings');
  for (const { attributes = {} } of sent) {
    const same = settings.find(
      (setting) =>
        setting.attributes['group'] === attributes['group'] && setting.attributes['key'] === attributes['key'],
    );
    // Only the value changes, without formats or hooks; a missing one becomes null.
    if (same) same.attributes['value'] = attributes['value'] ?? null;
  }
}

function nestedResources(owner: string, sent: SentResource, { store }: Context) {
  const { one, many, accept } = store.definition(owner);
  return Object.entries(sent.attributes?.relationships ?? {}).flatMap(([name, { data }]) => {
    // For "TYPE.RELATIONSHIP", the part before the dot is the type of the nested records.
    const type = one?.[name] ?? many?.[name]?.split('.')[0];
    const known = type && name !== 'settings' && !accept?.[name];
    return known ? [data ?? []].flat().map((resource) => ({ type, resource })) : [];
  });
}

export function findVisible(type: string, id: string, context: Context): Row {
  const row = context.store.get(type, id);
  // A hidden record answers 404 and not 403, which would tell that it exists.
  if (!isVisible(row, context)) throw notFound();
  return row;
}

function isBlank(value: unknown): boolean {
  // 0 and false count as filled in.
  return value === undefined || value === null || value === '';
}
