import type { SentResource } from '../json-api/save';

/** Whole records that are sent inside another. */
export function nested({ attributes }: SentResource, name: string): SentResource[] {
  return [attributes?.relationships?.[name]?.data ?? []].flat();
}

/** The ids that a relationship names; none for an empty one. */
export function idsOf({ relationships }: SentResource, name: string): string[] {
  return [relationships?.[name]?.data ?? []].flat().flatMap(({ id }) => (id ? String(id) : []));
}
