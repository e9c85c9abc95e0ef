/*
 * Shows one ticket with its messages and sends replies to it, as a page or as a dialog. The id
 * comes from the address or from the opener; ngOnInit loads the ticket, and only when that is
 * there are its messages loaded. A reply goes through the component's own sender, which remembers
 * a lost answer between presses. The posting signal keeps two replies from running at once, and
 * what is typed or added while one is on its way is kept.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  model,
  signal,
  viewChild,
  type OnInit,
} from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { last, takeUntil } from 'rxjs';
import { Logger } from '../../core/log/logger';
import { CurrentSession } from '../../core/session/current-session';
import { DateFormats } from '../../core/time/date-formats.enum';
import { ToastService } from '../../core/toast/toast.service';
import { BaseModal } from '../../kit/dialogs/base-modal';
import { MobileModalService } from '../../kit/dialogs/mobile-modal/mobile-modal.service';
import { OpenDialog } from '../../kit/dialogs/open-dialog';
import { followed } from '../../kit/forms/followed';
import { PhoneList } from '../../kit/lists/phone-list';
import { MediaManagerComponent } from '../../record-kit/media/media-manager.component';
import { TicketsService, type Ticket } from '../../records/support/ticket';
import { TicketMessagesService, type TicketMessage } from '../../records/support/ticket-message';
import { ColorEnum } from '../../styles/style.enums';
import { TicketMessageSender } from './ticket-message-sender';

/** What the head tells of a ticket. Other states go without. */
const tags: Partial<Record<string, { text: string; color: ColorEnum }>> = {
  new: { text: 'New', color: ColorEnum.success },
  solved: { text: 'Solved', color: ColorEnum.primary },
  'on-hold': { text: 'On hold', color: ColorEnum.warning },
};

/** The conversation about a ticket, and the box to go on with it. */
@Component({
  selector: 'app-view',
  standalone: false,
  templateUrl: './view.component.html',
  styleUrl: './view.component.css',
  providers: [TicketMessageSender],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ViewComponent extends BaseModal implements OnInit {
  /** A page has it in its address. */
  readonly ticketId = model(inject(ActivatedRoute).snapshot.paramMap.get('id'));

  protected readonly ticket = signal<Ticket | null>(null);
  /**
   * Undefined until the ticket has come, and for a status that tags doesn't list.
   */
  protected readonly tag = computed(() => tags[this.ticket()?.attributes.status ?? '']);
  protected readonly form = new FormGroup({
    message: new FormControl('', { nonNullable: true, validators: [Validators.required, Validators.minLength(10)] }),
  });
  /**
   * Covers the empty box too, as it asks for the validity of the whole form.
   */
  protected readonly isTooShort = computed(() => followed(this.form).invalid);
  protected readonly posting = signal(false);
  /**
   * The ticket id is read at each load, so it must be set before the first one.
   */
  protected readonly messages = new PhoneList<TicketMessage>((number) =>
    this.service.all({
      remotefilter: { ticket_id: this.ticketId() },
      include: ['user', 'media'],
      page: { number },
    }),
  );
  protected readonly formats = DateFormats;

  private readonly logger = new Logger('app-view TicketMessage');
  private readonly tickets = inject(TicketsService);
  private readonly service = inject(TicketMessagesService);
  private readonly sender = inject(TicketMessageSender);
  private readonly user = inject(CurrentSession).user;
  private readonly frames = inject(MobileModalService);
  private readonly toasts = inject(ToastService);
  private readonly dialog = inject(OpenDialog);
  private readonly pictures = viewChild.required(MediaManagerComponent);

  /**
   * An opener's id is set by now, which it would not be in the constructor. Without any id nothing
   * is loaded.
   */
  ngOnInit(): void {
    const id = this.ticketId();
    if (id) this.loadTicket(id);
  }

  protected isOwn({ relationships }: TicketMessage): boolean {
    // Compared as strings, so that 7 and '7' count as the same user.
    return String(relationships.user.data?.attributes.user_id) === String(this.user()?.attributes.user_id);
  }

  protected async postReply(): Promise<void> {
    const ticket = this.ticket();
    // The flag is set before the first await, so a second press during sending ends here.
    if (!ticket || this.form.invalid || this.posting()) return;
    this.posting.set(true);
    const { media } = this.pictures();
    // Remembers what is being sent, to tell it later from what was added meanwhile. The pictures
    // are the manager's array itself, not a copy, so later ones count as new only if the manager
    // puts a new array in its place.
    const [text, pictures] = [this.form.getRawValue().message, media.data];
    try {
      await this.sender.send(ticket, text, pictures);
      // What was added meanwhile waits for the next press.
      const { message } = this.form.getRawValue();
      // Cuts the sent text off the front: with 'Please help me' sent and 'Please help me Thanks a
      // lot' in the box, 'Thanks a lot' stays. If the beginning was edited meanwhile, the whole
      // text stays.
      this.form.reset({ message: message.startsWith(text) ? message.slice(text.length).trimStart() : message });
      // Compares by identity, so only the very objects that were sent are taken out.
      media.data = media.data.filter((picture) => !pictures.includes(picture));
      this.messages.load();
      this.toasts.success('Ticket reply submitted!');
    } catch (err) {
      // Text and pictures are still in place, since they are cleared only after a successful send.
      // A rejection without a value is not logged.
      if (err) this.logger.error('err', err);
    } finally {
      // Runs after failures as well; otherwise the check at the top would turn down every later
      // reply.
      this.posting.set(false);
    }
  }

  /**
   * Uses only the final value of the request. takeUntil has to come after last(): the other way
   * round, a dialog ending early would make last() emit what it had so far, or fail for want of a
   * value.
   */
  private loadTicket(id: string): void {
    this.tickets
      .get(id, { include: ['assignee', 'user'] })
      .pipe(last(), takeUntil(this.dialog.ended))
      .subscribe({
        next: (ticket) => {
          this.ticket.set(ticket);
          this.messages.load();
          this.frames.hideLoader();
        },
        error: (err: unknown) => {
          this.logger.error('err', err);
          // Hands over a retry that runs this same method with the same id.
          this.frames.fail(this.dialog, err, () => this.loadTicket(id));
        },
      });
  }
}
