/*
 * Lazy module of the desktop page of reviews. It declares only the page itself and takes the box,
 * the statistics and the empty state from the pieces module, which the layout for phones imports
 * too.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { ReviewsPiecesModule } from '../reviews-pieces.module';
import { DesktopReviewsListComponent } from './desktop-reviews-list.component';

/**
 * Matches only the bare address of the mount point.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: DesktopReviewsListComponent, data: { title: 'Reviews' } },
];

@NgModule({
  imports: [LazyTranslationModule, ReviewsPiecesModule, RouterModule.forChild(routes), SharedModule],
  declarations: [DesktopReviewsListComponent],
  providers: [translationForChild('reviews', LayoutEnum.desktop)],
})
export class ReviewsModule {}
