/*
 * Lists the withdrawals from the cash register whose id is in the route, limited to the business
 * of the session. The constructor starts a load, and each state change of the table starts another
 * through the same DesktopList, which passes its query to the service.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { CurrentSession } from '../../../core/session/current-session';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { DesktopList } from '../../../kit/lists/desktop-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { CashRegisterLogsService } from '../../../records/sales/cash-register-log';

/** All withdrawals from one cash register, on desktops. */
@Component({
  selector: 'app-withdraws',
  standalone: false,
  template: `
    <vn-table [data]="withdrawals.list()" [query]="withdrawals.query()" (stateChange)="withdrawals.load($event)">
      <vn-table-column [title]="'User' | translate">
        <ng-template vn-table-cell let-log><vn-user-box [resource]="log.relationships.user.data" /></ng-template>
      </vn-table-column>
      <vn-table-column [title]="'Created at' | translate">
        <ng-template vn-table-cell let-log>{{ log.attributes.created_at | utcDate: formats.date_time }}</ng-template>
      </vn-table-column>
      <vn-table-column class="end" headerClass="end" [title]="'Amount' | translate">
        <ng-template vn-table-cell let-log>
          <vn-currency-converter class="taken" [value]="log.takenOut()" [currency]="log.relationships.currency.data" />
        </ng-template>
      </vn-table-column>
    </vn-table>
  `,
  styles: `
    :host {
      display: block;
      max-width: 800px;
      margin: 0 auto;
      padding: var(--space-24);
    }

    .taken {
      color: var(--danger-text);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CashRegisterWithdrawsPageComponent {
  /**
   * Hands the enum to the template, where the date pipe takes its format from it.
   */
  protected readonly formats = DateFormats;
  private readonly service = inject(CashRegisterLogsService);
  /**
   * The cells read the currency and the user of each log, so both are included. The two filter
   * values are taken once, while the component is created: inject() works only then, and a
   * snapshot does not follow later changes of the route.
   */
  protected readonly withdrawals = new DesktopList(
    {
      include: ['currency', 'user'],
      remotefilter: {
        cash_register_id: inject(ActivatedRoute).snapshot.paramMap.get('id'),
        business_id: inject(CurrentSession).business()?.id,
      },
    },
    (query) => this.service.all(query),
  );

  constructor() {
    inject(TopMenuService).setTitle('Withdraws');
    // Called without a table state, so the first rows do not depend on a stateChange event.
    this.withdrawals.load();
  }
}
