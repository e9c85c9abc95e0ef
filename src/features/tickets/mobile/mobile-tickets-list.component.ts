/*
 * Lists the support tickets of the current business on phones, page by page. The list asks for a
 * page by number, and the loader builds the whole query around it. The constructor starts the
 * first load and has followChanges load again when tickets change, while the dialogs are opened
 * through the same service.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CurrentSession } from '../../../core/session/current-session';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { followChanges } from '../../../json-api/record-changes';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { PhoneList } from '../../../kit/lists/phone-list';
import { TicketsService, type Ticket } from '../../../records/support/ticket';

/** What the business has asked support, on phones. */
@Component({
  selector: 'app-list',
  standalone: false,
  templateUrl: './mobile-tickets-list.component.html',
  styleUrl: './mobile-tickets-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileTicketsListComponent {
  protected readonly icons = IconsEnum;
  protected readonly formats = DateFormats;
  private readonly service = inject(TicketsService);
  /**
   * Kept as a function and called in the loader, so each page is asked for with the business
   * current at that moment.
   */
  private readonly business = inject(CurrentSession).business;
  /**
   * The last message and its writer come along in the same request, so the rows need no further
   * ones for them.
   */
  protected readonly tickets = new PhoneList<Ticket>((number) =>
    this.service.all({
      include: ['lastMessage', 'lastMessage.user'],
      remotefilter: { business_id: this.business()?.id },
      page: { number },
    }),
  );

  constructor() {
    followChanges([this.service], () => this.tickets.load());
    this.tickets.load();
  }

  protected createTicket(): void {
    void this.service.openForm();
  }

  protected openTicket({ id }: Ticket): void {
    void this.service.openView(id);
  }
}
