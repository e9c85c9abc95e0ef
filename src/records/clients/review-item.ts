/*
 * Maps the API's `review-items` to records, each linked to the employee's part in an appointment
 * that it rates, and adds nothing to the base service.
 */
import { Injectable } from '@angular/core';
import type { AppointmentServiceEmployee } from '../appointments/appointment-service-employee';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import { toOne } from '../../json-api/relationships';

/** What a client thinks of one employee's part in a service. */
export class ReviewItem extends BaseResource {
  /**
   * A new record starts with a rating of 0, which lies outside the range of stars and so differs
   * from any real rating.
   */
  override attributes = {
    comment: '' as string | null,
    /** Stars: 1 to 5. */
    rating: 0,
  };
  override relationships = { model: toOne<AppointmentServiceEmployee>() };
}

@Injectable({ providedIn: 'root' })
export class ReviewItemsService extends BaseService<ReviewItem> {
  constructor() {
    super('review-items', ReviewItem);
  }
}
