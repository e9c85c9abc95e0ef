import { Directive, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import type { BaseCollection } from '../../../json-api/base-collection';
import type { ListQuery } from '../../../json-api/request';
import { ReportItemService, type ReportItem } from '../../../records/sales/report-item';
import { ReportScreen } from './report-screen';
import { ReportsService, ReportViewEnum } from './reports.service';

const chartQuerySize = 100;
const tableQuerySize = 15;

/** A report whose rows the server counts. Each opens in its own view, whatever the one before showed. */
@Directive()
export abstract class ReportsBaseClass extends ReportScreen<ReportItem> {
  protected readonly reportsService = inject(ReportsService);
  private readonly reportItemService = inject(ReportItemService);

  /** The group and the name of the report, as its addresses write them: "payments/by-date". */
  protected abstract getPath(): string;

  constructor() {
    super();
    this.reportsService.setView(ReportViewEnum.table);
  }

  getExportUrl(): string {
    return `v1/reports/${this.getPath()}`;
  }

  override load(query = this.getQuery()): void {
    const { page } = query;
    // After a failed change of the view the table shows the rows of the chart: its next page is of the usual size.
    const isOfChart = this.reportsService.isTableView() && page?.size === chartQuerySize;
    super.load(isOfChart ? { ...query, page: { ...page, size: tableQuerySize } } : query);
  }

  /** A chart shows the newest rows of the report, whatever page its table was on. */
  protected override getQuery(): ListQuery {
    const query = super.getQuery();
    return this.reportsService.isChartView() ? { ...query, page: { number: 1, size: chartQuerySize } } : query;
  }

  protected override request(query: ListQuery): Observable<BaseCollection<ReportItem>> {
    this.reportItemService.setPath(`reports/${this.getPath()}`);
    return this.reportItemService.all(query);
  }
}
