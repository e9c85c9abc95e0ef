/*
 * Describes two reports of new clients, one by day and one by month, and leaves the rest to
 * app-chart-report. They share the figure and differ in row unit and opening period. Their records
 * take no filters along, so a row opens /clients with nothing but its own date_from and date_to.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DateRangeFilter } from '../../../kit/filters/date-range.filter';
import type { ChartReport, Figure } from './chart-report';
import { lastMonths, lastWeeks } from './periods';

const newClients: Figure = { field: 'count', title: 'Count', sumTitle: 'Total new clients', type: 'line' };
const notAddedTitle = 'The report could not be generated. No clients data was returned for this report.';

@Component({
  selector: 'app-clients-by-date',
  standalone: false,
  template: '<app-chart-report [report]="report" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientsByDateComponent {
  protected readonly report: ChartReport = {
    path: 'clients/by-date',
    title: 'New clients by date',
    rows: 'day',
    rowTitle: 'Date',
    figures: [newClients],
    filters: () => [new DateRangeFilter()],
    period: lastWeeks,
    records: { path: '/clients', title: 'View clients on the day' },
    notAddedTitle,
  };
}

@Component({
  selector: 'app-clients-by-month',
  standalone: false,
  template: '<app-chart-report [report]="report" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientsByMonthComponent {
  /**
   * Opened on 2024-03-15, lastMonths gives 2023-03-01 to 2024-03-31. The row of March 2024 leads
   * to 2024-03-01 until 2024-03-31.
   */
  protected readonly report: ChartReport = {
    path: 'clients/by-month',
    title: 'New clients by month',
    rows: 'month',
    rowTitle: 'Month',
    figures: [newClients],
    filters: () => [new DateRangeFilter()],
    period: lastMonths,
    records: { path: '/clients', title: 'View clients on the month' },
    notAddedTitle,
  };
}
