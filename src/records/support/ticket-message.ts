import { Injectable } from '@angular/core';
import { BaseResource } from '../../json-api/base-resource';
import { JsonApiService } from '../../json-api/json-api-service';
import { toMany, toOne } from '../../json-api/relationships';
import type { Media } from '../media';
import type { Ticket } from './ticket';
import type { User } from '../users/user';

export class TicketMessage extends BaseResource {
  override attributes = { message: '', rating: '' as string | number | null, created_at: '' };
  override relationships = {
    ticket: toOne<Ticket>(),
    user: toOne<User>(),
    media: toMany<Media>(),
  };
}

@Injectable({ providedIn: 'root' })
export class TicketMessagesService extends JsonApiService<TicketMessage> {
  constructor() {
    super('ticket-messages', TicketMessage);
  }
}
