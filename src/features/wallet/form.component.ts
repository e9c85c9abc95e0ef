import { ChangeDetectionStrategy, Component, computed, inject, model } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Logger } from '../../core/log/logger';
import { roundMoney } from '../../core/money/money';
import { isMobile } from '../../core/platform/is-mobile';
import { PlatformService } from '../../core/platform/platform.service';
import { ToastService } from '../../core/toast/toast.service';
import type { JsonApiDocument, ResourceObject } from '../../json-api/document';
import { followed } from '../../kit/forms/followed';
import { RecordForm, type FormOutcome } from '../../kit/forms/record-form';
import type { Wallet } from '../../records/business/wallet';
import { WalletTransactionsService, type WalletTransaction } from '../../records/business/wallet-transaction';
import { SessionService } from '../../session/session.service';
import { depositForm, followCountry, followInvoice, invoiceDetails } from './deposit-details';

/** Makes a deposit into the wallet and leads to the page where it is paid. */
@Component({
  selector: 'app-form',
  standalone: false,
  templateUrl: './form.component.html',
  styleUrl: './form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends RecordForm<WalletTransaction> {
  readonly wallet = model<Wallet | null>(null);

  override readonly thing = 'deposit';
  protected override readonly logger = new Logger('app-form wallet');
  protected override readonly records = inject(WalletTransactionsService);
  private readonly session = inject(SessionService);
  private readonly toasts = inject(ToastService);
  private readonly router = inject(Router);
  private readonly platform = inject(PlatformService);
  protected override readonly form = depositForm(this.session.business()?.relationships.country.data ?? null);
  protected readonly isCompany = computed(() => followed(this.form.controls.invoice).value === 'company');
  private deposit?: WalletTransaction;

  constructor() {
    super();
    const { invoice, country } = this.form.controls;
    followInvoice(this.form);
    invoice.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => followInvoice(this.form));
    country.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => followCountry(this.form));
  }

  /** To what will be charged. */
  protected roundAmount(): void {
    const { amount } = this.form.controls;
    const rounded = roundMoney(amount.value);
    if (Number.isFinite(rounded) && Number(amount.value) !== rounded) amount.setValue(String(rounded));
  }

  protected override write(deposit: WalletTransaction): void {
    const { amount, payment_gateway } = this.form.getRawValue();
    deposit.fillAttributes({
      transaction_type: 'deposit',
      amount,
      payment_gateway,
      invoice_details: invoiceDetails(this.form),
    });
    deposit.relationships.wallet.data = this.wallet();
  }

  /** Deposits are never changed: after a lost answer, what was typed since makes another one. */
  protected override createRecord(): WalletTransaction {
    return this.records.new();
  }

  protected override send(deposit: WalletTransaction): Promise<JsonApiDocument> {
    this.deposit = deposit;
    return super.send(deposit);
  }

  /** The deposit exists. Whatever fails from here on, a form that stayed open would invite a second one. */
  protected override finish(_outcome: FormOutcome, answer?: JsonApiDocument): void {
    this.save();
    try {
      const { id } = answer!.data as ResourceObject;
      // The lost attempt has arrived, unless something was changed since.
      const arrived = this.stored();
      this.offerPayment(arrived?.id === id ? arrived! : this.deposit!);
    } catch (err) {
      this.logger.error('err', err);
    }
  }

  private offerPayment(deposit: WalletTransaction): void {
    if (isMobile() && this.platform.isHybrid()) {
      this.records.openPaymentPage(deposit);
      this.toasts.success('Your deposit has been send.');
      return;
    }
    // Browsers open a window only at a press, and the server's answer comes long after it.
    void this.records.openDepositSentForm(deposit);
    if (!isMobile()) void this.router.navigateByUrl('/wallet/deposits/history');
  }
}
