/*
 * Shows the cash registers in a desktop settings list and opens their view, form or withdrawals.
 * The list reloads when a view ends and when payments or sales change, so that its balances stay
 * current.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { CurrentSession } from '../../../core/session/current-session';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { DesktopSettings } from '../../../kit/lists/settings-page/settings-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { CashRegistersService } from '../../../records/sales/cash-register';
import { amountLabel } from '../balance';
import { followBalances } from '../follow-balances';

/** The cash registers of the business, on desktops. */
@Component({
  selector: 'app-list',
  standalone: false,
  templateUrl: './cash-register-list.component.html',
  styleUrl: './cash-register-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CashRegisterListComponent {
  protected readonly icons = IconsEnum;
  protected readonly messageKey = MessageStorageKeysEnum.cashRegisterListStorageKey;
  /**
   * Templates reach only members of the class, hence the field for an imported function.
   */
  protected readonly amountLabel = amountLabel;
  /**
   * Read once at creation; an empty code if the business or its currency is absent.
   */
  protected readonly currency = inject(CurrentSession).business()?.relationships.currency.data?.attributes.code ?? '';
  private readonly service = inject(CashRegistersService);
  private readonly router = inject(Router);
  /**
   * Looks up registers only when called, so it may stand above that field.
   */
  private readonly reload = (): void => this.registers.reload();
  /**
   * With an id the view opens, and the list reloads whether its promise resolves or rejects.
   * Without one the form for a new register opens.
   */
  protected readonly registers = new DesktopSettings(
    this.service,
    { include: ['employee', 'location'] },
    // The view reads the register anew: afterwards the list must not show an older balance.
    (id) => (id ? this.service.openView(id).then(this.reload, this.reload) : this.service.openForm()),
  );

  constructor() {
    inject(TopMenuService).setTitle('Cash registers');
    // Has to run in the constructor, because followBalances calls inject().
    followBalances(this.reload);
  }

  protected openWithdraws(id: string): void {
    void this.router.navigate(['/cash-register/withdraws', id]);
  }

  protected edit(id: string): void {
    void this.service.openForm(id);
  }
}
