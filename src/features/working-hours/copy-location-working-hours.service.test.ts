/*
 * Tests how a month without shifts is found and filled, from the settings of the location to the
 * batch that saves the shifts. A typical test starts the check without awaiting it, answers the
 * requests one after the other and presses a button in the sheet. Only then does it await the
 * check, which cannot settle before the user has answered. The date is faked, so that the month
 * and the daily pause can be steered.
 */
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { Catalogues } from '../../core/texts/catalogues';
import { CurrentLanguage } from '../../core/texts/translator';
import { DateTimeService } from '../../core/time/date-time.service';
import { SessionService } from '../../session/session.service';
import { ToastService } from '../../core/toast/toast.service';
import { startServices, startSession } from '../../testing/records';
import { WorkingHoursService } from '../../records/staff/working-hour';
import { DialogStack } from '../../kit/dialogs/dialog-stack.service';
import { CopyLocationWorkingHoursService } from './copy-location-working-hours.service';

describe('the check for months without shifts', () => {
  let server: ReturnType<typeof startServices>;
  let service: CopyLocationWorkingHoursService;
  const at = (time: string) => vi.setSystemTime(new Date(time));

  beforeEach(() => {
    // The time of the last look is kept here and would otherwise hold back the checks of the next
    // test.
    localStorage.clear();
    // Timers stay real, because the helper that waits for pending work needs a timeout that fires.
    vi.useFakeTimers({ toFake: ['Date'] });
    // The 43200 minutes of the open location are 30 days, which lead from here to 14 June. So June
    // is the month that gets checked.
    at('2024-05-15T10:00:00Z');
    TestBed.configureTestingModule({ providers: [{ provide: NgbConfig, useValue: { animation: false } }] });
    server = startServices();
    startSession();
    TestBed.inject(CurrentLanguage).key.set('en');
    service = TestBed.inject(CopyLocationWorkingHoursService);
  });
  afterEach(() => {
    TestBed.inject(DialogStack).clear();
    vi.useRealTimers();
  });

  // Each key serves as the id of its setting, which ties the relationship to the included record.
  const settings = (values: Record<string, unknown>) => ({
    data: {
      type: 'locations',
      id: '3',
      attributes: {},
      relationships: { settings: { data: Object.keys(values).map((id) => ({ type: 'settings', id })) } },
    },
    included: Object.entries(values).map(([id, value]) => ({
      type: 'settings',
      id,
      attributes: { group: 'shared_mobile_application', key: id, value },
    })),
  });
  /** A month ahead. */
  const open = settings({ enabled: true, max_advance_availability_time: 43200 });
  // Shifts need no more than an id, since the check only looks whether there are some.
  const employee = (id: string, shifts: string[] = []) => ({
    type: 'employees',
    id,
    relationships: { workingHours: { data: shifts.map((shift) => ({ type: 'working-hours', id: shift })) } },
  });
  // A timeout fires after the promise callbacks already waiting, so by then the answer has been
  // handled and the next request is out.
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  const settingsRequest = 'GET v1/locations/3?include=settings';
  const juneRequest =
    'GET v1/employees?fields[employees]=workingHours&filter[location_id]=3&filter[business_id]=2' +
    '&filter[in_appointments]=1&filter[active]=1&filter[working_hours_between][0]=2024-06-01T00%3A00%3A00.000Z' +
    '&filter[working_hours_between][1]=2024-06-30T23%3A59%3A59.999Z&filter[working_hours_type]=work' +
    '&page[size]=1000&include=workingHours';
  // Gives an empty text when no dialog is open, which lets a test prove that nobody was asked.
  const sheet = () => document.querySelector('ngb-modal-window')?.textContent ?? '';
  const press = (text: string) => {
    const buttons = [...document.querySelectorAll<HTMLElement>('ngb-modal-window button')];
    buttons.find(({ textContent }) => textContent?.trim() === text)!.click();
  };

  /** Up to the open question. What it gives settles with the check. */
  const ask = async () => {
    await TestBed.inject(Catalogues).loadFormats();
    const checked = service.areWorkingHoursEmpty('3');
    server.next(settingsRequest).flush(open);
    await settled();
    server.next(juneRequest).flush({ data: [employee('8'), employee('9')] });
    await vi.waitFor(() => expect(sheet()).toContain('JUNE'));
    // Wrapped in an object, since an async function that returned the promise itself would wait
    // for it, and it cannot settle before a button is pressed.
    return { checked };
  };

  it('runs once a day where the calendar asks, and always elsewhere', async () => {
    // Returns how many requests went out at once: one for a look at the location, none during the
    // pause. With online booking off the check ends after the settings, but still notes the time.
    const check = async (checkTime: boolean) => {
      const checked = service.areWorkingHoursEmpty('3', checkTime);
      const count = server.requests().length;
      if (count) server.next(settingsRequest).flush(settings({ enabled: false }));
      await checked;
      return count;
    };
    expect(await check(true)).toBe(1);
    // 1439 minutes after the first look, one short of the 1440 that must pass.
    at('2024-05-16T09:59:00Z');
    expect(await check(true)).toBe(0);
    // Ignores the pause but notes its own time, so the day is counted anew from here.
    expect(await check(false)).toBe(1);
    // Exactly 1440 minutes after that look, which is enough for the next one.
    at('2024-05-17T09:59:00Z');
    expect(await check(true)).toBe(1);
  });

  it('asks nobody who may not change schedules', async () => {
    TestBed.inject(SessionService).hasPermission = () => false;
    await service.areWorkingHoursEmpty('3');
    // The time is not noted either, so somebody without the permissions does not use up the day's
    // look for a colleague at the same browser.
    expect([server.requests(), localStorage.length]).toEqual([[], 0]);
  });

  it('is content with one shift, and with nobody to give shifts to', async () => {
    // One shift of one employee is enough for the month to count as filled. The empty list needs
    // its own case, since a test of every employee would hold for a list without any.
    for (const data of [[employee('8'), employee('9', ['1'])], []]) {
      const checked = service.areWorkingHoursEmpty('3');
      server.next(settingsRequest).flush(open);
      await settled();
      server.next(juneRequest).flush({ data });
      await checked;
      expect(sheet()).toBe('');
    }
  });

  it('leads to the shifts of the empty month', async () => {
    // Replaced, so that the test sees what the editor is called with and does not open it.
    const editor = vi.spyOn(TestBed.inject(WorkingHoursService), 'openEmployeeForm').mockResolvedValue(undefined);
    const { checked } = await ask();
    press('Set work schedule');
    await checked;
    expect(editor).toHaveBeenCalledWith(null, '2024-06-01');
  });

  it('offers a new business its first two months, also while nobody books online', async () => {
    TestBed.inject(DateTimeService).setTimezone('Europe/Sofia');
    // In Sofia it is already 00:30 on 1 June. The two months are therefore June and July, not May
    // and June.
    at('2024-05-31T21:30:00Z');
    // Not awaited, because the question stays unanswered until the cleanup closes the dialog.
    void service.offerFirstMonths('3');
    server.next(settingsRequest).flush(settings({ enabled: false }));
    await settled();
    server.next(juneRequest.replace('2024-06-30', '2024-07-31')).flush({ data: [employee('8')] });
    // With online booking off the sheet speaks of the calendar, not of free slots for clients.
    await vi.waitFor(() => expect(sheet()).toContain('Without it the calendar shows that nobody works.'));
  });

  describe('can give everybody the opening hours of the location,', () => {
    const hoursRequest = 'GET v1/locations/3?fields[locations]=workingHours&include=workingHours';
    const batch = 'POST v1/working-hours/batch/update';
    // Numbers the hours h0, h1 and so on, to tie the relationship to the included records. Called
    // without hours it gives a location that has none.
    const location = (...hours: object[]) => ({
      data: {
        type: 'locations',
        id: '3',
        relationships: {
          workingHours: { data: hours.map((_, index) => ({ type: 'working-hours', id: `h${index}` })) },
        },
      },
      included: hours.map((attributes, index) => ({ type: 'working-hours', id: `h${index}`, attributes })),
    });
    const toasts = () =>
      TestBed.inject(ToastService)
        .toasts()
        .map(({ message }) => message);

    it('weekday by weekday', async () => {
      const { checked } = await ask();
      press('Use from location');
      // Day 0 is Sunday and day 6 Saturday. June 2024 begins on a Saturday and ends on a Sunday,
      // so each of the two occurs five times.
      server
        .next(hoursRequest)
        .flush(location({ day: 0, start: '10:00', end: '14:00' }, { day: 6, start: '09:00', end: '17:00' }));
      await checked;
      // The check settles once the copying has begun; the message of success waits for the answer
      // to the batch.
      expect(toasts()).toEqual(['Location`s work schedule is being copied...']);

      const request = server.next(batch);
      const { data } = request.request.body as { data: Batch };
      expect([data.start, data.end, data.location_id]).toEqual(['2024-06-01 00:00:00', '2024-06-30 23:59:59', '3']);
      // The ids arrive as texts and are sent as numbers.
      expect(data.resources.map(({ id }) => id)).toEqual([8, 9]);
      const sundays = ['02', '09', '16', '23', '30'].map((day) => `2024-06-${day} 10:00:00`);
      const saturdays = ['01', '08', '15', '22', '29'].map((day) => `2024-06-${day} 09:00:00`);
      const shifts = data.resources[1]!.relationships.workingHours.data;
      // The shifts follow the order of the opening hours, not of the dates: first all Sundays,
      // then all Saturdays.
      expect(shifts.map(({ attributes }) => attributes.start)).toEqual([...sundays, ...saturdays]);
      request.flush({ data: null });
      expect(toasts()).toContain('The work schedule was saved successfully!');
    });

    it.each([
      ['but not when it has none', 200, ['This location has no work schedule. Create one.']],
      ['but not while nobody knows them', 500, []],
    ])('%s', async (_, status, messages) => {
      vi.spyOn(console, 'error').mockReturnValue();
      const { checked } = await ask();
      press('Use from location');
      server.next(hoursRequest).flush(location(), { status, statusText: 'Answer' });
      await checked;
      // In both cases the check settles and no batch is sent. Only the location known to have no
      // hours brings a message; the failed request is merely logged.
      expect([toasts(), server.requests()]).toEqual([messages, []]);
    });
  });
});

/**
 * Names just the parts of the request body that the test reads.
 */
interface Batch {
  start: string;
  end: string;
  location_id: string;
  resources: { id: number; relationships: { workingHours: { data: { attributes: { start: string } }[] } } }[];
}
