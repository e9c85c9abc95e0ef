/*
 * Creates a support ticket in two steps: the record form saves the ticket, then finish sends the
 * text and pictures as its first message. The sender is provided by the component itself, so each
 * open form has its own, and it remembers between presses whether an earlier message may have
 * arrived. Toast and closing save come last, after both steps have succeeded.
 */
import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Logger } from '../../core/log/logger';
import { CurrentSession } from '../../core/session/current-session';
import { ToastService } from '../../core/toast/toast.service';
import type { JsonApiDocument } from '../../json-api/document';
import { RecordForm, type FormOutcome } from '../../kit/forms/record-form';
import { MediaManagerComponent } from '../../record-kit/media/media-manager.component';
import { TicketsService, type Ticket } from '../../records/support/ticket';
import { TicketMessageSender } from './ticket-message-sender';

/** Asks support for help: a ticket with its first message and pictures. */
@Component({
  selector: 'app-form',
  standalone: false,
  templateUrl: './form.component.html',
  styleUrl: './form.component.css',
  providers: [TicketMessageSender],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends RecordForm<Ticket> {
  override readonly thing = 'ticket';
  protected override readonly logger = new Logger('app-form tickets');
  protected override readonly records = inject(TicketsService);
  /**
   * A message of 9 characters is refused and one of 10 passes. An empty one is caught by required,
   * because minLength skips empty values.
   */
  protected override readonly form = new FormGroup({
    title: new FormControl('', { nonNullable: true, validators: Validators.required }),
    message: new FormControl('', { nonNullable: true, validators: [Validators.required, Validators.minLength(10)] }),
    visible_business: new FormControl(false),
  });
  private readonly business = inject(CurrentSession).business;
  private readonly messages = inject(TicketMessageSender);
  private readonly toasts = inject(ToastService);
  /**
   * Can be read only once the template has been rendered; earlier reads throw. Here finish reads
   * it, long after that.
   */
  private readonly pictures = viewChild.required(MediaManagerComponent);

  /**
   * Adds the current business to what the base class writes, since no control of the form holds
   * it.
   */
  protected override write(ticket: Ticket): void {
    super.write(ticket);
    ticket.addRelationship(this.business(), 'business');
  }

  /** When the message fails, the form stays open, and the next press goes on with the ticket that is there. */
  protected override async finish(_outcome: FormOutcome, answer?: JsonApiDocument): Promise<void> {
    // The answer may carry one record or an array of them: flat() turns both { id: '5' } and [{
    // id: '5' }] into a list whose first entry is that record. The lines below rely on there being
    // one with an id.
    const [saved] = [answer?.data ?? []].flat();
    const ticket = this.records.partOf(saved!.id!);
    // A rejection leaves the method here, so neither the toast nor the save below runs.
    await this.messages.send(ticket, this.form.getRawValue().message, this.pictures().media.data);
    // Lists show who wrote last.
    this.records.markStale();
    this.toasts.success('Ticket created successful!');
    this.save();
  }
}
