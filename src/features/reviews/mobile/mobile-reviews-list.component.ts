import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PhoneList } from '../../../kit/lists/phone-list';
import type { Review } from '../../../records/clients/review';
import { keepFocus } from '../keep-focus';
import { include, ReviewsList } from '../reviews-list';

/** What clients wrote, on phones. */
@Component({
  selector: 'app-list',
  standalone: false,
  templateUrl: './mobile-reviews-list.component.html',
  // Its number stays away from the filters, which have one of their own.
  styles: `
    .shortcut {
      margin-inline-end: var(--space-12);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileReviewsListComponent extends ReviewsList {
  protected readonly rows = new PhoneList<Review>((number) => {
    this.followStatistics();
    return this.reviews.all({ include, remotefilter: this.getFilters(), page: { number } });
  });

  constructor() {
    super();
    this.reload();
    keepFocus(() => this.rows.list.data);
  }

  override reload(): void {
    this.rows.load();
  }

  override applyFilters(): void {
    this.reload();
  }

  protected filterOnlyNotReplied(): void {
    this.filters.getForm().controls['replied']!.setValue('0');
    this.reload();
  }

  /** The rows of stars and the shortcut choose in the filters' form, and apply nothing there. */
  private getFilters(): Record<string, string> {
    const { rating, replied } = this.filters.getForm().value as Record<string, string | null>;
    const filters: Record<string, string> = { ...this.filters.getRemoteFilters() };
    delete filters['rating'];
    if (rating) filters['rating'] = rating;
    if (replied) filters['replied'] = replied;
    return filters;
  }
}
