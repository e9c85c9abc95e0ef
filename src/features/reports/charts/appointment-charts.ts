/*
 * Describes three reports on appointments, by day, by month and by employee, each as a plain
 * object that its component hands to the shared chart element. The components hold no logic of
 * their own: path, rows, figures, filters and the way to the list behind a row are all read from
 * that object. A change to how reports look or load therefore belongs in the shared element, and a
 * change to what one report offers belongs here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DateRangeFilter } from '../../../kit/filters/date-range.filter';
import { EmployeeFilter, LocationFilter } from '../../../kit/filters/record.filters';
import { serviceCategoryFilter, ServiceFilter } from '../filters/report.filters';
import type { ChartReport } from './chart-report';
import { amountColumn, appointmentAmount, appointmentCount } from './figures';
import { lastWeeks, lastYear } from './periods';

const notAddedTitle = 'The report could not be generated. No appointments data was returned for this report.';

@Component({
  selector: 'app-appointments-by-date',
  standalone: false,
  template: '<app-chart-report [report]="report" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppointmentsByDateComponent {
  protected readonly report: ChartReport = {
    path: 'appointments/by-date',
    title: 'Appointments by date',
    rows: 'day',
    rowTitle: 'Date',
    figures: [appointmentCount, appointmentAmount],
    // A function and not a list, so that each call makes new filters and no chosen value is
    // carried over from an earlier set.
    filters: () => [
      new DateRangeFilter(),
      new LocationFilter(),
      serviceCategoryFilter(),
      new ServiceFilter(),
      new EmployeeFilter(),
    ],
    period: lastWeeks,
    shownTitle: 'Dates shown',
    records: { path: '/reports/appointments/list', title: 'View appointments on the day', takesFilters: true },
    notAddedTitle,
  };
}

@Component({
  selector: 'app-appointments-by-month',
  standalone: false,
  template: '<app-chart-report [report]="report" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppointmentsByMonthComponent {
  /**
   * Unlike the other two, this report can be narrowed by dates alone, and its link to the
   * appointments does not set takesFilters.
   */
  protected readonly report: ChartReport = {
    path: 'appointments/by-month',
    title: 'Appointments by month',
    rows: 'month',
    rowTitle: 'Date',
    figures: [appointmentCount, appointmentAmount],
    filters: () => [new DateRangeFilter()],
    period: lastYear,
    shownTitle: 'Months shown',
    records: { path: '/reports/appointments/list', title: 'View appointments on the month' },
    notAddedTitle,
  };
}

@Component({
  selector: 'app-appointments-by-staff',
  standalone: false,
  template: '<app-chart-report [report]="report" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppointmentsByStaffComponent {
  /**
   * The rows are not dates here, so neither a period nor a title for shown dates is given. In the
   * figures, amountColumn is spread last and wins wherever both objects have the same key;
   * appointmentAmount itself stays unchanged for the other reports.
   */
  protected readonly report: ChartReport = {
    path: 'appointments/by-staff',
    title: 'Appointments by Employees',
    rows: 'employee',
    rowTitle: 'Employee',
    figures: [appointmentCount, { ...appointmentAmount, ...amountColumn }],
    // There is no employee filter, as the rows already split the figures by employee.
    filters: () => [new DateRangeFilter(), new LocationFilter(), serviceCategoryFilter(), new ServiceFilter()],
    records: { path: '/reports/appointments/list', title: 'View employee appointments', takesFilters: true },
    notAddedTitle,
    canBook: true,
  };
}
