/*
 * Makes the desktop list the page at the root of this feature and provides the desktop texts for
 * it.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { DesktopReferralSourcesListComponent } from './desktop-referral-sources-list.component';

/**
 * The full match keeps the empty path from matching the start of longer addresses.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: DesktopReferralSourcesListComponent, data: { title: 'Referral sources' } },
];

/**
 * The list is not standalone, so it has to be declared here before the route can show it with its
 * shared elements.
 */
@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  declarations: [DesktopReferralSourcesListComponent],
  providers: [translationForChild('referral-source', LayoutEnum.desktop)],
})
export class ReferralSourceModule {}
