import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { LayoutEnum } from '../../../styles/style.enums';
import { ReviewStarComponent } from './review-star.component';

/** An average rating: a row of stars on desktops, the number and one star on phones. */
@Component({
  selector: 'vn-review-stars-progress-bar',
  imports: [ReviewStarComponent],
  templateUrl: './review-stars-progress-bar.component.html',
  styleUrl: './review-stars-progress-bar.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReviewStarsProgressBar {
  readonly starsCount = input(5);
  readonly avgRating = input<number | string | null>();
  readonly view = input<`${LayoutEnum}`>(LayoutEnum.desktop);
  /** Writes the average beside the stars. */
  readonly isVisibleAvgRating = input(false);

  /** How much of each star is full. */
  protected readonly stars = computed(() =>
    Array.from({ length: this.starsCount() }, (_, place) => Math.max((Number(this.avgRating()) || 0) - place, 0)),
  );
}
