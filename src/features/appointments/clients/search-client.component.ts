/*
 * Searches the clients of the current business page by page and lets the user select some, add a
 * new one or look at a profile. Keyword, filters and sorting all live in the filter service, and
 * getQuery() builds each request from there. Loading therefore begins only when the service
 * reports that the saved filters are in place. Paging and selection come from the base class,
 * which gets its pages through requestPage().
 */
import { ChangeDetectionStrategy, Component, computed, inject, model, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { take, type Observable } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { ToastService } from '../../../core/toast/toast.service';
import { BaseSearchModal } from '../../../record-kit/searches/base-search-modal';
import { FormSearchInputComponent } from '../../../kit/inputs/search-input/form-search-input.component';
import type { BaseCollection } from '../../../json-api/base-collection';
import { ClientsService, type Client } from '../../../records/clients/client';
import type { ListQuery } from '../../../json-api/request';
import { FilterService } from '../../../kit/filters/filter.service';
import { injectContactPermission } from '../../../session/contact-permission';

/** Where the device keeps the filters for the next time. */
const filtersKey = 'SearchClientComponent';

/** Finds the clients of an appointment. */
@Component({
  selector: 'vn-search-client',
  standalone: false,
  templateUrl: './search-client.component.html',
  styleUrl: './search-client.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchClientComponent extends BaseSearchModal<Client> {
  /** A translation key. */
  readonly title = model('Select client');

  /**
   * Reads "2/5" for two selected clients and a limit of five, and just "2" when there is no limit.
   * limitSelect goes before maxSelect, here as in hasTooMany.
   */
  protected readonly count = computed(() => {
    const limit = this.limitSelect() ?? this.maxSelect();
    return [this.selectedResources().data.length, limit].filter((part) => part !== undefined).join('/');
  });
  /**
   * Reaching the limit is allowed: with a limit of 5, the sixth client is the first one too many.
   */
  protected readonly hasTooMany = computed(() => {
    const limit = this.limitSelect() ?? this.maxSelect();
    return limit !== undefined && this.selectedResources().data.length > Number(limit);
  });
  protected readonly filters = inject(FilterService);
  protected readonly showsContacts = injectContactPermission();

  private readonly logger = new Logger('vn-search-client');
  private readonly clients = inject(ClientsService);
  private readonly business = inject(CurrentSession).business;
  private readonly toasts = inject(ToastService);
  private readonly search = viewChild.required(FormSearchInputComponent);

  constructor() {
    super();
    // Subscribed in the constructor, before onInit() sets the filters up, so the signal cannot be
    // missed. Only the first one loads a page; later changes come through followFilters() or the
    // search box.
    this.filters.saveableLoadedEmitter.pipe(take(1), takeUntilDestroyed()).subscribe(() => this.loadJsonResource());
  }

  /** The first page waits for the filters of the last time. */
  override onInit(): void {
    this.clients.setupFilters(this.filters, false, filtersKey);
  }

  /**
   * The filter is set before the base class goes on, because getQuery() takes the words from the
   * filters and not from the keyword signal.
   */
  override searchTypeEvent(keyword: string | null): void {
    this.filters.set('keywords', keyword);
    super.searchTypeEvent(keyword);
  }

  /** The words are a filter too, so the search box shows them. */
  protected followFilters(): void {
    const keyword = (this.filters.getForm().get('keywords')?.value as string | null) ?? '';
    this.keyword.set(keyword);
    this.search().formGroup.controls.search.setValue(keyword);
    this.loadJsonResource();
  }

  protected addClient(): void {
    // A search without a hit suggests that the typed words are the new client's name: "Anna" with
    // no rows is handed to the form as "Anna". With rows on the screen, or with an empty box, the
    // form gets null.
    const name = this.rows().length ? null : this.keyword() || null;
    this.clients.openClientsForm(null, null, name).then(
      () => {
        this.toasts.success('You`ve successfully added a client.');
        this.search().empty();
        // The box keeps silent about a text that was empty before.
        this.clearSearch();
      },
      (reason: unknown) => this.logger.debug('closed', reason),
    );
  }

  protected openClientProfile(event: Event, { id }: Client): void {
    // Keeps the click from also reaching the elements around it.
    event.stopPropagation();
    this.clients.openClientsView(id).catch((reason: unknown) => this.logger.debug('closed', reason));
  }

  protected namesOfGroups({ relationships }: Client): string {
    return relationships.groups.data.map(({ attributes }) => attributes.name).join(', ');
  }

  /**
   * The base class asks for pages here; filters and sorting are read anew for each of them.
   */
  protected override requestPage(page: number): Observable<BaseCollection<Client>> {
    return this.clients.all(this.getQuery(page));
  }

  /**
   * The order inside remotefilter matters: the user's filters may replace the default active: 1,
   * but business_id stands last, so no stored filter can replace the current business. Without a
   * chosen sorting the key is left out altogether.
   */
  private getQuery(number: number): ListQuery {
    const sort = this.filters.getSort();
    return {
      fields: {
        clients: [
          ...['first_name', 'last_name', 'phone', 'active', 'avatar', 'visibleNotes', 'phoneCountry', 'groups'],
          'accept_online_appointments',
        ],
        'client-groups': ['name'],
        media: ['url', 'conversions'],
        countries: ['phone_code'],
        notes: ['color', 'note', 'visible'],
      },
      include: ['phoneCountry', 'visibleNotes', 'avatar', 'groups'],
      remotefilter: { active: 1, ...this.filters.getRemoteFilters(), business_id: this.business()?.id },
      ...(sort ? { sort: [sort] } : {}),
      page: { number },
    };
  }
}
