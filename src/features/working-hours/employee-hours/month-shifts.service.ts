import { inject, Injectable } from '@angular/core';
import { last, map, type Observable } from 'rxjs';
import { CurrentSession } from '../../../core/session/current-session';
import { LocationsService } from '../../../records/business/location';
import { EmployeesService, type Employee } from '../../../records/staff/employee';
import type { ScheduleMonth } from '../schedule';
import { planOf, type SchedulePlan } from '../schedule-plan';
import { repeatWeekly, shiftsOf } from '../shift-sources';

/** Who works when at a location, and what a month can be filled from. */
@Injectable({ providedIn: 'root' })
export class MonthShiftsService {
  private readonly employees = inject(EmployeesService);
  private readonly locations = inject(LocationsService);
  private readonly business = inject(CurrentSession).business;

  /** The active employees of the location with their shifts there. */
  load(month: ScheduleMonth, locationId: string): Observable<Employee[]> {
    const request = this.employees.all({
      remotefilter: {
        active: 1,
        location_id: locationId,
        working_hours_between: month.between(),
        working_hours_type: 'work',
        business_id: this.business()?.id,
      },
      page: { number: 1, size: 1000 },
      include: ['workingHours', 'avatar'],
    });
    return request.pipe(
      last(),
      map(({ data }) => data),
    );
  }

  /** Everybody works whenever the location is open. */
  fromLocation(month: ScheduleMonth, locationId: string, employees: readonly Employee[]): Observable<SchedulePlan> {
    return this.locations.get(locationId, { include: ['workingHours'] }).pipe(
      last(),
      map(({ relationships }) => {
        const shifts = repeatWeekly(relationships.workingHours.data, month.days());
        return planOf(employees.map(({ id }) => ({ id, shifts })));
      }),
    );
  }

  /** These people's shifts of the month before, each on the day to which `move` takes it; null where there were none. */
  fromPreviousMonth(
    month: ScheduleMonth,
    locationId: string,
    employees: readonly Employee[],
    move: (day: string, month: ScheduleMonth) => string,
  ): Observable<SchedulePlan | null> {
    const previous = month.previous();
    return this.load(previous, locationId).pipe(
      map((before) => {
        const workers = employees.map(({ id }) => {
          const employee = before.find((other) => other.id === id);
          const shifts = employee ? shiftsOf(employee, previous).shifts : [];
          return { id, shifts: shifts.map((shift) => ({ ...shift, day: move(shift.day, month) })) };
        });
        return workers.some(({ shifts }) => shifts.length) ? planOf(workers) : null;
      }),
    );
  }
}
