import { inject, Injectable } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { isAnswerLost } from '../../json-api/saving/lost-answer';
import type { Media } from '../../records/media';
import type { Ticket } from '../../records/support/ticket';
import { TicketMessagesService } from '../../records/support/ticket-message';

/** Sends the messages of one open dialog, each once however often an answer gets lost. */
@Injectable()
export class TicketMessageSender {
  private readonly messages = inject(TicketMessagesService);
  /** Set while nobody knows whether the last message has arrived: ids up to this one are older. */
  private newestBefore?: number;

  async send(ticket: Ticket, text: string, pictures: readonly Media[]): Promise<void> {
    const message = this.messages.new();
    message.attributes.message = text;
    message.relationships.ticket.data = ticket;
    message.clearCustomRelation('media');
    for (const picture of pictures) message.addCustomRelationship(picture, 'media');
    const hasArrived =
      this.newestBefore !== undefined && (await this.messages.lookForCreated(message, this.newestBefore)).id;
    if (!hasArrived) {
      const newest = this.newestBefore ?? (await this.messages.newestBefore(message));
      await lastValueFrom(message.save()).catch((err: unknown) => {
        if (isAnswerLost(err)) this.newestBefore = newest;
        throw err;
      });
    }
    this.newestBefore = undefined;
  }
}
