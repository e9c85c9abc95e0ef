/*
 * Gives desktops three wallet pages: the wallet itself, the history of deposits and the recent
 * payments. All three share this module's translations and the pieces it imports.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { WalletPiecesModule } from '../wallet-pieces.module';
import { DepositHistoryComponent } from './deposit-history.component';
import { WalletPageComponent } from './wallet-page.component';
import { WalletWithdrawsComponent } from './wallet-withdraws.component';

/**
 * Each path must match in full, so longer addresses don't land on these pages. The empty one would
 * otherwise count as the beginning of any address.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: WalletPageComponent, data: { title: 'Wallet' } },
  {
    path: 'deposits/history',
    pathMatch: 'full',
    component: DepositHistoryComponent,
    data: { title: 'Wallet Deposits history' },
  },
  { path: 'withdraws', pathMatch: 'full', component: WalletWithdrawsComponent, data: { title: 'Recent payments' } },
];

/**
 * The pages are not standalone, so they have to be declared here, and in no other module.
 */
@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule, WalletPiecesModule],
  declarations: [DepositHistoryComponent, WalletPageComponent, WalletWithdrawsComponent],
  providers: [translationForChild('wallet', LayoutEnum.desktop)],
})
export class WalletModule {}
