import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  Injector,
  input,
  output,
  viewChild,
  type ElementRef,
  type TemplateRef,
} from '@angular/core';
import { isMobile } from '../../../core/platform/is-mobile';
import { dayOf, minutesOf, timeAt, timeOf } from '../../../core/time/plain-time';
import { columnsOfDay, fillCells, shareOf, type GridCell, type GridColumn, type GridEvent } from './grid-parts';
import { gapsOfDay, type Minutes } from './placement';
import { SlotCursorComponent } from './slot-cursor.component';

/** Pixels of an hour's name above its line. */
const halfLine = 10;

/** A free place in the calendar. */
export interface GridSlot<Column = GridColumn> {
  column: Column;
  day: string;
  /** From midnight. */
  minutes: number;
}

/**
 * Days and columns side by side, time from top to bottom. It knows nothing of bookings: its templates draw the heads and
 * the boxes. Times are texts, so that neither the device's time zone nor a change of clocks moves a box.
 */
@Component({
  selector: 'vn-calendar-grid',
  imports: [NgTemplateOutlet, SlotCursorComponent],
  templateUrl: './calendar-grid.component.html',
  styleUrl: './calendar-grid.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarGridComponent<Column extends GridColumn = GridColumn, Event extends GridEvent = GridEvent> {
  /** "2024-03-05" */
  readonly days = input.required<readonly string[]>();
  readonly columns = input.required<readonly Column[]>();
  readonly events = input.required<readonly Event[]>();
  readonly shown = input<Minutes>({ from: 0, to: 24 * 60 });
  /** Minutes. */
  readonly slot = input(15);
  /** What it shows is not yet true: its columns are dimmed and take no click. */
  readonly isLoading = input(false);
  /** The present time, "2024-03-05T09:30". */
  readonly now = input('');
  /** What stands above a day's columns, and how a screen reader names the day. */
  readonly dayTitle = input<(day: string) => string>((day) => day);
  /** What a screen reader says of a slot outside the column's hours. */
  readonly closedText = input('');
  readonly head = input.required<TemplateRef<{ $implicit: Column; day: string }>>();
  readonly box = input.required<TemplateRef<{ $implicit: Event; day: string }>>();

  readonly slotPressed = output<GridSlot<Column>>();
  readonly eventPressed = output<Event>();

  /** Pixels. Thumbs need more. */
  protected readonly slotHeight = isMobile() ? 24 : 18;
  private readonly scroller = viewChild.required<ElementRef<HTMLElement>>('scroller');
  private readonly body = viewChild.required<ElementRef<HTMLElement>>('body');
  private beganOnBooking = false;

  protected readonly cells = computed(() => {
    const slot = this.slot();
    const [days, shown, minuteHeight] = [this.days(), this.shown(), this.slotHeight / slot];
    // The grid fills the window: with longer slots, too, half an hour has room for a name.
    return fillCells({ days, shown, minuteHeight, least: Math.min(slot, 30) }, this.columns(), this.events());
  });
  /** Each day stands above its columns. */
  protected readonly dayHeads = computed(() => {
    const counts = this.days().map((day) => ({ day, count: columnsOfDay(this.columns(), day).length }));
    return this.columns().length ? counts.filter(({ count }) => count) : counts;
  });
  /** Slots of 25 minutes do not divide the day: the last one is cut. */
  protected readonly slotCount = computed(() => (this.shown().to - this.shown().from) / this.slot());
  protected readonly slotRules = computed(() => this.rulesEvery(this.slot(), this.shown().from));
  protected readonly hours = computed(() =>
    this.rulesEvery(60, Math.ceil(this.shown().from / 60) * 60).map(({ minutes, top }) => ({
      top,
      text: timeAt(minutes),
    })),
  );

  /** Where the present time stands, while its day and hour are shown. */
  protected readonly present = computed(() => {
    const now = this.now();
    const days = this.days();
    const day = days.indexOf(dayOf(now));
    const top = day < 0 ? -1 : shareOf(minutesOf(now), this.shown());
    if (top < 0 || top > 100) return null;
    const first = this.cells().findIndex((cell) => cell.day === days[day]);
    const count = columnsOfDay(this.columns(), days[day]!).length;
    return { top, text: timeOf(now), column: `${Math.max(0, first) + 2} / span ${count || 1}` };
  });

  constructor() {
    const injector = inject(Injector);
    let before: number | undefined;
    effect(() => {
      const { from } = this.shown();
      if (before !== undefined && before !== from) this.keepPlace(before - from, injector);
      before = from;
    });
  }

  /**
   * Puts a time of day near the upper edge; `share` of the visible height stays above it. The hour before it comes first:
   * it stands on its line, and half of it would lie under the head.
   */
  scrollToTime(minutes: number, share = 0): void {
    const { from, to } = this.shown();
    const scroller = this.scroller().nativeElement;
    const minuteHeight = this.body().nativeElement.offsetHeight / (to - from);
    const hour = Math.floor((minutes - (share * scroller.clientHeight) / minuteHeight) / 60) * 60;
    scroller.scrollTop = (hour - from) * minuteHeight - halfLine;
  }

  /** Puts a column, or the first one of the day, at the left edge unless it is in sight. */
  scrollToColumn(day: string, columnId?: string): void {
    const cell = this.cells().findIndex((cell) => cell.day === day && (!columnId || cell.column.id === columnId));
    const column = this.body().nativeElement.querySelector<HTMLElement>(`[data-index="${cell}"]`);
    if (!column) return;
    const scroller = this.scroller().nativeElement;
    const axis = this.body().nativeElement.firstElementChild!.clientWidth;
    const { offsetLeft, offsetWidth } = column;
    const isInSight =
      offsetLeft - axis >= scroller.scrollLeft &&
      offsetLeft + offsetWidth <= scroller.scrollLeft + scroller.clientWidth;
    if (!isInSight) scroller.scrollLeft = offsetLeft - axis;
  }

  /** Hours that come or go above leave every slot where the pointer rests on it. */
  private keepPlace(minutesAbove: number, injector: Injector): void {
    // A shorter day may cut the place before it can be read.
    const { scrollTop } = this.scroller().nativeElement;
    const write = () => {
      const { from, to } = this.shown();
      const minuteHeight = this.body().nativeElement.offsetHeight / (to - from);
      this.scroller().nativeElement.scrollTop = scrollTop + minutesAbove * minuteHeight;
    };
    // Whoever scrolls to a time after the same render comes later, and wins.
    afterNextRender({ write }, { injector });
  }

  protected beginPress({ target }: MouseEvent): void {
    this.beganOnBooking = !!(target as Element).closest('.event');
  }

  /** Whoever pulls at a booking and lets go beside it wants no new one there. */
  protected pressSlot(event: MouseEvent): void {
    const column = (event.target as Element).closest<HTMLElement>('.column');
    // Assistive software clicks without a press.
    const isPull = event.detail > 0 && this.beganOnBooking;
    if (isPull || !column || !this.body().nativeElement.contains(column)) return;
    const { top, height } = column.getBoundingClientRect();
    const { from, to } = this.shown();
    const slots = Math.floor((((event.clientY - top) / height) * (to - from)) / this.slot());
    this.press(Number(column.dataset['index']), from + Math.max(0, slots) * this.slot());
  }

  protected press(index: number, minutes: number): void {
    const { column, day } = this.cells()[index]!;
    if (!column.isClosed) this.slotPressed.emit({ column, day, minutes });
  }

  protected pressEvent(click: MouseEvent, event: Event): void {
    click.stopPropagation();
    this.eventPressed.emit(event);
  }

  /** What a screen reader says of a slot: when, whose, whether they work, and what is booked there. */
  protected readonly describe = ({ column, day, boxes }: GridCell<Column, Event>, minutes: number): string => {
    const top = shareOf(minutes, this.shown());
    const taken = boxes.filter((box) => box.top <= top && box.top + box.height > top + 0.001);
    const isClosed = column.hours && gapsOfDay(column.hours, day, { from: minutes, to: minutes + 1 }).length;
    return [
      timeAt(minutes),
      column.title,
      this.dayTitle()(day),
      ...(isClosed ? [this.closedText()] : []),
      ...taken.map(({ event }) => event.title),
    ].join(', ');
  };

  private rulesEvery(step: number, first: number): { minutes: number; top: number }[] {
    const { to } = this.shown();
    const count = Math.max(0, Math.ceil((to - first) / step));
    return Array.from({ length: count }, (_rule, index) => {
      const minutes = first + index * step;
      return { minutes, top: shareOf(minutes, this.shown()) };
    });
  }
}
