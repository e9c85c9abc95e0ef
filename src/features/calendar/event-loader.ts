/*
 * Fetches the bookings of the shown days and turns them into calendar events. `askAhead` may send
 * the request before the columns are known; `loadEvents` builds its own query and takes over the
 * earlier request if both queries are equal as text. The two share `request` and `begun`, which
 * `drop` resets together, so that one request at most is live. The filters depend on the user's
 * permissions and on whether columns are employees or resources, and `needsColumns` has to stay in
 * step with `columnFilters`.
 */
import { inject, Injectable } from '@angular/core';
import { ReplaySubject, Subscription, type Observable } from 'rxjs';
import { Logger } from '../../core/log/logger';
import { PermissionsEnum } from '../../records/staff/permissions.enum';
import { SessionService } from '../../session/session.service';
import { AppointmentServicesService, type AppointmentService } from '../../records/appointments/appointment-service';
import { ExtraTimeTypeEnum } from '../../records/services/extra-time-type.enum';
import type { BaseCollection } from '../../json-api/base-collection';
import type { ListQuery } from '../../json-api/request';
import { clockDigits } from '../../core/time/plain-time';
import { hexToRgbA } from './boxes/hex-to-rgba';
import type { BookedEvent } from './calendar-entries';
import { nobody } from './extra-columns';
import { CalendarState } from './calendar-state';
import { CalendarSettingsService } from './shared/calendar-settings.service';
import { CalendarViewByEnum } from './shared/calendar-view.enum';

/** Loads what is booked on the shown days. */
@Injectable()
export class EventLoader {
  private readonly logger = new Logger('CalendarComponent');
  private readonly session = inject(SessionService);
  private readonly booked = inject(AppointmentServicesService);
  private readonly settings = inject(CalendarSettingsService);
  private readonly state = inject(CalendarState);
  /**
   * Starts as a closed subscription, so that `drop` can unsubscribe before anything was asked.
   */
  private request = Subscription.EMPTY;
  private begun?: { query: string; answers: Observable<BaseCollection<AppointmentService>> };

  /** Asks for the bookings while the columns are on their way, unless the request has to name these. */
  askAhead(): void {
    // Dropping first makes this a fresh request even for an unchanged query. A repeated
    // `loadEvents` alone gets the stored answers replayed.
    this.drop();
    if (!this.needsColumns()) this.ask(this.getQuery(this.columnFilters()));
  }

  /** Only the newest request counts. `show` gets each answer, the last one of which is `loaded`. */
  loadEvents(show: (events: BookedEvent[], loaded: boolean) => void, failed: () => void): void {
    const filters = this.columnFilters();
    // The server takes an empty list of columns for all columns.
    if (Object.values(filters).some((ids) => !ids.length)) {
      this.drop();
      return show([], true);
    }
    const shownRequest = this.ask(this.getQuery(filters)).subscribe({
      next: ({ loaded, data }) => {
        // An empty answer is passed on if it is the last one; before that it says nothing yet
        // about the days.
        if (!loaded && !data.length) return;
        // Read when the answer arrives, because the columns may have come after the request was
        // sent ahead.
        const columns = new Set(this.state.columns().map(({ id }) => id));
        const events = data.map((service) => this.toEvent(service, columns, filters['employee_ids']));
        show(events, loaded);
      },
      error: (err: unknown) => {
        this.logger.debug('err', err);
        failed();
      },
    });
    this.request.add(shownRequest);
  }

  drop(): void {
    this.request.unsubscribe();
    this.begun = undefined;
  }

  /** Takes over the request that was sent ahead, when it is the same one. */
  private ask(wanted: ListQuery): Observable<BaseCollection<AppointmentService>> {
    const query = JSON.stringify(wanted);
    if (this.begun?.query === query) return this.begun.answers;
    // Has to run before `begun` is set, since it clears that field. The `ReplaySubject` below then
    // keeps answers, or an error, that arrive before `loadEvents` subscribes.
    this.drop();
    const answers = new ReplaySubject<BaseCollection<AppointmentService>>();
    this.begun = { query, answers };
    this.request = this.booked.all(wanted).subscribe(answers);
    return answers;
  }

  private getQuery(filters: Record<string, string[]>): ListQuery {
    // The days must be in order and not empty, as the first and the last become the limits.
    // 2024-03-04 to 2024-03-10 asks from 2024-03-04T00:00:00.000Z to 2024-03-10T23:59:59.999Z; a
    // single day serves as both ends.
    const days = this.state.days();
    return {
      remotefilter: {
        location_id: this.state.location()?.id,
        between: [`${days[0]}T00:00:00.000Z`, `${days.at(-1)}T23:59:59.999Z`],
        ...filters,
      },
      page: { number: 1, size: 1000 },
      store_cache_method: 'compact',
      include: [
        ...['servicePrice.service', 'appointment', 'employees.avatar', 'resources'],
        ...['clients.sales', 'clients.client', 'clients.status', 'currency'],
      ],
      fields: {
        'appointment-services': [
          ...['start_at', 'end_at', 'price', 'price_type', 'note', 'duration', 'appointment_id', 'appointment'],
          ...['extra_time_type', 'extra_time_duration'],
          ...['servicePrice', 'clients', 'employees', 'resources', 'currency'],
        ],
        'service-prices': ['name', 'service'],
        'appointment-clients': ['client', 'status', 'sales'],
        'appointment-statuses': ['name'],
        appointments: ['date', 'private_note', 'created_channel', 'appointment_type'],
        employees: ['first_name', 'last_name', 'avatar'],
        resources: ['name'],
        clients: ['first_name', 'last_name'],
        sales: ['total_amount', 'balance'],
        services: ['name', 'color', 'service_type'],
        currencies: ['code'],
      },
    };
  }

  /**
   * True where `columnFilters` puts the column ids into the query: by resources, or for a
   * receptionist who may not see everybody. Also true for other users while the session has no
   * employee, because the filter needs that id.
   */
  private needsColumns(): boolean {
    if (this.settings.viewBy === CalendarViewByEnum.resources) return true;
    const needed = [PermissionsEnum.employeesReception, PermissionsEnum.employeesIndex];
    const [isReceptionist, seesEverybody] = needed.map((permission) => this.session.hasPermission(permission));
    return isReceptionist ? !seesEverybody : !this.session.getEmployee();
  }

  /** Whoever is no receptionist sees his own bookings only. */
  private columnFilters(): Record<string, string[]> {
    const isReceptionist = this.session.hasPermission(PermissionsEnum.employeesReception);
    const own: Record<string, string[]> = isReceptionist ? {} : { employee_ids: [this.session.getEmployee()!.id] };
    const columns = this.state.columns().map(({ id }) => id);
    if (this.settings.viewBy === CalendarViewByEnum.resources) return { ...own, resource_ids: columns };
    if (!isReceptionist) return own;
    if (!this.session.hasPermission(PermissionsEnum.employeesIndex)) return { employee_ids: columns };
    // Without picks the filter is left out, so bookings of employees who have no column come along
    // too.
    const picks = this.settings.selectedEmployees.data.map(({ id }) => id);
    return picks.length ? { employee_ids: picks } : {};
  }

  /** `shown` are the ids of the columns, `asked` those of the employees whose bookings alone were asked for. */
  private toEvent(booked: AppointmentService, shown: ReadonlySet<string>, asked?: string[]): BookedEvent {
    const { attributes, relationships } = booked;
    const service = booked.getRelationService();
    const isByEmployees = this.settings.viewBy === CalendarViewByEnum.employees;
    const { data: employees } = relationships.employees;
    const isWithNobody = isByEmployees && !employees.length;
    const holders = isByEmployees ? employees : relationships.resources.data;
    // These ids also go into the event's id: booking 12 held by 3 and 5 becomes "12-3-5", with
    // nobody "12-nobody". The id therefore changes when the holders do.
    const columns = isWithNobody ? [nobody] : holders.map(({ id }) => id);
    // Employees for whom `extraColumns` has to add a column. If column 1 is shown and a booking
    // belongs to 1 and 2, this gives 2 without a filter, but none when 1 alone was asked for.
    const absent = employees.filter(({ id }) => !shown.has(id) && (!asked || asked.includes(id)));
    // `String` makes a missing appointment the text "undefined", which does not equal an
    // `appointmentId` that is undefined. Without it such bookings would be highlighted.
    const isPointedAt = String(relationships.appointment.data?.id) === this.state.stateParams.appointmentId;
    return {
      id: [booked.id, columns.join('-')].join('-'),
      start: clockDigits(attributes.start_at),
      end: clockDigits(attributes.end_at),
      title: service?.attributes.name ?? '',
      columns,
      booked,
      withoutColumn: isWithNobody ? [null] : isByEmployees ? absent : [],
      classNames: isPointedAt ? 'highlighted' : '',
      reserved: booked.isCancelled() ? undefined : reservedAround(booked),
    };
  }
}

/** Processing time is free for other clients. */
function reservedAround(booked: AppointmentService): BookedEvent['reserved'] {
  const { extra_time_type: type, extra_time_duration } = booked.attributes;
  // 15 minutes of `blockedTimeAfter` give `before` 0 and `after` 15. A null duration becomes 0 and
  // a missing one NaN; both are falsy, so nothing is reserved.
  const minutes = Number(extra_time_duration);
  const before = type === ExtraTimeTypeEnum.blockedTimeBefore ? minutes : 0;
  const after = type === ExtraTimeTypeEnum.blockedTimeAfter ? minutes : 0;
  return before || after
    ? { before, after, color: hexToRgbA(booked.getRelationService()?.attributes.color, 100) }
    : undefined;
}
