/*
 * Sets up the phone layout of the wallet: its three pages, their routes, its dialogs and the texts
 * it needs. The router picks a page by the rest of the address, while the dialogs have no route
 * and are declared here so that their templates can use the shared pieces. Their classes are also
 * exported from here, so code that loads this module's file gets them along with it.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { AnimationComponent } from '../../../kit/basics/animation/animation.component';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { DepositSentFormComponent } from '../deposit-sent-form.component';
import { FormComponent } from '../form.component';
import { WalletPiecesModule } from '../wallet-pieces.module';
import { MobileDepositHistoryComponent } from './mobile-deposit-history.component';
import { MobileWalletPageComponent } from './mobile-wallet-page.component';
import { MobileWalletWithdrawsComponent } from './mobile-wallet-withdraws.component';

// What the openers of the dialogs ask for.
export { DepositSentFormComponent } from '../deposit-sent-form.component';
export { FormComponent } from '../form.component';

/**
 * `WalletLinksComponent` opens the last two by their full paths under `/wallet`, so a path changed
 * here has to change there too.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: MobileWalletPageComponent, data: { title: 'Wallet' } },
  {
    path: 'withdraws',
    pathMatch: 'full',
    component: MobileWalletWithdrawsComponent,
    data: { title: 'Recent payments' },
  },
  {
    path: 'deposits/history',
    pathMatch: 'full',
    component: MobileDepositHistoryComponent,
    data: { title: 'Wallet Deposits history' },
  },
];

@NgModule({
  imports: [AnimationComponent, LazyTranslationModule, RouterModule.forChild(routes), SharedModule, WalletPiecesModule],
  declarations: [
    DepositSentFormComponent,
    FormComponent,
    MobileDepositHistoryComponent,
    MobileWalletPageComponent,
    MobileWalletWithdrawsComponent,
  ],
  providers: [translationForChild('wallet', LayoutEnum.mobile)],
})
export class WalletModule {}
