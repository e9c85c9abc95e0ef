import { inject, Injectable, signal } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { BusinessService } from '../../../records/business/business';
import type { Wallet } from '../../../records/business/wallet';

/** What pays for the reminders of an appointment. Each form has one of its own. */
@Injectable()
export class BusinessWallet {
  /** None while it is not known. */
  readonly wallet = signal<Wallet | null>(null);

  private readonly logger = new Logger('AppointmentFormComponent');
  private readonly session = inject(CurrentSession);
  private readonly businesses = inject(BusinessService);

  /** Resolves also after a failure, which leaves the wallet as it was. */
  async load(): Promise<void> {
    try {
      const business = await lastValueFrom(
        this.businesses.get(this.session.business()?.id ?? '', { include: ['wallet'] }),
      );
      this.wallet.set(business.relationships.wallet.data ?? null);
    } catch (err) {
      this.logger.error('err', err);
    }
  }
}
