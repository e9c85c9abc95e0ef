/*
 * Holds the client record and the service around it: filters for lists, dialogs for editing,
 * viewing, merging and importing, and two changes sent to the server. Dialogs with an `onDesktop`
 * part name a second module and screen for that layout, while the others have the phone module
 * alone. A change of favourite starts at the record, which passes itself to the service; there a
 * set of ids, shared by all calls, holds back a second change while the first is running. A merge
 * goes straight to its own address and afterwards marks the service's data as stale.
 */
import { inject, Injectable } from '@angular/core';
import { lastValueFrom, tap, type Observable } from 'rxjs';
import { PermissionsEnum } from '../staff/permissions.enum';
import { ModalStyleEnum } from '../../styles/style.enums';
import { Logger } from '../../core/log/logger';
import { RadioSlideFilter } from '../../kit/filters/choice.filters';
import { DateRangeFilter } from '../../kit/filters/date-range.filter';
import type { FilterService } from '../../kit/filters/filter.service';
import { KeywordsFilter } from '../../kit/filters/keywords.filter';
import { SortOrderEnum, type SortOption } from '../../kit/filters/sort-option';
import type { ContactClient } from '../../features/clients/import-contacts/contact-client';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import type { ClientGroup } from './client-group';
import { avatarThumbUrlOf, phoneNumberOf, shortNameOf } from '../contact';
import type { Country } from '../country';
import { centred, DialogOpener, sliding } from '../../kit/dialogs/dialog-opener';
import type { Discount } from '../sales/discount';
import type { JsonApiDocument } from '../../json-api/document';
import { toMany, toOne } from '../../json-api/relationships';
import type { Language } from '../language';
import { injectLaterSession } from '../../core/session/later-session';
import {
  BirthdayFilter,
  ClientGroupsFilter,
  CurrentBusinessFilter,
  onlyDeletedFilter,
  threeWayFilter,
} from '../../kit/filters/list-filters';
import type { Media } from '../media';
import type { Note } from './note';
import type { NotificationChannel } from '../messages/notification-channel';
import { PermissionCheck, type PermissionRule } from '../staff/permission-check';
import type { ReferralSource } from './referral-source';
import type { User } from '../users/user';

export class Client extends BaseResource {
  /**
   * Several of the texts may hold null as well as an empty string, so a test for a missing value
   * has to cover both, as the one in `names` does.
   */
  override attributes = {
    active: true,
    first_name: '',
    last_name: '' as string | null,
    email: '' as string | null,
    /** Without the country's prefix. */
    phone: '' as string | null,
    favorite: false,
    deleted_at: '' as string | null,
    gender: '' as 'male' | 'female' | 'other' | '' | null,
    birthdate: '' as string | null,
    address: '' as string | null,
    city: '' as string | null,
    accept_marketing_notifications: false,
    /** Lists call a client who may not book online "Blocked". */
    accept_online_appointments: false,
    trusted: false,
  };
  override relationships = {
    avatar: toOne<Media>(),
    groups: toMany<ClientGroup>(),
    /** Of the client's messages. */
    language: toOne<Language>(),
    country: toOne<Country>(),
    /** All channels of the business, with `active` false for those that the client does not want. */
    notificationChannels: toMany<NotificationChannel>(),
    disabledNotificationChannels: toMany<NotificationChannel>(),
    phoneCountry: toOne<Country>(),
    referralSource: toOne<ReferralSource>(),
    notes: toMany<Note>(),
    business: toOne<Business>(),
    /** Those shown with the client in appointments. */
    visibleNotes: toMany<Note>(),
    discounts: toMany<Discount>(),
    /** The client's own account in the clients' application. */
    user: toOne<User>(),
  };

  /**
   * A last name that is null or empty leaves no trailing space: 'Ann' with null gives 'Ann', with
   * 'Lee' it gives 'Ann Lee'. `newestLike` searches by this text, so another format here changes
   * that search too.
   */
  names(): string {
    const { first_name, last_name } = this.attributes;
    return last_name ? `${first_name} ${last_name}` : first_name;
  }

  shortName(): string {
    return shortNameOf(this.attributes);
  }

  /**
   * The number is kept without its prefix, so the country's record has to go along. A request
   * whose clients show their numbers should include `phoneCountry`, as `newestLike` does.
   */
  phoneNumber(): string {
    return phoneNumberOf(this.attributes.phone, this.relationships.phoneCountry);
  }

  getAvatarThumbUrl(): string | null {
    return avatarThumbUrlOf(this.relationships.avatar);
  }

  /** Resolves also after a failure, which leaves everything as it was. */
  changeFavourite(): Promise<void> {
    // The cast through `unknown` turns off the compiler's check, so this relies on clients being
    // tied to a `ClientsService`. The work is done there because the set of running changes must
    // be shared between records: two objects may stand for the same client.
    return (this.getService() as unknown as ClientsService).changeFavouriteOf(this);
  }
}

/** What happens with one client when he is merged into another. */
export interface MergedClient {
  /**
   * The client who is merged away. The one who is kept is not in the list but goes separately, as
   * the first argument of `merge`.
   */
  id: string;
  /** Afterwards he is deleted. */
  delete: boolean;
  /** Which of his records move. */
  appointments: boolean;
  sales: boolean;
  notes: boolean;
  discounts: boolean;
  groups: boolean;
}

const sorts: SortOption[] = [
  { field: 'first_name', order: SortOrderEnum.asc, label: 'By name (A-Z)' },
  { field: 'first_name', order: SortOrderEnum.desc, label: 'By name (Z-A)' },
  { field: 'active', order: SortOrderEnum.asc, label: 'Active (asc)' },
  { field: 'active', order: SortOrderEnum.desc, label: 'Active (desc)' },
  { field: 'email', order: SortOrderEnum.asc, label: 'Email (A-Z)' },
  { field: 'email', order: SortOrderEnum.desc, label: 'Email (Z-A)' },
];

const readRule: PermissionRule = {
  needs: [PermissionsEnum.clientsRead],
  refusal: 'You`re not allowed to read client`s information',
};

/**
 * Without `isNew` or `action` the rule makes no difference between new and existing clients:
 * `openClientsForm` asks for reading and updating even when its client is null.
 */
const editRule: PermissionRule = {
  needs: [PermissionsEnum.clientsRead, PermissionsEnum.clientsUpdate],
  refusal: 'You`re not allowed to edit client`s information',
};

/** Their screens come with them: where the feature is loaded, a dialog opens at once. */
const desktopClients = () => import('../../features/clients/desktop/clients.module');
/**
 * Dialogs call this twice, in `modules` and in `screen`. The module is still evaluated once, since
 * a repeated `import()` of the same path gives the module that is already there.
 */
const phoneClients = () => import('../../features/clients/mobile/clients.module');

@Injectable({ providedIn: 'root' })
export class ClientsService extends BaseService<Client> {
  private readonly dialogs = inject(DialogOpener);
  private readonly permissions = inject(PermissionCheck);
  /**
   * A function, not a value: `newestLike` calls it when it builds its request and so gets the
   * business of that moment, not that of the service's creation.
   */
  private readonly session = injectLaterSession();
  private readonly logger = new Logger('ClientsService/Client');

  /** Whose heart is on its way. */
  private readonly changedFavourites = new Set<string>();
  /**
   * A phone without its prefix means another number under another country, so the two are named
   * here as a pair.
   */
  override readonly together = [['phone', 'phoneCountry']];

  constructor() {
    super('clients', Client);
  }

  /** `saveableKey` names the place on the device where the values are kept for the next time. */
  setupFilters(filterService: FilterService, updateRoutes = true, saveableKey: string | null = null): void {
    // `CurrentBusinessFilter` gets the session function itself and not its result, so it can ask
    // for the business later. In the choices below, null stands for no restriction, unlike '0',
    // which is a real value to filter by.
    filterService.init(
      [
        new KeywordsFilter(),
        new ClientGroupsFilter(),
        threeWayFilter(),
        // Blocked means that online bookings are not accepted.
        new RadioSlideFilter()
          .setLabel('Blocked')
          .setParameterName('accept_online_appointments')
          .setOptions([
            { value: '0', title: 'Blocked' },
            { value: '1', title: 'Not blocked' },
            { value: null, title: 'All' },
          ]),
        threeWayFilter('Trusted', 'trusted', 'Trusted', 'Not trusted'),
        threeWayFilter('Favorites', 'favorite', 'Favorites', 'Not favorites'),
        threeWayFilter('Online clients', 'has_user', 'Yes', 'No'),
        onlyDeletedFilter(),
        new CurrentBusinessFilter(this.session),
        new DateRangeFilter().setLabel('Created at'),
        new BirthdayFilter(),
      ],
      sorts,
      updateRoutes,
      saveableKey,
    );
  }

  /** Resolves with the answer to the save; with nothing after the client was deleted or restored. */
  openClientsForm(
    client: Client | null = null,
    checkFirstClient: boolean | null = null,
    name: string | null = null,
  ): Promise<JsonApiDocument | null | undefined> {
    // Both layouts share these options, but their inputs differ: `checkFirstClient` reaches only
    // the phone's form, so on a desktop it has no effect.
    const options = centred('lg', ModalStyleEnum.style2);
    return this.dialogs.open({
      isAllowed: () => this.permissions.isAllowed([editRule]),
      modules: [phoneClients],
      screen: () => phoneClients().then(({ MobileClientsFormComponent }) => MobileClientsFormComponent),
      inputs: { client, checkFirstClient, name },
      options,
      onDesktop: {
        modules: [desktopClients],
        screen: () => desktopClients().then(({ DesktopClientsFormComponent }) => DesktopClientsFormComponent),
        inputs: { client, name },
        options,
      },
    });
  }

  openClientsView(clientId: string): Promise<void> {
    const options = centred('xl', ModalStyleEnum.style2);
    return this.dialogs.open({
      // Reading is enough here, so a user without the permission to update can open the view
      // though not the form.
      isAllowed: () => this.permissions.isAllowed([readRule]),
      modules: [phoneClients],
      screen: () => phoneClients().then(({ MobileClientsViewComponent }) => MobileClientsViewComponent),
      inputs: { clientId },
      options,
      onDesktop: {
        modules: [desktopClients],
        screen: () => desktopClients().then(({ DesktopClientsViewComponent }) => DesktopClientsViewComponent),
        inputs: { clientId },
        options,
      },
    });
  }

  /** Resolves after a merge. Without a client the user chooses all of them. */
  openClientsMerge(client?: Client): Promise<true> {
    return this.dialogs.open({
      modules: [phoneClients],
      screen: () => phoneClients().then(({ MergeFormComponent }) => MergeFormComponent),
      inputs: { clientId: client?.id },
      options: centred('lg'),
    });
  }

  /** `clients` are the contacts of the phone. */
  openImportContacts(clients: readonly ContactClient[]): Promise<void> {
    return this.dialogs.open({
      modules: [phoneClients],
      screen: () => phoneClients().then(({ ClientsImportContactsComponent }) => ClientsImportContactsComponent),
      inputs: { clients },
      options: sliding,
    });
  }

  /**
   * Asks for clients whose keywords match the full name, within the session's business. For Ann
   * Lee the search is 'Ann Lee', so namesakes can be among the results. If the session has no
   * business, `business_id` is undefined.
   */
  protected override newestLike(client: Client): Observable<{ data: readonly Client[] }> {
    const filters = { keywords: client.names(), business_id: this.session().business()?.id };
    return this.all({ remotefilter: filters, include: ['phoneCountry'] });
  }

  /** Keeps the first client. Sent when somebody listens. */
  merge(clientId: string, clients: MergedClient[]): Observable<unknown> {
    // Each subscription sends a request of its own, so listening twice would ask for the merge
    // twice. `markStale` sits in `tap` and runs when the answer arrives; after an error it is
    // skipped.
    return this.http
      .post<unknown>(`v1/clients/${encodeURIComponent(clientId)}/merge`, { clients })
      .pipe(tap(() => this.markStale()));
  }

  async changeFavouriteOf(client: Client): Promise<void> {
    // A double click would ask for the same twice.
    if (this.changedFavourites.has(client.id)) return;
    // Nothing is awaited before this point, so the check and the entry happen in one go and a
    // second click cannot slip in between them.
    this.changedFavourites.add(client.id);
    // Worked out once, before the wait. If the client was no favourite, true is what goes to the
    // server, then into the record, and then picks the message, even if the attribute changes in
    // the meantime.
    const favorite = !client.attributes.favorite;
    try {
      // `lastValueFrom` subscribes to the save and waits until it completes. An error, or an end
      // without any value, rejects and jumps to the `catch`, so the attribute below is not
      // touched.
      await lastValueFrom(client.saveOnly({ favorite }));
      client.attributes.favorite = favorite;
      this.toasts.info(favorite ? 'The client was added to favourites.' : 'The client was removed from favourites.');
    } catch (err) {
      this.logger.error('err', err);
    } finally {
      // Runs after success and failure alike. Without it the id would stay in the set, and later
      // clicks on this client's heart would return at once.
      this.changedFavourites.delete(client.id);
    }
  }
}
