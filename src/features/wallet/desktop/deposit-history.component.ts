/*
 * Shows the deposits in a desktop table built by the base class, with the links each one offers.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { depositLinks } from '../deposit-links';
import { deposits, TransactionsScreen } from '../transactions-screen';

/** The deposits into the wallet, on desktops. */
@Component({
  selector: 'app-deposit-history',
  standalone: false,
  templateUrl: './deposit-history.component.html',
  styleUrl: './deposit-history.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepositHistoryComponent extends TransactionsScreen {
  protected readonly table = this.desktopList(deposits);
  /**
   * Templates reach only members of their class, so the imported function is held in a field.
   */
  protected readonly linksOf = depositLinks;

  constructor() {
    // Has to come first; the fields above are then set up, before the title is.
    super();
    inject(TopMenuService).setTitle('Deposit history');
  }
}
