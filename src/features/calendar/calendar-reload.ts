import { DestroyRef, inject, Injectable, Injector, signal } from '@angular/core';
import { lastValueFrom, Subject, tap } from 'rxjs';
import { Logger } from '../../core/log/logger';
import { minutesOf } from '../../core/time/plain-time';
import { LocationsService, type Location } from '../../records/business/location';
import type { BookedEvent } from './calendar-entries';
import { CalendarState } from './calendar-state';
import { ColumnLoader } from './column-loader';
import { EventLoader } from './event-loader';
import { NextBooking } from './next-booking';
import { Reconnection } from './reconnection';
import { quietly } from '../../json-api/guarding';
import { CalendarSettingsService } from './shared/calendar-settings.service';

/** What the user waits for: a failure is told. */
const aloud: typeof quietly = (send) => send();

/** Loads what the calendar shows. Reloads may overlap: only the newest one changes what is on the screen. */
@Injectable()
export class CalendarReload {
  /** After each answer with bookings. */
  readonly eventsShown = new Subject<void>();
  /** Something is still to come, if only the connection. */
  isBusy = false;
  /** Nobody waits for what is on its way. */
  readonly isRefreshing = signal(false);
  /** When the server was asked for the bookings on the screen. */
  askedAt = 0;

  private readonly logger = new Logger('CalendarComponent');
  private readonly locations = inject(LocationsService);
  private readonly injector = inject(Injector);
  private readonly settings = inject(CalendarSettingsService);
  private readonly state = inject(CalendarState);
  private readonly columns = inject(ColumnLoader);
  private readonly events = inject(EventLoader);
  private readonly nextBooking = inject(NextBooking);
  private readonly reconnection = new Reconnection();
  private newest = 0;
  private lacksOpenings = false;
  /** After a failed load the last full one is shown again. */
  private goBack: () => void = () => undefined;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.newest++;
      this.events.drop();
      this.reconnection.stop();
    });
  }

  /** Settles when the columns are there. `forced` asks the server even for employees that were loaded a moment ago. */
  reload(forced = false, send = aloud): Promise<void> {
    if (forced) {
      this.columns.forgetWeek();
      this.state.loaded.set('');
    }
    this.isRefreshing.set(false);
    return this.load(
      () => true,
      () => this.fail(),
      send,
    );
  }

  /** Looks for what others have changed. It shows nothing that `mayShow` refuses, and a failure changes nothing. */
  async refresh(mayShow: () => boolean): Promise<void> {
    const repeat = () => {
      this.isRefreshing.set(false);
      this.isBusy = true;
      this.reconnection.wait(() => void this.refresh(mayShow));
    };
    // After a device has slept its network needs a moment.
    if (!navigator.onLine) return repeat();
    this.isRefreshing.set(true);
    await this.load(mayShow, repeat, quietly);
  }

  private async load(mayShow: () => boolean, fail: () => void, send: typeof quietly): Promise<void> {
    const load = ++this.newest;
    const isNewest = () => load === this.newest;
    const askedAt = Date.now();
    this.isBusy = true;
    this.reconnection.stop();
    this.nextBooking.followDays();
    if (this.lacksOpenings) void quietly(() => this.takeLocation(this.state.location()!));
    try {
      const columns = send(() => this.columns.loadResources(() => isNewest() && mayShow()));
      send(() => this.events.askAhead());
      const hasColumns = await columns;
      if (!hasColumns || !isNewest()) return;
      const show = (events: BookedEvent[], loaded: boolean) => {
        if (loaded) {
          this.isBusy = false;
          this.isRefreshing.set(false);
        }
        if (!mayShow()) return;
        this.state.booked.set(events);
        if (loaded) this.askedAt = askedAt;
        this.finish(loaded);
      };
      send(() => this.events.loadEvents(show, fail));
    } catch (err) {
      this.logger.error('err', err);
      if (isNewest()) fail();
    }
  }

  /** Shows the last full day again. Was it that one which did not come, it may lack a booking by now. */
  private fail(): void {
    if (this.state.isLoaded()) this.state.loaded.set('');
    this.goBack();
    // The user knows already.
    this.reconnection.wait(() => void this.reload(false, quietly));
  }

  /** Remembers what is on the screen: a day whose bookings do not come would look like a free one. */
  private finish(loaded: boolean): void {
    if (loaded) {
      void this.offerShifts();
      this.reconnection.succeed();
      this.state.loaded.set(this.state.wanted());
      const { date, columns, booked, blockingEventsContainer } = this.state;
      const shown = [date(), columns(), booked(), blockingEventsContainer()] as const;
      const { initialView, viewBy, selectedEmployees, selectedResources } = this.settings;
      this.goBack = () => {
        date.set(shown[0]);
        columns.set(shown[1]);
        booked.set(shown[2]);
        blockingEventsContainer.set(shown[3]);
        this.settings.fill({ initialView, viewBy, selectedEmployees, selectedResources });
      };
    }
    this.eventsShown.next();
  }

  /** Without shifts nobody can book online: once a day the user may fill them. The calendar follows that change. */
  private async offerShifts(): Promise<void> {
    const location = this.state.location();
    if (!location) return;
    try {
      const file = await import('../working-hours/copy-location-working-hours.service');
      await this.injector.get(file.CopyLocationWorkingHoursService).areWorkingHoursEmpty(location.id, true);
    } catch (err) {
      this.logger.debug('err', err);
    }
  }

  /** Shows another location, or the first one. Its opening times follow. */
  async takeLocation(location: Location): Promise<void> {
    if (this.state.location()?.id !== location.id) {
      this.goBack = () => undefined;
      this.state.columns.set([]);
      this.state.booked.set([]);
      this.state.blockingEventsContainer.set([]);
    }
    this.state.location.set(location);
    this.lacksOpenings = false;
    try {
      const answers = this.locations.get(location.id, { include: ['workingHours'] });
      await lastValueFrom(answers.pipe(tap((record) => record.loaded && this.takeOpenings(record))));
    } catch (err) {
      this.logger.error('err', err);
      this.lacksOpenings = true;
      // Until they come with the next bookings the grid shows the whole day.
      if (!this.state.openings()) this.state.openings.set([]);
    }
  }

  private takeOpenings({ id, relationships }: Location): void {
    if (this.state.location()?.id !== id) return;
    this.state.openings.set(
      relationships.workingHours.data.map(({ attributes }) => ({
        day: Number(attributes.day),
        from: minutesOf(attributes.start),
        to: minutesOf(attributes.end),
      })),
    );
  }
}
