/*
 * Loads the withdrawals of one register into a list, narrowed by a range of dates and an employee.
 * The filters are set up first and read anew for each load, so the user's picks and the register's
 * id reach the server together in one remote filter. Each log is asked for with its currency and
 * user.
 */
import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { BaseModal } from '../../kit/dialogs/base-modal';
import { DateRangeFilter } from '../../kit/filters/date-range.filter';
import { FilterService } from '../../kit/filters/filter.service';
import { EmployeeFilter } from '../../kit/filters/record.filters';
import { DesktopList } from '../../kit/lists/desktop-list';
import { CashRegisterLogsService } from '../../records/sales/cash-register-log';

/** The latest withdrawals from a cash register, on phones. */
@Component({
  selector: 'app-withdraws',
  standalone: false,
  templateUrl: './withdraws.component.html',
  styleUrl: './withdraws.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WithdrawsComponent extends BaseModal implements OnInit {
  readonly cashRegisterId = model<string | null>(null);

  private readonly service = inject(CashRegisterLogsService);
  private readonly filters = inject(FilterService);
  protected readonly withdrawals = new DesktopList({ include: ['currency', 'user'] }, (query) =>
    this.service.all(query),
  );

  ngOnInit(): void {
    // Has to come before `load`, which reads these filters at once.
    this.filters.init([new DateRangeFilter(), new EmployeeFilter().setParameterName('user_id')]);
    this.load();
  }

  protected load(): void {
    // The id is spread in last, so a filter of the same name could not replace it.
    const remotefilter = { ...this.filters.getRemoteFilters(), cash_register_id: this.cashRegisterId() };
    this.withdrawals.load({ ...this.withdrawals.query(), remotefilter });
  }
}
