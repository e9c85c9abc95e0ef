/*
 * Models a user's registration at a location, with its approval status, and supplies the service
 * that handles it. The service also fills a given filter service with one select filter, whose
 * choices reuse the status enum that the records carry.
 */
import { Injectable } from '@angular/core';
import { UserLocationStatusEnum } from './user-location-status.enum';
import { SelectFilter } from '../../kit/filters/choice.filters';
import type { FilterService } from '../../kit/filters/filter.service';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Client } from '../clients/client';
import { toMany, toOne } from '../../json-api/relationships';
import type { Location } from '../business/location';
import type { User } from './user';

/** Somebody from the clients' application asks to be served at a location. */
export class UserLocation extends BaseResource {
  /**
   * The empty string is only the initial value and no member of the enum, so code that branches on
   * the status has to allow for it.
   */
  override attributes = {
    status: '' as UserLocationStatusEnum | '',
    created_at: '',
    deleted_at: '' as string | null,
  };
  override relationships = {
    user: toOne<User>(),
    /** The business's own records of that user. */
    clients: toMany<Client>(),
    location: toOne<Location>(),
  };
}

@Injectable({ providedIn: 'root' })
export class UserLocationsService extends BaseService<UserLocation> {
  constructor() {
    super('user-locations', UserLocation);
  }

  /**
   * Works on the caller's `FilterService` and keeps no reference to it here.
   */
  setupFilters(filterService: FilterService): void {
    // The value is what the 'status' parameter is about and the label is what people read:
    // 'waiting' appears as "Pending". "All" carries null instead of a status.
    filterService.init([
      new SelectFilter()
        .setLabel('Approval Status')
        .setParameterName('status')
        .setOptions([
          { value: UserLocationStatusEnum.waiting, label: 'Pending' },
          { value: UserLocationStatusEnum.approved, label: 'Approved' },
          { value: UserLocationStatusEnum.notApproved, label: 'Not approved' },
          { value: null, label: 'All' },
        ]),
    ]);
  }
}
