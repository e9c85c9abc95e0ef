/*
 * Models a message in a support ticket as a resource tied to its ticket, its user and its media,
 * and supplies the service that handles the 'ticket-messages' type. The service replaces one hook
 * of its base class, `newestLike`, with a query built from the message passed in.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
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
export class TicketMessagesService extends BaseService<TicketMessage> {
  constructor() {
    super('ticket-messages', TicketMessage);
  }

  /** A stored picture has another address than the one that was sent: its name tells it. */
  protected override newestLike({ relationships }: TicketMessage): Observable<{ data: readonly TicketMessage[] }> {
    // 'media' stands among the message's own fields too, since a sparse field list drops
    // relationships it does not name.
    return this.all({
      fields: { 'ticket-messages': ['message', 'media'], media: ['file_name'] },
      include: ['media'],
      remotefilter: { ticket_id: relationships.ticket.data?.id },
    });
  }
}
