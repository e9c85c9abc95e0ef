/*
 * Puts the balance card, the links to the transaction lists and the deposit button on one page,
 * for users who may read the wallet; others get a message. The card loads the wallet itself, and
 * the page reads its state through the template reference `card`. That is why the content is
 * hidden rather than left out until `isReady`: a card that was not created could not load. After a
 * failed load the page shows too, with the button disabled as long as there is no wallet.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { PermissionsEnum } from '../../../records/staff/permissions.enum';
import { SessionService } from '../../../session/session.service';

/** The wallet of the business, on phones. */
@Component({
  selector: 'app-mobile-wallet',
  standalone: false,
  template: `
    <vn-mobile-header [title]="'Wallet' | translate" />
    <vn-mobile-content [background]="true">
      @if (isAllowedToRead) {
        @if (!card.isReady()) {
          <vn-loader class="loader" />
        }
        <div class="page" [hidden]="!card.isReady()">
          <vn-wallet #card size="full" />
          <vn-d-card class="links"><app-wallet-links /></vn-d-card>
          <vn-form-button class="deposit" color="success" [disabled]="!card.shown()" (click)="card.makeDeposit()">
            {{ 'Make deposit' | translate }}
          </vn-form-button>
        </div>
      } @else {
        <vn-message type="danger" [icon]="icons.alert">
          {{ 'You don\`t have permissions to read wallet information.' | translate }}
        </vn-message>
      }
    </vn-mobile-content>
  `,
  styles: `
    :host {
      display: contents;
    }

    .loader {
      margin: auto;
    }

    .page:not([hidden]) {
      display: grid;
      gap: var(--space-16);
      width: 100%;
      max-width: 560px;
      margin: 0 auto;
      padding: var(--space-16);
    }

    .links {
      width: 100%;
      padding: 0;
      overflow: hidden;
    }

    .deposit {
      --button-width: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileWalletPageComponent {
  protected readonly icons = IconsEnum;
  /**
   * Settled once, when the page is created.
   */
  protected readonly isAllowedToRead = inject(SessionService).hasPermission(PermissionsEnum.walletRead);
}
