/*
 * Turns a row or a bare date into its title. ofRow looks up a person through findPerson and passes
 * dates on to ofDate, which the chart also calls directly, since its filled-in days have no row.
 */
import { inject, Injectable } from '@angular/core';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { DateTimeService } from '../../../core/time/date-time.service';
import type { ReportItem } from '../../../records/sales/report-item';
import type { ChartReport } from './chart-report';
import { findPerson } from './report-row';

/** Names what a row stands for, in the table and under the chart: "5 Mar, 24", "March, 2024" or a person. */
@Injectable({ providedIn: 'root' })
export class RowTitle {
  private readonly dates = inject(DateTimeService);

  ofRow({ rows }: ChartReport, row: ReportItem): string {
    if (rows === 'employee' || rows === 'recipient') return findPerson(row, rows)?.names ?? '';
    return this.ofDate(row.attributes['date'], rows);
  }

  ofDate(date: unknown, unit: ChartReport['rows']): string {
    const format = unit === 'month' ? DateFormats.month_year : DateFormats.date_short;
    // The locale is asked for at each call and not stored. A date that yields no day gives an
    // empty title.
    return this.dates.plainDay(date)?.locale(this.dates.locale()).format(format) ?? '';
  }
}
