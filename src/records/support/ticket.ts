/*
 * Models a support ticket, with the colour its status is shown in, and supplies the service that
 * queries tickets and opens their dialogs. Both public open methods go through the private `open`,
 * which hands the dialog opener a lazily imported feature module and the screen picked from it.
 * The feature's code is therefore not fetched until a dialog is asked for.
 */
import { inject, Injectable, type Type } from '@angular/core';
import type { Observable } from 'rxjs';
import { ColorEnum } from '../../styles/style.enums';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import type { DialogInputs } from '../../kit/dialogs/dialog-stack.service';
import { toMany, toOne } from '../../json-api/relationships';
import type { TicketMessage } from './ticket-message';
import type { User } from '../users/user';

/**
 * Partial on purpose of its type: a status without an entry, such as 'new', reads as undefined,
 * and the lookup below must supply the colour.
 */
const statusColors: Partial<Record<string, ColorEnum>> = {
  blocked: ColorEnum.danger,
  'on-hold': ColorEnum.primary,
  pending: ColorEnum.warning,
  open: ColorEnum.warning,
};

/** A request for support. */
export class Ticket extends BaseResource {
  override attributes = {
    title: '',
    status: '' as 'new' | 'open' | 'pending' | 'on-hold' | 'blocked' | 'solved' | '',
    priority: '' as 'normal' | 'medium' | 'high' | 'critical' | '',
    rating: '' as string | number | null,
    created_at: '',
    /** For everybody in the business, not only for the one who wrote it. */
    visible_business: false,
  };
  override relationships = {
    messages: toMany<TicketMessage>(),
    lastMessage: toOne<TicketMessage>(),
    user: toOne<User>(),
    /** Who handles it. */
    assignee: toOne<User>(),
    business: toOne<Business>(),
  };

  getTicketStatusColor(): ColorEnum {
    // For example, 'on-hold' gives primary, while 'solved', 'new' and the initial empty status
    // find no entry and give success.
    return statusColors[this.attributes.status] ?? ColorEnum.success;
  }
}

/** Its dialogs come with it: where the feature is loaded, they open at once. */
const phoneTickets = () => import('../../features/tickets/mobile/tickets.module');

@Injectable({ providedIn: 'root' })
export class TicketsService extends BaseService<Ticket> {
  private readonly dialogs = inject(DialogOpener);

  constructor() {
    super('tickets', Ticket);
  }

  openForm(): Promise<void> {
    return this.open(() => phoneTickets().then(({ FormComponent }) => FormComponent));
  }

  /**
   * The key `ticketId` has to match an input of the view, as `DialogInputs` ties the two together.
   */
  openView(ticketId: string): Promise<void> {
    return this.open(() => phoneTickets().then(({ ViewComponent }) => ViewComponent), { ticketId });
  }

  protected override newestLike({ relationships }: Ticket): Observable<{ data: readonly Ticket[] }> {
    // Filters by business and not by user, so the answer may hold tickets that colleagues wrote.
    return this.all({ remotefilter: { business_id: relationships.business.data?.id } });
  }

  /**
   * `phoneTickets` serves both as the module and as the source of the screen; a repeated dynamic
   * import yields the same loaded module.
   */
  private open<Screen>(screen: () => Promise<Type<Screen>>, inputs?: DialogInputs<Screen>): Promise<void> {
    return this.dialogs.open({ modules: [phoneTickets], screen, inputs, options: centred('md') });
  }
}
