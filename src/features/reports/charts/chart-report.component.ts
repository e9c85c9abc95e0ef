/*
 * Runs a report from its ChartReport description, which supplies the title, path, filters, opening
 * dates and the list behind the rows; the overrides hand these to the base class. The report input
 * is required, and reading it before Angular has set it throws, so the constructor settles nothing
 * but the view. The opening dates go into the filters in prepare(), and a press on a row joins
 * those filters with the row's own date or person to form the address of the list.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { Logger } from '../../../core/log/logger';
import { writeNumber } from '../../../core/money/money';
import { I18nService } from '../../../core/texts/i18n.service';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { DateTimeService } from '../../../core/time/date-time.service';
import type { BaseFilter } from '../../../kit/filters/base-filter';
import { AppointmentsService } from '../../../records/appointments/appointment';
import type { ReportItem } from '../../../records/sales/report-item';
import { ReportsBaseClass } from '../frame/reports-base';
import { ReportViewEnum } from '../frame/reports.service';
import type { ChartReport } from './chart-report';
import { getParameters, getTotals } from './report-row';
import { RowTitle } from './row-title.service';
import { toNumber } from './series';

/** A report that opens as a chart and can be turned into a table, whose rows lead to the records behind them. */
@Component({
  selector: 'app-chart-report',
  standalone: false,
  templateUrl: './chart-report.component.html',
  styleUrl: './chart-report.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartReportComponent extends ReportsBaseClass {
  readonly report = input.required<ChartReport>();

  protected readonly records = computed(() => this.report().records);
  protected readonly getTotals = getTotals;
  protected readonly titles = inject(RowTitle);
  private readonly logger = new Logger('app-chart-report');
  private readonly appointments = inject(AppointmentsService);
  private readonly i18n = inject(I18nService);
  private readonly router = inject(Router);
  private readonly dates = inject(DateTimeService);

  constructor() {
    super();
    this.reportsService.setView(ReportViewEnum.chart);
  }

  override get title(): string {
    return this.report().title;
  }

  protected override getPath(): string {
    return this.report().path;
  }

  protected override createFilters(): BaseFilter[] {
    return this.report().filters();
  }

  protected override prepare(): void {
    const { period } = this.report();
    if (!period) return;
    if (this.address.isFromHistory()) this.dropPresets();
    else {
      // With lastWeeks and a business day of 2024-03-29, the filters get 2024-03-01 to 2024-03-29,
      // on a phone 2024-03-22 to 2024-03-29.
      const [from, to] = period(this.dates.businessTime().format(DateFormats.date_system), this.isMobile);
      // untilToday gives no first day; date_from then stays untouched.
      if (from) this.filters.set('date_from', from);
      this.filters.set('date_to', to);
    }
    this.filters.updateRoute(true);
  }

  protected write(value: unknown): string {
    return writeNumber(Math.round(toNumber(value)), this.i18n.language);
  }

  /**
   * As an arrow in a field it keeps its "this" when handed on as a callback. A row without a
   * person or date, or a report without records, leads nowhere.
   */
  protected readonly showOnList = (row: ReportItem): void => {
    const records = this.records();
    const parameters = getParameters(this.report(), row);
    if (!records || !parameters) return;
    // Spread last, the row's parameters win over filters of the same name: a day row narrows both
    // dates to its own day.
    const queryParams = { ...(records.takesFilters ? this.filters.getRouteParams() : {}), ...parameters };
    this.router.navigate([records.path], { queryParams }).catch((err: unknown) => this.logger.error('err', err));
  };

  protected readonly openForm = (): void => {
    this.appointments.openAppointmentsTypeForm().then(
      () => this.load(),
      (err: unknown) => this.logger.debug('closed', err),
    );
  };

  /** Whoever comes back finds what he had chosen, also where that was nothing. */
  private dropPresets(): void {
    const chosen = new Map(this.address.read());
    // A parameter that the filters would send but the address lacks is a preset, and null clears
    // it.
    for (const name of Object.keys(this.filters.getRouteParams())) if (!chosen.has(name)) this.filters.set(name, null);
  }
}
