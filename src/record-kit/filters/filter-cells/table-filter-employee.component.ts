/*
 * Lets the user narrow a table down to one employee and writes the chosen id into the table's own
 * query. The employees load once, during construction, for the business of the current session. A
 * choice comes back from the base select, goes into the query as employee_id, and the same query
 * object is then emitted, so the table can load with what it already holds.
 */
import { ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize } from 'rxjs';
import { TranslatePipe } from '../../../core/texts/translator';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { EmployeesService, type Employee } from '../../../records/staff/employee';
import type { ListQuery } from '../../../json-api/request';
import { setRemoteFilter } from './set-remote-filter';
import { TableFilterBaseSelectComponent } from './table-filter-base-select.component';

/** One of the salon's people, for a table that has no filter service. */
@Component({
  selector: 'vn-table-filter-employee',
  imports: [TableFilterBaseSelectComponent, TranslatePipe],
  template: `
    <vn-table-filter-base-select
      [placeHolder]="'All employees' | translate"
      [options]="employees()"
      [optionValue]="getId"
      [optionLabel]="getNames"
      [loader]="isLoading()"
      (stateChange)="write($event)"
    />
  `,
  styleUrl: './filter-cell.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableFilterEmployeeComponent {
  /** The query that the table loads with. */
  readonly query = input.required<ListQuery>();
  readonly stateChange = output<ListQuery>();

  protected readonly employees = signal<readonly Employee[]>([]);
  protected readonly isLoading = signal(false);
  private readonly logger = new Logger('DESKTOP vn-table-filter-employee');

  /**
   * inject and takeUntilDestroyed without an argument need the injection context, so the request
   * has to start here and not in a later hook.
   */
  constructor() {
    const business = inject(CurrentSession).business();
    // Without a business no request is made: the list stays empty and the loader is never shown.
    if (!business) return;
    // Set before subscribing; finalize turns it off again on success, on failure and when the
    // component is destroyed first.
    this.isLoading.set(true);
    inject(EmployeesService)
      .all({
        remotefilter: { business_id: business.id },
        // Without a size the server gives 15 of them.
        page: { number: 1, size: 9999 },
        ttl: 300,
        store_cache_method: 'compact',
      })
      .pipe(
        takeUntilDestroyed(),
        finalize(() => this.isLoading.set(false)),
      )
      .subscribe({
        next: ({ data }) => this.employees.set(data),
        // A failed request is logged and leaves the list empty.
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  protected getId(_index: number, { id }: Employee): string {
    return id;
  }

  protected getNames(_index: number, employee: Employee): string {
    return employee.names();
  }

  protected write(id: unknown): void {
    const query = this.query();
    setRemoteFilter(query, 'employee_id', id);
    this.stateChange.emit(query);
  }
}
