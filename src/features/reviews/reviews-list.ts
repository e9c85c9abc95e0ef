import { Directive, inject, signal } from '@angular/core';
import { Logger } from '../../core/log/logger';
import { quietly } from '../../json-api/guarding';
import { followChanges } from '../../json-api/record-changes';
import { isAnswerLost } from '../../json-api/saving/lost-answer';
import { ListScreen } from '../../kit/lists/list-screen';
import { ReviewsService, type ReviewStatistics } from '../../records/clients/review';

export const include = [
  ...['from.client.avatar', 'items.model.appointmentService.servicePrice.service', 'items.model.employee.avatar'],
  ...['location.media', 'user.avatar', 'replyEmployee.avatar'],
];

/** What the pages of both layouts share: the filters, and the statistics of the chosen location and employee. */
@Directive()
export abstract class ReviewsList extends ListScreen {
  protected readonly reviews = inject(ReviewsService);
  protected readonly reviewStatistics = signal<ReviewStatistics | null>(null);
  private readonly logger = new Logger('ReviewsList');
  /** Whose statistics were asked for last. */
  private asked?: string;
  private turn = 0;

  constructor() {
    super();
    this.reviews.setupFilters(this.filters);
    followChanges([this.reviews], () => {
      this.asked = undefined;
      this.applyFilters();
    });
  }

  /** Call it with each load of the list. A failed load leaves what is shown. */
  protected followStatistics(): void {
    const { location_id = '', employee_id = '' } = this.filters.getRemoteFilters();
    const asked = `${location_id}/${employee_id}`;
    if (asked === this.asked) return;
    this.asked = asked;
    const load = () => this.loadFilteredReviewsData(location_id, employee_id);
    // What is shown already stays.
    (this.reviewStatistics() ? quietly(load) : load()).catch((err: unknown) => {
      this.logger.error('err', err);
      // A refusal stays one.
      if (isAnswerLost(err) && this.asked === asked) this.asked = undefined;
    });
  }

  private async loadFilteredReviewsData(locationId: string, employeeId: string): Promise<void> {
    const turn = ++this.turn;
    const statistics = await this.reviews.loadReviewStatistics(locationId, employeeId);
    if (turn === this.turn) this.reviewStatistics.set(statistics);
  }
}
