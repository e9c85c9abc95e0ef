/*
 * Shows the cash registers on phones, each row with its name, location, employee and current
 * balance. A tap on a row or on the add button ends in the callback given to PhoneSettings, which
 * opens the view or the form. The list loads again after a view ends and whenever payments or
 * sales change, since both can alter the balances in the rows.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CurrentSession } from '../../../core/session/current-session';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { PhoneSettings } from '../../../kit/lists/settings-page/settings-list';
import { CashRegistersService } from '../../../records/sales/cash-register';
import { amountLabel } from '../balance';
import { followBalances } from '../follow-balances';

/** The cash registers of the business, on phones. */
@Component({
  selector: 'app-list',
  standalone: false,
  template: `
    <vn-phone-settings
      title="Cash registers"
      addTitle="New cash register"
      notAddedTitle="You have no Cash registers added. You need add a new one."
      notFoundTitle="No cash registers were found."
      [list]="registers"
      [rowIcon]="icons.open"
    >
      <vn-message type="info" [icon]="icons.help" [removeStorageKey]="messageKey">
        {{ 'List with all cash registers. You can edit information about each one.' | translate }}
      </vn-message>
      <ng-template let-register>
        <div class="register">
          <b class="name">{{ register.attributes.name }}</b>
          @if (register.relationships.location.data; as location) {
            <span><vn-icon size="small" [name]="icons.location" /> {{ location.attributes.name }}</span>
          }
          @if (register.relationships.employee.data; as employee) {
            <span><vn-icon size="small" [name]="icons.staff" /> {{ employee.names() }}</span>
          }
          <span>
            <vn-icon size="small" [name]="icons.scales" /> {{ 'Current Balance' | translate }}:
            <b>{{ amountLabel(register.attributes.balance, currency) }}</b>
          </span>
        </div>
      </ng-template>
    </vn-phone-settings>
  `,
  styles: `
    .register {
      display: grid;
      flex: 1;
      gap: var(--space-4);
      min-width: 0;
      padding: var(--space-12) var(--space-8);
      font: var(--type-paragraph);
    }

    .name {
      font: var(--type-header);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CashRegisterMobileListComponent {
  protected readonly icons = IconsEnum;
  /**
   * The desktop list uses the same key for its message.
   */
  protected readonly messageKey = MessageStorageKeysEnum.cashRegisterListStorageKey;
  /**
   * A field, so that the template can call it: a balance of "1368.05" in EUR reads "1,368.05 EUR".
   */
  protected readonly amountLabel = amountLabel;
  /**
   * Taken once when the screen is created. Without a business or a currency it is empty, and the
   * rows show the bare figures.
   */
  protected readonly currency = inject(CurrentSession).business()?.relationships.currency.data?.attributes.code ?? '';
  private readonly service = inject(CashRegistersService);
  /**
   * An arrow function, as it is handed on as a plain callback and must keep its this. It touches
   * registers only when it runs, after that field is set.
   */
  private readonly reload = (): void => this.registers.reload();
  /**
   * Both relations are shown in the rows, so the list has to include them. The callback gets an id
   * for an existing register and none for a new one; only the view is followed by a reload here.
   */
  protected readonly registers = new PhoneSettings(
    this.service,
    { include: ['employee', 'location'] },
    // The view reads the register anew: afterwards the list must not show an older balance.
    (id) => (id ? this.service.openView(id).then(this.reload, this.reload) : this.service.openForm()),
  );

  constructor() {
    // The constructor is an injection context, which followBalances needs for its inject() calls.
    followBalances(this.reload);
  }
}
