import { linkedSignal, type Signal } from '@angular/core';

/** The records, and at the end those of `others` that are not among them. */
export function withMissing<Item extends { id: string }>(records: readonly Item[], others: readonly Item[]): Item[] {
  const known = new Set(records.map(({ id }) => id));
  return [...records, ...others.filter(({ id }) => !known.has(id))];
}

/** All that the list has held since the screen opened: what the user takes out of it can be put back. */
export function everIn<Item extends { id: string }>(list: () => readonly Item[]): Signal<readonly Item[]> {
  return linkedSignal<readonly Item[], readonly Item[]>({
    source: list,
    computation: (held, previous) => withMissing(previous?.value ?? [], held),
  });
}
