/*
 * Holds a bookable resource and the service that filters resources, opens their form and fetches
 * those at the same location. The record's own methods look beyond its attributes to its location,
 * both to tell whether it is deleted and to build a name that is unique enough for a list. They
 * therefore give fuller answers when the location was fetched along with the resource, as the
 * lookup here does.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { FilterService } from '../../kit/filters/filter.service';
import { LocationFilter } from '../../kit/filters/record.filters';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import { toOne } from '../../json-api/relationships';
import { injectLaterSession } from '../../core/session/later-session';
import { CurrentBusinessFilter, onlyDeletedFilter, threeWayFilter } from '../../kit/filters/list-filters';
import type { Location } from '../business/location';

/** Something that a service needs for itself: a room, a chair, a device. */
export class Resource extends BaseResource {
  override attributes = {
    name: '',
    description: '' as string | null,
    color: '',
    active: true,
    order_index: 0,
    deleted_at: '' as string | null,
  };
  override relationships = {
    location: toOne<Location>(),
    business: toOne<Business>(),
  };

  /** The chairs of a location that is closed for good are listed like all others. */
  isDeleted(): boolean {
    // Either date is enough. An empty text or null counts as not deleted, and so does a location
    // that is not there.
    return !!this.attributes.deleted_at || !!this.relationships.location.data?.attributes.deleted_at;
  }

  /** Every location may have its "Chair 1": among several it is named with its location. */
  nameAmong(others: readonly Resource[]): string {
    const { name } = this.attributes;
    const location = this.relationships.location.data?.attributes.name;
    // The list has to contain this resource itself, which is why one match still means alone. With
    // two called "Chair 1" the count is 2, and the one in "North" reads "Chair 1 (North)".
    const isAlone = others.filter(({ attributes }) => attributes.name === name).length <= 1;
    // Without a location name the plain name is returned, even if it is not unique.
    return isAlone || !location ? name : `${name} (${location})`;
  }
}

const phoneResources = () => import('../../features/resources/mobile/resources.module');

@Injectable({ providedIn: 'root' })
export class ResourcesService extends BaseService<Resource> {
  private readonly dialogs = inject(DialogOpener);
  private readonly session = injectLaterSession();

  constructor() {
    super('resources', Resource);
  }

  setupFilters(filterService: FilterService): void {
    filterService.init([
      threeWayFilter('Show'),
      onlyDeletedFilter(),
      new CurrentBusinessFilter(this.session),
      new LocationFilter(),
    ]);
  }

  openResourcesForm(resourceId: string | null = null): Promise<void> {
    return this.dialogs.open({
      modules: [phoneResources],
      screen: () => phoneResources().then(({ FormComponent }) => FormComponent),
      inputs: { resourceId },
      options: centred(),
    });
  }

  protected override newestLike({ relationships }: Resource): Observable<{ data: readonly Resource[] }> {
    // The business is read at the time of the call, not when the service is created. Either id is
    // undefined when its record is missing.
    const remotefilter = { business_id: this.session().business()?.id, location_id: relationships.location.data?.id };
    // One page of up to 1000 is asked for, so anything beyond that is not in the answer. The
    // location is included because nameAmong and isDeleted read its attributes.
    return this.all({ remotefilter, include: ['location'], page: { number: 1, size: 1000 } });
  }
}
