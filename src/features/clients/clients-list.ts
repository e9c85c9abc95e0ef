import { Directive, inject } from '@angular/core';
import { ClientsService, type Client } from '../../resources/client';
import { ClientGroupsService } from '../../resources/client-group';
import { ListScreen } from '../../ui/tables/list-screen';
import { ClientRemoval } from './client-removal';
import { injectContactPermission } from './contact-permission';

/** What the lists of both layouts have in common: their filters, and what users do from there. */
@Directive()
export abstract class ClientsList extends ListScreen {
  protected readonly showsContacts = injectContactPermission();
  protected readonly clients = inject(ClientsService);
  private readonly groups = inject(ClientGroupsService);
  private readonly removal = inject(ClientRemoval);

  constructor() {
    super();
    this.clients.setupFilters(this.filters);
  }

  protected addClient(): void {
    this.reloadAfter(this.clients.openClientsForm());
  }

  protected openGroups(): void {
    void this.groups.openList();
  }

  protected deleteClient(client: Client): void {
    this.reloadAfter(this.removal.delete(client), 'The client was deleted.');
  }

  protected restoreClient(client: Client): void {
    this.reloadAfter(this.removal.restore(client), 'The client was restored.');
  }
}
