/*
 * Models a category that groups the services of a business, and supplies the service that handles
 * categories and opens their form. The form's three optional values travel from the arguments to
 * the dialog's inputs unchanged.
 */
import { inject, Injectable } from '@angular/core';
import { BaseResource } from './base-resource';
import { BaseService } from './base-service';
import type { Business } from './business';
import { comingScreen } from './coming-screen';
import { centred, DialogOpener } from './dialog-opener';
import { toMany, toOne } from './json-api/relationships';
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

@Injectable({ providedIn: 'root' })
export class ServiceCategoriesService extends BaseService<ServiceCategory> {
  private readonly dialogs = inject(DialogOpener);

  constructor() {
    super('service-categories', ServiceCategory);
  }

  /**
   * The arguments go by position, so a caller with only a name must fill the first two: (null,
   * null, 'Hair') gives null for `categoryId` and `checkServiceExists`, and 'Hair' for `name`.
   */
  openCategoryForm(
    categoryId: string | null = null,
    checkServiceExists: boolean | null = null,
    name: string | null = null,
  ): Promise<void> {
    return this.dialogs.open({
      screen: comingScreen('ServicesModule', 'FormComponent of the categories'),
      inputs: { categoryId, checkServiceExists, name },
      options: centred('md'),
    });
  }
}
