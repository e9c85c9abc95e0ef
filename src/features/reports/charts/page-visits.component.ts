/*
 * Describes a daily report that sets visits to the online profile beside appointments, and leaves
 * loading and drawing to app-chart-report. Four figures share one row per day. The description has
 * no records, so its rows lead to no list.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { DateRangeFilter } from '../../../kit/filters/date-range.filter';
import { LocationFilter } from '../../../kit/filters/record.filters';
import { serviceCategoryFilter, ServiceFilter } from '../filters/report.filters';
import type { ChartReport } from './chart-report';
import { amountColumn, appointmentAmount, appointmentCount } from './figures';
import { lastWeeks } from './periods';

/** How many people looked at the page for online bookings, beside what was booked on the same day. */
@Component({
  selector: 'app-page-visits',
  standalone: false,
  template: '<app-chart-report [report]="report" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageVisitsComponent {
  /**
   * The amount has to stay second among the figures, because the chart ties its money axis to the
   * second series. With sumsChart the sums are added up from the points of the chart: days with 3,
   * 0 and 2 sessions give 5.
   */
  protected readonly report: ChartReport = {
    path: 'analytics/active-users',
    title: 'Online profile visits',
    rows: 'day',
    rowTitle: 'Date',
    figures: [
      appointmentCount,
      { ...appointmentAmount, ...amountColumn },
      {
        field: 'unique_users',
        title: 'Unique users',
        sumTitle: 'Total unique users',
        type: 'line',
        phone: { index: 4, title: 'Unique/Sessions', icon: IconsEnum.user },
      },
      {
        field: 'sessions',
        title: 'Sessions',
        sumTitle: 'Total sessions',
        type: 'line',
        phone: { index: 4, icon: IconsEnum.users },
      },
    ],
    // The services go out as ids joined by commas, and their category as service_category_id.
    filters: () => [new DateRangeFilter(), new LocationFilter(), serviceCategoryFilter(), new ServiceFilter()],
    period: lastWeeks,
    shownTitle: 'Dates shown',
    sumsChart: true,
    notAddedTitle: 'The report could not be generated. No appointments data was returned for this report.',
  };
}
