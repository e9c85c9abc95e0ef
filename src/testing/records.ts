/*
 * Gives tests two small record types, their data services and a server played by Angular's HTTP
 * testing controller. startServices() sets up the test bed and returns helpers that share one list
 * of waiting requests: a test triggers a call, takes its request with next() and flushes an
 * answer. startSession() puts fixed records into the session service. Where a test needs both,
 * startServices() comes first, because the test bed cannot be configured after something has been
 * injected.
 */
import { HttpTestingController, provideHttpClientTesting, type TestRequest } from '@angular/common/http/testing';
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Observable } from 'rxjs';
import { SessionService } from '../session/session.service';
import { BaseResource } from '../json-api/base-resource';
import { BaseService } from '../json-api/base-service';
import { BusinessService } from '../records/business/business';
import { CurrenciesService } from '../records/currency';
import type { ResourceObject } from '../json-api/document';
import { toMany, toOne } from '../json-api/relationships';
import { LocationsService } from '../records/business/location';
import type { Setting } from '../records/setting';

export class Person extends BaseResource {
  override attributes = { name: '' };
  override relationships = { rooms: toMany<Room>() };
}

export class Room extends BaseResource {
  override attributes = { name: '', color: 'white', order_index: 0, deleted_at: '' as string | null };
  /**
   * Person and Room name each other only as type arguments, so the order of the two classes does
   * not matter at run time.
   */
  override relationships = { owner: toOne<Person>(), staff: toMany<Person>(), settings: toMany<Setting>() };
}

@Injectable({ providedIn: 'root' })
export class PeopleService extends BaseService<Person> {
  constructor() {
    super('people', Person);
  }
}

@Injectable({ providedIn: 'root' })
export class RoomsService extends BaseService<Room> {
  constructor() {
    super('rooms', Room);
  }
}

/** Data services over a server whose answers the test gives. */
export function startServices() {
  TestBed.configureTestingModule({ providers: [provideHttpClientTesting()] });
  const http = TestBed.inject(HttpTestingController);
  // The instance is not kept; creating it runs the constructor, which passes "people" and Person
  // to the base service.
  TestBed.inject(PeopleService);
  const rooms = TestBed.inject(RoomsService);
  const waiting: TestRequest[] = [];

  /** The requests that wait for an answer: "GET v1/rooms". */
  const requests = () => {
    // match() removes what it returns from the controller, so the requests are kept in the shared
    // list, or a second call would no longer find them.
    waiting.push(...http.match(() => true));
    return waiting.map(({ request }) => `${request.method} ${request.urlWithParams}`);
  };
  /** Takes the oldest such request. */
  const next = (expected: string): TestRequest => {
    // The texts are in the same order as the waiting requests, so a position in one fits the
    // other. Of two equal requests the first is taken and the second stays for the next call.
    const place = requests().indexOf(expected);
    if (place < 0) throw new Error(`Instead of "${expected}" there is ${JSON.stringify(requests())}`);
    return waiting.splice(place, 1)[0]!;
  };
  /** A room as the server answers it. */
  const load = (answer: ReturnType<typeof room>, included: object[] = []): Room => {
    let loaded!: Room;
    rooms.get(answer.id).subscribe((record) => (loaded = record));
    // flush() answers synchronously, so the subscriber above has set the record before it is
    // returned.
    next(`GET v1/rooms/${answer.id}`).flush({ data: answer, included });
    return loaded;
  };
  return { rooms, requests, next, load };
}

export function room(
  id: string,
  attributes: Partial<Room['attributes']> = {},
  relationships: ResourceObject['relationships'] = {},
) {
  return { type: 'rooms', id, attributes, relationships };
}

/** What a stream hands over, in order, down to its end. */
export function listen<Value, Seen>(stream: Observable<Value>, describe: (value: Value) => Seen): (Seen | string)[] {
  // The array is returned at once and goes on filling while the stream runs. A stream of 1 and 2
  // that completes gives both descriptions and then "done".
  const seen: (Seen | string)[] = [];
  stream.subscribe({
    next: (value) => seen.push(describe(value)),
    error: () => seen.push('failed'),
    complete: () => seen.push('done'),
  });
  return seen;
}

/** The session stands in business 2, whose currency is the euro and whose owner is user 9, at location 3. */
export function startSession(): void {
  const business = TestBed.inject(BusinessService).new();
  const currency = TestBed.inject(CurrenciesService).new();
  const location = TestBed.inject(LocationsService).new();
  business.id = '2';
  business.attributes.owner_id = 9;
  currency.attributes.code = 'EUR';
  business.relationships.currency.data = currency;
  location.id = '3';
  // Overwrites these members on the one session instance of the test bed, so code that injects it
  // sees the fixed records and has each permission granted.
  Object.assign(TestBed.inject(SessionService), {
    business: () => business,
    location: () => location,
    hasPermission: () => true,
  });
}
