import type { BaseResource } from '../base-resource';
import { isSame } from '../values';

/** Reads from a record what its user decides. The server works out the rest, and writes it in its own way. */
export type Choice<Row> = (record: Row) => unknown[];

interface Versions<Row> {
  /** As the form was filled. */
  before: readonly Row[];
  /** As the user left it. */
  mine: readonly Row[];
  /** As the server has it by now. */
  now: readonly Row[];
  choice: Choice<Row>;
  /** An earlier attempt to save may have reached the server: what it added must not be added twice. */
  wasSent?: boolean;
}

/**
 * Nested lists travel whole, and the server deletes what they lack. So what colleagues have added, changed and
 * removed meanwhile goes along, except where this user has changed the same record.
 */
export function joinLists<Row extends BaseResource>({ before, mine, now, choice, wasSent }: Versions<Row>): Row[] {
  const find = (list: readonly Row[], id: string) => (id ? list.find((record) => record.id === id) : undefined);
  const came = now.filter(({ id }) => !find(before, id) && !find(mine, id));
  const joined = mine.flatMap((record) => {
    if (!record.id) {
      const place = wasSent ? came.findIndex((other) => isSame(choice(other), choice(record))) : -1;
      return place < 0 ? [record] : came.splice(place, 1);
    }
    const known = find(now, record.id);
    const former = find(before, record.id);
    const isChanged = !former || !isSame(choice(former), choice(record));
    return known ? [isChanged ? record : known] : [];
  });
  return [...joined, ...came];
}
