/*
 * Lists the support tickets of the current business in a desktop table and opens the dialogs for
 * them. Every load goes through one query function that hands the list's query to the tickets
 * service. The constructor starts the first load itself and passes followChanges a callback that
 * loads again. Opening a form or a ticket is left to the service, so this class keeps no state
 * beyond the list.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CurrentSession } from '../../../core/session/current-session';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { followChanges } from '../../../json-api/record-changes';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { DesktopList } from '../../../kit/lists/desktop-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { TicketsService, type Ticket } from '../../../records/support/ticket';

/** What the business has asked support, on desktops. */
@Component({
  selector: 'app-list',
  standalone: false,
  templateUrl: './desktop-tickets-list.component.html',
  styles: `
    :host {
      display: block;
      padding: var(--space-24);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopTicketsListComponent {
  protected readonly icons = IconsEnum;
  protected readonly formats = DateFormats;
  private readonly service = inject(TicketsService);
  /**
   * The business id is read once, while the component is built, so later loads keep filtering by
   * that id. Without a business it is undefined.
   */
  protected readonly tickets = new DesktopList<Ticket>(
    {
      include: ['lastMessage', 'lastMessage.user'],
      remotefilter: { business_id: inject(CurrentSession).business()?.id },
    },
    (query) => this.service.all(query),
  );

  constructor() {
    inject(TopMenuService).setTitle('Tickets');
    // Nothing waits for the dialogs opened below, so this callback is what brings their changes
    // into the list.
    followChanges([this.service], () => this.tickets.load());
    this.tickets.load();
  }

  protected add(): void {
    void this.service.openForm();
  }

  protected edit({ id }: Ticket): void {
    void this.service.openView(id);
  }
}
