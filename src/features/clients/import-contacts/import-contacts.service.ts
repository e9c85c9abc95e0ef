/*
 * Loads the address book and the country list side by side, combines them into client drafts, and
 * in a separate call posts a list of drafts as one batch. Both steps read the business of the
 * current session: its country goes into the drafts, the business itself into the requests.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import type { BaseCollection } from '../../../json-api/base-collection';
import { ClientsService } from '../../../records/clients/client';
import { CountriesService, type Country } from '../../../records/country';
import { createContactClient, toRequest, type ContactClient } from './contact-client';
import { readPhoneContacts } from './phone-contacts';

/** Makes clients out of the phone's address book. Nothing is saved yet. */
@Injectable({ providedIn: 'root' })
export class ImportContactsService {
  private readonly logger = new Logger('ImportContactsService');
  private readonly http = inject(HttpClient);
  private readonly clients = inject(ClientsService);
  private readonly countries = inject(CountriesService);
  private readonly business = inject(CurrentSession).business;

  /** Rejects when the contacts cannot be read. Null when the countries cannot, which the user has been told. */
  async importPhoneContacts(): Promise<ContactClient[] | null> {
    const [contacts, countries] = await Promise.all([
      readPhoneContacts(),
      this.loadCountriesFromServer().catch((err: unknown) => {
        this.logger.error('err', err);
        return null;
      }),
    ]);
    const own = this.business()?.relationships.country.data ?? null;
    if (!countries) return null;
    // Filtering comes after mapping, so place also counts the entries that are dropped: with a
    // nameless second contact, the third still gets place 2.
    return contacts
      .map((contact, place) => createContactClient(contact, place, countries.data, own))
      .filter(({ attributes }) => attributes.first_name || attributes.last_name);
  }

  /** One request for all of them. */
  async importClients(clients: readonly ContactClient[]): Promise<void> {
    const resources = clients.map((client) => toRequest(client, this.business()!));
    await lastValueFrom(this.http.post('v1/clients/batch/create', { data: { resources } }));
    // Reached only once the post has succeeded. A failed one rejects first, and the clients are
    // not marked.
    this.clients.markStale();
  }

  loadCountriesFromServer(): Promise<BaseCollection<Country>> {
    // Asks for a single page, so the list ends at 999 countries.
    return lastValueFrom(this.countries.all({ page: { number: 1, size: 999 }, sort: ['name'] }));
  }
}
