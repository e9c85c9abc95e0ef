import type { BaseResource } from '../base-resource';
import { isSame } from '../values';

/** Reads from a record what its user decides. The server works out the rest, and writes it in its own way. */
export type Choice<Row> = (record: Row) => unknown[];

/** The records of an attempt to save whose answer got lost, and what each of them said then. */
export type Sent<Row> = ReadonlyMap<Row, unknown[]>;

export function sentOf<Row>(records: readonly Row[], choice: Choice<Row>): Sent<Row> {
  return new Map(records.map((record) => [record, choice(record)]));
}

interface Versions<Row> {
  /** As the form was filled. */
  before: readonly Row[];
  /** As the user left it. */
  mine: readonly Row[];
  /** As the server has it by now. */
  now: readonly Row[];
  choice: Choice<Row>;
  /** What may have reached the server already. A record of the form that has done so gets its id. */
  sent?: Sent<Row>;
}

/**
 * Nested lists travel whole, and the server deletes what they lack. So what colleagues have added, changed and
 * removed meanwhile goes along, except where this user has changed the same record.
 */
export function joinLists<Row extends BaseResource>({ before, mine, now, choice, sent }: Versions<Row>): Row[] {
  const known = new Map(before.map((record) => [record.id, record]));
  const isNews = ({ id }: Row) => !known.has(id) && !mine.some((record) => record.id === id);
  for (const [record, choices] of sent ?? []) {
    const isSent = (other: Row) =>
      (record.id ? other.id === record.id : isNews(other)) && holds(choice(other), choices);
    const arrived = now.find(isSent);
    if (!arrived) continue;
    // From here on it is what the user's later changes are measured by.
    known.set(arrived.id, arrived);
    Object.assign(record, { id: arrived.id, isNew: false, loaded: true });
  }
  const joined = mine.flatMap((record) => {
    if (!record.id) return [record];
    const former = known.get(record.id);
    const isChanged = !former || !isSame(choice(former), choice(record));
    const present = now.find(({ id }) => id === record.id);
    if (present) return [isChanged ? record : present];
    // Somebody took away what this user was just correcting: his own entry stays.
    return isChanged ? [Object.assign(record, { id: '', isNew: true })] : [];
  });
  return [...joined, ...now.filter(isNews)];
}

/** What was left open the server has decided. */
function holds(stored: unknown[], sent: unknown[]): boolean {
  return sent.every((value, place) => value === undefined || isSame(value, stored[place]));
}
