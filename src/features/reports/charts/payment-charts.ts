import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DateRangeFilter } from '../../../kit/filters/date-range.filter';
import { EmployeeFilter, LocationFilter } from '../../../kit/filters/record.filters';
import { CashRegisterFilter, PaymentCategoryFilter, PaymentMethodFilter, RangeFilter } from '../filters/report.filters';
import type { ChartReport } from './chart-report';
import { amount, count } from './figures';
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
