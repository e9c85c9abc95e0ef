/*
 * Draws a row for each entry of `links`; a press hands the path of that row to the router. The
 * paths are absolute, so the rows lead to the same pages wherever the component is placed.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';

/** The ways from the wallet to what went into it and out of it. */
@Component({
  selector: 'app-wallet-links',
  standalone: false,
  template: `
    <vn-mobile-table>
      @for (link of links; track link.path) {
        <vn-mobile-table-row clickable (click)="open(link.path)">
          <vn-mobile-table-column [icon]="link.icon" />
          <vn-mobile-table-column width="large" titleSize="large" [title]="link.title | translate" />
          <vn-mobile-table-column iconColorType="secondary" [icon]="icons.open" />
        </vn-mobile-table-row>
      }
    </vn-mobile-table>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WalletLinksComponent {
  protected readonly icons = IconsEnum;
  /**
   * `path` also tells the rows apart in the template's loop, so it has to be unique; `title` is a
   * key for the translation.
   */
  protected readonly links = [
    { path: '/wallet/deposits/history', icon: IconsEnum.deposit_list, title: 'Deposit History' },
    { path: '/wallet/withdraws', icon: IconsEnum.history, title: 'Recent payments' },
  ];
  private readonly router = inject(Router);

  protected open(path: string): void {
    void this.router.navigateByUrl(path);
  }
}
