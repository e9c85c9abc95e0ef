/*
 * Keeps a list of made-up people and answers queries about it with the timing of a server. On
 * subscription, all settles the outcome, emits an empty loading collection, and after the pause
 * emits the page from find or an error. The people are made once in the constructor, so a change
 * to one of them shows in later queries. The fails flag is shared state that a single subscription
 * uses up.
 */
import { concat, defer, of, switchMap, throwError, timer, type Observable } from 'rxjs';
import { BaseCollection } from '../../../json-api/base-collection';
import { BaseResource } from '../../../json-api/base-resource';
import type { BaseService } from '../../../json-api/base-service';
import type { ListQuery } from '../../../json-api/request';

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

/**
 * Gives the defaults and also the type of what createPerson accepts. It is spread at each use, so
 * no two people share an attributes object.
 */
const blank = {
  name: '',
  email: '',
  color: '',
  active: true,
  accept_online_appointments: true,
  order_index: 0,
  deleted_at: null as string | null,
  read_at: null as string | null,
};

export class Person extends BaseResource {
  override attributes = { ...blank };

  /** Saves after a moment, as a server does. */
  override getService(): BaseService {
    // Just these two methods exist behind the cast: no stored order to read, and a save that takes
    // 600 ms.
    return { readOrder: () => Promise.resolve([]), setOrder: () => timer(600) } as unknown as BaseService;
  }
}

/**
 * The given attributes are spread last and win: index 8 is inactive by 8 % 9, but createPerson(8,
 * { active: true }) is active.
 */
export function createPerson(index: number, attributes: Partial<typeof blank> = {}): Person {
  const name = names[index % names.length]!;
  return Object.assign(new Person(), {
    id: String(index + 1),
    attributes: {
      ...blank,
      name,
      email: `${name.toLowerCase().replace(' ', '.')}@example.com`,
      active: index % 9 !== 8,
      order_index: index + 1,
      ...attributes,
    },
  });
}

/** Answers as the data services do: at once with what is known, which is nothing, and then with the page. */
export class SamplePeople {
  /** The next request fails. */
  fails = false;
  private readonly people: Person[];

  /**
   * A pause of 0 drops both the loading collection and the timer, so the answer comes
   * synchronously.
   */
  constructor(
    total: number,
    private readonly pause = 400,
  ) {
    this.people = Array.from({ length: total }, (_person, index) => createPerson(index));
  }

  all(query: ListQuery): Observable<BaseCollection<Person>> {
    // defer runs this for each subscription and not when all is called, so subscribing again after
    // a failure finds the flag cleared and succeeds.
    return defer(() => {
      const answer = this.fails ? throwError(() => new Error('Sample of a failure')) : of(this.find(query));
      this.fails = false;
      const waiting = Object.assign(new BaseCollection<Person>(), { is_loading: true });
      return this.pause ? concat(of(waiting), timer(this.pause).pipe(switchMap(() => answer))) : answer;
    });
  }

  private find({ page, remotefilter = {}, sort = [] }: ListQuery): BaseCollection<Person> {
    const { number = 1, size = 15 } = page ?? {};
    const words = String(remotefilter['keywords'] ?? '').toLowerCase();
    const active = remotefilter['active'];
    // The text '1' asks for active people, any other given value for inactive ones. filter makes a
    // new array, so sorting and reversing below leave the kept order alone.
    const found = this.people.filter(
      ({ attributes }) =>
        attributes.name.toLowerCase().includes(words) &&
        (active === undefined || attributes.active === (active === '1')),
    );
    if (sort[0]) found.sort((one, other) => one.attributes.name.localeCompare(other.attributes.name));
    if (sort[0]?.startsWith('-')) found.reverse();
    // 31 found at size 15 make 3 pages, the last with one person; none found makes 0.
    const lastPage = Math.ceil(found.length / size);
    return Object.assign(new BaseCollection<Person>(), {
      data: found.slice((number - 1) * size, number * size),
      page: { currentPage: number, lastPage, perPage: size, total: found.length },
      meta: { page: { 'current-page': number, total: found.length } },
      loaded: true,
    });
  }
}
