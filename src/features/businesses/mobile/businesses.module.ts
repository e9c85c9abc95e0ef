/*
 * Serves the standalone businesses page on phones, with the mobile texts for it.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LayoutEnum } from '../../../styles/style.enums';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { BusinessesPageComponent } from '../businesses-page.component';

/**
 * The page is standalone, so the route can name it without a declaration in the module below.
 */
const routes: Routes = [{ path: '', component: BusinessesPageComponent, data: { title: 'Businesses' } }];

@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes)],
  providers: [translationForChild('businesses', LayoutEnum.mobile)],
})
export class BusinessesModule {}
