/*
 * Declares a price record tied to an employee and a location, and a service that adds nothing to
 * the base class but the type name and the record class.
 */
import { Injectable } from '@angular/core';
import { BaseResource } from '../../json-api/base-resource';
import type { Employee } from '../staff/employee';
import { JsonApiService } from '../../json-api/json-api-service';
import { toOne } from '../../json-api/relationships';
import type { Location } from '../business/location';

export class Price extends BaseResource {
  /**
   * Both prices are texts, so compare them as numbers: as texts, '9.50' comes after '100'.
   */
  override attributes = { name: '', duration: 0, price_type: '', price: '', special_price: '' };
  override relationships = {
    employee: toOne<Employee>(),
    location: toOne<Location>(),
  };
}

@Injectable({ providedIn: 'root' })
export class PricesService extends JsonApiService<Price> {
  constructor() {
    super('prices', Price);
  }
}
