/*
 * Lists commissions and lets the user switch their active state in place. Rows load through
 * request(), into the growing list on phones and the table on desktops. A switch shows at once, is
 * saved in the background and is taken back if saving fails; the saving signal holds the logs
 * under way meanwhile. Changes to sales reload the rows, since commissions come from them.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import type { Observable } from 'rxjs';
import { Logger } from '../../../../core/log/logger';
import { DateFormats } from '../../../../core/time/date-formats.enum';
import type { BaseCollection } from '../../../../json-api/base-collection';
import { followChanges } from '../../../../json-api/record-changes';
import type { ListQuery } from '../../../../json-api/request';
import type { BaseFilter } from '../../../../kit/filters/base-filter';
import { DateRangeFilter } from '../../../../kit/filters/date-range.filter';
import { EmployeeFilter } from '../../../../kit/filters/record.filters';
import { CommissionLogsService, type CommissionLog } from '../../../../records/commissions/commission-log';
import { SalesService } from '../../../../records/sales/sale';
import { forPayoutFilter } from '../../filters/report.filters';
import { EndlessReport } from '../endless-report';

/** What employees have earned with each sale, and whether it is paid out to them. */
@Component({
  selector: 'app-list',
  standalone: false,
  templateUrl: './commission-logs-list.component.html',
  styleUrl: './commission-logs-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CommissionLogsListComponent extends EndlessReport<CommissionLog> {
  override readonly title = 'Last commissions';
  protected override readonly include = ['recipient', 'model', 'currency'];
  protected readonly formats = DateFormats;
  /** Those whose change is on its way. */
  protected readonly saving = signal<readonly CommissionLog[]>([]);
  private readonly logger = new Logger('ListComponent CommissionLogs');
  private readonly logs = inject(CommissionLogsService);
  private readonly sales = inject(SalesService);

  constructor() {
    super();
    followChanges([this.sales], () => this.reload());
  }

  protected override createFilters(): BaseFilter[] {
    // The payout filter gets null as its value before the inherited start() hands it to the
    // filters.
    return [new EmployeeFilter(), forPayoutFilter().setFormControlValue(null), new DateRangeFilter()];
  }

  protected override request(query: ListQuery): Observable<BaseCollection<CommissionLog>> {
    return this.logs.all(query);
  }

  protected openSale({ relationships }: CommissionLog): void {
    const saleId = relationships.model.data?.attributes.sale_id;
    // Without a sale behind the commission the form is called with null; an id is passed as text.
    void this.sales.openSaleForm(saleId ? String(saleId) : null);
  }

  protected toggleActiveState(event: Event, log: CommissionLog): void {
    event.stopPropagation();
    // A second click while the first is being saved is ignored, so two requests for one log can't
    // overtake each other.
    if (this.saving().includes(log)) return;
    const active = !log.attributes.active;
    const end = () => this.saving.update((logs) => logs.filter((other) => other !== log));
    // Set before the signal changes, so that the rendering which the signal triggers under OnPush
    // already finds the new state.
    log.attributes.active = active;
    // A new array each time: a signal compares by identity and would not notify after a push into
    // the old one.
    this.saving.update((logs) => [...logs, log]);
    log.saveOnly({ active }).subscribe({
      complete: end,
      // An observable ends with either complete or error, so both have to call end(), or the log
      // would stay locked. A log switched from false to true goes back to false here.
      error: (err: unknown) => {
        this.logger.error('err', err);
        log.attributes.active = !active;
        end();
      },
    });
  }
}
