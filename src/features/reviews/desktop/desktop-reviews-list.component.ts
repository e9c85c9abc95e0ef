/*
 * Shows the reviews in a paged table on desktops. First load, reload and changed filters all go
 * through load, which keeps the statistics in step with the rows. Filters, statistics and the
 * reaction to changed records come from ReviewsList.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { ListQuery } from '../../../json-api/request';
import { DesktopList } from '../../../kit/lists/desktop-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import type { Review } from '../../../records/clients/review';
import { keepFocus } from '../keep-focus';
import { include, ReviewsList } from '../reviews-list';

/** What clients wrote, on desktops. */
@Component({
  selector: 'app-list',
  standalone: false,
  templateUrl: './desktop-reviews-list.component.html',
  styleUrl: './desktop-reviews-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopReviewsListComponent extends ReviewsList {
  /**
   * Ten places, numbered 0 to 9.
   */
  protected readonly placeholders = Array.from({ length: 10 }, (_row, place) => place);
  protected readonly table = new DesktopList<Review>({ include }, (query) => this.reviews.all(query));

  constructor() {
    super();
    inject(TopMenuService).setTitle('Reviews');
    // Asked for like every later page: after a reply the rows stay until the answer.
    this.load(this.filters.getQuery({ include }));
    // Reading the list inside the callback makes the effect run again whenever the rows change.
    keepFocus(() => this.table.list());
  }

  override reload(): void {
    // Repeats the present query, while applyFilters first passes it through the filters.
    this.load(this.table.query());
  }

  override applyFilters(): void {
    this.load(this.filters.getQuery(this.table.query()));
  }

  protected load(query: ListQuery): void {
    // Asks for nothing while location and employee stay the same, as when only the page changes.
    this.followStatistics();
    this.table.load(query);
  }

  /** The filters above the list apply it. */
  protected filterOnlyNotReplied(): void {
    this.filters.getForm().controls['replied']!.setValue('0');
  }
}
