/*
 * Describes the commission reports, by day and by recipient, for app-chart-report to run. Both
 * open with the payout filter on '1' and lead to the same list of commissions, which a day narrows
 * by its dates and a recipient by employee_id.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DateRangeFilter } from '../../../kit/filters/date-range.filter';
import { forPayoutFilter } from '../filters/report.filters';
import type { ChartReport } from './chart-report';
import { amount, amountColumn, count } from './figures';
import { lastWeeks, untilToday } from './periods';

const notAddedTitle = 'The report could not be generated. No commissions data was returned for this report.';

@Component({
  selector: 'app-commissions-by-date',
  standalone: false,
  template: '<app-chart-report [report]="report" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CommissionsByDateComponent {
  protected readonly report: ChartReport = {
    path: 'commissions/by-date',
    title: 'Commissions by date',
    rows: 'day',
    rowTitle: 'Date',
    figures: [count, amount],
    filters: () => [forPayoutFilter(), new DateRangeFilter()],
    period: lastWeeks,
    shownTitle: 'Dates shown',
    records: { path: '/reports/commissions/list', title: 'View commissions on the day' },
    notAddedTitle,
  };
}

@Component({
  selector: 'app-commissions-by-staff',
  standalone: false,
  template: '<app-chart-report [report]="report" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CommissionsByStaffComponent {
  /**
   * The order of the spreads matters: amountColumn comes after amount and turns its line into
   * columns. The period has no first day, so just date_to is preset. Since takesFilters is set,
   * the list behind a recipient keeps the filters chosen here and gets that person's employee_id
   * on top.
   */
  protected readonly report: ChartReport = {
    path: 'commissions/by-staff',
    title: 'Commissions by Employees',
    rows: 'recipient',
    rowTitle: 'Recipient',
    figures: [count, { ...amount, ...amountColumn, columnTitle: 'Total amount' }],
    filters: () => [forPayoutFilter(), new DateRangeFilter()],
    period: untilToday,
    records: { path: '/reports/commissions/list', title: 'View employee commissions', takesFilters: true },
    notAddedTitle,
  };
}
