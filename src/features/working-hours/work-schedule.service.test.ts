/*
 * Checks what the service for whole schedules sends and what it does with the answers. Requests
 * end up in a test server, where `next` fetches one by its method and path and `flush` answers it
 * by hand, so a test can also look at the time before the answer. Shifts go through `workedIn`
 * first, which tests the way from the marks to the request as a whole. The last test needs no
 * request and looks at `ScheduleMonth` alone.
 */
import { TestBed } from '@angular/core/testing';
import { EmployeesService } from '../../records/staff/employee';
import { FileSaver } from '../../core/platform/file-saver';
import { startServices } from '../../testing/records';
import { periodKey, ScheduleMonth, workedIn } from './schedule';
import { WorkScheduleService } from './work-schedule.service';

describe('work schedules', () => {
  let server: ReturnType<typeof startServices>;
  let schedules: WorkScheduleService;
  beforeEach(() => {
    server = startServices();
    schedules = TestBed.inject(WorkScheduleService);
  });
  // Runs after a failed test too, so the fixed date never reaches the next one.
  afterEach(() => vi.useRealTimers());

  const day = periodKey(['08:00', '17:00']);
  const link = (type: string, id: string) => ({ data: { id, type } });

  it('send weekly hours by weekday, and an empty list for locations without any', () => {
    // Half an hour before midnight in UTC: a clock ahead of UTC by an hour already shows the 20th,
    // so the expected 19th proves that the date is taken in UTC. Only `Date` is replaced, timers
    // go on as usual.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-19T23:30:00Z') });
    // The day marked `false` must not become a shift, and location 4 must still be sent, since an
    // empty list is what removes its saved hours.
    schedules.saveLocationHours(workedIn({ 3: { [day]: { '2026-12-14': true, '2026-12-15': false } }, 4: {} }));

    const body: unknown = server.next('POST v1/working-hours/batch/update').request.body;
    // The marked 2026-12-14 is a Monday, hence 1. Its date is not sent; both times carry the date
    // of today instead.
    const attributes = {
      day: 1,
      start: '2026-12-19 08:00:00',
      end: '2026-12-19 17:00:00',
      working_hour_type: 'work',
    };
    const data = [{ type: 'working-hours', attributes, relationships: { location: link('locations', '3') } }];
    expect(body).toEqual({
      data: {
        resources: [
          { id: '3', type: 'locations', relationships: { workingHours: { data } } },
          { id: '4', type: 'locations', relationships: { workingHours: { data: [] } } },
        ],
      },
    });
  });

  it('send the shifts of a month as dates, and lists of employees are asked for anew', () => {
    // The service gets this same instance from the injector, so the spy sees its calls.
    const stale = vi.spyOn(TestBed.inject(EmployeesService), 'markStale');
    // Any date names its month: the 14th becomes the whole of February, which has 29 days in 2024.
    schedules.saveShifts(new ScheduleMonth('2024-02-14'), '3', workedIn({ 8: { [day]: { '2024-02-29': true } } }));

    const request = server.next('POST v1/working-hours/batch/update');
    const attributes = { start: '2024-02-29 08:00:00', end: '2024-02-29 17:00:00', working_hour_type: 'work' };
    const relationships = { location: link('locations', '3'), employee: link('employees', '8') };
    const data = [{ type: 'working-hours', attributes, relationships }];
    expect(request.request.body).toEqual({
      data: {
        start: '2024-02-01 00:00:00',
        end: '2024-02-29 23:59:59',
        location_id: '3',
        resources: [{ id: '8', type: 'employees', relationships: { workingHours: { data } } }],
      },
    });
    // Lists that were loaded again before the answer could still get the old shifts, so nothing is
    // stale until then.
    expect(stale).not.toHaveBeenCalled();
    request.flush({ data: null });
    expect(stale).toHaveBeenCalledOnce();
  });

  it('end a night shift on the next day', () => {
    // "06:00" is not greater than "22:00" as text, so the end moves on by one day, here across the
    // end of a month.
    const nights = { [periodKey(['22:00', '06:00'])]: { '2024-02-29': true } };
    schedules.saveShifts(new ScheduleMonth('2024-02-14'), '3', workedIn({ 8: nights }));

    const body = JSON.stringify(server.next('POST v1/working-hours/batch/update').request.body);
    // Compares text, so it also depends on `start` being written directly before `end`.
    expect(body).toContain('"start":"2024-02-29 22:00:00","end":"2024-03-01 06:00:00"');
  });

  it('are mailed for one employee and to one', () => {
    // The third argument tells whose shifts are mailed, with null for everybody, the fourth who
    // gets them.
    schedules.send(new ScheduleMonth('2024-05-01'), '3', null, '8');
    expect(server.next('POST v1/working-hours/send').request.body).toEqual({
      location_id: '3',
      year: '2024',
      month: '5',
      for_employee_id: null,
      to_employee_id: '8',
    });
  });

  it.each([
    ['all employees', null, '', 'all-employees-working-hours.pdf'],
    ['an employee', 'Petrova', '&employee_id=8', 'Ana Petrovaworking-hours.pdf'],
    ['an employee without a last name', '', '&employee_id=8', 'Anaworking-hours.pdf'],
  ])('are printed for %s', async (_, lastName, parameter, name) => {
    const save = vi.spyOn(TestBed.inject(FileSaver), 'save').mockResolvedValue();
    const employee = TestBed.inject(EmployeesService).new();
    employee.id = '8';
    // In the table null stands for no employee at all and "" for one without a last name, which
    // becomes null only here.
    Object.assign(employee.attributes, { first_name: 'Ana', last_name: lastName || null });
    // Not awaited yet: the promise waits for the answer that the next line gives.
    const done = schedules.download(new ScheduleMonth('2024-12-01'), '3', lastName === null ? null : employee);
    server.next(`GET v1/working-hours/download?year=2024&month=12&location_id=3${parameter}`).flush(new ArrayBuffer(4));
    await done;

    const [file, fileName] = save.mock.calls[0]!;
    expect([fileName, file.type, file.size]).toEqual([name, 'application/pdf', 4]);
  });

  it('know the days and both ends of their month', () => {
    const month = new ScheduleMonth('2024-06-01');
    expect([month.days().length, month.days()[0], month.days().at(-1)]).toEqual([30, '2024-06-01', '2024-06-30']);
    // The end is the last millisecond of the month, not the start of the next one.
    expect(month.between()).toEqual(['2024-06-01T00:00:00.000Z', '2024-06-30T23:59:59.999Z']);
  });
});
