/*
 * Gives phones the list of wallet deposits, which the base class builds, loads and refreshes once
 * it is given the deposit query.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { depositLinks } from '../deposit-links';
import { deposits, TransactionsScreen } from '../transactions-screen';

/** The deposits into the wallet, on phones. */
@Component({
  selector: 'app-deposit-history',
  standalone: false,
  templateUrl: './mobile-deposit-history.component.html',
  styleUrl: './mobile-deposit-history.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileDepositHistoryComponent extends TransactionsScreen {
  /**
   * Needs the base class's fields, which are set before this one.
   */
  protected readonly rows = this.phoneList(deposits);
  protected readonly linksOf = depositLinks;
}
