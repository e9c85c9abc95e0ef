/*
 * Checks what CalendarSettingsService reads from the device and keeps there, when the user's
 * profile overrules it, and how a picked day and time become the start of a booking. The storage
 * is cleared before each test, and the tests call `start` themselves, so they can put values on
 * the device first or let a profile arrive while it is being read. What was kept is read back
 * under the namespace that the service uses.
 */
import { TestBed } from '@angular/core/testing';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { CurrentSession } from '../../../core/session/current-session';
import { StorageService } from '../../../core/storage/storage.service';
import { dayjs } from '../../../core/time/dayjs';
import { AppointmentsService } from '../../../records/appointments/appointment';
import { BaseCollection } from '../../../json-api/base-collection';
import { EmployeesService, type Employee } from '../../../records/staff/employee';
import { SettingsService } from '../../../records/setting';
import { startServices, startSession } from '../../../testing/records';
import { UsersService } from '../../../records/users/user';
import { CalendarSettingsService } from './calendar-settings.service';
import { CalendarViewByEnum, CalendarViewEnum } from './calendar-view.enum';

describe('CalendarSettingsService', () => {
  let server: ReturnType<typeof startServices>;
  beforeEach(() => {
    localStorage.clear();
    server = startServices();
  });
  afterEach(() => vi.useRealTimers());

  // Constructing the service starts the reading, so whatever the device should hold has to be
  // stored before this call.
  const start = async () => {
    const settings = TestBed.inject(CalendarSettingsService);
    await settings.ready;
    return settings;
  };
  // Null stands for a name that was never stored.
  const stored = (name: string) => TestBed.inject(StorageService).get(name, null, 'CalendarSettingsService');
  const signIn = (values: Record<string, unknown>) => {
    const user = TestBed.inject(UsersService).new();
    user.relationships.settings.data = Object.entries(values).map(([key, value]) => {
      const setting = TestBed.inject(SettingsService).new();
      Object.assign(setting.attributes, { group: 'calendar', key, value });
      return setting;
    });
    // The user must be set before the event goes out, because the service ignores the payload and
    // reads its user from the session.
    TestBed.inject(CurrentSession).user.set(user);
    TestBed.inject(EventQueueService).publish(AppEventsEnum.ProfileLoaded, user);
  };

  it('starts with what the device has kept', async () => {
    const device = TestBed.inject(StorageService);
    await device.set('slotDuration', '00:30:00', 'CalendarSettingsService');
    await device.set('initialView', 'listWeek', 'CalendarSettingsService');

    // The view and the hours were not stored, so their defaults remain.
    expect(await start()).toMatchObject({
      slotDuration: '00:30:00',
      initialView: 'listWeek',
      viewBy: 'employees',
      outsideWorkingHours: 2,
    });
  });

  // Minutes are turned into a text and kept: 90 becomes "01:30:00". A text with colons takes
  // effect too, and reads as 20 minutes, but nothing reaches the device, hence the null.
  it.each([
    [90, '01:30:00', 90, '01:30:00'],
    [5, '00:05:00', 5, '00:05:00'],
    ['00:20:00', '00:20:00', 20, null],
  ])('a slot length of %s is kept when it came in minutes', async (length, text, minutes, kept) => {
    const settings = await start();
    settings.slotDuration = length;

    expect([settings.slotDuration, settings.slotDurationAsMinutes]).toEqual([text, minutes]);
    expect(await stored('slotDuration')).toBe(kept);
  });

  it('takes over the settings of the dialog and keeps them', async () => {
    const settings = await start();
    const picks = new BaseCollection<Employee>();
    picks.data = [TestBed.inject(EmployeesService).new()];
    // `fill` goes through the setters, so the view and the hours are stored on the device as well.
    settings.fill({ initialView: CalendarViewEnum.listDay, selectedEmployees: picks, outsideWorkingHours: 4 });

    expect(settings.initialView).toBe('listDay');
    expect([await stored('initialView'), await stored('outsideWorkingHours')]).toEqual(['listDay', 4]);
    // By default the columns are employees, so `resources` gives the very collection that was
    // filled in. After the switch below it gives the one for resources, which is still empty.
    expect(settings.resources).toBe(picks);
    settings.viewBy = CalendarViewByEnum.resources;
    expect(settings.resources.data).toEqual([]);
  });

  // The text "0" must give Sunday and not fall back to Monday, which is 1. A null counts as a
  // missing setting, since `Number(null)` would turn it into 0. Without a value from the profile
  // the 5 hours of the device stay.
  it.each([
    ['numbers that came as texts', { week_start_day: '0', outside_working_hours: '3' }, 0, 3],
    ['no such settings', {}, 1, 5],
    ['settings without a value', { week_start_day: null, outside_working_hours: null }, 1, 5],
  ])('follows the profile with %s', async (_, values, firstDay, hours) => {
    // 5 differs from the default of 2, so the result tells which of the two was used.
    await TestBed.inject(StorageService).set('outsideWorkingHours', 5, 'CalendarSettingsService');
    // The profile comes while the device is still being read.
    const starting = start();
    // The event sets 3 hours while the read is under way. The read then finds that the value is no
    // longer the 2 it began with and does not overwrite it.
    signIn(values);
    const settings = await starting;

    expect([settings.firstDay, settings.outsideWorkingHours]).toEqual([firstDay, hours]);
    expect(await stored('outsideWorkingHours')).toBe(hours);
  });

  it.each([
    ['forgets the picked time', true],
    ['keeps the time that was picked a moment ago', false],
  ])('a new booking %s when clearTime is %s', async (_, clearTime) => {
    const settings = await start();
    // Only the time is picked, as that is what `clearTime` is about.
    settings.currentTime = dayjs.utc('2024-05-10T09:00');
    startSession();
    const appointments = TestBed.inject(AppointmentsService);
    // Keeps the form itself from opening; the test is about what happens before it.
    vi.spyOn(appointments, 'openAppointmentsForm').mockResolvedValue();
    const opened = appointments.openAppointmentsTypeForm(null, null, clearTime);
    // The call waits for this answer, so it must be given before `opened` is awaited.
    server.next(server.requests()[0]!).flush({ data: [] });
    await opened;

    expect(settings.currentTime === null).toBe(clearTime);
  });

  describe('what was picked for a booking', () => {
    const digits = (settings: CalendarSettingsService) => settings.getAssembledDateTime().format('YYYY-MM-DDTHH:mm');

    it('is the present moment until something is picked, and again afterwards', async () => {
      // Only `Date` is faked. Timers stay real, so awaiting the service works as usual.
      vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 2, 4, 23, 50) });
      const settings = await start();
      // Midnight passes after the service was created, so a day remembered at the start would give
      // 4 March.
      vi.setSystemTime(new Date(2024, 2, 5, 8, 15));
      expect(digits(settings)).toBe('2024-03-05T08:15');

      settings.currentDate = dayjs.utc('2024-05-31');
      // The day is the picked one, the time of day still the present one: midnight plus 8 hours
      // and 15 minutes.
      expect(digits(settings)).toBe('2024-05-31T08:15');
      settings.currentTime = dayjs.utc('2024-05-31T10:30');
      expect(digits(settings)).toBe('2024-05-31T10:30');
      settings.clearTime();
      // Only the time is forgotten; the picked day stays until it is set to null.
      expect(digits(settings)).toBe('2024-05-31T08:15');
      settings.currentDate = null;
      expect(digits(settings)).toBe('2024-03-05T08:15');
    });

    // Each of these times is skipped by the clocks somewhere: the first in New York, the second in
    // Helsinki, the third in Auckland. A date held in such a zone would move by an hour.
    it.each(['2024-03-10T02:30', '2024-03-31T03:30', '2024-09-29T02:30'])(
      'keeps its digits on nights when clocks go forward somewhere: %s',
      async (picked) => {
        const settings = await start();
        settings.currentDate = dayjs.utc(picked);
        settings.currentTime = dayjs.utc(picked);
        expect(digits(settings)).toBe(picked);
        // The digits are the same in UTC, so no offset was applied on the way in.
        expect(settings.currentDate.toISOString()).toBe(`${picked}:00.000Z`);
      },
    );
  });
});
