/*
 * Lays out a schedule as a grid and turns what the user marks into the next plan. Each
 * `WorkerHoursComponent` reports its days to `mark` or asks for the copy menu; both ways end in
 * `change`, the one place that writes the plan. The arrow keys are handled here rather than in the
 * single components because they lead from one person to the next.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  model,
  output,
} from '@angular/core';
import { TranslatePipe, Translator } from '../../../core/texts/translator';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { DateTimeService } from '../../../core/time/date-time.service';
import { weekdayOf } from '../../../core/time/plain-time';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageBoxComponent } from '../../../kit/basics/message/message-box.component';
import type { Location } from '../../../records/business/location';
import type { Employee } from '../../../records/staff/employee';
import { ChoiceMenu } from '../../../kit/menus/choice-menu';
import { periodKey, type ShiftPeriod } from '../schedule';
import { copyMarks, markDays, type SchedulePlan } from '../schedule-plan';
import { findNextCell } from './cell-keys';
import type { DayColumn } from './day-column';
import { WorkerHoursComponent, type MarkedDays } from './worker-hours.component';

/** The grid in which a schedule is marked: who works which period on which day. */
@Component({
  selector: 'vn-form-working-hours-table',
  imports: [IconComponent, MessageBoxComponent, TranslatePipe, WorkerHoursComponent],
  templateUrl: './working-hours-table.component.html',
  styleUrl: './working-hours-table.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.desktop]': 'desktop()', '(keydown)': 'move($event)' },
})
export class WorkingHoursTableComponent<Resource extends Employee | Location> {
  /**
   * Bound both ways: the parent may put in another plan, which does not count as a change by the
   * user and leaves `changes` silent.
   */
  readonly plan = model.required<SchedulePlan>();
  readonly resources = input.required<readonly Resource[]>();
  /** "2024-05-14" and so on; in weekly hours they stand for their weekdays. */
  readonly days = input.required<readonly string[]>();
  readonly type = input<'monthly' | 'weekly'>('monthly');
  readonly desktop = input(false, { transform: booleanAttribute });
  /** Until then no periods mean nothing. */
  readonly loading = input(false);
  /** Shown as it is. */
  readonly notFound = input.required<string>();

  /** The user has marked something. */
  readonly changes = output();
  readonly clickedResource = output<{ resource: Resource; click: MouseEvent }>();

  protected readonly icons = IconsEnum;
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly dates = inject(DateTimeService);
  private readonly translator = inject(Translator);
  private readonly menu = inject(ChoiceMenu);

  /**
   * Weekdays count from Sunday as 0 to Saturday as 6, and only these two leave no remainder when
   * divided by 6; Wednesday, 3, leaves 3.
   */
  protected readonly columns = computed(() =>
    this.days().map((day): DayColumn => {
      // The `!` relies on `days` holding nothing but proper dates such as "2024-05-14".
      const date = this.dates.plainDay(day)!.locale(this.dates.locale());
      return {
        day,
        weekday: date.format(DateFormats.day_short),
        date: this.type() === 'monthly' ? date.format('D') : '',
        isWeekend: weekdayOf(day) % 6 === 0,
      };
    }),
  );

  /**
   * Key presses bubble up from the boxes of all people. Without `desktop` the days stand one below
   * the other, so the down arrow leads to the next day and not to the next period.
   */
  protected move(event: KeyboardEvent): void {
    const cell = findNextCell(event, this.element, !this.desktop());
    if (!cell) return;
    // Reached only when there is a box to go to. At the edge of the grid, and for other keys, the
    // browser does what it would do anyway.
    event.preventDefault();
    cell.focus();
  }

  protected mark({ id }: Resource, { period, days, isWorked }: MarkedDays): void {
    this.change(markDays(this.plan(), id, period, days, isWorked));
  }

  protected openCopyMenu({ id }: Resource, from: ShiftPeriod, click: MouseEvent): void {
    // Periods are compared as objects, not by their times: `from` has to be the very array out of
    // the plan. An equal copy would be offered as a target for itself.
    const choices = this.plan()
      .periods.filter((period) => period !== from)
      .map((to) => ({
        title: this.translator.translate('Copy to {period}', { period: periodKey(to) }),
        // The plan is read when the choice is made, not when the menu opens, so the copy starts
        // from the marks as they are by then.
        action: () => this.change(copyMarks(this.plan(), id, from, to)),
      }));
    void this.menu.open(choices, 'Choose option', click);
  }

  private change(plan: SchedulePlan): void {
    // The plan comes first, so that whoever listens to `changes` already finds the new one.
    this.plan.set(plan);
    this.changes.emit();
  }
}
