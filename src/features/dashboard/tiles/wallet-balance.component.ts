/*
 * Shows the wallet's balance in euros and, while it is low, another caption, a class on the host
 * and a button to pay in. These hang on one computed, isLow, which is built on balance, so they
 * change together when the widget receives another answer. The button sits inside a tile that
 * reacts to presses itself, so its handler stops the event first.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { CurrencyConverterComponent } from '../../../kit/basics/currency-converter/currency-converter.component';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { WalletsService } from '../../../records/business/wallet';
import { euro } from '../../wallet/shared/euro';
import type { WalletBalanceWidget } from '../widgets/widgets';
import { TileFaceComponent } from './tile-face.component';

/** In euros. */
const lowBalance = 10;

/** What is left for messages, and the way to pay in when that is little. */
@Component({
  selector: 'dashboard-widget-wallet-balance',
  imports: [CurrencyConverterComponent, FormButtonComponent, TileFaceComponent, TranslatePipe],
  template: `
    <dashboard-tile-face
      opens
      [caption]="(isLow() ? 'LOW wallet balance' : 'Wallet balance') | translate"
      [icon]="icons.wallet"
    >
      <vn-currency-converter class="balance" [currency]="euro" [value]="balance()" />
      @if (isLow() && widget().getWallet()?.id) {
        <vn-form-button below class="pay" type="anchor" [icon]="icons.plus" (click)="makePayment($event)">
          {{ 'Make wallet payment' | translate }}
        </vn-form-button>
      }
    </dashboard-tile-face>
  `,
  styleUrl: './wallet-balance.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.low]': 'isLow()' },
})
export class WalletBalanceComponent {
  readonly widget = input.required<WalletBalanceWidget>();

  protected readonly icons = IconsEnum;
  protected readonly euro = euro;
  private readonly wallets = inject(WalletsService);
  /**
   * The server may send text: '9.50' becomes 9.5. No wallet, or a balance that is no number,
   * becomes 0.
   */
  protected readonly balance = computed(() => Number(this.widget().getWallet()?.attributes.balance) || 0);
  /**
   * Without the test for a wallet, the 0 that stands in before an answer would count as low. The
   * limit itself is included: 10 is low, 10.01 is not.
   */
  protected readonly isLow = computed(() => !!this.widget().getWallet() && this.balance() <= lowBalance);

  /** The tile itself would open the wallet. */
  protected makePayment(event: Event): void {
    event.stopPropagation();
    // The button is drawn only while the wallet has an id, so there is a wallet to take apart
    // here.
    const { id, attributes } = this.widget().getWallet()!;
    const wallet = this.wallets.partOf(id);
    // Done before openForm, so that the wallet handed over already carries the values of the
    // tile's answer.
    Object.assign(wallet.attributes, attributes);
    void this.wallets.openForm(wallet);
  }
}
