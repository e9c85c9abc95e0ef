/*
 * Describes a currency by name and code, and gives the service that reads them from the
 * "currencies" resource through the shared JSON:API base.
 */
import { Injectable } from '@angular/core';
import { BaseResource } from '../json-api/base-resource';
import { JsonApiService } from '../json-api/json-api-service';

export class Currency extends BaseResource {
  override attributes = {
    name: '',
    /** Stands after amounts. */
    code: '',
  };
}

@Injectable({ providedIn: 'root' })
export class CurrenciesService extends JsonApiService<Currency> {
  constructor() {
    super('currencies', Currency);
  }
}
