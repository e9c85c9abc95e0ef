/*
 * Describes payments by day and tips by employee for app-chart-report to run. The first opens with
 * the last weeks and sends a row's day alone to the list of payments. The second presets no dates
 * and sends its filters along with the employee.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DateRangeFilter } from '../../../kit/filters/date-range.filter';
import { EmployeeFilter, LocationFilter } from '../../../kit/filters/record.filters';
import { CashRegisterFilter, PaymentCategoryFilter, PaymentMethodFilter, RangeFilter } from '../filters/report.filters';
import type { ChartReport } from './chart-report';
import { amount, amountColumn, count } from './figures';
import { lastWeeks } from './periods';

@Component({
  selector: 'app-payments-by-date',
  standalone: false,
  template: '<app-chart-report [report]="report" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentsByDateComponent {
  protected readonly report: ChartReport = {
    path: 'payments/by-date',
    title: 'Payments by date',
    rows: 'day',
    rowTitle: 'Date',
    figures: [count, amount],
    // A function and not a list, so that each call makes new filters and two openings of the
    // report share no state. The amount range is one filter with two parameters, amount_from and
    // amount_to.
    filters: () => [
      new DateRangeFilter(),
      new RangeFilter().setLabel('Amount range'),
      new LocationFilter(),
      new EmployeeFilter(),
      new PaymentCategoryFilter(),
      new PaymentMethodFilter(),
      new CashRegisterFilter(),
    ],
    period: lastWeeks,
    shownTitle: 'Dates shown',
    records: { path: '/reports/payments/list', title: 'View payments on the day' },
    notAddedTitle: 'The report could not be generated. No payments data was returned for this report.',
  };
}

@Component({
  selector: 'app-tips-by-staff',
  standalone: false,
  template: '<app-chart-report [report]="report" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TipsByStaffComponent {
  /**
   * Without a period, prepare() returns at once and leaves the filters as they were. A row whose
   * employee carries no id of its own is looked up by the row's id, so the link to the tips list
   * still gets an employee_id.
   */
  protected readonly report: ChartReport = {
    path: 'payments/tips-by-staff',
    title: 'Tips by Employees',
    rows: 'employee',
    rowTitle: 'Employee',
    figures: [count, { ...amount, ...amountColumn }],
    filters: () => [new DateRangeFilter(), new LocationFilter(), new EmployeeFilter()],
    records: { path: '/reports/payments/tips-list', title: 'View employee tips', takesFilters: true },
    notAddedTitle: 'The report could not be generated. No tips data was returned for this report.',
  };
}
