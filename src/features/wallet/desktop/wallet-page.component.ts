import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { PermissionsEnum } from '../../../records/staff/permissions.enum';
import { SessionService } from '../../../session/session.service';

/** The wallet of the business, on desktops. */
@Component({
  selector: 'app-wallet',
  standalone: false,
  template: `
    @if (isAllowedToRead) {
      <vn-d-card>
        <vn-wallet #card class="card" size="full" />
        <app-wallet-links />
      </vn-d-card>
      <vn-form-button class="deposit" color="success" [disabled]="!card.shown()" (click)="card.makeDeposit()">
        {{ 'Make deposit' | translate }}
      </vn-form-button>
    } @else {
      <vn-message type="danger" [icon]="icons.alert">
        {{ 'You don\`t have permissions to read wallet information.' | translate }}
      </vn-message>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-16);
      max-width: 560px;
      margin: 0 auto;
      padding: var(--space-24);
    }

    vn-d-card {
      width: 100%;
    }

    .card {
      margin: var(--space-8) 0;
    }

    .deposit {
      justify-self: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WalletPageComponent {
  protected readonly icons = IconsEnum;
  /**
   * Asked once, when the page is created; a permission that changes later shows only after the
   * page is opened anew.
   */
  protected readonly isAllowedToRead = inject(SessionService).hasPermission(PermissionsEnum.walletRead);

  constructor() {
    inject(TopMenuService).setTitle('Wallet');
  }
}
