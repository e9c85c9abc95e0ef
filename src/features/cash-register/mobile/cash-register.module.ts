/*
 * Gives phones one route, the list of cash registers, and declares the dialogs for form, view and
 * withdrawals beside it. The dialogs have no route of their own; the module exports them for the
 * code that opens them.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { FormComponent } from '../form.component';
import { ViewComponent } from '../view.component';
import { WithdrawsComponent } from '../withdraws.component';
import { CashRegisterMobileListComponent } from './cash-register-mobile-list.component';

// What the openers of the dialogs ask for.
export { FormComponent } from '../form.component';
export { ViewComponent } from '../view.component';
export { WithdrawsComponent } from '../withdraws.component';

/**
 * With "full" the list answers only when nothing is left of the URL.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: CashRegisterMobileListComponent, data: { title: 'Cash registers' } },
];

/**
 * Angular lets a component that is not standalone belong to one NgModule only, so no other module
 * can declare these dialogs too.
 */
@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  declarations: [CashRegisterMobileListComponent, FormComponent, ViewComponent, WithdrawsComponent],
  providers: [translationForChild('cash-register', LayoutEnum.mobile)],
})
export class CashRegisterModule {}
