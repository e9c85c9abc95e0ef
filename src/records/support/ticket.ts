import { inject, Injectable } from '@angular/core';
import { ColorEnum } from '../../styles/style.enums';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import { comingScreen } from '../../kit/dialogs/coming-screen';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import { toMany, toOne } from '../../json-api/relationships';
import type { TicketMessage } from './ticket-message';
import type { User } from '../users/user';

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
    return statusColors[this.attributes.status] ?? ColorEnum.success;
  }
}

@Injectable({ providedIn: 'root' })
export class TicketsService extends BaseService<Ticket> {
  private readonly dialogs = inject(DialogOpener);

  constructor() {
    super('tickets', Ticket);
  }

  openForm(): Promise<void> {
    return this.dialogs.open({ screen: comingScreen('TicketsModule', 'FormComponent'), options: centred('md') });
  }

  openView(ticketId: string): Promise<void> {
    return this.dialogs.open({
      screen: comingScreen('TicketsModule', 'ViewComponent'),
      inputs: { ticketId },
      options: centred('md'),
    });
  }
}
