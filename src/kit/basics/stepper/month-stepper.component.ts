import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { DateTimeService } from '../../../core/time/date-time.service';
import { DateTitleComponent } from './date-title.component';
import { StepperComponent } from './stepper.component';

/** The shown month between the ways to the one before and the one after; a press on its name offers all others. */
@Component({
  selector: 'vn-month-stepper',
  imports: [DateTitleComponent, StepperComponent],
  template: `
    <vn-stepper previous="Previous month" next="Next month" (step)="move($event)">
      <vn-date-title class="month" type="month" [title]="title()" [date]="month()" (dateChosen)="choose($event)" />
    </vn-stepper>
  `,
  styleUrl: './month-stepper.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MonthStepperComponent {
  /** "2024-03" */
  readonly month = input.required<string>();
  /** Where the user wants to go. Nothing moves before the screen gives this month back. */
  readonly monthChosen = output<string>();

  private readonly dates = inject(DateTimeService);
  private readonly first = computed(() => this.dates.plainDay(`${this.month()}-01`)!);
  protected readonly title = computed(() => this.first().locale(this.dates.locale()).format('MMMM YYYY'));

  protected move(step: 1 | -1): void {
    this.monthChosen.emit(this.first().add(step, 'month').format(DateFormats.date_month));
  }

  protected choose(month: string): void {
    // Empty, or typed where the device knows no field for months.
    if (this.dates.plainDay(`${month}-01`)?.isValid()) this.monthChosen.emit(month);
  }
}
