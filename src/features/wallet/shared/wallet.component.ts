/*
 * Shows the balance of a wallet and opens the deposit form for it. The state lives in a
 * `BusinessWallet` provided by this component, so each card has its own, and `shown` and `isReady`
 * give the template and the parent page read-only views of it. The wallet comes either from the
 * input or, if none is given at the start, from the server. A deposit goes to whichever wallet is
 * shown at the press.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnChanges,
  type OnInit,
} from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { Logger } from '../../../core/log/logger';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { CurrencyConverterComponent } from '../../../kit/basics/currency-converter/currency-converter.component';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { LoadAgainComponent } from '../../../kit/lists/load-again.component';
import { WalletsService, type Wallet } from '../../../records/business/wallet';
import { BusinessWallet } from './business-wallet.service';
import { euro } from './euro';

/** The balance of the business's wallet, and the way to top it up. */
@Component({
  selector: 'vn-wallet',
  imports: [
    CurrencyConverterComponent,
    FormButtonComponent,
    IconComponent,
    LoadAgainComponent,
    NgbTooltip,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  templateUrl: './wallet.component.html',
  styleUrl: './wallet.component.css',
  providers: [BusinessWallet],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WalletComponent implements OnChanges, OnInit {
  readonly size = input<'small' | 'full'>('small');
  /** The card loads that of the business unless one is given. */
  readonly wallet = input<Wallet | null>(null);

  private readonly business = inject(BusinessWallet);
  readonly shown = this.business.wallet.asReadonly();
  readonly isReady = this.business.isReady.asReadonly();

  protected readonly icons = IconsEnum;
  protected readonly euro = euro;
  /**
   * Zero while no wallet is known, so `shown` has to be asked to tell that from an empty wallet.
   */
  protected readonly balance = computed(() => Number(this.shown()?.attributes.balance ?? 0));
  private readonly logger = new Logger('WalletComponent');
  private readonly wallets = inject(WalletsService);

  ngOnChanges(): void {
    const given = this.wallet();
    // Taking the given wallet away later leaves the last one shown and loads nothing.
    if (!given) return;
    this.business.wallet.set(given);
    this.business.isReady.set(true);
  }

  /**
   * Inputs are handled before this runs, so a wallet given from the start saves the request.
   */
  ngOnInit(): void {
    if (!this.wallet()) this.loadWalletDataFromServer();
  }

  loadWalletDataFromServer(): void {
    // Needs no catch, as `load` logs its failures and resolves.
    void this.business.load();
  }

  /** The new balance comes by itself. Without a wallet the deposit would belong to none. */
  makeDeposit(): void {
    const wallet = this.shown();
    if (wallet) this.wallets.openForm(wallet).catch((err: unknown) => this.logger.debug('No deposit', err));
  }
}
