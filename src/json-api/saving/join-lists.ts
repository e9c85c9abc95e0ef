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
 * Nested lists travel whole, and the server deletes what they lack. So what colleagues have added, changed and removed
 * meanwhile goes along. Where both have changed the same record theirs stays: the user sees it, and can change it again.
 */
export function joinLists<Row extends BaseResource>(versions: Versions<Row>): Row[] {
  const known = recogniseArrived(versions);
  const { mine, now, choice } = versions;
  const isNews = (record: Row) => {
    const former = known.get(record.id);
    return !former || !isSame(choice(former), choice(record));
  };
  const joined = mine.flatMap((record) => {
    if (!record.id) return [record];
    const present = now.find(({ id }) => id === record.id);
    return present ? [isNews(present) ? present : record] : [];
  });
  return [...joined, ...now.filter((record) => !isIn(mine, record) && isNews(record))];
}

/**
 * Gives records of the form that have reached the server their ids. Returns what changes are measured by, by id: the
 * records as the form was filled, and as a lost attempt has saved them.
 */
function recogniseArrived<Row extends BaseResource>({ before, mine, now, choice, sent }: Versions<Row>) {
  const known = new Map(before.map((record) => [record.id, record]));
  for (const [record, choices] of sent ?? []) {
    const isOwn = (other: Row) => (record.id ? other.id === record.id : !known.has(other.id) && !isIn(mine, other));
    const arrived = now.find((other) => isOwn(other) && holds(choice(other), choices));
    if (!arrived) continue;
    known.set(arrived.id, arrived);
    Object.assign(record, { id: arrived.id, isNew: false, loaded: true });
  }
  return known;
}

function isIn(records: readonly BaseResource[], { id }: BaseResource): boolean {
  return records.some((record) => record.id === id);
}

/** Whether stored records are those that were sent, in any order. */
export function holdsAll(stored: readonly unknown[][], sent: readonly unknown[][]): boolean {
  const left = [...stored];
  return (
    stored.length === sent.length &&
    sent.every((choices) => {
      const place = left.findIndex((other) => holds(other, choices));
      if (place >= 0) left.splice(place, 1);
      return place >= 0;
    })
  );
}

/** What was left open the server has decided. */
function holds(stored: unknown[], sent: unknown[]): boolean {
  return sent.every((value, place) => value === undefined || isSame(value, stored[place]));
}
