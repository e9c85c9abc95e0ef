import { computed, inject, Injectable, signal } from '@angular/core';
import { DateFormats } from '../../core/time/date-formats.enum';
import { DateTimeService } from '../../core/time/date-time.service';
import { Translator } from '../../core/texts/translator';
import { BaseCollection } from '../../json-api/base-collection';
import type { Employee } from '../../records/staff/employee';
import type { Location } from '../../records/business/location';
import type { BlockedEvent, BookedEvent, CalendarColumn, CalendarEvent } from './calendar-entries';
import { extraColumns } from './extra-columns';
import { addDays, dayOf, daysBetween, startOfWeek } from '../../core/time/plain-time';
import { CalendarSettingsService } from './shared/calendar-settings.service';
import { CalendarViewEnum } from './shared/calendar-view.enum';
import type { CalendarStateParams } from './shared/calendar-link.service';
import { includeBookings, resetMinMaxSlotTime, type OpeningTime } from './shown-hours';

/** What an open calendar shows: which days and hours, whose columns, what is in them. */
@Injectable()
export class CalendarState {
  private readonly dates = inject(DateTimeService);
  private readonly settings = inject(CalendarSettingsService);
  private readonly translator = inject(Translator);

  /** What the address says. What it leaves out stays, so that an appointment is pointed at until the next link. */
  readonly stateParams: CalendarStateParams = { date: null, appointmentId: null, employees: null };

  /** On the business's clock, wherever the device is: "2024-03-05T09:30". */
  readonly now = signal(this.readClock());
  readonly today = computed(() => dayOf(this.now()));
  /** The day that is shown, or one of the week. */
  readonly date = signal(this.today());
  readonly location = signal<Location | null>(null);
  /** When the location is open; null until that is known. */
  readonly openings = signal<readonly OpeningTime[] | null>(null);
  readonly columns = signal<readonly CalendarColumn[]>([]);
  readonly booked = signal<readonly BookedEvent[]>([]);
  readonly shownColumns = computed(() => [
    ...this.columns(),
    ...extraColumns(this.booked(), this.columns(), this.days(), this.translator.translate('No employee')),
  ]);
  readonly blockingEventsContainer = signal<readonly BlockedEvent[]>([]);
  readonly events = computed<readonly CalendarEvent[]>(() => [...this.booked(), ...this.blockingEventsContainer()]);

  readonly isWeek = computed(() =>
    [CalendarViewEnum.resourceTimeGridWeek, CalendarViewEnum.listWeek].includes(this.settings.initialView),
  );
  readonly isList = computed(() =>
    [CalendarViewEnum.listDay, CalendarViewEnum.listWeek].includes(this.settings.initialView),
  );

  readonly days = computed(() => {
    const date = this.date();
    if (!this.isWeek()) return [date];
    const first = startOfWeek(date, this.settings.firstDay);
    return daysBetween(first, addDays(first, 6));
  });

  /** Names the bookings that belong on the screen: of these days, this place and these columns. */
  readonly wanted = computed(() => {
    const columns = this.settings.resources.data.map(({ id }) => id);
    return [this.location()?.id, this.settings.viewBy, ...columns, ...this.days()].join();
  });
  /** What was `wanted` when bookings came last; empty once they are known to be outdated. */
  readonly loaded = signal('');
  /** Before the bookings are there, a taken slot looks free and an empty list says nothing. */
  readonly isLoaded = computed(() => this.loaded() === this.wanted());
  readonly isEmpty = computed(() => this.isLoaded() && !this.events().length);

  readonly shownHours = computed(
    () => {
      const hours = resetMinMaxSlotTime(this.openings() ?? [], this.days(), this.settings.outsideWorkingHours);
      const visible = this.booked().filter(({ columns }) => columns.length);
      return includeBookings(hours, visible, this.days());
    },
    { equal: (one, other) => one.from === other.from && one.to === other.to },
  );

  /** "Fri, 01 Mar", "Mar 4-10, 2024", "Feb 26-Mar 3, 2024" */
  readonly headerDateTitle = computed(() => {
    const locale = this.dates.locale();
    const [first, last] = [this.days()[0]!, this.days().at(-1)!].map((day) => this.dates.plainDay(day)!.locale(locale));
    if (!this.isWeek()) return first!.format(DateFormats.short_day_date);
    const isSameYear = first!.isSame(last, 'year');
    const end = first!.isSame(last, 'month') ? 'D, YYYY' : 'MMM D, YYYY';
    return `${first!.format(isSameYear ? 'MMM D' : 'MMM D, YYYY')}-${last!.format(end)}`;
  });

  /** Call it now and then: time goes on. */
  followClock(): void {
    this.now.set(this.readClock());
  }

  /** Takes over what the address says of the calendar. */
  readAddress(parameters: Partial<Record<string, string>>): void {
    const { date, appointmentId, employees } = parameters;
    if (this.dates.plainDay(date)?.isValid()) this.stateParams.date = date!;
    if (appointmentId) this.stateParams.appointmentId = appointmentId;
    if (employees) this.stateParams.employees = employees;
    // What is booked with nobody stands beside all columns only.
    else if (appointmentId) this.settings.selectedEmployees = new BaseCollection<Employee>();
  }

  private readClock(): string {
    return this.dates.businessTime().format(DateFormats.date_time_input);
  }
}
