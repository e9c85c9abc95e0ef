/*
 * Feeds the desktop page of all clients from one `DesktopList`, whether it is laid out as a table
 * or as a grid. The constructor starts the first load with the current filters and sorting, and
 * `applyFilters` loads again when they change. The base class follows changed records and comes
 * back through `shows`, `replaceRow` and `reload`.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { Logger } from '../../../core/log/logger';
import type { Client } from '../../../records/clients/client';
import type { ListQuery } from '../../../json-api/request';
import type { NotificationChannel } from '../../../records/messages/notification-channel';
import { DesktopList } from '../../../kit/lists/desktop-list';
import { ClientsList } from '../clients-list';

/**
 * Serves the whole list and also the base class when it fetches a single changed client, so a
 * replaced row carries the same fields as its neighbours. Whatever a row or card newly shows has
 * to be added here, related records under `include` too.
 */
const wanted: ListQuery = {
  fields: {
    clients: [
      ...['first_name', 'last_name', 'phone', 'email', 'favorite', 'avatar', 'deleted_at', 'active', 'phoneCountry'],
      ...['groups', 'disabledNotificationChannels', 'business', 'business.notificationChannels'],
      ...['accept_online_appointments', 'trusted', 'user'],
    ],
    media: ['url', 'conversions'],
    countries: ['phone_code'],
    'client-groups': ['name'],
    'notification-channels': ['name'],
  },
  include: [
    ...['avatar', 'phoneCountry', 'groups', 'disabledNotificationChannels', 'business.notificationChannels', 'user'],
  ],
};

/** The page of all clients, as a table or as cards. */
@Component({
  selector: 'app-list',
  standalone: false,
  templateUrl: './desktop-clients-list.component.html',
  styleUrl: './desktop-clients-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopClientsListComponent extends ClientsList {
  protected override readonly logger = new Logger('DESKTOP Clients ListComponent');
  protected override readonly wanted = wanted;
  protected readonly placeholders = [1, 2, 3, 4, 5, 6];
  protected readonly layout = signal<'table' | 'grid'>('table');
  protected readonly table = new DesktopList<Client>(wanted, (query) => this.clients.all(query));

  constructor() {
    super();
    inject(TopMenuService).setTitle('Clients');
    // Has to come after `super()`, because the base constructor sets up the filters that are read
    // here.
    this.table.load({ ...wanted, remotefilter: this.filters.getRemoteFilters(), sort: [this.filters.getSort()] });
  }

  override reload(): void {
    this.table.load();
  }

  protected override shows(id: string): boolean {
    // Knows the loaded rows only. For a saved client that is not among them the base class reloads
    // the list instead of renewing a row.
    return !!this.table.list().find(id);
  }

  protected override replaceRow(client: Client): void {
    this.table.list().replaceOrAdd(client);
  }

  override applyFilters(): void {
    // Starts from the table's current query, so the filters are applied on top of what was asked
    // for before.
    this.table.load(this.filters.getQuery(this.table.query()));
  }

  protected toggleFavorite(client: Client): void {
    void client.changeFavourite();
  }

  protected getChannels({ relationships }: Client): readonly NotificationChannel[] {
    // A client without business data gets an empty list instead of an error.
    return relationships.business.data?.relationships.notificationChannels.data ?? [];
  }
}
