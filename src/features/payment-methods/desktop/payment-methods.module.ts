/*
 * Serves the desktop list of payment methods at the root of wherever this module is mounted, with
 * the feature's own translations for the desktop layout.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';

import { PaymentMethodListComponent } from './payment-method-list.component';

/**
 * "full" is needed because an empty path would otherwise match as the beginning of any address.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: PaymentMethodListComponent, data: { title: 'Payment methods' } },
];

@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  declarations: [PaymentMethodListComponent],
  providers: [translationForChild('payment-methods', LayoutEnum.desktop)],
})
export class PaymentMethodsModule {}
