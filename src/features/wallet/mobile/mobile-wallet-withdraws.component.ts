/*
 * Lists the withdrawals of the wallet on phones, a row for each, with its id, amount, time and
 * quantity. The base class decides whether the user may read them and builds and loads the list;
 * the template shows either `rows` or, without the permission, a message. The line about what was
 * paid appears only if the withdrawal has a `payable` record. Amounts get two decimals and a euro
 * sign whatever the language of the user: 1234.5 is shown as 1,234.50 €.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { withdrawals, TransactionsScreen } from '../transactions-screen';

/** What the wallet has paid for, on phones. */
@Component({
  selector: 'app-withdraws',
  standalone: false,
  template: `
    <vn-mobile-header [title]="'Recent payments' | translate" />
    <!-- Nothing in it takes the focus, so it scrolls by keys itself. -->
    <vn-mobile-content class="infinity" tabindex="0">
      @if (isAllowed) {
        <vn-phone-rows [list]="rows">
          <ng-template let-withdrawal>
            <vn-mobile-table-row>
              <vn-mobile-table-column [icon]="icons.withdraw" />
              <div class="payment">
                <span
                  ><b>{{ 'Withdraw:' | translate }} </b>{{ withdrawal.id }}</span
                >
                <b class="amount">{{ withdrawal.attributes.amount | number: '1.2-2' : 'en-US' }} €</b>
                <span class="time">{{ withdrawal.attributes.created_at | timezoneDate: formats.date_time }}</span>
                <span>
                  @if (withdrawal.relationships.payable.data) {
                    <b>{{ 'Paid' | translate }}: {{ withdrawal.generateStorePaidTitleKey() ?? '' | translate }}</b>
                  }
                  {{ withdrawal.attributes.quantity }} {{ 'qty' | translate }}
                </span>
              </div>
            </vn-mobile-table-row>
          </ng-template>
        </vn-phone-rows>
        <vn-not-found notAddedTitle="You have not made any withdraws. You have to make one." [collection]="rows.list" />
      } @else {
        <vn-message type="danger" [icon]="icons.alert">
          {{ 'You don\`t have permissions to read wallet withdraws history.' | translate }}
        </vn-message>
      }
    </vn-mobile-content>
  `,
  styles: `
    :host {
      display: contents;
    }

    .payment {
      display: grid;
      flex: 1;
      grid-template-columns: 1fr auto;
      gap: var(--space-4) var(--space-8);
      padding: var(--space-12) var(--space-8);
      font: var(--type-paragraph);
    }

    .amount {
      font: var(--type-header);
      font-variant-numeric: tabular-nums;
    }

    .time {
      grid-column: 1 / -1;
      color: var(--muted);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileWalletWithdrawsComponent extends TransactionsScreen {
  /**
   * Made even without the permission, but then nothing here calls its `load` and the template does
   * not use it. The query has to keep `payable` among its includes for the line on what was paid.
   */
  protected readonly rows = this.phoneList(withdrawals);
}
