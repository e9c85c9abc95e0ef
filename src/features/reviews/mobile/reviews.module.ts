/*
 * Lazy module of the reviews page for phones, which also carries the reply form. The form is both
 * declared and exported from the file, so whoever loads this module can get the component class
 * from the same import.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { ReplyFormComponent } from '../reply-form.component';
import { ReviewsPiecesModule } from '../reviews-pieces.module';
import { MobileReviewsListComponent } from './mobile-reviews-list.component';

// What the opener of the dialog asks for.
export { ReplyFormComponent } from '../reply-form.component';

/**
 * Only the list has a route; the reply form is no page of its own.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: MobileReviewsListComponent, data: { title: 'Reviews' } },
];

@NgModule({
  imports: [LazyTranslationModule, ReviewsPiecesModule, RouterModule.forChild(routes), SharedModule],
  declarations: [MobileReviewsListComponent, ReplyFormComponent],
  providers: [translationForChild('reviews', LayoutEnum.mobile)],
})
export class ReviewsModule {}
