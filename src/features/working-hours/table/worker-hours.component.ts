/*
 * Shows the boxes of one resource, a line for each period and a place for each day, and reports
 * what the user does with them. The marks come in as an input and go out again only as events, so
 * a box stays marked only if the parent hands back new marks. Apart from that the component
 * remembers which box had the focus last, and `stop` turns this into the one box that the tab key
 * reaches.
 */
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, output, signal } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { TranslatePipe } from '../../../core/texts/translator';
import { AvatarComponent } from '../../../kit/basics/avatar/avatar.component';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { Location } from '../../../records/business/location';
import { Employee } from '../../../records/staff/employee';
import { periodKey, type Schedule, type ShiftPeriod } from '../schedule';
import { cellsIn } from './cell-keys';
import type { DayColumn } from './day-column';
import { nearView } from './near-view';

export interface MarkedDays {
  period: ShiftPeriod;
  days: string[];
  isWorked: boolean;
}

/** The boxes of one employee or location. Only those near the visible part are drawn: a salon can have thousands. */
@Component({
  selector: 'app-worker-hours',
  imports: [AvatarComponent, IconComponent, NgbTooltip, TranslatePipe],
  templateUrl: './worker-hours.component.html',
  styleUrl: './worker-hours.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    role: 'group',
    '(focusin)': 'stay($event.target)',
    '[attr.aria-label]': 'name()',
    '[class.desktop]': 'desktop()',
    '[style.--periods]': 'periods().length',
    '[style.--days]': 'days().length',
    '[style.--actions]': 'periods().length > 1 ? "64px" : "32px"',
  },
})
export class WorkerHoursComponent {
  readonly resource = input.required<Employee | Location>();
  readonly periods = input.required<readonly ShiftPeriod[]>();
  readonly days = input.required<readonly DayColumn[]>();
  readonly marks = input<Schedule[string]>();
  readonly desktop = input(false);

  readonly marked = output<MarkedDays>();
  readonly copyPressed = output<{ period: ShiftPeriod; click: MouseEvent }>();
  readonly namePressed = output<MouseEvent>();

  protected readonly icons = IconsEnum;
  /**
   * `nearView` calls `inject`, so it has to run while the component is being created, as it does
   * in this field.
   */
  protected readonly isNear = nearView();
  protected readonly employee = computed(() => {
    const resource = this.resource();
    return resource instanceof Employee ? resource : null;
  });
  /**
   * By the type of the input, whatever is not an `Employee` is a `Location`, so the cast holds
   * where `employee()` is null.
   */
  protected readonly name = computed(() => this.employee()?.names() ?? (this.resource() as Location).attributes.name);
  protected readonly rows = computed(() =>
    this.periods().map((period) => {
      // A period in which nothing was ever marked has no entry; the empty object then makes each
      // of its days count as not worked.
      const marks = this.marks()?.[periodKey(period)] ?? {};
      return { period, marks, isFull: this.days().every(({ day }) => marks[day]) };
    }),
  );

  /** The only box that the tab key reaches: a month would be 31 stops for everybody. The arrow keys lead to the others. */
  protected readonly stop = computed(() => {
    const { line, place } = this.reached();
    // Behind the days come one button, or two as soon as there are several periods: 31 days and 2
    // periods make 33 places, 0 to 32.
    const [lines, places] = [this.periods().length, this.days().length + (this.periods().length > 1 ? 2 : 1)];
    // The remembered box may be gone after a change of month. With one period, place 31 of a month
    // with 31 days becomes 30 in one with 30; without this limit the tab key would find no box at
    // all.
    return { line: Math.min(line, lines - 1), place: Math.min(place, places - 1) };
  });
  /**
   * Kept as it was reached and limited only in `stop`, so a longer month brings the old place
   * back.
   */
  private readonly reached = signal({ line: 0, place: 0 });
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected stay(target: EventTarget | null): void {
    // Gives the place of the target in each line, or -1. Focus on something outside of the periods
    // is -1 everywhere and changes nothing.
    const lines = cellsIn(this.element).map((cells) => cells.indexOf(target as HTMLElement));
    const line = lines.findIndex((place) => place >= 0);
    if (line >= 0) this.reached.set({ line, place: lines[line]! });
  }

  protected mark(period: ShiftPeriod, { day }: DayColumn, box: EventTarget | null): void {
    // The wanted state is read from the box itself, so the event has to come from a checkbox that
    // has changed already.
    this.marked.emit({ period, days: [day], isWorked: (box as HTMLInputElement).checked });
  }

  protected markAll(period: ShiftPeriod, isWorked: boolean): void {
    this.marked.emit({ period, days: this.days().map(({ day }) => day), isWorked });
  }
}
