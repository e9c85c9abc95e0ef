/*
 * Thanks the user for a deposit and offers a button that leads on to payment. The opener supplies
 * the deposit through the transaction model; while that is null, the thanks show without the
 * button. A press hands the deposit to the transactions service, which opens the payment page.
 */
import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import { BaseModal } from '../../kit/dialogs/base-modal';
import { WalletTransactionsService, type WalletTransaction } from '../../records/business/wallet-transaction';

/** Tells that a deposit was made, and leads to the page where it is paid. */
@Component({
  selector: 'app-deposit-sent-form',
  standalone: false,
  template: `
    <vn-mobile-modal [autoShowLoader]="false" [title]="'Your deposit has been send.' | translate">
      <vn-mobile-modal-body>
        <div class="thanks">
          <vn-animation class="success" path="/assets/lottie/success.json" [stillFrame]="59" />
          <p class="thank">{{ 'Thank you!' | translate }}</p>
          <hr />
          <p>{{ 'You can proceed to payment!' | translate }}</p>
          @if (transaction(); as deposit) {
            <vn-form-button size="large" color="success" [icon]="iconsEnum.secure" (click)="pay(deposit)">
              {{ 'Proceed to Payment' | translate }}
            </vn-form-button>
          }
        </div>
      </vn-mobile-modal-body>
    </vn-mobile-modal>
  `,
  styles: `
    .thanks {
      display: grid;
      gap: var(--space-16);
      justify-items: center;
      text-align: center;
    }

    .success {
      width: 50%;
      aspect-ratio: 1;
    }

    .thank {
      font: var(--type-page-title);
    }

    p,
    hr {
      margin: 0;
    }

    hr {
      width: 100%;
      border: 0;
      border-top: 1px solid var(--line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepositSentFormComponent extends BaseModal {
  readonly transaction = model<WalletTransaction | null>(null);

  private readonly transactions = inject(WalletTransactionsService);

  /**
   * Only asks for the payment page: the modal is not closed here, and the deposit is not changed.
   */
  protected pay(deposit: WalletTransaction): void {
    this.transactions.openPaymentPage(deposit);
  }
}
