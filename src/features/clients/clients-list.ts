import { Directive, inject } from '@angular/core';
import { last } from 'rxjs';
import type { Logger } from '../../core/log/logger';
import { ClientsService, type Client } from '../../records/clients/client';
import { ClientGroupsService } from '../../records/clients/client-group';
import type { ListQuery } from '../../json-api/request';
import { ListScreen } from '../../kit/lists/list-screen';
import { ClientRemoval } from './client-removal';
import { injectContactPermission } from './contact-permission';

/** What the lists of both layouts have in common: their filters, and what users do from there. */
@Directive()
export abstract class ClientsList extends ListScreen {
  protected abstract readonly logger: Logger;
  /** What the rows show of a client. */
  protected abstract readonly wanted: ListQuery;
  protected readonly showsContacts = injectContactPermission();
  protected readonly clients = inject(ClientsService);
  private readonly groups = inject(ClientGroupsService);
  private readonly removal = inject(ClientRemoval);

  constructor() {
    super();
    this.clients.setupFilters(this.filters);
  }

  /** Puts the newest record of a client in the place of the old one. */
  protected abstract replaceRow(client: Client): void;

  /** Most profiles are dismissed, also those in which the client was changed. */
  protected openProfile(client: Client): void {
    this.clients.openClientsView(client.id).then(
      () => this.reload(),
      () => this.renew(client),
    );
  }

  /** The row alone, so that the list keeps its place. */
  protected renew({ id }: Client): void {
    this.clients
      .get(id, this.wanted)
      .pipe(last())
      .subscribe({
        next: (client) => this.replaceRow(client),
        error: (err: unknown) => this.logger.error('err', err),
      });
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
