import { Injectable } from '@angular/core';
import { JsonApiRecord } from '../../json-api/json-api-record';
import { JsonApiService } from '../../json-api/json-api-service';

/** Tells that the user has granted something: push messages, access to a calendar. */
export class UserToken extends JsonApiRecord {
  override attributes = {
    /** "fcm", "google_calendar" */
    provider: '',
    created_at: '',
    updated_at: '',
  };
}

@Injectable({ providedIn: 'root' })
export class UserTokensService extends JsonApiService<UserToken> {
  constructor() {
    super('user-tokens', UserToken);
  }
}
