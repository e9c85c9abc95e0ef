import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { filter, map, tap, type Observable } from 'rxjs';
import { Logger } from '../../core/log/logger';
import { CalendarState } from './calendar-state';

/** Marks the navigations of the calendar itself, which must not lead back to the day of the last link. */
const ownNavigation = 'calendar';

/** Keeps the calendar and its address together. */
@Injectable()
export class CalendarAddress {
  private readonly logger = new Logger('CalendarComponent');
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly state = inject(CalendarState);

  /** Emits at once, and after each link that others have opened. */
  readonly opened: Observable<void> = this.route.queryParams.pipe(
    takeUntilDestroyed(),
    filter(() => this.router.currentNavigation()?.extras.info !== ownNavigation),
    tap((parameters) => this.state.readAddress(parameters)),
    map(() => undefined),
  );

  /** From now on the chosen columns count, not those of the link. */
  forgetEmployees(): void {
    this.state.stateParams.employees = null;
    this.write();
  }

  /** The shown day is no longer that of the link, to which a reload of the page would lead back. */
  forgetDate(): void {
    if (!this.state.stateParams.date) return;
    this.state.stateParams.date = null;
    this.write();
  }

  private write(): void {
    const { stateParams: queryParams } = this.state;
    this.router
      .navigate([], { relativeTo: this.route, queryParams, info: ownNavigation, replaceUrl: true })
      .catch((err: unknown) => this.logger.error('err', err));
  }
}
