import { ask } from '../guarding';
import type { BaseResource } from '../base-resource';
import type { BaseService } from '../base-service';
import type { ResourceObject } from '../document';

/**
 * A save replaces a whole list of links. Where its user has changed one of these, what others have linked and unlinked
 * since `before` goes into the record too. Says whether he has changed any.
 */
export async function joinLinks<Model extends BaseResource>(
  record: Model,
  before: Pick<ResourceObject, 'relationships'>,
  names: readonly string[],
  records: BaseService<Model>,
): Promise<boolean> {
  const lists = names.map((name) => {
    const known = new Set([before.relationships?.[name]?.data ?? []].flat().map(({ id }) => id));
    const mine = record.relationships[name]!.data as BaseResource[];
    const isChanged = mine.length !== known.size || mine.some(({ id }) => !known.has(id));
    return { name, known, mine, isChanged };
  });
  const changed = lists.filter(({ isChanged }) => isChanged);
  if (!changed.length) return false;
  const now = await ask(() => records.get(record.id, { include: changed.map(({ name }) => name) }));
  if (!now) return true;
  for (const { name, known, mine } of changed) {
    const present = now.relationships[name]!.data as BaseResource[];
    const kept = present.filter(({ id }) => !known.has(id) || mine.some((own) => own.id === id));
    const added = mine.filter(({ id }) => !known.has(id) && !present.some((other) => other.id === id));
    record.clearRelation(name);
    for (const linked of [...kept, ...added]) record.addRelationship(linked, name);
  }
  return true;
}
