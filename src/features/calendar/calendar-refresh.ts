import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, interval, merge } from 'rxjs';
import { AppEventsEnum } from '../../core/events/app-events.enum';
import { EventQueueService } from '../../core/events/event-queue.service';
import { CalendarAddress } from './calendar-address';
import { CalendarReload } from './calendar-reload';
import { CalendarState } from './calendar-state';

/** Milliseconds after which others may have booked. */
const longestAge = 60_000;
/** Milliseconds for which pointer and keys have rested before anything moves under them. */
const rest = 1_000;
/** Milliseconds. Browsers keep it to themselves when a scroll bar is let go. */
const longestPress = 10_000;
const signsOfWork = ['pointermove', 'pointerdown', 'pointerup', 'pointercancel', 'wheel', 'scroll', 'keydown'];
const dialogsAndMenus = 'ngb-modal-window, dialog[open], vn-dropdown-menu, [aria-haspopup][aria-expanded=true]';

/** Keeps an open calendar true: others book too, and the day ends while it is open. */
@Injectable()
export class CalendarRefresh {
  private readonly document = inject(DOCUMENT);
  private readonly state = inject(CalendarState);
  private readonly loader = inject(CalendarReload);
  private readonly address = inject(CalendarAddress);
  /** As it was when the calendar last looked. */
  private today = this.state.today();
  private isPressing = false;
  private lastWork = 0;
  /** When something last told that the bookings may have changed. */
  private lastSign = 0;

  constructor() {
    const signs = signsOfWork.map((type) => fromEvent(this.document, type, { capture: true, passive: true }));
    merge(...signs)
      .pipe(takeUntilDestroyed())
      .subscribe((event) => this.noteWork(event));
    merge(
      inject(EventQueueService).on(AppEventsEnum.OnlineAppointmentChanged),
      fromEvent(this.document, 'visibilitychange'),
      fromEvent(window, 'focus'),
    )
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        this.lastSign = Date.now();
        this.look();
      });
    interval(rest)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.look());
  }

  private look(): void {
    if (this.document.hidden) return;
    this.state.followClock();
    if (this.loader.isBusy || !this.isAtRest()) return;
    if (this.today !== this.state.today() && this.followDay()) return;
    const { askedAt } = this.loader;
    if (this.lastSign > askedAt || Date.now() - askedAt >= longestAge) void this.loader.refresh(() => this.isAtRest());
  }

  /** Whoever looked at today goes on doing so. When the new day does not come, the next look tries again. */
  private followDay(): boolean {
    const [days, today] = [this.state.days(), this.state.today()];
    const showsToday = days.includes(this.today);
    if (showsToday) this.state.date.set(today);
    if (showsToday && !days.includes(today)) {
      this.address.forgetDate();
      void this.loader.reload();
      return true;
    }
    this.today = today;
    return false;
  }

  private noteWork(event: Event): void {
    this.lastWork = Date.now();
    if (event instanceof PointerEvent) this.isPressing = event.buttons > 0;
  }

  private isAtRest(): boolean {
    const isWorking = Date.now() - this.lastWork < (this.isPressing ? longestPress : rest);
    return !isWorking && !this.document.querySelector(dialogsAndMenus);
  }
}
