import { Directive, inject } from '@angular/core';
import { last } from 'rxjs';
import type { Logger } from '../../core/log/logger';
import { ClientsService, type Client } from '../../records/clients/client';
import { ClientGroupsService } from '../../records/clients/client-group';
import { quietly } from '../../json-api/guarding';
import { followChanges, type RecordChange } from '../../json-api/record-changes';
import type { ListQuery } from '../../json-api/request';
import { ConfirmedChange } from '../../kit/dialogs/confirmation/confirmed-change';
import { ListScreen } from '../../kit/lists/list-screen';
import { injectContactPermission } from '../../session/contact-permission';

/** What the lists of both layouts have in common: their filters, and what users do from there. */
@Directive()
export abstract class ClientsList extends ListScreen {
  protected abstract readonly logger: Logger;
  /** What the rows show of a client. */
  protected abstract readonly wanted: ListQuery;
  protected readonly showsContacts = injectContactPermission();
  protected readonly clients = inject(ClientsService);
  private readonly groups = inject(ClientGroupsService);
  private readonly questions = inject(ConfirmedChange);

  constructor() {
    super();
    this.clients.setupFilters(this.filters);
    followChanges([this.clients], (change) => this.takeOver(change));
  }

  /** Whether the client has a row. */
  protected abstract shows(id: string): boolean;

  /** Puts the newest record of a client in the place of the old one. */
  protected abstract replaceRow(client: Client): void;

  protected openProfile(client: Client): void {
    void this.clients.openClientsView(client.id);
  }

  protected addClient(): void {
    void this.clients.openClientsForm();
  }

  protected edit(client: Client): void {
    void this.clients.openClientsForm(client);
  }

  protected merge(client?: Client): void {
    void this.clients.openClientsMerge(client);
  }

  protected openGroups(): void {
    void this.groups.openList();
  }

  protected deleteClient(client: Client): void {
    this.tellAfter(this.questions.delete(client, 'client'), 'The client was deleted.');
  }

  protected restoreClient(client: Client): void {
    this.tellAfter(this.questions.restore(client, 'client'), 'The client was restored.');
  }

  /** A changed client renews the row alone, so that the list keeps its place. */
  private takeOver({ kind, id }: RecordChange): void {
    if (kind === 'saved' && this.shows(id)) this.renew(id);
    else this.reload();
  }

  private renew(id: string): void {
    quietly(() => this.clients.get(id, this.wanted))
      .pipe(last())
      .subscribe({
        next: (client) => this.replaceRow(client),
        error: () => this.reload(),
      });
  }

  private tellAfter(change: Promise<unknown>, success: string): void {
    change.then(
      () => this.toasts.success(success),
      () => undefined,
    );
  }
}
