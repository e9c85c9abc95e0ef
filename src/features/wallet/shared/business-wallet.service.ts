import { inject, Injectable, signal } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { followChanges } from '../../../json-api/record-changes';
import { BusinessService } from '../../../records/business/business';
import type { Wallet } from '../../../records/business/wallet';
import { WalletTransactionsService } from '../../../records/business/wallet-transaction';

/** The wallet that pays for messages, with its latest balance. Each screen has one of its own. */
@Injectable()
export class BusinessWallet {
  /** None while it is not known. */
  readonly wallet = signal<Wallet | null>(null);
  /** Whether the first attempt to load it has ended, well or badly. */
  readonly isReady = signal(false);

  private readonly logger = new Logger('WalletComponent');
  private readonly session = inject(CurrentSession);
  private readonly businesses = inject(BusinessService);
  private newest = 0;

  constructor() {
    followChanges([inject(WalletTransactionsService)], () => void this.load());
  }

  /** Resolves also after a failure, which leaves the wallet as it was. */
  async load(): Promise<void> {
    const turn = ++this.newest;
    try {
      const business = await lastValueFrom(
        this.businesses.get(this.session.business()?.id ?? '', { include: ['wallet'] }),
      );
      // An answer that comes late would bring back an old balance.
      if (turn === this.newest) this.wallet.set(business.relationships.wallet.data ?? null);
    } catch (err) {
      this.logger.error('err', err);
    }
    this.isReady.set(true);
  }
}
