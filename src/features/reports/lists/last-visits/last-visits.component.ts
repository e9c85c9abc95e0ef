/*
 * Supplies the report base class with a path and four filters, and adds two ways out of a row: to
 * the appointments of that client and to the client's own view. Loading and filtering are left to
 * the base class, so no rows are kept here.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { DateFormats } from '../../../../core/time/date-formats.enum';
import type { BaseFilter } from '../../../../kit/filters/base-filter';
import { DateRangeFilter } from '../../../../kit/filters/date-range.filter';
import { ClientFilter, EmployeeFilter, LocationFilter } from '../../../../kit/filters/record.filters';
import { ClientsService } from '../../../../records/clients/client';
import type { ReportItem } from '../../../../records/sales/report-item';
import { ReportsBaseClass } from '../../frame/reports-base';

/** When each client came last. */
@Component({
  selector: 'app-last-visits',
  standalone: false,
  templateUrl: './last-visits.component.html',
  styles: `
    /* A name without a blank would push the dates out of a phone. */
    .client {
      word-break: break-word;
    }

    .date {
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LastVisitsComponent extends ReportsBaseClass {
  override readonly title = 'Last visits';
  protected readonly formats = DateFormats;
  private readonly clients = inject(ClientsService);
  private readonly router = inject(Router);

  protected override getPath(): string {
    return 'clients/last-visits';
  }

  protected override createFilters(): BaseFilter[] {
    return [new DateRangeFilter(), new LocationFilter(), new EmployeeFilter(), new ClientFilter()];
  }

  protected showOnList({ id }: ReportItem): void {
    // The id of a row serves as the client id. Only that id is passed on, so a date range or
    // location chosen here does not narrow the appointments.
    void this.router.navigate(['/reports/appointments/list'], { queryParams: { client_id: id } });
  }

  protected viewClient(event: Event, clientId: string): void {
    // Keeps the click from also reaching a handler on an element around the link, which could open
    // something else at the same time.
    event.stopPropagation();
    void this.clients.openClientsView(clientId);
  }
}
