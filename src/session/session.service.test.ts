/*
 * Drives the real SessionService while BusinessService.get and LocationsService.all are replaced
 * by spies that answer from two tables keyed by business id. A test swaps a table entry before it
 * makes the session ask, and so decides whether that request fails, stays open or comes back
 * empty. Results are read through state(), which shows what the session holds, and through
 * changes, which collects the BusinessChanged events in the order they were published. The
 * language test at the end has no such spies and answers through the HTTP testing backend, because
 * it is about the body that is sent.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { of, Subject, throwError, type Observable } from 'rxjs';
import { BaseCollection } from '../json-api/base-collection';
import { BusinessService, type Business } from '../records/business/business';
import { LocationsService, type Location } from '../records/business/location';
import { Permission } from '../records/staff/permission';
import { PermissionsEnum } from '../records/staff/permissions.enum';
import { UsersService } from '../records/users/user';
import { AppEventsEnum } from '../core/events/app-events.enum';
import { EventQueueService } from '../core/events/event-queue.service';
import { CurrentSession } from '../core/session/current-session';
import { StorageService } from '../core/storage/storage.service';
import { DateTimeService } from '../core/time/date-time.service';
import { ToastService } from '../core/toast/toast.service';
import { SessionIncomplete } from './session-problems';
import { SessionService } from './session.service';

describe('choosing a business', () => {
  let businessAnswers: Record<string, Observable<Business>>;
  let locationAnswers: Record<string, Observable<BaseCollection<Location>>>;
  let session: SessionService;
  let changes: string[];

  // Needs a configured TestBed, since the record comes from the injected service. The record
  // itself must be active: hasPermission goes through business(), which returns null for an
  // inactive one.
  const business = (id: string, timezone: string): Business => {
    const record = TestBed.inject(BusinessService).new();
    Object.assign(record, { id, loaded: true, isNew: false });
    Object.assign(record.attributes, { active: true, timezone });
    return record;
  };
  // Called without ids it gives an empty list, the case that loadLocations turns into a
  // SessionIncomplete.
  const locations = (...ids: string[]) => {
    const list = new BaseCollection<Location>();
    list.data = ids.map((id) => Object.assign(TestBed.inject(LocationsService).new(), { id }));
    return list;
  };
  // The active flag only passes the check at the start of selectBusiness; the record that ends up
  // selected comes from businessAnswers.
  const choose = (id: string) => session.selectBusiness({ id, attributes: { active: true } });

  beforeEach(() => {
    // localStorage outlives the injector, so a choice left there by one test could steer the next.
    localStorage.clear();
    vi.spyOn(console, 'error').mockReturnValue();
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    session = TestBed.inject(SessionService);
    // The service waits with lastValueFrom, which settles on completion; of() emits and completes
    // at once, and can be subscribed to again when a business is chosen twice.
    businessAnswers = { 1: of(business('1', 'Europe/Sofia')), 2: of(business('2', 'America/New_York')) };
    locationAnswers = { 1: of(locations('11', '12')), 2: of(locations('21')) };
    vi.spyOn(TestBed.inject(BusinessService), 'get').mockImplementation((id) => businessAnswers[id]!);
    vi.spyOn(TestBed.inject(LocationsService), 'all').mockImplementation(
      (query) => locationAnswers[String(query?.remotefilter?.['business_id'])]!,
    );
    changes = [];
    TestBed.inject(EventQueueService)
      .on<Business>(AppEventsEnum.BusinessChanged)
      .subscribe(({ payload }) => changes.push(payload!.id));
  });

  // Not a pure look: with an empty list location() shows a toast and navigates away. Tests that
  // end without locations therefore ask business(false) instead.
  const state = () => [
    session.business(false)?.id,
    session.location()?.id,
    session.availableLocations().data.length,
    TestBed.inject(DateTimeService).timezone(),
  ];

  it('brings its locations and its clock, and tells everybody', async () => {
    await choose('1');

    // No former or remembered location matches, so loadLocations falls back to the first of 11 and
    // 12.
    expect(state()).toEqual(['1', '11', 2, 'Europe/Sofia']);
    expect(changes).toEqual(['1']);
  });

  it('leaves everything as it was when the locations cannot be loaded', async () => {
    await choose('1');
    // By the time this failure is noticed, select has already set business 2, its timezone and its
    // stored record. As the error is no SessionIncomplete, the snapshot taken by remember() is put
    // back and no event is published for 2.
    locationAnswers['2'] = throwError(() => new HttpErrorResponse({ status: 0 }));

    await expect(choose('2')).rejects.toMatchObject({ status: 0 });
    expect(state()).toEqual(['1', '11', 2, 'Europe/Sofia']);
    expect(changes).toEqual(['1']);
    // Storage held business 2 for a moment, so finding 1 here shows that the restore also wrote
    // the record back.
    const stored = await TestBed.inject(StorageService).get<{ id: string }>('selected_business', null, 'session');
    expect(stored?.id).toBe('1');
  });

  it('says so when its location has gone, but not when its user has chosen another one meanwhile', async () => {
    const notices = () => TestBed.inject(ToastService).toasts().length;
    await choose('1');
    const answer = new Subject<BaseCollection<Location>>();
    locationAnswers['1'] = answer;
    // loadLocations subscribes to the Subject before its first await. That order matters, because
    // a Subject does not replay an answer to those who subscribe later.
    const loading = session.loadLocations();
    await session.selectLocation({ id: '12' });
    answer.next(locations('11', '12'));
    answer.complete();
    await loading;
    // The former location is read only after the answer has come, so it is 12 and not 11. The new
    // list contains 12, hence it stays and nobody is warned.
    expect([session.location()?.id, notices()]).toEqual(['12', 0]);

    locationAnswers['1'] = of(locations('11'));
    await session.loadLocations();
    // Now 12 is missing from the list, so the choice falls to 11. Former and new location differ
    // within the same business, which gives the one notice.
    expect([session.location()?.id, notices()]).toEqual(['11', 1]);
    await choose('2');
    // Going from 11 to 21 is expected when the business changes: isSameBusiness is false, and the
    // count stays at 1.
    expect([session.location()?.id, notices()]).toEqual(['21', 1]);
  });

  it('keeps a business without locations, so that one can be added', async () => {
    await choose('1');
    locationAnswers['2'] = of(locations());

    // The promise rejects although the selection is kept, so a caller learns that locations are
    // missing while listeners still get the event for 2.
    await expect(choose('2')).rejects.toBeInstanceOf(SessionIncomplete);
    expect(session.business(false)?.id).toBe('2');
    expect(changes).toEqual(['1', '2']);
  });

  it('ends with the business chosen last, whichever answers first', async () => {
    const late = new Subject<Business>();
    businessAnswers['1'] = late;
    const first = choose('1');
    const second = choose('2');
    await second;
    // Selection 1 finds the counter at 2 and throws, and the catch in selectBusiness hands back
    // the promise of the newest selection. That is why the first call also resolves to business 2.
    late.next(business('1', 'Europe/Sofia'));
    late.complete();

    expect((await first).id).toBe('2');
    expect(state()).toEqual(['2', '21', 1, 'America/New_York']);
    expect(changes).toEqual(['2']);
  });

  it.each([
    ['its owner every right, listed or not', 9, [true, true]],
    ['everybody else the listed ones only', 8, [true, false]],
  ])('gives %s', async (_, user_id, held) => {
    const own = business('1', 'Europe/Sofia');
    const right = Object.assign(new Permission(), { id: '1' });
    right.attributes.name = PermissionsEnum.clientsRead;
    // User 9 matches this owner and holds both rights; user 8 has to rely on the list, which names
    // clientsRead alone.
    own.attributes.owner_id = 9;
    own.relationships.permissions.data = [right];
    businessAnswers['1'] = of(own);
    const user = TestBed.inject(UsersService).new();
    user.attributes.user_id = user_id;
    TestBed.inject(CurrentSession).user.set(user);
    await choose('1');

    const rights = [PermissionsEnum.clientsRead, PermissionsEnum.clientsUpdate];
    expect(rights.map((name) => session.hasPermission(name))).toEqual(held);
  });
});

it('sends only the language when it changes', async () => {
  TestBed.configureTestingModule({ providers: [provideRouter([]), provideHttpClientTesting()] });
  const requests = TestBed.inject(HttpTestingController);
  const user = TestBed.inject(UsersService).new();
  Object.assign(user, { id: '7', isNew: false, loaded: true });
  // Stands for a value that may be outdated by now; the empty attributes expected below show that
  // it is not sent back.
  Object.assign(user.attributes, { phone: 'as it was this morning' });
  TestBed.inject(CurrentSession).user.set(user);
  // Not awaited yet, because the promise stays open until the languages request below has been
  // answered.
  const change = TestBed.inject(SessionService).changeLanguage('bg');
  requests
    .expectOne(({ url }) => url.startsWith('v1/languages'))
    .flush({ data: [{ type: 'languages', id: '2', attributes: { locale: 'bg' } }] });
  await change;

  // changeLanguage subscribes to save() without waiting for its answer, so the PATCH is already
  // open here and needs no reply.
  const { request } = requests.expectOne(({ method }) => method === 'PATCH');
  expect(request.body).toEqual({
    data: {
      type: 'users',
      id: '7',
      attributes: {},
      relationships: { language: { data: { type: 'languages', id: '2' } } },
    },
  });
});
