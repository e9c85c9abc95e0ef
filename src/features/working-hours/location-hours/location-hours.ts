/*
 * Reads the active locations of the current business with their working hours and turns them into
 * one plan for the days of a week. The inherited `follow()` hands the answer to `load()`, while
 * the store repeats the same read during a save, so that changes made elsewhere can be joined in.
 * When `from` is "welcome", the loaded plan may get proposed hours, which wait for a save.
 */
import { Directive, inject, model, signal } from '@angular/core';
import { last, map, type Observable } from 'rxjs';
import { CurrentSession } from '../../../core/session/current-session';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { DateTimeService } from '../../../core/time/date-time.service';
import { LocationsService, type Location } from '../../../records/business/location';
import { CalendarSettingsService } from '../../calendar/shared/calendar-settings.service';
import type { Worked } from '../schedule';
import { planOf, proposeWeek, sortPeriods } from '../schedule-plan';
import { ScheduleEditor, type ScheduleStore } from '../schedule-editor';
import { daysOfWeek, hoursOf } from '../shift-sources';
import { WorkScheduleService } from '../work-schedule.service';

/** The weekly opening hours of all locations. */
@Directive()
export abstract class LocationHours extends ScheduleEditor<Location> {
  /** Where the screen was opened from: "welcome" proposes hours to a new business. */
  readonly from = model<string | null>(null);

  override readonly resources = signal<readonly Location[]>([]);
  override readonly days = signal(
    daysOfWeek(
      inject(DateTimeService).utcTime().format(DateFormats.date_system),
      inject(CalendarSettingsService).firstDay,
    ),
  );

  private readonly locations = inject(LocationsService);
  private readonly schedules = inject(WorkScheduleService);
  private readonly business = inject(CurrentSession).business;

  override load(): void {
    this.follow(this.read(), (locations) => {
      this.resources.set(locations);
      // Must come before the proposal: `show()` makes this plan the stored one and resets the
      // change flag.
      this.show(sortPeriods(planOf(this.hoursOf(locations))));
      if (this.from() === 'welcome') this.propose();
    });
  }

  protected override getStore(): ScheduleStore {
    return {
      read: () => this.read().pipe(map((locations) => this.hoursOf(locations))),
      save: (changed) => this.schedules.saveLocationHours(changed),
    };
  }

  private read(): Observable<Location[]> {
    const request = this.locations.all({
      remotefilter: { business_id: this.business()?.id, active: 1 },
      page: { number: 1, size: 1000 },
      include: ['workingHours'],
    });
    // Takes the final answer alone. A request that completes without one fails with an EmptyError,
    // which `follow()` turns into `hasFailed`.
    return request.pipe(
      last(),
      map(({ data }) => data),
    );
  }

  private hoursOf(locations: readonly Location[]): Worked[] {
    return locations.map((location) => hoursOf(location, this.days()));
  }

  private propose(): void {
    const plan = proposeWeek(this.plan(), this.days());
    // The same object comes back when 08:00 to 17:00 is offered already, so identity tells that
    // nothing was proposed.
    if (plan === this.plan()) return;
    // Set directly and not through `show()`: the stored schedule stays as read, so a save finds
    // the proposed days as changes.
    this.plan.set(plan);
    this.workingHoursChanges.set(true);
  }
}
