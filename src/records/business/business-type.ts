/*
 * Gives a business its selectable kind, which is no more than a name, and binds that record class
 * to the 'business-types' resource.
 */
import { Injectable } from '@angular/core';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';

/** A kind of business, as sign-up offers them. */
export class BusinessType extends BaseResource {
  override attributes = { name: '' };
}

@Injectable({ providedIn: 'root' })
export class BusinessTypesService extends BaseService<BusinessType> {
  constructor() {
    super('business-types', BusinessType);
  }
}
