/*
 * Serves the desktop list of expense types at the root of wherever this module is mounted, with
 * the translations of its own feature for the desktop layout.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';

import { PaymentCategoryListComponent } from './payment-category-list.component';

/**
 * An empty path is a prefix of every address, so "full" limits the route to an address with
 * nothing left to match.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: PaymentCategoryListComponent, data: { title: 'Expense Types' } },
];

@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  declarations: [PaymentCategoryListComponent],
  providers: [translationForChild('payment-categories', LayoutEnum.desktop)],
})
export class PaymentCategoriesModule {}
