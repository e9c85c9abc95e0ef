/*
 * Supplies the path and the filters for a report with one row for each service price, and leaves
 * the rest to the base class. The template gets two helpers for a row: one builds its name, the
 * other opens the list of appointments narrowed to that price. Both go through getPrice(), so a
 * row without a price is handled in one place.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Logger } from '../../../core/log/logger';
import type { BaseFilter } from '../../../kit/filters/base-filter';
import { DateRangeFilter } from '../../../kit/filters/date-range.filter';
import { EmployeeFilter, LocationFilter } from '../../../kit/filters/record.filters';
import type { ReportItem } from '../../../records/sales/report-item';
import { serviceCategoryFilter, ServiceFilter } from '../filters/report.filters';
import { ReportsBaseClass } from '../frame/reports-base';

/**
 * The part of a row's attributes that is used here. Either name may be absent, but the id is
 * needed for the link to the list.
 */
interface ServicePrice {
  id: string;
  name?: string;
  service?: { name?: string };
}

/** How often each service was booked, and for how much. */
@Component({
  selector: 'app-by-service',
  standalone: false,
  templateUrl: './by-service.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ByServiceComponent extends ReportsBaseClass {
  override readonly title = 'Appointments by Service';

  private readonly logger = new Logger('app-by-service');
  private readonly router = inject(Router);

  protected override getPath(): string {
    return 'appointments/by-service';
  }

  protected override createFilters(): BaseFilter[] {
    return [
      new DateRangeFilter(),
      new LocationFilter(),
      new EmployeeFilter(),
      serviceCategoryFilter(),
      new ServiceFilter(),
    ];
  }

  /** "Haircut (Long hair)" */
  protected getName(row: ReportItem): string {
    const price = getPrice(row);
    // Missing parts are dropped before joining, so no stray space or empty brackets appear: a
    // price without a name gives "Haircut", and a row without a price gives an empty text.
    return [price?.service?.name, price?.name && `(${price.name})`].filter(Boolean).join(' ');
  }

  protected showOnList(row: ReportItem): void {
    const price = getPrice(row);
    // Without a price there is no id to narrow the list by, so the click does nothing.
    if (!price) return;
    this.router
      .navigate(['/reports/appointments/list'], { queryParams: { service_price_id: price.id } })
      .catch((err: unknown) => this.logger.error('err', err));
  }
}

/**
 * The cast is not checked at run time; it only tells the compiler what to expect. An absent price
 * and a null one both come out as null.
 */
function getPrice({ attributes }: ReportItem): ServicePrice | null {
  return (attributes as { service_price?: ServicePrice | null }).service_price ?? null;
}
