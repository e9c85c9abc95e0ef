/** The records, and at the end those of `others` that are not among them. */
export function withMissing<Item extends { id: string }>(records: readonly Item[], others: readonly Item[]): Item[] {
  const known = new Set(records.map(({ id }) => id));
  return [...records, ...others.filter(({ id }) => !known.has(id))];
}
