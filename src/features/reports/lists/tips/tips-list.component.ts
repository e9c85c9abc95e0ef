/*
 * Lists tips with filters for date, amount, location and employee, and leads from a tip to the
 * payments of the employee who got it. RecordReport handles clearing the filters, while applying
 * them is decided here. The filters go along on the way to the payments, so both lists cover the
 * same range.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import type { Observable } from 'rxjs';
import { DateFormats } from '../../../../core/time/date-formats.enum';
import type { BaseCollection } from '../../../../json-api/base-collection';
import type { ListQuery } from '../../../../json-api/request';
import type { BaseFilter } from '../../../../kit/filters/base-filter';
import { DateRangeFilter } from '../../../../kit/filters/date-range.filter';
import { EmployeeFilter, LocationFilter } from '../../../../kit/filters/record.filters';
import { SalesTipsService, type SalesTip } from '../../../../records/sales/sale-tip';
import { RangeFilter } from '../../filters/report.filters';
import { RecordReport } from '../record-report';

const tipTypes: Partial<Record<string, string>> = { fixed: 'Fixed', percentage: 'Percentage' };

/** What clients have given on top. */
@Component({
  selector: 'app-tips-list',
  standalone: false,
  templateUrl: './tips-list.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TipsListComponent extends RecordReport<SalesTip> {
  /**
   * The fields of the base class are set before those of this class, so isMobile can already be
   * read here.
   */
  override readonly title = this.isMobile ? 'Tips list' : 'Last tips';
  protected override readonly include = ['employee', 'currency'];
  protected readonly formats = DateFormats;
  private readonly tips = inject(SalesTipsService);
  private readonly router = inject(Router);

  override applyFilters(): void {
    // Goes to the first page on phones too, where RecordReport would call load without a query.
    this.loadFirstPage();
  }

  protected override createFilters(): BaseFilter[] {
    return [
      new DateRangeFilter(),
      new RangeFilter().setLabel('Amount range'),
      new LocationFilter(),
      new EmployeeFilter(),
    ];
  }

  protected override request(query: ListQuery): Observable<BaseCollection<SalesTip>> {
    return this.tips.all(query);
  }

  /** A translation key. */
  protected getTip(tipType: string): string {
    // A type not in the table is returned as it came, so "fixed" gives "Fixed" and an unknown type
    // serves as its own key.
    return tipTypes[tipType] ?? tipType;
  }

  /** Shows the payments of whoever got the tip, under the same filters. */
  protected showOnList({ relationships }: SalesTip): void {
    const employee = relationships.employee.data;
    if (!employee) return;
    // The employee comes last so that it wins: with employee_id 4 among the route parameters and a
    // tip for employee 7, the payments of 7 are shown.
    const queryParams = { ...this.filters.getRouteParams(), employee_id: employee.id };
    void this.router.navigate(['/reports/payments/list'], { queryParams });
  }
}
