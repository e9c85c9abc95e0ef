/*
 * Holds the reviews of clients with the business's replies, and the service that filters them,
 * counts them and changes the replies. The list and the statistics both depend on the business of
 * the session. A reply is edited in a dialog and removed after a question, and both ways end in a
 * promise of a review or of nothing, so callers must be ready for undefined.
 */
import { HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, firstValueFrom, map, of, tap } from 'rxjs';
import { Translator } from '../../core/texts/translator';
import { SelectFilter } from '../../kit/filters/choice.filters';
import type { FilterService } from '../../kit/filters/filter.service';
import { EmployeeFilter, LocationFilter } from '../../kit/filters/record.filters';
import type { AppointmentClient } from '../appointments/appointment-client';
import type { AppointmentService } from '../appointments/appointment-service';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import { ConfirmedChange } from '../../kit/dialogs/confirmation/confirmed-change';
import { centred, DialogOpener, refuse } from '../../kit/dialogs/dialog-opener';
import type { Employee } from '../staff/employee';
import { toMany, toOne } from '../../json-api/relationships';
import { injectLaterSession } from '../../core/session/later-session';
import { CurrentBusinessFilter } from '../../kit/filters/list-filters';
import type { Location } from '../business/location';
import type { ReviewItem } from './review-item';
import type { User } from '../users/user';

/** What a client wrote about a visit. */
export class Review extends BaseResource {
  /**
   * A review without an answer may have null or an empty string in `reply`; removing an answer
   * writes the empty string.
   */
  override attributes = {
    local_id: '' as string | number,
    anonymous: '' as boolean | '',
    comment: '' as string | null,
    status: '',
    avg_rating: 0,
    created_at: '',
    /** The business's answer. */
    reply: '' as string | null,
    replied_at: '' as string | null,
    /** Who signs it. */
    reply_from: '' as 'location' | 'employee' | '' | null,
    reply_public_visible: true,
  };
  override relationships = {
    location: toOne<Location>(),
    business: toOne<Business>(),
    user: toOne<User>(),
    from: toOne<AppointmentClient>(),
    items: toMany<ReviewItem>(),
    appointmentService: toMany<AppointmentService>(),
    replyEmployee: toOne<Employee>(),
  };
}

export interface ReviewStatistics {
  /** Stars → number of reviews with them. */
  ratings: Record<string, number>;
  /** Reviews without a reply. */
  not_replied: number;
}

/** Its dialog comes with it: where the feature is loaded, it opens at once. */
const phoneReviews = () => import('../../features/reviews/mobile/reviews.module');

@Injectable({ providedIn: 'root' })
export class ReviewsService extends BaseService<Review> {
  private readonly translator = inject(Translator);
  private readonly dialogs = inject(DialogOpener);
  private readonly questions = inject(ConfirmedChange);
  private readonly session = injectLaterSession();

  constructor() {
    super('reviews', Review);
  }

  setupFilters(filterService: FilterService): void {
    // One choice for each number of stars: '4' becomes the value '4' with the label '4 stars' in
    // English. The texts are translated at the time of the call, so a later change of language
    // needs another call.
    const stars = ['1', '2', '3', '4', '5'].map((value) => ({
      value,
      label: this.translator.translate('{number} stars', { number: value }),
    }));
    filterService.init([
      new CurrentBusinessFilter(this.session),
      new LocationFilter().setQuickFilter(),
      new EmployeeFilter().setQuickFilter(),
      new SelectFilter()
        .setLabel('Reviews')
        .setParameterName('rating')
        .setOptions([{ value: null, label: this.translator.translate('All stars') }, ...stars])
        .setQuickFilter(),
      new SelectFilter()
        .setLabel('Reply')
        .setParameterName('replied')
        .setOptions([
          { value: null, label: 'All' },
          { value: '1', label: 'Replied' },
          { value: '0', label: 'Not replied' },
        ])
        .setQuickFilter(),
    ]);
  }

  /** Of the business, or of one location or employee. */
  loadReviewStatistics(
    locationId: string | number | null = null,
    employeeId: string | number | null = null,
  ): Promise<ReviewStatistics> {
    // `HttpParams` cannot be changed in place: `set` returns a new object, so a result that is not
    // assigned is lost. Without a business in the session the parameter is sent empty, not left
    // out.
    let params = new HttpParams().set('business_id', this.session().business()?.id ?? '');
    // `Number` turns null, '' and '0' into 0 and other text into NaN. All of these count as false,
    // so the parameter is left out and the figures are not narrowed; '12' is sent as 12.
    if (Number(locationId)) params = params.set('location_id', Number(locationId));
    if (Number(employeeId)) params = params.set('employee_id', Number(employeeId));
    // The server wraps the figures in `data`, which is taken off here. A failure goes through
    // `refuse`, which then decides how the promise ends.
    return firstValueFrom(
      this.http.get<{ data: ReviewStatistics }>('v1/reviews/statistics', { params }).pipe(map(({ data }) => data)),
    ).catch(refuse);
  }

  /** Resolves with a record that has no reply, or with nothing after a failure. */
  removeReviewReply(review: Review): Promise<Review | undefined> {
    // A separate record is emptied, so the caller's review keeps its reply if the user declines or
    // the save fails.
    const emptied = this.new();
    // Makes the blank record stand for the existing review, so that the save is addressed to that
    // one and not to a new review.
    Object.assign(emptied, { id: review.id, isNew: false, loaded: true });
    // Only the id and the reply mean anything in this record. The comment, the rating and the rest
    // are still defaults, so a caller should take over the reply and not replace its whole review.
    emptied.attributes.reply = '';
    // The save is wrapped in a function, so asking alone sends nothing. Inside, `catchError` comes
    // last: an error passes by the message of success and then becomes undefined.
    return this.questions.ask(
      () =>
        emptied.save().pipe(
          tap(() => this.toasts.success('Removed reply!')),
          map(() => emptied),
          // The user has been told. The sheet closes, and nobody gets a record.
          catchError(() => of(undefined)),
        ),
      { title: 'Delete reply', label: 'Are you sure you want to delete this reply?' },
    );
  }

  /** Resolves with the saved review, or with what removing the reply gave. */
  openReplyForm(review: Review): Promise<Review | undefined> {
    // The form works on a copy, so fields it sets do not show in the caller's review. The caller
    // has to take over the result itself.
    return this.dialogs.open({
      modules: [phoneReviews],
      screen: () => phoneReviews().then(({ ReplyFormComponent }) => ReplyFormComponent),
      inputs: { review: review.copy() },
      options: centred('lg', undefined, true),
    });
  }
}
