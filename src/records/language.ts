import { Injectable } from '@angular/core';
import { JsonApiRecord } from '../json-api/json-api-record';
import { JsonApiService } from '../json-api/json-api-service';

export class Language extends JsonApiRecord {
  override attributes = {
    name: '',
    /** The language's own name for itself. */
    native: '',
    /** Writing direction. */
    direction: '',
    /** The key of the interface language: "en", "bg". */
    locale: '',
  };
}

@Injectable({ providedIn: 'root' })
export class LanguagesService extends JsonApiService<Language> {
  override collections_ttl = 9999;

  constructor() {
    super('languages', Language);
  }
}
