import { inject, Injectable } from '@angular/core';
import { lastValueFrom, tap, type Observable } from 'rxjs';
import { PermissionsEnum } from '../../records/staff/permissions.enum';
import { Translator } from '../../core/texts/translator';
import { SessionService } from '../../session/session.service';
import { DateTimeService } from '../../core/time/date-time.service';
import { clockDigits } from '../../core/time/plain-time';
import { ToastService } from '../../core/toast/toast.service';
import { BaseCollection } from '../../json-api/base-collection';
import { EmployeesService, type Employee } from '../../records/staff/employee';
import { ResourcesService, type Resource } from '../../records/services/resource';
import type { WorkingHour } from '../../records/staff/working-hour';
import type { BlockedEvent, CalendarColumn } from './calendar-entries';
import { CalendarState } from './calendar-state';
import { CalendarSettingsService } from './shared/calendar-settings.service';
import { CalendarViewByEnum } from './shared/calendar-view.enum';

/** Tells an answer that a newer reload has overtaken. */
export type IsNewest = () => boolean;

const everyone = { number: 1, size: 1000 };

/** Loads the columns of the calendar: employees with their working and their blocked time, or rooms and chairs. */
@Injectable()
export class ColumnLoader {
  private readonly session = inject(SessionService);
  private readonly dates = inject(DateTimeService);
  private readonly toasts = inject(ToastService);
  private readonly translator = inject(Translator);
  private readonly employees = inject(EmployeesService);
  private readonly resources = inject(ResourcesService);
  private readonly settings = inject(CalendarSettingsService);
  private readonly state = inject(CalendarState);

  /** While it is shown again, its employees need not be asked for again. */
  private loadedEmployeeWeek: number | null = null;

  /** The next load asks the server, whatever was loaded a moment ago. */
  forgetWeek(): void {
    this.loadedEmployeeWeek = null;
  }

  /** Resolves when the server has answered; false when the user may see no columns. */
  async loadResources(isNewest: IsNewest): Promise<boolean> {
    // The session says so, and leads on. Nothing is wrong with the user's rights.
    if (!this.session.business()) return false;
    const own = this.session.hasPermission(PermissionsEnum.employeesReception) ? null : this.session.getEmployee();
    if (own === undefined) {
      this.toasts.error('You don’t have permission to access');
      return false;
    }
    switch (this.settings.viewBy) {
      case CalendarViewByEnum.employees:
        await this.loadEmployees(own, isNewest);
        return true;
      case CalendarViewByEnum.resources:
        await this.loadRooms(isNewest);
        return true;
      default:
        throw new Error(`Unknown viewBy:${String(this.settings.viewBy)}`);
    }
  }

  private async loadEmployees(own: Employee | null, isNewest: IsNewest): Promise<void> {
    if (!own) this.addLinkedEmployees();
    const picks = own ? [own.id] : idsOf(this.settings.selectedEmployees);
    const list = await this.apply(this.requestEmployees(picks), isNewest, (employees) => this.showEmployees(employees));
    if (list.data.length || !isNewest()) return;
    if (!own && picks.length) {
      // They belong to another location, and no list shows them to be unpicked.
      this.settings.selectedEmployees = new BaseCollection<Employee>();
      return this.loadEmployees(own, isNewest);
    }
    // Who is hidden cannot change that, and his bookings have a column all the same.
    if (!own) this.complain('Please add and/or activate employees for the selected location!');
  }

  private async loadRooms(isNewest: IsNewest): Promise<void> {
    const picks = idsOf(this.settings.selectedResources);
    const request = this.resources.all({
      remotefilter: { location_id: this.state.location()?.id, active: 1, ids: picks },
      page: everyone,
      store_cache_method: 'compact',
    });
    const list = await this.apply(request, isNewest, (rooms) => this.showRooms(rooms));
    if (list.data.length || !isNewest()) return;
    if (picks.length) {
      this.settings.selectedResources = new BaseCollection<Resource>();
      return this.loadRooms(isNewest);
    }
    this.complain('Please add and/or activate resources!');
  }

  /** Once, not each time that the same days load again. */
  private complain(message: string): void {
    if (!this.state.isLoaded()) this.toasts.error(message);
  }

  /** A list that is empty before the answer says nothing: what is shown stays. */
  private apply<Row extends Employee | Resource>(
    request: Observable<BaseCollection<Row>>,
    isNewest: IsNewest,
    show: (rows: Row[]) => void,
  ): Promise<BaseCollection<Row>> {
    const shown = request.pipe(
      tap(({ loaded, data }) => {
        if (isNewest() && (loaded || data.length)) show([...data].sort(highestFirst));
      }),
    );
    return lastValueFrom(shown);
  }

  private requestEmployees(ids: string[]): Observable<BaseCollection<Employee>> {
    const [first, last] = [this.state.days()[0]!, this.state.days().at(-1)!].map((day) => this.dates.plainDay(day)!);
    const week = first!.week();
    const ttl = week === this.loadedEmployeeWeek ? 300 : 0;
    const request = this.employees.all({
      remotefilter: {
        location_id: this.state.location()?.id,
        business_id: this.session.business()?.id,
        in_appointments: 1,
        active: 1,
        working_hours_between: [first!.startOf('week').toISOString(), last!.endOf('week').toISOString()],
        ids,
      },
      include: ['workingHours', 'avatar'],
      page: everyone,
      ttl,
      store_cache_method: 'compact',
    });
    return request.pipe(tap(({ loaded }) => loaded && (this.loadedEmployeeWeek = week)));
  }

  private showEmployees(employees: Employee[]): void {
    const blocked: BlockedEvent[] = [];
    const columns = employees.map((employee): CalendarColumn => {
      const hours = employee.relationships.workingHours.data;
      const working = hours.filter((hour) => hour.isWorkingType());
      for (const hour of hours) if (!hour.isWorkingType()) blocked.push(this.addBlockingEvent(hour, employee));
      return {
        id: employee.id,
        title: employee.shortName(),
        record: employee,
        hours: working.map(({ attributes }) => ({
          start: clockDigits(attributes.start),
          end: clockDigits(attributes.end),
        })),
      };
    });
    this.applyResources(columns, blocked);
  }

  private showRooms(rooms: Resource[]): void {
    this.applyResources(
      rooms.map((room) => ({ id: room.id, title: room.attributes.name, record: room })),
      [],
    );
  }

  /** A room may have the id of an employee, whose bookings must not show in its column. */
  private applyResources(columns: CalendarColumn[], blocked: BlockedEvent[]): void {
    if (this.state.columns()[0]?.record?.type !== columns[0]?.record?.type) this.state.booked.set([]);
    this.state.columns.set(columns);
    this.state.blockingEventsContainer.set(blocked);
  }

  private addBlockingEvent(blockedTime: WorkingHour, employee: Employee): BlockedEvent {
    return {
      id: `whb-${blockedTime.id}`,
      start: clockDigits(blockedTime.attributes.start),
      end: clockDigits(blockedTime.attributes.end),
      title: this.translator.translate('calendar_blocked_time'),
      columns: [employee.id],
      blockedTime,
      employee,
    };
  }

  /** A link to an appointment adds its employees to a choice of columns; without a choice all are there already. */
  private addLinkedEmployees(): void {
    const linked = this.state.stateParams.employees?.split(',') ?? [];
    const picked = this.settings.selectedEmployees;
    const missing = new Set(linked.filter((id) => id && !picked.find(id)));
    if (!picked.data.length || !missing.size) return;
    const picks = new BaseCollection<Employee>();
    picks.data = [...picked.data, ...Array.from(missing, (id) => Object.assign(this.employees.new(), { id }))];
    this.settings.selectedEmployees = picks;
  }
}

function idsOf({ data }: { data: { id: string }[] }): string[] {
  return data.map(({ id }) => id);
}

function highestFirst(one: Employee | Resource, other: Employee | Resource): number {
  return other.attributes.order_index - one.attributes.order_index;
}
