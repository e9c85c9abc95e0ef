import { inject, Injectable } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { isAnswerLost } from '../../json-api/saving/lost-answer';
import { Doubt } from '../../kit/forms/doubt';
import type { Media } from '../../records/media';
import type { Ticket } from '../../records/support/ticket';
import { TicketMessagesService } from '../../records/support/ticket-message';

/** Sends the messages of one open dialog, each once however often an answer gets lost. */
@Injectable()
export class TicketMessageSender {
  private readonly messages = inject(TicketMessagesService);
  private readonly doubt = new Doubt();
  /** Set while nobody knows whether the last message has arrived: ids up to this one are older. */
  private lost?: { newestId?: number };

  async send(ticket: Ticket, text: string, pictures: readonly Media[]): Promise<void> {
    const message = this.messages.new();
    message.attributes.message = text;
    message.relationships.ticket.data = ticket;
    message.clearCustomRelation('media');
    for (const picture of pictures) message.addCustomRelationship(picture, 'media');
    const look = this.lost && (await this.messages.lookForCreated(message, this.lost.newestId));
    if (look?.mayHaveArrived) await this.doubt.tell();
    if (!look?.found) {
      const attempt = this.lost ?? { newestId: await this.messages.newestBefore(message) };
      await lastValueFrom(message.save()).catch((err: unknown) => {
        if (isAnswerLost(err)) {
          this.lost = attempt;
          this.doubt.begin();
        }
        throw err;
      });
    }
    this.lost = undefined;
  }
}
