/*
 * Plugs clients into the shared search list: the keyword becomes a remote filter through the
 * inherited filtersFor, and the service answers the query and opens the form for a new client.
 * Each client is labelled by its names, with the phone number beneath where contacts may be shown.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ClientsService, type Client } from '../../records/clients/client';
import { parentForm } from '../../kit/inputs/base-form-control';
import { injectContactPermission } from '../../session/contact-permission';
import { searchListImports, SearchListWrapper } from './search-list-wrapper';

/** Active clients. */
@Component({
  selector: 'vn-form-search-client-list',
  imports: searchListImports,
  templateUrl: './search-list-wrapper.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
})
export class FormSearchClientListComponent extends SearchListWrapper<Client> {
  readonly label = input('Select clients');
  readonly clients = input<{ data: readonly Client[] }>({ data: [] });

  protected readonly placeholder = 'Search clients';
  protected override readonly customLabel = (client: Client) => client.names();
  /**
   * showsContacts is set further down, which works because it is read when a label is made and not
   * while the fields are initialised.
   */
  protected override readonly customSubLabel = (client: Client) => (this.showsContacts ? client.phoneNumber() : '');
  private readonly showsContacts = injectContactPermission();
  private readonly service = inject(ClientsService);

  protected readonly load = (keyword: string) => this.service.all({ remotefilter: this.filtersFor(keyword) });

  /**
   * A rejection ends here as a resolved undefined, so whoever waits for add goes on as after a
   * finished form.
   */
  protected readonly add = () => this.service.openClientsForm().catch(() => undefined);

  protected override getSelected() {
    return this.clients();
  }
}
