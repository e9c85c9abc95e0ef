import { inject, Injectable } from '@angular/core';
import { Browser } from '@capacitor/browser';
import { filter, fromEvent, lastValueFrom, merge, Observable, throttleTime, type Subscription } from 'rxjs';
import { PermissionsEnum } from '../staff/permissions.enum';
import { Logger } from '../../core/log/logger';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import { InAppBrowserService } from '../../core/platform/in-app-browser.service';
import { FileProblem, FileSaver } from '../../core/platform/file-saver';
import { toOne } from '../../json-api/relationships';
import { PermissionCheck, type PermissionRule } from '../staff/permission-check';
import type { Wallet } from './wallet';

export enum PaymentGatewayEnum {
  bank = 'bank',
  stripe = 'stripe',
}

/** A deposit into a wallet, or a withdrawal from it. */
export class WalletTransaction extends BaseResource {
  override attributes = {
    transaction_type: '' as 'deposit' | 'withdraw' | '',
    amount: 0 as number | string,
    /** Until then a deposit by bank still offers its payment page. */
    confirmed: false,
    /** Who the invoice is for. */
    invoice_details: {
      name: '',
      vat_number: '' as string | null,
      address: '',
      city: '',
      country_id: '',
      type: '' as 'company' | 'personal' | '',
      responsible_person: '',
    },
    payment_gateway: '' as PaymentGatewayEnum | '',
    payment_url: '',
    start_at: '' as string | null,
    end_at: '' as string | null,
    /** Billed units. */
    quantity: 0,
    created_at: '',
    /** A confirmed deposit has one. */
    invoice_number: '' as string | number | null,
  };
  override relationships = {
    wallet: toOne<Wallet>(),
    /** What a withdrawal paid for. */
    payable: toOne<BaseResource>(),
  };

  /** The translation key that names a withdrawal. */
  generateStorePaidTitleKey(): string | undefined {
    const isMessage = this.relationships.payable.data?.type === 'notification-logs';
    return isMessage ? 'store_paid_notification_title' : undefined;
  }
}

const downloadRule: PermissionRule = {
  needs: [PermissionsEnum.walletTransactionsDownloadInvoice],
  refusal: 'You don`t have permissions to download invoices.',
};

/** Each time the user comes back to the application from another window or tab, or from the page above it on phones. */
const returns = merge(
  fromEvent(window, 'focus'),
  fromEvent(document, 'visibilitychange').pipe(filter(() => !document.hidden)),
  new Observable<void>((subscriber) => {
    const listener = Browser.addListener('browserFinished', () => subscriber.next());
    return () => void listener.then((handle) => handle.remove());
  }),
  // One return is told in several ways.
).pipe(throttleTime(1000));

/** The screens come with it: where the feature is loaded, a dialog opens at once. */
const phoneWallet = () => import('../../features/wallet/mobile/wallet.module');

@Injectable({ providedIn: 'root' })
export class WalletTransactionsService extends BaseService<WalletTransaction> {
  private readonly logger = new Logger('WalletTransactionsService/WalletTransaction');
  private readonly dialogs = inject(DialogOpener);
  private readonly permissions = inject(PermissionCheck);
  private readonly files = inject(FileSaver);
  private readonly browser = inject(InAppBrowserService);
  private paying?: Subscription;

  constructor() {
    super('wallet-transactions', WalletTransaction);
  }

  isAllowedToDownloadInvoices(): boolean {
    return this.permissions.isAllowed([downloadRule]);
  }

  /** From then on deposits and balances load anew whenever the user comes back: by then the payment may have arrived. */
  openPaymentPage({ attributes }: WalletTransaction): void {
    this.browser.openPayment(attributes.payment_url);
    this.paying ??= returns.subscribe(() => this.markStale());
  }

  async downloadInvoice(transaction: WalletTransaction): Promise<void> {
    if (!this.isAllowedToDownloadInvoices()) return;
    try {
      const address = `v1/wallet-transactions/download/${encodeURIComponent(transaction.id)}`;
      const headers = { Accept: 'application/pdf' };
      await this.files.save(
        await lastValueFrom(this.http.get(address, { headers, responseType: 'blob' })),
        'invoice.pdf',
      );
    } catch (err) {
      if (!(err instanceof FileProblem)) this.logger.error('err', err);
      else this.logger.error(err.step === 'write' ? 'Error writing pdf file' : 'Error opening pdf file', err.cause);
    }
  }

  protected override newestLike(): Observable<{ data: readonly WalletTransaction[] }> {
    return this.all({ remotefilter: { transaction_type: 'deposit' } });
  }

  protected override isOftenAlike(): boolean {
    return true;
  }

  /** Tells that the deposit was sent, and leads to the payment page. */
  openDepositSentForm(transaction: WalletTransaction): Promise<void> {
    return this.dialogs.open({
      modules: [phoneWallet],
      screen: () => phoneWallet().then(({ DepositSentFormComponent }) => DepositSentFormComponent),
      inputs: { transaction },
      options: centred('md'),
    });
  }
}
