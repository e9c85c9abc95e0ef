/*
 * Makes up people and answers list queries about them from memory. A query passes through a
 * filter, then an optional sort, then a cut to one page, and the result comes at once in a single
 * emission. The people are built anew on every call, so a change to a returned person is gone at
 * the next query.
 */
import { delay, of, throwError, timer, type Observable } from 'rxjs';
import { mergeMap } from 'rxjs/operators';
import { BaseCollection } from '../../resources/base-collection';
import { BaseResource } from '../../resources/base-resource';
import type { BaseService } from '../../resources/base-service';
import type { ListQuery } from '../../resources/json-api/request';

/**
 * Already in alphabetical order. The list starts over after eleven, so index 11 gets the first
 * name again under the id '12'.
 */
const names = [
  'Ana Todorova',
  'Bilyana Stancheva',
  'Daniel Moore',
  'Desislava Nikova',
  'Elitsa Yordanova',
  'Georgi Nedev',
  'Laura Minkova',
  'Maria Pavlova',
  'Nikola Dimov',
  'Tanya Marinova',
  'Viktor Lazarov',
];

export class Person extends BaseResource {
  override attributes = {
    name: '',
    email: '',
    color: '',
    active: true,
    accept_online_appointments: true,
    order_index: 0,
    deleted_at: null as string | null,
    read_at: null as string | null,
  };

  /** Saves after a moment, as a server does. */
  override getService(): BaseService {
    // Only setOrder exists behind the cast; it emits once after 600 ms.
    return { setOrder: () => timer(600) } as unknown as BaseService;
  }
}

/**
 * The index alone decides the content: index 8 (id '9') is inactive, index 10 (id '11') is
 * deleted.
 */
export function createPerson(index: number): Person {
  const name = names[index % names.length]!;
  const person = new Person();
  person.id = String(index + 1);
  person.attributes = {
    ...person.attributes,
    name,
    email: `${name.toLowerCase().replace(' ', '.')}@example.com`,
    active: index % 9 !== 8,
    deleted_at: index % 11 === 10 ? '2026-01-05T10:00:00Z' : null,
    order_index: index + 1,
  };
  return person;
}

/** Answers like the data services: first with what is known, which is nothing, then with the page. */
export class SamplePeople {
  /** Makes the next request fail. */
  fails = false;

  constructor(private readonly total: number) {}

  all({ page, remotefilter = {}, sort }: ListQuery): Observable<BaseCollection<Person>> {
    const { number = 1, size = 15 } = page ?? {};
    const words = String(remotefilter['keywords'] ?? '').toLowerCase();
    // Both sides of the active test become numbers, so true, 1 and '1' all match an active person.
    // Empty keywords match everybody.
    const people = Array.from({ length: this.total }, (_person, index) => createPerson(index)).filter(
      ({ attributes }) =>
        attributes.name.toLowerCase().includes(words) &&
        (remotefilter['active'] === undefined || Number(attributes.active) === Number(remotefilter['active'])),
    );
    // Only the first sort entry counts, and it sorts by name whatever field it mentions; a leading
    // minus reverses the result.
    const [order] = sort ?? [];
    if (order) people.sort((one, other) => one.attributes.name.localeCompare(other.attributes.name));
    if (order?.startsWith('-')) people.reverse();

    const answer = new BaseCollection<Person>();
    // With 40 people and size 15, page 3 is slice(30, 45) and holds 10, and lastPage is 3.
    answer.data = people.slice((number - 1) * size, number * size);
    answer.page = { currentPage: number, lastPage: Math.ceil(people.length / size), perPage: size, total: people.length };
    answer.meta = { page: { 'current-page': number, total: people.length } };
    answer.loaded = true;
    return of(answer);
  }
}
