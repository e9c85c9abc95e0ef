import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable, signal } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { ToastService } from '../../../core/toast/toast.service';
import { ConfirmedChange } from '../../../kit/dialogs/confirmation/confirmed-change';
import { FilterService } from '../../../kit/filters/filter.service';

export enum ReportViewEnum {
  table = 'table',
  chart = 'chart',
}

/**
 * The view of the report on the screen, and its export. The module of the reports provides it: made anywhere else it would
 * export without their filters.
 */
@Injectable()
export class ReportsService {
  private readonly logger = new Logger('ReportsService');
  private readonly http = inject(HttpClient);
  private readonly toasts = inject(ToastService);
  private readonly changes = inject(ConfirmedChange);
  private readonly filters = inject(FilterService);
  private readonly view = signal(ReportViewEnum.table);

  isTableView(): boolean {
    return this.view() === ReportViewEnum.table;
  }

  isChartView(): boolean {
    return this.view() === ReportViewEnum.chart;
  }

  getView(): ReportViewEnum {
    return this.view();
  }

  setView(view: ReportViewEnum): void {
    this.logger.debug('setView', view);
    this.view.set(view);
  }

  switchView(): void {
    this.view.set(this.isTableView() ? ReportViewEnum.chart : ReportViewEnum.table);
  }

  /** Asks the server for a file with all rows of a report under the filters of now. It tells the user once it is ready. */
  download(url: string, type: string): void {
    const filters = Object.entries({ ...this.filters.getRemoteFilters(), type });
    const params = new HttpParams({
      fromObject: Object.fromEntries(filters.map(([name, text]) => [`filter[${name}]`, text])),
    });
    const question = {
      title: 'Generate & Download report',
      label:
        'Are you sure you want to generate this data report? After that, you can download it from Reports>Download generated report.',
    };
    this.changes
      .ask(() => this.http.get(url, { params }), question)
      .then(
        () => this.toasts.success('The export of data will be generated in a few minutes', 'Data export requested'),
        (err: unknown) => this.logger.debug('closed', err),
      );
  }
}
