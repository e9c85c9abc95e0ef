/*
 * Drives the loading of the calendar against a fake server. Each loading test sets picks, a link
 * or a date, starts a reload, then takes the requests one at a time, answers them and looks at the
 * columns, events and settings that result. The order of the answers is part of what is tested, so
 * reloads are often left running while the test goes on. The last two tests need no loader and ask
 * the state alone for its title and its clock.
 */
import { TestBed } from '@angular/core/testing';
import { PermissionsEnum } from '../../records/staff/permissions.enum';
import { SessionService } from '../../session/session.service';
import { DateTimeService } from '../../core/time/date-time.service';
import { ToastService } from '../../core/toast/toast.service';
import { BaseCollection } from '../../json-api/base-collection';
import { EmployeesService, type Employee } from '../../records/staff/employee';
import { LocationsService } from '../../records/business/location';
import { startServices, startSession } from '../../testing/records';
import { WorkingHoursService } from '../../records/staff/working-hour';
import { CopyLocationWorkingHoursService } from '../working-hours/copy-location-working-hours.service';
import { CalendarReload } from './calendar-reload';
import { CalendarState } from './calendar-state';
import { ColumnLoader } from './column-loader';
import { EventLoader } from './event-loader';
import { NextBooking } from './next-booking';
import { CalendarSettingsService } from './shared/calendar-settings.service';
import { CalendarViewByEnum } from './shared/calendar-view.enum';

/**
 * A "work" shift ends up in the hours of a column, a "break" as an event that blocks time in it.
 */
interface Shift {
  type: 'work' | 'break';
  start: string;
  end: string;
}

describe('loading the calendar', () => {
  let server: ReturnType<typeof startServices>;
  let state: CalendarState;
  let loader: CalendarReload;
  let settings: CalendarSettingsService;
  // Takes the place of the toast's `error` and is shared by the tests, so its calls are cleared
  // before each of them.
  const errors = vi.fn();

  beforeEach(() => {
    localStorage.clear();
    errors.mockClear();
    // This has to come before the first `inject`, after which the test module can no longer be
    // configured.
    TestBed.configureTestingModule({
      providers: [CalendarReload, CalendarState, ColumnLoader, EventLoader, NextBooking],
    });
    server = startServices();
    startSession();
    TestBed.inject(WorkingHoursService);
    TestBed.inject(ToastService).error = errors;
    // Resolves at once, so nothing of the real check runs in these tests.
    vi.spyOn(TestBed.inject(CopyLocationWorkingHoursService), 'areWorkingHoursEmpty').mockResolvedValue();
    settings = TestBed.inject(CalendarSettingsService);
    state = TestBed.inject(CalendarState);
    loader = TestBed.inject(CalendarReload);
    state.location.set(Object.assign(TestBed.inject(LocationsService).new(), { id: '3' }));
    state.date.set('2024-03-05');
  });

  /** The filters of the next request to a list, once it is there. */
  const next = async (path: string) => {
    // The question mark ends the path, so a longer path that begins the same way does not match.
    const find = () => server.requests().find((request) => request.includes(`v1/${path}?`));
    await vi.waitFor(() => expect(find()).toBeDefined());
    const request = find()!;
    // Turns "filter[employee_ids][0]=4" into "employee_ids 4". Filters that hold no ids, such as
    // dates, are left out, so an empty list means that nobody in particular was asked for.
    const filters = [...request.matchAll(/filter\[(\w+_ids|ids)\]\[\d+\]=(\w+)/g)].map(
      ([, name, id]) => `${name} ${id}`,
    );
    // Taking a request also removes it from `requests()`. Tests rely on this when they wait for a
    // second request to the same list.
    return { filters, answer: server.next(request) };
  };
  // The id serves as the place in the order too, so "7" comes before "5". Shifts get the id of the
  // person plus their index: two shifts of "7" are "70" and "71", both in the relationship and in
  // the included records, which is how they find each other.
  const person = (id: string, shifts: Shift[] = []) => ({
    row: {
      type: 'employees',
      id,
      attributes: { first_name: `Ana ${id}`, last_name: null, order_index: Number(id) },
      relationships: {
        workingHours: { data: shifts.map((_, index) => ({ type: 'working-hours', id: `${id}${index}` })) },
      },
    },
    included: shifts.map(({ type, start, end }, index) => ({
      type: 'working-hours',
      id: `${id}${index}`,
      attributes: { working_hour_type: type, start, end },
    })),
  });
  const team = (...people: ReturnType<typeof person>[]) => ({
    data: people.map(({ row }) => row),
    included: people.flatMap(({ included }) => included),
  });
  // The picks carry an id and no further data, which is enough to narrow a request.
  const pick = (...ids: string[]) => {
    const picks = new BaseCollection<Employee>();
    picks.data = ids.map((id) => Object.assign(TestBed.inject(EmployeesService).new(), { id }));
    settings.selectedEmployees = picks;
  };
  const columns = () => state.columns().map(({ id }) => id);

  it('gives everybody a column with working and blocked time, the highest place first', async () => {
    // Not awaited, because the reload waits for answers that the test gives further down.
    void loader.reload();
    const shifts: Shift[] = [
      { type: 'work', start: '2024-03-05T09:00:00.000000Z', end: '2024-03-05T18:00:00.000000Z' },
      { type: 'break', start: '2024-03-05T13:00:00.000000Z', end: '2024-03-05T13:45:00.000000Z' },
    ];
    (await next('employees')).answer.flush(team(person('5'), person('7', shifts)));

    const events = await next('appointment-services');
    expect(events.filters).toEqual([]);
    expect(state.columns().map(({ title, hours }) => [title, hours])).toEqual([
      ['Ana 7', [{ start: '2024-03-05T09:00', end: '2024-03-05T18:00' }]],
      ['Ana 5', []],
    ]);
    // The break is the one event; the working time shows up in the hours of the column instead.
    expect(state.events()).toMatchObject([{ start: '2024-03-05T13:00', end: '2024-03-05T13:45', columns: ['7'] }]);
  });

  it('drops picks of another location, and says so only when nobody is there at all', async () => {
    pick('99');
    void loader.reload();
    const narrowed = await next('employees');
    expect(narrowed.filters).toEqual(['ids 99']);
    narrowed.answer.flush({ data: [] });

    const all = await next('employees');
    // The empty answer for "99" clears the picks and leads to a second request without ids. No
    // error yet, since others may still work at this location.
    expect([all.filters, settings.selectedEmployees.data, errors.mock.calls]).toEqual([[], [], []]);
    all.answer.flush({ data: [] });
    await vi.waitFor(() =>
      expect(errors).toHaveBeenCalledWith('Please add and/or activate employees for the selected location!'),
    );
  });

  it.each([
    ['to an employee adds a column to the picked ones', ['5'], '5,8', ['ids 5', 'ids 8']],
    ['to an employee adds nothing to all columns', [], '5,8', []],
    ['to what is booked with nobody shows all columns', ['5'], '', []],
  ])('a link %s', async (_, picks, employees, expected) => {
    pick(...picks);
    // The link is read after the picks are set and before the reload, as it changes what the
    // reload asks for. Pick "5" and link "5,8" give 5 and 8, with 5 asked for once.
    state.readAddress({ appointmentId: '7', employees });
    void loader.reload();
    expect((await next('employees')).filters).toEqual(expected);
  });

  it.each([
    ['beside all columns', [], ['5', '9', 'nobody']],
    ['only for those who are asked for', ['5', '9'], ['5', '9']],
    ['not for the colleagues of a picked one', ['5'], ['5']],
  ])('has a column for bookings of those who have none: %s', async (_, picks, expected) => {
    pick(...picks);
    const reload = loader.reload();
    (await next('employees')).answer.flush(team(person('5')));
    // The reload ends once the columns are there; the bookings are still unanswered at this point.
    await reload;
    // Booking 0 belongs to 5 and 9, booking 1 to 9 alone, and booking 2, present only without
    // picks, to nobody.
    const booked = [['5', '9'], ['9'], ...(picks.length ? [] : [[]])].map((ids, index) => ({
      type: 'appointment-services',
      id: String(index),
      attributes: { start_at: '2024-03-05T09:00:00.000000Z', end_at: '2024-03-05T10:00:00.000000Z' },
      relationships: { employees: { data: ids.map((id) => ({ type: 'employees', id })) } },
    }));
    // Employee 9 is known from these included records alone, as the answer for the columns held
    // just 5.
    const included = ['5', '9'].map((id) => person(id).row);
    (await next('appointment-services')).answer.flush({ data: booked, included });
    // With 5 picked, 9 gets no column even though both share booking 0.
    expect(state.shownColumns().map(({ id }) => id)).toEqual(expected);
    // Nobody can be booked with them any more.
    expect(state.shownColumns().map(({ isClosed }) => !!isClosed)).toEqual(expected.map((id) => id !== '5'));
  });

  it('shows rooms with the bookings of these rooms, whoever is picked', async () => {
    pick('5');
    settings.viewBy = CalendarViewByEnum.resources;
    void loader.reload();
    (await next('resources')).answer.flush({ data: [{ type: 'resources', id: '2', attributes: { name: 'Chair' } }] });
    // The id comes from the answer for the rooms, and the picked employee leaves no trace in the
    // filters.
    expect((await next('appointment-services')).filters).toEqual(['resource_ids 2']);
    expect(state.columns()).toMatchObject([{ id: '2', title: 'Chair' }]);
  });

  it('lets an answer that comes late change nothing', async () => {
    void loader.reload();
    const late = await next('employees');
    state.date.set('2024-03-12');
    void loader.reload();
    (await next('employees')).answer.flush(team(person('7')));
    // The answer for the former date arrives last and would put "5" in place of "7" if it still
    // counted.
    late.answer.flush(team(person('5')));
    await next('appointment-services');
    expect(columns()).toEqual(['7']);
  });

  it('knows when a slot may look free without being it', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    // Runs one reload and returns whether the state counted as loaded right after the start,
    // whether it did at the end, and the date at the end. `isAnswered` false lets the bookings
    // fail, `forced` is handed to the reload.
    const load = async (isAnswered = true, forced = false) => {
      const reload = loader.reload(forced);
      // Read before anything is awaited, so no answer can have arrived yet.
      const before = state.isLoaded();
      const bookings = await next('appointment-services');
      // Columns that were loaded a moment ago are not asked for again.
      if (server.requests().length) (await next('employees')).answer.flush(team(person('5')));
      if (isAnswered) bookings.answer.flush({ data: [] });
      else bookings.answer.flush(null, { status: 503, statusText: 'Unavailable' });
      await reload;
      return [before, state.isLoaded(), state.date()];
    };
    expect(await load()).toEqual([false, true, '2024-03-05']);
    // Looking at a booking locks nothing.
    expect(await load()).toEqual([true, true, '2024-03-05']);
    state.date.set('2024-03-12');
    // The new week fails to load, so the date returns to the 5th, whose bookings are still there
    // and count as loaded.
    expect(await load(false)).toEqual([false, true, '2024-03-05']);
    // After a change the former bookings are not enough.
    expect(await load(false, true)).toEqual([false, false, '2024-03-05']);
    // The failed forced reload left the state unloaded, so this one starts with false and ends
    // with true.
    expect(await load()).toEqual([false, true, '2024-03-05']);
  });

  it('shows no free day while the columns are there and the bookings that were asked for beside them are not', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const reload = loader.reload();
    const bookings = await next('appointment-services');
    (await next('employees')).answer.flush(team(person('5')));
    // Ends with the columns in place although the bookings are still open, which is the moment
    // when an empty day could be mistaken for a free one.
    await reload;
    expect([columns(), state.isLoaded()]).toEqual([['5'], false]);
    bookings.answer.flush(null, { status: 503, statusText: 'Unavailable' });
    expect(state.isLoaded()).toBe(false);
  });

  it('repeats a failed load as soon as the server can be reached', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    // The first attempt to reach the server fails and later ones succeed, so two calls are needed
    // before loading can go on.
    const reach = vi.spyOn(window, 'fetch').mockRejectedValueOnce(new TypeError()).mockResolvedValue(new Response());
    void loader.reload();
    (await next('employees')).answer.flush(null, { status: 0, statusText: 'Unknown Error' });
    await vi.waitFor(() => {
      // Sent again with each try of `waitFor`, since a single event could come before anybody
      // listens for it.
      window.dispatchEvent(new Event('online'));
      expect(reach).toHaveBeenCalledTimes(2);
    });
    // The test does not call `reload()` again; this request comes from the repeated load.
    (await next('employees')).answer.flush(team(person('5')));
    (await next('appointment-services')).answer.flush({ data: [] });
    await vi.waitFor(() => expect(state.isLoaded()).toBe(true));
  });

  it('goes back to the people it shows, with their settings, when the rooms do not come', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    pick('5');
    const first = loader.reload();
    (await next('employees')).answer.flush(team(person('5')));
    (await next('appointment-services')).answer.flush({ data: [] });
    await first;

    // Switches to rooms and empties the picks, so the failed load has two settings to bring back.
    settings.fill({ viewBy: CalendarViewByEnum.resources, selectedEmployees: new BaseCollection<Employee>() });
    const reload = loader.reload();
    (await next('resources')).answer.flush(null, { status: 500, statusText: 'Server Error' });
    await reload;
    expect([columns(), settings.viewBy]).toEqual([['5'], CalendarViewByEnum.employees]);
    expect(settings.selectedEmployees.data.map(({ id }) => id)).toEqual(['5']);
  });

  describe('for somebody who is no receptionist', () => {
    const signIn = (employee: Employee | undefined) =>
      Object.assign(TestBed.inject(SessionService), {
        // Grants every permission except the one for the reception.
        hasPermission: (name: PermissionsEnum) => name !== PermissionsEnum.employeesReception,
        getEmployee: () => employee,
      });

    it('asks for the own column and the own bookings only, whatever was picked or linked', async () => {
      signIn(Object.assign(TestBed.inject(EmployeesService).new(), { id: '4' }));
      pick('5');
      state.readAddress({ employees: '8' });
      void loader.reload();
      const own = await next('employees');
      expect(own.filters).toEqual(['ids 4']);
      own.answer.flush({ data: [] });
      // The own id narrows the bookings even though the answer for the columns was empty.
      expect((await next('appointment-services')).filters).toEqual(['employee_ids 4']);
    });

    it('says that an account without an employee may see nothing, and asks for nothing', async () => {
      signIn(undefined);
      // Can be awaited without answering anything, because no request is sent.
      await loader.reload();
      expect(errors).toHaveBeenCalledWith('You don’t have permission to access');
      expect(server.requests()).toEqual([]);
    });
  });
});

// Weeks run from Monday to Sunday. 1 February 2024 is a Thursday, so its week goes from 29 January
// to 4 February. The month is repeated only when it changes within the week, and so is the year.
describe('the title of the calendar', () => {
  it.each([
    ['2024-01-03', 'Jan 1-7, 2024'],
    ['2024-02-01', 'Jan 29-Feb 4, 2024'],
    ['2025-01-01', 'Dec 30, 2024-Jan 5, 2025'],
  ])('names the week of %s', (date, title) => {
    TestBed.configureTestingModule({ providers: [CalendarState] });
    startServices();
    const state = TestBed.inject(CalendarState);
    // Replaces the property on this one instance, so the title is that of a week whatever the
    // settings say.
    Object.defineProperty(state, 'isWeek', { value: () => true });
    state.date.set(date);
    expect(state.headerDateTitle()).toBe(title);
  });
});

it('the calendar begins on the day that it is where the business is, not where the device is', () => {
  TestBed.configureTestingModule({ providers: [CalendarState] });
  startServices();
  // At 11:30 UTC it is 01:30 on the 6th in Kiritimati, 14 hours ahead, and 00:30 on the 5th in
  // Niue, 11 hours behind.
  vi.useFakeTimers({ now: new Date('2024-03-05T11:30:00Z') });
  const days = ['Pacific/Kiritimati', 'Pacific/Niue'].map((zone) => {
    TestBed.inject(DateTimeService).setTimezone(zone);
    const state = TestBed.inject(CalendarState);
    // Both rounds get the same state from the injector, so it has to look at the clock again after
    // the zone has changed.
    state.followClock();
    return state.now();
  });
  // Comes before the comparison, so a failing test does not leave the fake clock to the others.
  vi.useRealTimers();
  expect(days).toEqual(['2024-03-06T01:30', '2024-03-05T00:30']);
});
