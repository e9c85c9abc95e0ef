/*
 * Shows the average rating, the number of reviews and a row for each number of stars, and lets a
 * row act as a filter. Average and count come from the business of the session, the counts per row
 * from the statistics input. The chosen row is not stored here: it lives in the rating control of
 * the shared filter form, which is read and written through one getter.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import type { FormControl } from '@angular/forms';
import { CurrentSession } from '../../core/session/current-session';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { FilterService } from '../../kit/filters/filter.service';
import { followed } from '../../kit/forms/followed';
import type { ReviewStatistics } from '../../records/clients/review';
import type { LayoutEnum } from '../../styles/style.enums';

/** How good the reviews of the business are. A row of stars shows only the reviews that gave so many. */
@Component({
  selector: 'vn-reviews-statistics',
  standalone: false,
  templateUrl: './reviews-box.component.html',
  styleUrl: './reviews-box.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.phone]': 'folds()' },
})
export class ReviewsBoxComponent {
  readonly statistics = input<ReviewStatistics | null>(null);
  readonly view = input<`${LayoutEnum}`>('desktop');
  /** The rating filter's form has another value. */
  readonly chosen = output();

  protected readonly icons = IconsEnum;
  protected readonly rows = [5, 4, 3, 2, 1];
  protected readonly isMobileMoreInformationBoxVisible = signal(false);
  protected readonly folds = computed(() => this.view() === 'mobile');
  private readonly business = inject(CurrentSession).business;
  protected readonly reviewsAvgRating = computed(() => Number(this.business()?.attributes.reviews_avg_rating ?? 0));
  protected readonly reviewsCount = computed(() => this.business()?.attributes.reviews_count ?? 0);
  private readonly filters = inject(FilterService);
  /**
   * No choice is null in the form and becomes 0 here, which matches none of the rows.
   */
  protected readonly activeStars = computed(() => Number(followed(this.rating).value));

  private get rating(): FormControl<string | null> {
    return this.filters.getForm().controls['rating'] as FormControl<string | null>;
  }

  protected showMoreInformation(): void {
    this.isMobileMoreInformationBoxVisible.update((isVisible) => !isVisible);
  }

  protected filterByStars(stars: number): void {
    // Choosing the active row again clears the filter: with 4 active, 4 sets null and 3 sets '3'.
    this.rating.setValue(stars === this.activeStars() ? null : String(stars));
    // Emitted after the value is set, so a listener already reads the new one from the form.
    this.chosen.emit();
  }

  /** Of all reviews, in percent. */
  protected shareOf(stars: number): number {
    const count = this.statistics()?.ratings[stars] ?? 0;
    // 3 of 12 reviews give 25. Statistics and count are loaded apart and may disagree, so 15 of 12
    // stays at 100 instead of 125; without reviews the share is 0 rather than a division by zero.
    return this.reviewsCount() ? Math.min((count / this.reviewsCount()) * 100, 100) : 0;
  }
}
