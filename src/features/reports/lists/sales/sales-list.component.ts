/*
 * Lists sales with their clients and currencies, and loads again whenever the sales service
 * reports a change. The filters come from that same service, which also sends the request and
 * opens the form of a sale. How filters are applied and cleared is left to RecordReport.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import type { BaseCollection } from '../../../../json-api/base-collection';
import { followChanges } from '../../../../json-api/record-changes';
import type { ListQuery } from '../../../../json-api/request';
import type { BaseFilter } from '../../../../kit/filters/base-filter';
import { SalesService, type Sale } from '../../../../records/sales/sale';
import { RecordReport } from '../record-report';

/** All sales. */
@Component({
  selector: 'sales-list',
  standalone: false,
  templateUrl: './sales-list.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalesListComponent extends RecordReport<Sale> {
  override readonly title = 'Last sales';
  /**
   * The dotted path brings in the user behind each client along with the client.
   */
  protected override readonly include = ['client.user', 'currency'];
  private readonly sales = inject(SalesService);

  constructor() {
    super();
    followChanges([this.sales], () => this.load());
  }

  /** They are those of every list of sales. */
  protected override createFilters(): BaseFilter[] {
    return [];
  }

  protected override prepare(): void {
    // Fills the filter set that createFilters leaves empty. Without this call the list would get
    // no filters from this class.
    this.sales.setupFilters(this.filters);
  }

  protected override request(query: ListQuery): Observable<BaseCollection<Sale>> {
    return this.sales.all(query);
  }

  protected open({ id }: Sale): void {
    void this.sales.openSaleForm(id);
  }
}
