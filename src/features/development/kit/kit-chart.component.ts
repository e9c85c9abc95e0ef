/*
 * Draws three charts from made-up figures that are computed once, when the module loads. The same
 * formulas give the same figures each time, so two drawings can be compared. The charts get their
 * first options through ChartOptionsService; the buttons then push new categories and series into
 * the first chart alone, while the other two stay as they are.
 */
import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { writeNumber } from '../../../core/money/money';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { ChartOptionsService } from '../../../kit/chart/chart-options';
import { ChartComponent } from '../../../kit/chart/chart.component';

/**
 * Both formatters take one value, so further arguments from a caller are dropped.
 */
const whole = (value: number) => value.toFixed(0);
const money = (value: number) => writeNumber(value, 'en', 'EUR');
const days = Array.from({ length: 29 }, (_day, index) => `${index + 1} Oct, 26`);
/**
 * Every seventh day from index 2 is empty, the others lie between 16 and 33. Index 1 gives 16 + 11
 * = 27, index 2 gives 0, index 3 gives 16 + 33 % 18 = 31.
 */
const counts = days.map((_day, index) => (index % 7 === 2 ? 0 : 16 + ((index * 11) % 18)));
/**
 * "count && 0.5" adds cents to days with a count and keeps empty days at exactly 0: index 0 gives
 * 16 * 38 + 0.5 = 608.5, index 2 gives 0.
 */
const amounts = counts.map((count, index) => count * (38 + (index % 5)) + (count && 0.5));
/**
 * The seriesName values must match the names of the series below, or an axis loses its series.
 */
const axes = [
  { seriesName: 'Count', title: { text: 'Count' }, labels: { formatter: whole } },
  { seriesName: 'Amount', title: { text: 'Amount' }, labels: { formatter: money }, opposite: true },
];

/** Charts as the reports have them: by day, by employee, and with several lines. */
@Component({
  selector: 'app-kit-chart',
  imports: [ChartComponent, FormButtonComponent],
  template: `
    <p class="buttons">
      <vn-form-button (click)="showWeek()">One week</vn-form-button>
      <vn-form-button (click)="showYear()">One year</vn-form-button>
      <vn-form-button (click)="showNothing()">Nothing</vn-form-button>
    </p>
    <vn-chart #byDay [options]="daily" />
    <vn-chart [options]="byEmployee" />
    <vn-chart [options]="visits" />
  `,
  styles: `
    :host {
      display: grid;
      grid-auto-rows: max-content;
      gap: 16px;
      padding: 16px;
    }

    .buttons {
      display: flex;
      gap: 8px;
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'main' },
})
export class KitChartComponent {
  /**
   * Fields are set from top to bottom, so this one has to stand above the options that use it.
   */
  private readonly options = inject(ChartOptionsService);
  /**
   * A required query throws when read before the view exists; here it is read in click handlers.
   */
  private readonly byDay = viewChild.required<ChartComponent>('byDay');

  protected readonly daily = this.options.getDefaultOptions({
    xaxis: { categories: days },
    yaxis: axes,
    series: [
      { name: 'Count', type: 'column', data: counts },
      { name: 'Amount', type: 'line', data: amounts },
    ],
  });
  protected readonly byEmployee = this.options.getDefaultOptions({
    chart: { height: 300 },
    xaxis: { categories: ['Elena Petrova', 'Ivan Markov', '<b>Vera</b> Stoyan', 'Todor Angelov', 'Maria Ilieva'] },
    yaxis: axes,
    series: [
      { name: 'Count', type: 'column', data: [48, 31, 27, 22, 9] },
      { name: 'Amount', type: 'column', data: [2210.5, 1480, 1322, 640, 310] },
    ],
  });
  /**
   * Sessions add the index, so they are not 0 on an empty day: index 2 has 0 users and 2 sessions.
   */
  protected readonly visits = this.options.getDefaultOptions({
    chart: { height: 300 },
    xaxis: { categories: days.slice(0, 14) },
    series: [
      { name: 'Unique users', data: counts.slice(0, 14).map((count) => count * 3) },
      { name: 'Sessions', data: counts.slice(0, 14).map((count, index) => count * 4 + index) },
    ],
  });

  protected showWeek(): void {
    // Count comes first and amount second, as in the daily options. The last seven days are 23 to
    // 29 Oct, with 24 Oct empty.
    const series = [{ data: counts.slice(-7) }, { data: amounts.slice(-7) }];
    void this.byDay().updateOptions({ xaxis: { categories: days.slice(-7) }, series });
  }

  /** 100 days with payments, as a report fills the days between them. */
  protected showYear(): void {
    const categories = Array.from({ length: 365 }, (_day, index) => `Day ${index + 1}`);
    // This name hides the module's counts within the method. Index 4 gives 1 + 4 = 5 and an amount
    // of 207.5, index 5 gives 0 for both.
    const counts = categories.map((_day, index) => (index % 4 && index < 364 ? 0 : 1 + (index % 9)));
    const series = [{ data: counts }, { data: counts.map((count) => count * 41.5) }];
    void this.byDay().updateOptions({ xaxis: { categories }, series });
  }

  /**
   * Both series stay present with empty data, so the chart is emptied without losing a series.
   */
  protected showNothing(): void {
    void this.byDay().updateOptions({ xaxis: { categories: [] }, series: [{ data: [] }, { data: [] }] });
  }
}
