/*
 * Holds a category of services and the service that filters categories, finds similar ones and
 * opens their dialogs. Restoring and deleting go through a shared question, which gets the request
 * as a function and not as one already under way. Pictures are left to the media service, and the
 * form comes from a module that is imported when it is needed.
 */
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { FilterService } from '../../kit/filters/filter.service';
import { KeywordsFilter } from '../../kit/filters/keywords.filter';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import { ConfirmedChange } from '../../kit/dialogs/confirmation/confirmed-change';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import { toMany, toOne } from '../../json-api/relationships';
import { injectLaterSession } from '../../core/session/later-session';
import { CurrentBusinessFilter, onlyDeletedFilter, threeWayFilter } from '../../kit/filters/list-filters';
import { MediaService } from '../media';
import type { Service } from './service';

export class ServiceCategory extends BaseResource {
  override attributes = {
    name: '',
    description: '' as string | null,
    active: true,
    online_booking: true,
    deleted_at: '' as string | null,
  };
  override relationships = {
    services: toMany<Service>(),
    business: toOne<Business>(),
  };
}

/**
 * Kept as a function so that importing this service does not pull in the screens.
 */
const phoneServices = () => import('../../features/services/mobile/services.module');

@Injectable({ providedIn: 'root' })
export class ServiceCategoriesService extends BaseService<ServiceCategory> {
  private readonly dialogs = inject(DialogOpener);
  private readonly session = injectLaterSession();
  private readonly questions = inject(ConfirmedChange);
  private readonly media = inject(MediaService);

  constructor() {
    super('service-categories', ServiceCategory);
  }

  openMedia(category: ServiceCategory): Promise<void> {
    return this.media.open(category);
  }

  restore(category: ServiceCategory): Promise<void> {
    // The request is wrapped in a function, so nothing is restored unless the question calls it.
    // The map drops the emitted value to fit the empty result promised to callers.
    return this.questions.ask(() => category.restore().pipe(map(() => undefined)), {
      title: 'Restore category',
      label: 'Are you sure?',
    });
  }

  deleteCategory(category: ServiceCategory): Promise<void> {
    // Deleting needs no map, since its result already fits what the question expects.
    return this.questions.ask(() => category.delete(), {
      title: 'Remove category',
      label: 'Are you sure you want to remove this category?',
    });
  }

  setupFilters(filterService: FilterService): void {
    filterService.init([
      new KeywordsFilter(),
      threeWayFilter('Show'),
      threeWayFilter('Online booking', 'online_booking'),
      onlyDeletedFilter(),
      new CurrentBusinessFilter(this.session),
    ]);
  }

  protected override newestLike({ attributes }: ServiceCategory): Observable<{ data: readonly ServiceCategory[] }> {
    // The name serves as search text, so the answer may hold more than exact namesakes. The
    // business id is undefined while the session has no business.
    const filters = { keywords: attributes.name, business_id: this.session().business()?.id };
    return this.all({ remotefilter: filters, include: ['services'] });
  }

  /**
   * The name comes last, so a caller who has nothing else passes null twice:
   * openCategoryForm(null, null, 'Hair').
   */
  openCategoryForm(
    categoryId: string | null = null,
    checkServiceExists: boolean | null = null,
    name: string | null = null,
  ): Promise<void> {
    return this.dialogs.open({
      modules: [phoneServices],
      screen: () => phoneServices().then(({ FormComponent }) => FormComponent),
      inputs: { categoryId, checkServiceExists, name },
      options: centred('md'),
    });
  }
}
