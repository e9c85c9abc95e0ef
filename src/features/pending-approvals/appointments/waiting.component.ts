/*
 * Lists the online bookings and lets staff process or edit them. The pages of the list come
 * through `request`, which narrows the query to online bookings and, for staff without the
 * reception permission, to their own. The list loads anew when an appointment changes, when the
 * outcome of a booking's change is unknown, and when an event tells of a change to an online
 * appointment. Editing may first lead to the place of the booking before the form opens.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, startWith, take, throwError, type Observable } from 'rxjs';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { CreatedChannelEnum } from '../../../records/appointments/created-channel.enum';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { PermissionsEnum } from '../../../records/staff/permissions.enum';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { Logger } from '../../../core/log/logger';
import { SessionService } from '../../../session/session.service';
import { ToastService } from '../../../core/toast/toast.service';
import { AppointmentsService } from '../../../records/appointments/appointment';
import { AppointmentClientsService, type AppointmentClient } from '../../../records/appointments/appointment-client';
import { AppointmentStatusesService, type AppointmentStatus } from '../../../records/appointments/appointment-status';
import type { BaseCollection } from '../../../json-api/base-collection';
import { followChanges } from '../../../json-api/record-changes';
import type { ListQuery } from '../../../json-api/request';
import { FilterService } from '../../../kit/filters/filter.service';
import { AppointmentStatusFilter, EmployeeFilter } from '../../../kit/filters/record.filters';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { CalendarLinkService } from '../../calendar/shared/calendar-link.service';
import { PendingList } from '../list/pending-list';
import { bookingIncludes, needToSelectEmployee } from './online-booking';

/** What clients have booked in their own application, for the staff to process. */
@Component({
  selector: 'app-waiting',
  standalone: false,
  templateUrl: './waiting.component.html',
  styleUrl: './waiting.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WaitingComponent implements OnInit {
  protected readonly formats = DateFormats;
  protected readonly icons = IconsEnum;
  protected readonly messageKey = MessageStorageKeysEnum.pendingOnlineAppointments;
  protected readonly message =
    'Your appointment requests from Online booking are processed when the STATUS changes. You can see exactly where the request is in the calendar (calendar icon) or edit (pencil icon).';
  /**
   * Angular templates see only members of the class, so the imported function becomes one.
   */
  protected readonly needToSelectEmployee = needToSelectEmployee;
  protected readonly statuses = signal<readonly AppointmentStatus[]>([]);
  /**
   * The arrow function puts off reading `filters` and `session`, which are initialised further
   * down, until a page is requested.
   */
  protected readonly list = new PendingList<AppointmentClient>((query) => this.request(query));

  private readonly logger = new Logger('Appointment WaitingComponent');
  private readonly destroyRef = inject(DestroyRef);
  private readonly filters = inject(FilterService);
  private readonly session = inject(SessionService);
  private readonly topMenu = inject(TopMenuService);
  private readonly toasts = inject(ToastService);
  private readonly bookings = inject(AppointmentClientsService);
  private readonly appointments = inject(AppointmentsService);
  private readonly appointmentStatuses = inject(AppointmentStatusesService);
  private readonly calendarLink = inject(CalendarLinkService);
  private isEditing = false;

  constructor() {
    followChanges([this.appointments], () => this.list.reload());
    followChanges([this.bookings], ({ kind }) => {
      // A row shows its own new status. When the answer got lost only the server knows it, maybe not before the line is back.
      if (kind !== 'unknown') return;
      // `startWith` reloads at once, and the first `online` event once more; then `take(2)` ends
      // the listening. The callback runs later, outside the constructor's injection context, hence
      // the explicit `destroyRef`.
      fromEvent(window, 'online')
        .pipe(startWith(null), take(2), takeUntilDestroyed(this.destroyRef))
        .subscribe(() => this.list.reload());
    });
    // Clients book and cancel in their own application.
    inject(EventQueueService)
      .on(AppEventsEnum.OnlineAppointmentChanged)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.list.reload());
  }

  ngOnInit(): void {
    this.topMenu.setTitle('Pending appointments');
    // Before `reload`, because `request` reads these filters for the very first page.
    this.filters.init([new AppointmentStatusFilter(), new EmployeeFilter()]);
    this.loadStatusesFromServer();
    this.list.reload();
  }

  /** The form needs a moment to come, and a second tap would open another with the same, soon outdated booking. */
  protected edit({ relationships }: AppointmentClient): void {
    if (this.isEditing) return;
    this.isEditing = true;
    const appointment = relationships.appointment.data;
    const business = appointment?.relationships.business.data;
    // The list holds the bookings of all businesses, the form offers the clients and services of the selected one.
    const isElsewhere = business && business.id !== this.session.business(false)?.id;
    // A booking of business 7 while business 3 is selected goes to its place first, and the form
    // opens only after that. If the move fails no form opens; `finally` frees the flag in either
    // case, or editing would stay blocked.
    (isElsewhere ? this.calendarLink.goToPlaceOf(appointment) : Promise.resolve())
      .then(() => this.appointments.openAppointmentsForm(appointment?.id))
      .catch(() => undefined)
      .finally(() => (this.isEditing = false));
  }

  /** The server alone sets it. */
  protected getCreatedAt({ attributes }: AppointmentClient): string | undefined {
    return (attributes as { created_at?: string }).created_at;
  }

  private loadStatusesFromServer(): void {
    // The list does not wait for this. When it fails the error is only logged and `statuses` stays
    // empty.
    this.appointmentStatuses
      .all({ ttl: 600, store_cache_method: 'compact' })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ({ data }) => this.statuses.set(data),
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  private request(query: ListQuery): Observable<BaseCollection<AppointmentClient>> {
    // Three cases: with the permission the filters stand as chosen; without it the employee's own
    // id is put into them at each request, whatever was chosen before; without an employee account
    // nothing is requested.
    if (!this.session.hasPermission(PermissionsEnum.employeesReception)) {
      const employee = this.session.getEmployee();
      if (!employee) return this.refuse();
      // Neither the address nor the filter dialog shows the bookings of others.
      this.filters.set('employee_id', employee.id);
    }
    // Built after the employee filter is set, or that would be missing. The channel comes last and
    // so wins over a filter of the same name.
    const remotefilter = {
      ...this.filters.getRemoteFilters(),
      created_channel: CreatedChannelEnum.SharedMobileApplication,
    };
    return this.bookings.all({ ...query, include: bookingIncludes, remotefilter });
  }

  /**
   * The toast appears right away, and the list gets an observable that fails, just like a request
   * that went wrong. `never` fits the expected type, since no page is delivered.
   */
  private refuse(): Observable<never> {
    this.toasts.error('You don’t have permission to access');
    return throwError(() => new Error('User doesnt have employee account and permissions'));
  }
}
