import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, interval, merge } from 'rxjs';
import { AppEventsEnum } from '../../core/events/app-events.enum';
import { EventQueueService } from '../../core/events/event-queue.service';
import { today } from '../../core/time/plain-time';
import { CalendarReload } from './calendar-reload';
import { CalendarState } from './calendar-state';

/** Milliseconds after which others may have booked. */
const longestAge = 60_000;
/** Milliseconds for which pointer and keys have rested before anything moves under them. */
const rest = 1_000;
const signsOfWork = ['pointermove', 'pointerdown', 'pointerup', 'pointercancel', 'wheel', 'scroll', 'keydown'];
const dialogsAndMenus = 'ngb-modal-window, dialog[open], vn-dropdown-menu, [aria-haspopup][aria-expanded=true]';

/** Keeps an open calendar true: others book too, and the day ends while it is open. */
@Injectable()
export class CalendarRefresh {
  private readonly document = inject(DOCUMENT);
  private readonly state = inject(CalendarState);
  private readonly loader = inject(CalendarReload);
  private today = today();
  private isPressing = false;
  private lastWork = 0;
  /** When something last told that the bookings may have changed. */
  private lastSign = 0;

  constructor() {
    const signs = signsOfWork.map((type) => fromEvent(this.document, type, { capture: true, passive: true }));
    merge(...signs)
      .pipe(takeUntilDestroyed())
      .subscribe(({ type }) => this.noteWork(type));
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
    if (this.document.hidden || this.loader.isBusy || !this.isAtRest()) return;
    if (this.today !== today() && this.followDay()) return;
    const { askedAt } = this.loader;
    if (this.lastSign > askedAt || Date.now() - askedAt >= longestAge) void this.loader.refresh(() => this.isAtRest());
  }

  /** Whoever looked at today goes on doing so. When the new day does not come, the next look tries again. */
  private followDay(): boolean {
    const days = this.state.days();
    const hasEnded = days.includes(this.today) && !days.includes(today());
    if (hasEnded) {
      this.state.date.set(today());
      void this.loader.reload();
    } else this.today = today();
    return hasEnded;
  }

  private noteWork(type: string): void {
    this.lastWork = Date.now();
    if (type === 'pointerdown') this.isPressing = true;
    // A finger that scrolls has no pointer any more.
    if (type === 'pointerup' || type === 'pointercancel') this.isPressing = false;
  }

  private isAtRest(): boolean {
    const isWorking = this.isPressing || Date.now() - this.lastWork < rest;
    return !isWorking && !this.document.querySelector(dialogsAndMenus);
  }
}
