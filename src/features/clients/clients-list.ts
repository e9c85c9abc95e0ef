import { Directive, inject } from '@angular/core';
import { IconsEnum } from '../../core/enums/icons.enum';
import { ToastService } from '../../core/toast/toast.service';
import { ClientsService, type Client } from '../../resources/client';
import { ClientGroupsService } from '../../resources/client-group';
import { FilterService } from '../../ui/filters/filter.service';
import { ClientRemoval } from './client-removal';
import { injectContactPermission } from './contact-permission';

/** What the lists of both layouts have in common: their filters, and what users do from there. */
@Directive()
export abstract class ClientsList {
  protected readonly icons = IconsEnum;
  protected readonly showsContacts = injectContactPermission();
  protected readonly filters = inject(FilterService);
  protected readonly clients = inject(ClientsService);
  private readonly groups = inject(ClientGroupsService);
  private readonly removal = inject(ClientRemoval);
  protected readonly toasts = inject(ToastService);

  constructor() {
    this.clients.setupFilters(this.filters);
  }

  /** Loads what is shown once more. */
  protected abstract reload(): void;

  /** Loads the first page under new filters. */
  protected abstract applyFilters(): void;

  protected openFilters(): void {
    this.filters.openFilter().then(
      () => this.applyFilters(),
      () => undefined,
    );
  }

  protected clearFilters(): void {
    this.filters.clearFiltersValue();
    this.applyFilters();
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

  /** What was dismissed or refused has changed nothing. */
  protected reloadAfter(change: Promise<unknown>, success?: string): void {
    change.then(
      () => {
        if (success) this.toasts.success(success);
        this.reload();
      },
      () => undefined,
    );
  }
}
