/*
 * Holds the contacts of the phone, the user's picks among them and the state of the import.
 * Opening it loads the countries to choose phone codes from; `importClients` then sends the picks
 * through `ImportContactsService`. Success shows a toast and calls the dialog's `save`, while a
 * failure is logged and leaves the picks in place for another try.
 */
import { ChangeDetectionStrategy, Component, inject, model, signal, type OnInit } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { ToastService } from '../../../core/toast/toast.service';
import type { Country } from '../../../records/country';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import type { ContactClient } from './contact-client';
import { ImportContactsService } from './import-contacts.service';

/** Lets the user pick which contacts of the phone become clients. */
@Component({
  selector: 'vn-clients-import-contacts',
  standalone: false,
  templateUrl: './clients-import-contacts.component.html',
  styleUrl: './clients-import-contacts.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientsImportContactsComponent extends BaseModal implements OnInit {
  readonly clients = model<readonly ContactClient[]>([]);

  /** In the order in which they were picked. */
  protected readonly selectedClients = signal<readonly ContactClient[]>([]);
  protected readonly countries = signal<readonly Country[]>([]);
  /**
   * Null before the first import and after a failed one; after a success the settled promise
   * stays.
   */
  protected readonly importing = signal<Promise<void> | null>(null);

  private readonly logger = new Logger('vn-clients-import-contacts Client');
  private readonly toasts = inject(ToastService);
  private readonly contacts = inject(ImportContactsService);

  ngOnInit(): void {
    // A failure is only logged. `countries` then stays empty, and `choosePhoneCode` finds nothing
    // and sets null.
    this.contacts.loadCountriesFromServer().then(
      ({ data }) => this.countries.set(data),
      (err: unknown) => this.logger.error('err', err),
    );
  }

  protected selectAll(): void {
    // Shares the array of `clients` instead of copying it, which works because `manageClients`
    // builds new arrays and never changes one in place.
    this.selectedClients.set(this.clients());
  }

  protected unSelectAll(): void {
    this.selectedClients.set([]);
  }

  protected manageClients(client: ContactClient): void {
    // Compares by identity, so callers must pass the very objects from `clients`. With [a, b]
    // picked, a second press on a leaves [b], and a third gives [b, a].
    this.selectedClients.update((clients) =>
      clients.includes(client) ? clients.filter((other) => other !== client) : [...clients, client],
    );
  }

  protected getName({ attributes: { first_name = '', last_name = '' } }: ContactClient): string {
    // The trim removes the space that a missing half leaves: a first name "Vera" alone gives
    // "Vera".
    return `${first_name} ${last_name}`.trim();
  }

  protected choosePhoneCode(client: ContactClient, id: string): void {
    // Changes the contact itself, so one that is already picked goes out with the new country. An
    // unknown id clears the country.
    client.phoneCountry = this.countries().find((country) => country.id === id) ?? null;
  }

  /** Only once, until it fails: a second press would make everybody twice. */
  protected importClients(): void {
    if (!this.importing()) this.importing.set(this.send());
  }

  private async send(): Promise<void> {
    try {
      await this.contacts.importClients(this.selectedClients());
      this.toasts.success('The import was successful!', '', { timeOut: 3000 });
      this.save();
    } catch (err) {
      this.logger.error('err', err);
      this.importing.set(null);
    }
  }
}
