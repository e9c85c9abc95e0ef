import { Directive } from '@angular/core';
import type { BaseResource } from '../../../json-api/base-resource';
import { ReportScreen } from '../frame/report-screen';

/** A report of records, whose table keeps the size of its pages while the filters change. */
@Directive()
export abstract class RecordReport<Row extends BaseResource> extends ReportScreen<Row> {
  override applyFilters(): void {
    if (this.isMobile) this.load();
    else this.loadFirstPage();
  }

  override clearFilters(): void {
    this.filters.clearFiltersValue();
    this.loadFirstPage();
  }

  protected loadFirstPage(): void {
    this.load(this.filters.getQuery(this.table.query()));
  }
}
