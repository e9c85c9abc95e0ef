import { inject, Injectable } from '@angular/core';
import type { FilterService } from '../ui/filters/filter.service';
import { LocationFilter } from '../ui/filters/record.filters';
import { BaseResource } from './base-resource';
import { BaseService } from './base-service';
import type { Business } from './business';
import { comingScreen } from './coming-screen';
import { centred, DialogOpener } from './dialog-opener';
import { toOne } from './json-api/relationships';
import { injectLaterSession } from './later-session';
import { CurrentBusinessFilter, onlyDeletedFilter, threeWayFilter } from './list-filters';
import type { Location } from './location';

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
}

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

  /** Resolves with the saved resource, or with nothing after it was deleted or restored. */
  openResourcesForm(resourceId: string | null = null): Promise<Resource | undefined> {
    return this.dialogs.open({
      screen: comingScreen('ResourcesModule', 'FormComponent'),
      inputs: { resourceId },
      options: centred(),
    });
  }
}
