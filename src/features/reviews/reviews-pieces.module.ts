/*
 * Declares the parts that the reviews pages of both layouts import.
 */
import { NgModule } from '@angular/core';
import { SharedModule } from '../../record-kit/shared.module';
import { ClientReviewBoxComponent } from './box/client-review-box.component';
import { NoReviewsComponent } from './no-reviews.component';
import { ReviewsBoxComponent } from './reviews-box.component';

/**
 * One array for declarations and exports, so a piece added here is also usable outside.
 */
const pieces = [ClientReviewBoxComponent, NoReviewsComponent, ReviewsBoxComponent];

/** What the pages of both layouts place. */
@NgModule({ imports: [SharedModule], declarations: pieces, exports: pieces })
export class ReviewsPiecesModule {}
