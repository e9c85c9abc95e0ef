/*
 * Ties the desktop screens to their routes: the list of cash registers and, below it, the
 * withdrawals from one of them.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { CashRegisterListComponent } from './cash-register-list.component';
import { CashRegisterWithdrawsPageComponent } from './cash-register-withdraws-page.component';

/**
 * The name of the :id parameter must stay, as the withdrawals page reads it from the route by that
 * name.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: CashRegisterListComponent, data: { title: 'Cash registers' } },
  { path: 'withdraws/:id', component: CashRegisterWithdrawsPageComponent, data: { title: 'Withdraws' } },
];

/**
 * Both components are not standalone, so the tags and pipes in their templates come from these
 * imports.
 */
@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  declarations: [CashRegisterListComponent, CashRegisterWithdrawsPageComponent],
  providers: [translationForChild('cash-register', LayoutEnum.desktop)],
})
export class CashRegisterModule {}
