/*
 * Ties the calendar page together: events, changed records, the address and the user's clicks
 * become loads, which CalendarReload carries out and writes into the shared CalendarState. Once
 * the settings are ready, the session's location is taken over, and only then is the address
 * listened to, which starts the loading. A later change of day or location goes into the state
 * before the reload, because a load reads from there what to ask for. When bookings have come, the
 * grid is scrolled, but not again for the same target.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  effect,
  inject,
  Injector,
  untracked,
  viewChild,
  type OnDestroy,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { filter, merge } from 'rxjs';
import { DateFormats } from '../../core/time/date-formats.enum';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { AppEventsEnum } from '../../core/events/app-events.enum';
import { EventQueueService } from '../../core/events/event-queue.service';
import { TopMenuService } from '../../kit/page/top-menu.service';
import { Logger } from '../../core/log/logger';
import { SessionService } from '../../session/session.service';
import { DateTimeService } from '../../core/time/date-time.service';
import { followChanges } from '../../json-api/record-changes';
import { dayOf, minutesOf } from '../../core/time/plain-time';
import { SalesService } from '../../records/sales/sale';
import { AppointmentsService } from '../../records/appointments/appointment';
import { AppointmentClientsService } from '../../records/appointments/appointment-client';
import type { Employee } from '../../records/staff/employee';
import type { Location } from '../../records/business/location';
import type { Resource } from '../../records/services/resource';
import { WorkingHoursService } from '../../records/staff/working-hour';
import { CalendarAddress } from './calendar-address';
import { isEmployee, type CalendarColumn, type CalendarEvent } from './calendar-entries';
import { CalendarRefresh } from './calendar-refresh';
import { CalendarReload } from './calendar-reload';
import { CalendarState } from './calendar-state';
import { ColumnLoader } from './column-loader';
import { ColumnMenu } from './column-menu';
import { EventLoader } from './event-loader';
import { type CalendarGridComponent, type GridSlot } from './grid/calendar-grid.component';
import { NextBooking } from './next-booking';
import { SettingsChanger } from './settings-changer';
import { CalendarSettingsService } from './shared/calendar-settings.service';

/** The page that everybody starts on: a day or a week of the location, from which bookings are made and opened. */
@Component({
  selector: 'app-calendar',
  standalone: false,
  templateUrl: './calendar.component.html',
  styleUrl: './calendar.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.is-refreshing]': 'loader.isRefreshing()' },
  providers: [
    CalendarAddress,
    CalendarRefresh,
    CalendarReload,
    CalendarState,
    ColumnLoader,
    ColumnMenu,
    EventLoader,
    NextBooking,
    SettingsChanger,
  ],
})
export class CalendarComponent implements OnInit, OnDestroy {
  private readonly logger = new Logger('CalendarComponent');
  private readonly dates = inject(DateTimeService);
  private readonly session = inject(SessionService);
  private readonly appointments = inject(AppointmentsService);
  private readonly workingHours = inject(WorkingHoursService);
  private readonly address = inject(CalendarAddress);
  protected readonly loader = inject(CalendarReload);
  private readonly nextBooking = inject(NextBooking);
  protected readonly settings = inject(CalendarSettingsService);
  protected readonly state = inject(CalendarState);
  protected readonly menu = inject(ColumnMenu);
  protected readonly changer = inject(SettingsChanger);
  protected readonly icons = IconsEnum;
  private readonly grid = viewChild<CalendarGridComponent>('grid');
  /** What the grid was scrolled for: a reload leaves it where the user has scrolled it. */
  private scrolledFor = '';
  /**
   * True while an appointment's view is open. Its closing reloads anyway, so a change of
   * appointment clients meanwhile needs no load of its own.
   */
  private isViewing = false;

  constructor() {
    inject(TopMenuService).setTitle('Calendar');
    // A provider is built only when something injects it, so this call is enough to bring it to
    // life and no reference is kept.
    inject(CalendarRefresh);
    const events = inject(EventQueueService);
    events
      .on(AppEventsEnum.CalendarChange)
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.loader.reload(true));
    // Whoever books publishes an event, but not after an answer that got lost.
    followChanges([this.appointments, this.workingHours, inject(SalesService)], ({ kind }) => {
      // Forced, because working hours may be what changed, and the employees of a week loaded a
      // moment ago would not be asked for again.
      if (kind === 'unknown') void this.loader.reload(true);
    });
    // What was chosen in a view may be saved after it has closed.
    followChanges([inject(AppointmentClientsService)], () => {
      if (!this.isViewing) void this.loader.reload();
    });
    events
      .on<Location>(AppEventsEnum.LocationChanged)
      .pipe(takeUntilDestroyed())
      .subscribe(({ payload }) => payload && this.followLocation(payload));
    const injector = inject(Injector);
    // The grid waits for the opening hours, which may come last.
    const gridShown = toObservable(this.grid).pipe(filter(() => this.state.isLoaded()));
    // Either can come last: the bookings while the grid already stands, or the grid after the
    // bookings. Scrolling waits for the next render, so that it meets the new columns. The
    // injector is passed on because a subscriber runs outside the injection context.
    merge(this.loader.eventsShown, gridShown)
      .pipe(takeUntilDestroyed())
      .subscribe(() => afterNextRender(() => this.scrollToNews(), { injector }));
    effect(() => {
      // A new grid begins at the present time.
      const grid = this.grid();
      // Untracked, since scrolling reads the clock signals: otherwise each tick of the clock would
      // run the effect again and pull the grid away from where the user has scrolled it.
      if (grid) untracked(() => this.scrollToPresent(grid));
    });
  }

  ngOnInit(): void {
    this.start().catch((err: unknown) => this.logger.error('err', err));
  }

  /**
   * The settings are not among this component's providers, so what was picked here would stay in
   * them after the page has closed.
   */
  ngOnDestroy(): void {
    this.settings.currentDate = null;
    this.settings.clearTime();
    this.settings.clearDatePickedResource();
  }

  /** The device's settings come first: otherwise the first load is for a view that nobody has chosen. */
  private async start(): Promise<void> {
    await this.settings.ready;
    const location = this.session.location();
    if (!location) return;
    void this.loader.takeLocation(location);
    // Subscribed after the location is set, so that the first reload knows its place. Without a
    // date in the address, the state keeps its day.
    this.address.opened.subscribe(() => {
      const { date } = this.state.stateParams;
      if (date) this.state.date.set(date);
      void this.loader.reload();
    });
  }

  /** Only an available location can be chosen. */
  protected chooseLocation(id: string): void {
    const location = this.session.availableLocations().find(id);
    if (!location) return;
    this.followLocation(location);
    this.settings.location = location;
  }

  /** The booking form and others may change it too. */
  private followLocation(location: Location): void {
    // The place already shown needs no second load. Before start() has set a location there is
    // nothing to replace.
    if (!this.state.location() || location.id === this.state.location()?.id) return;
    // takeLocation sets the new location before it first waits, so the reload below already asks
    // for the right place while the opening times are still on their way.
    void this.loader.takeLocation(location);
    void this.loader.reload();
  }

  protected show(date: string): void {
    // Read before the date changes: in a week view another day of the same week needs no load.
    // With weeks from Monday, going from 2024-03-05 to 2024-03-07 leaves the days at 4 to 10
    // March.
    const before = this.state.days().join();
    this.state.date.set(this.dates.plainDay(date)?.isValid() ? date : this.state.today());
    this.address.forgetDate();
    if (this.state.days().join() !== before) void this.loader.reload();
  }

  protected async book({ column, day, minutes }: GridSlot<CalendarColumn>): Promise<void> {
    // Where the bookings are not known, a taken slot looks free.
    if (!this.state.isLoaded()) return;
    const open = () => {
      this.settings.datePickedResource = column.record;
      return this.appointments.openAppointmentsTypeForm(null, null, false);
    };
    await this.nextBooking.openOn(day, open, minutes).catch(this.dismissed);
  }

  protected async open(event: CalendarEvent): Promise<void> {
    if ('booked' in event) {
      // A rejected view is caught in the next statement, so the flag is reset and the calendar
      // reloads however the view ends.
      this.isViewing = true;
      await this.appointments.openAppointmentView(String(event.booked.attributes.appointment_id)).catch(this.dismissed);
      this.isViewing = false;
      return this.loader.reload();
    }
    // Its form tells of what it has changed.
    await this.workingHours.openEmployeeBreaksForm(event.blockedTime.id).catch(this.dismissed);
  }

  protected pictureOf(record: Employee | Resource | null): string {
    return (record && isEmployee(record) && record.getAvatarThumbUrl()) || 'assets/images/logo.svg';
  }

  protected readonly dayTitle = (day: string): string =>
    this.dates.plainDay(day)!.locale(this.dates.locale()).format(DateFormats.short_day_date);

  /**
   * An arrow function, because it is handed to catch without its object. Closing a form may
   * reject; that is only logged, and the caller goes on.
   */
  private readonly dismissed = (reason: unknown): void => this.logger.debug('dismissed', reason);

  /** To the appointment that a link points at, or on another day to the present time of day. Once for each. */
  private scrollToNews(): void {
    const { appointmentId } = this.state.stateParams;
    const [first] = this.state.days();
    // A null appointment joins as an empty text, so a plain day still makes a target of its own.
    // Only the last target is remembered: coming back to an earlier day counts as new.
    const target = [first, this.settings.initialView, appointmentId].join();
    const grid = this.grid();
    if (!grid || target === this.scrolledFor) return;
    const pointedAt = this.state
      .booked()
      .filter(({ classNames }) => classNames?.includes('highlighted'))
      .at(-1);
    // An earlier answer may lack it.
    if (appointmentId && !pointedAt && !this.state.isLoaded()) return;
    // Set only after the check above, so that a linked appointment missing from an early answer is
    // looked for again in the next one.
    this.scrolledFor = target;
    if (pointedAt) {
      // Half an hour earlier, to leave some room above the booking: one at 09:30 is minute 570,
      // and the grid goes to 540, which is 09:00.
      grid.scrollToTime(minutesOf(pointedAt.start) - 30);
      grid.scrollToColumn(dayOf(pointedAt.start), pointedAt.columns[0]);
    } else if (!appointmentId && first !== this.state.today()) this.scrollToPresent(grid);
  }

  private scrollToPresent(grid: CalendarGridComponent): void {
    grid.scrollToTime(minutesOf(this.state.now()), 0.25);
    grid.scrollToColumn(this.state.today());
  }
}
