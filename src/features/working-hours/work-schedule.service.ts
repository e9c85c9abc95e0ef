import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { lastValueFrom, tap, type Observable } from 'rxjs';
import { DateFormats } from '../../core/time/date-formats.enum';
import { DateTimeService } from '../../core/time/date-time.service';
import { addDays, weekdayOf } from '../../core/time/plain-time';
import { EmployeesService, type Employee } from '../../records/staff/employee';
import { FileSaver } from '../../core/platform/file-saver';
import { sendNow } from '../../json-api/saving/send-now';
import { LocationsService } from '../../records/business/location';
import { WorkingHoursService } from '../../records/staff/working-hour';
import type { ScheduleMonth, Shift, Worked } from './schedule';

const pdf = 'application/pdf';

/** Saves, mails and prints whole schedules. The server replaces what was there before. */
@Injectable({ providedIn: 'root' })
export class WorkScheduleService {
  private readonly http = inject(HttpClient);
  private readonly dates = inject(DateTimeService);
  private readonly files = inject(FileSaver);
  private readonly services = [inject(EmployeesService), inject(LocationsService), inject(WorkingHoursService)];

  /** The weekly hours of locations. */
  saveLocationHours(locations: Worked[]): Observable<unknown> {
    // The server wants a date too, which means nothing: the weekday travels in `day`.
    const today = this.dates.utcTime().format(DateFormats.date_system);
    const resources = locations.map(({ id, shifts }) =>
      entry('locations', id, shifts, (shift) => ({
        attributes: { day: weekdayOf(shift.day), ...timesOf({ ...shift, day: today }) },
        relationships: { location: linkTo('locations', id) },
      })),
    );
    return this.save({ resources });
  }

  /** The shifts of these employees in one month at one location. */
  saveShifts(month: ScheduleMonth, locationId: string, employees: Worked[]): Observable<unknown> {
    const resources = employees.map(({ id, shifts }) =>
      entry('employees', id, shifts, (shift) => ({
        attributes: timesOf(shift),
        relationships: { location: linkTo('locations', locationId), employee: linkTo('employees', id) },
      })),
    );
    return this.save({
      start: month.first.format(DateFormats.date_time_system),
      end: month.last.format(DateFormats.date_time_system),
      location_id: locationId,
      resources,
    });
  }

  /** Mails the shifts of one employee or of all, to one or to all. */
  send(
    month: ScheduleMonth,
    locationId: string,
    forEmployeeId: string | null,
    toEmployeeId: string | null,
  ): Observable<unknown> {
    return sendNow(
      this.http.post<unknown>('v1/working-hours/send', {
        location_id: locationId,
        ...partsOf(month),
        for_employee_id: forEmployeeId,
        to_employee_id: toEmployeeId,
      }),
    );
  }

  /** Gives the user a PDF of the shifts of one employee or of all. */
  async download(month: ScheduleMonth, locationId: string, employee: Employee | null = null): Promise<void> {
    const params = {
      ...partsOf(month),
      location_id: locationId,
      ...(employee && { employee_id: employee.id }),
    };
    const bytes = await lastValueFrom(
      this.http.get('v1/working-hours/download', { params, headers: { Accept: pdf }, responseType: 'arraybuffer' }),
    );
    const owner = employee ? employee.names() : 'all-employees-';
    await this.files.save(new Blob([bytes], { type: pdf }), `${owner}working-hours.pdf`);
  }

  private save(data: object): Observable<unknown> {
    return sendNow(
      this.http
        .post<unknown>('v1/working-hours/batch/update', { data })
        .pipe(tap(() => this.services.forEach((service) => service.markStale()))),
    );
  }
}

function entry(type: string, id: string | number, shifts: Shift[], describe: (shift: Shift) => object) {
  const data = shifts.map((shift) => ({ type: 'working-hours', ...describe(shift) }));
  return { id, type, relationships: { workingHours: { data } } };
}

/** Nobody can plan a night shift here, yet one that came from elsewhere still has to end on the next day. */
function timesOf({ day, start, end }: Shift) {
  const lastDay = end > start ? day : addDays(day, 1);
  return { start: `${day} ${start}:00`, end: `${lastDay} ${end}:00`, working_hour_type: 'work' };
}

function linkTo(type: string, id: string | number) {
  return { data: { id: String(id), type } };
}

function partsOf({ first }: ScheduleMonth) {
  return { year: first.format('YYYY'), month: first.format('M') };
}
