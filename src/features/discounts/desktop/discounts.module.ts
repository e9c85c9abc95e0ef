/*
 * Ties the desktop discount list to its route and to the 'discounts' texts for the desktop layout.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { DiscountListComponent } from './discount-list.component';

/**
 * The empty path puts the list directly at the address where the parent routes mount this module.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: DiscountListComponent, data: { title: 'Discounts' } },
];

/**
 * The list is not standalone, so its template finds components and pipes through these imports.
 */
@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  declarations: [DiscountListComponent],
  providers: [translationForChild('discounts', LayoutEnum.desktop)],
})
export class DiscountsModule {}
