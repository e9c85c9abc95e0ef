/*
 * Lists the payments made from the wallet in a desktop table, or tells those without permission
 * that they may not see them. The table shows the current list and query, and each change of its
 * state is passed to load. Amounts have two decimals in the English form whatever the user's
 * language, so 1234.5 reads 1,234.50. The pipe binds weaker than ??, so the fallback for a missing
 * title is chosen before translating.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { withdrawals, TransactionsScreen } from '../transactions-screen';

/** What the wallet has paid for, on desktops. */
@Component({
  selector: 'app-withdraws',
  standalone: false,
  template: `
    @if (isAllowed) {
      <vn-table [data]="table.list()" [query]="table.query()" (stateChange)="table.load($event)">
        <vn-table-column field="id" [title]="'Withdraw ID' | translate" />
        <vn-table-column [title]="'Date & Time' | translate">
          <ng-template vn-table-cell let-withdrawal>
            {{ withdrawal.attributes.created_at | timezoneDate: formats.date_time }}
          </ng-template>
        </vn-table-column>
        <vn-table-column [title]="'Paid' | translate">
          <ng-template vn-table-cell let-withdrawal>
            <b>{{ withdrawal.generateStorePaidTitleKey() ?? '' | translate }}</b>
          </ng-template>
        </vn-table-column>
        <vn-table-column class="end" headerClass="end" [title]="'Quantity' | translate">
          <ng-template vn-table-cell let-withdrawal>
            <b>{{ withdrawal.attributes.quantity }}</b>
          </ng-template>
        </vn-table-column>
        <vn-table-column class="end" headerClass="end" [title]="'Price' | translate">
          <ng-template vn-table-cell let-withdrawal>
            <b> € {{ withdrawal.attributes.amount | number: '1.2-2' : 'en-US' }}</b>
          </ng-template>
        </vn-table-column>
      </vn-table>
    } @else {
      <vn-message type="danger" [icon]="icons.alert">
        {{ 'You don\`t have permissions to read wallet withdraws history.' | translate }}
      </vn-message>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-24);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WalletWithdrawsComponent extends TransactionsScreen {
  /**
   * The base class builds the list, and withdrawals is what sets it apart from the deposit
   * history.
   */
  protected readonly table = this.desktopList(withdrawals);

  constructor() {
    super();
    // Set even when the user lacks the permission, as the check is made in the template alone.
    inject(TopMenuService).setTitle('Recent payments');
  }
}
