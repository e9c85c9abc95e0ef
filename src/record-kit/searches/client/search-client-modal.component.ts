/*
 * Shows the dialog in which clients are searched and chosen. The base class decides when a page is
 * needed and keeps the selection; this class turns page number, keyword and business into a query
 * and gives the rows their picture, names and phone number through the client columns. The shared
 * search dialog receives the instance and works directly on its state.
 */
import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import type { Observable } from 'rxjs';
import { CurrentSession } from '../../../core/session/current-session';
import type { BaseCollection } from '../../../json-api/base-collection';
import { ClientsService, type Client } from '../../../records/clients/client';
import type { ListQuery } from '../../../json-api/request';
import { BaseSearchModal } from '../base-search-modal';
import { RecordTemplateDirective } from '../record-template.directive';
import { SearchDialogComponent, type SearchTexts } from '../search-dialog.component';
import { ClientColumnsComponent } from './client-columns.component';

/** Active clients of the business. */
@Component({
  selector: 'app-search-client-modal',
  imports: [ClientColumnsComponent, RecordTemplateDirective, SearchDialogComponent],
  template: `
    <vn-search-dialog
      [dialog]="this"
      [title]="title()"
      [texts]="texts"
      [icon]="iconsEnum.user"
      [add]="addClient"
      [autofocus]="true"
      [hasAvatars]="true"
      [placeholders]="10"
    >
      <vn-client-columns *vnRecord="rows(); let client" [client]="client" />
    </vn-search-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchClientModalComponent extends BaseSearchModal<Client> {
  readonly title = model('Select clients');

  protected readonly texts: SearchTexts = {
    notFound: 'No client found',
    notFoundImage: 'Client not found',
    add: 'Add client',
    added: 'You`ve successfully added a client.',
  };
  /**
   * Set before the first request, which the base class starts from `ngOnInit`.
   */
  private readonly clients = inject(ClientsService);
  private readonly business = inject(CurrentSession).business;

  /**
   * The name comes from the search dialog and may be null; it is passed on as the last argument of
   * the client form.
   */
  protected readonly addClient = (name: string | null) => this.clients.openClientsForm(null, null, name);

  /**
   * Called by the base class for the first page and for each further one the list asks for.
   */
  protected override requestPage(page: number): Observable<BaseCollection<Client>> {
    return this.clients.all(this.getQuery(page));
  }

  /**
   * `avatar` and `phoneCountry` are named both as includes and among the client fields. In
   * JSON:API a relationship left out of the listed fields is not sent with the record, so the
   * included picture and country would have no link to their client. A column that needs another
   * attribute needs it added here as well.
   */
  private getQuery(number: number): ListQuery {
    return {
      include: ['avatar', 'phoneCountry'],
      fields: {
        clients: ['first_name', 'last_name', 'phone', 'favorite', 'avatar', 'phoneCountry', 'deleted_at', 'active'],
        media: ['url', 'conversions'],
        country: ['phone_code'],
      },
      remotefilter: { business_id: this.business()?.id, keywords: this.keyword(), active: 1 },
      page: { number },
    };
  }
}
