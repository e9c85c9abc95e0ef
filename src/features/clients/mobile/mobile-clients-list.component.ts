/*
 * Lists clients page by page and starts the actions on one of them from a sheet of options. The
 * shared behaviour sits in the base class, and this class supplies the parts that depend on its
 * table: loading again, finding a row and replacing one. Each page request reads filters and
 * sorting afresh, so applying filters is nothing but a reload. Contacts from the phone are read
 * here and then handed to the import dialog.
 */
import { afterRenderEffect, ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { ColorEnum } from '../../../styles/style.enums';
import { Translator } from '../../../core/texts/translator';
import { Logger } from '../../../core/log/logger';
import { PlatformService } from '../../../core/platform/platform.service';
import { FormSearchInputComponent } from '../../../kit/inputs/search-input/form-search-input.component';
import type { Client } from '../../../records/clients/client';
import type { ListQuery } from '../../../json-api/request';
import type { ActionSheetRow } from '../../../kit/menus/action-sheet/action-sheet';
import { ActionSheetService } from '../../../kit/menus/action-sheet/action-sheet.service';
import { PhoneList } from '../../../kit/lists/phone-list';
import { ClientsList } from '../clients-list';
import { ImportContactsService } from '../import-contacts/import-contacts.service';

/**
 * Narrows the answer to what is listed. A related record needs its include as well as its name
 * among the client's fields, as phoneCountry has.
 */
const wanted: ListQuery = {
  fields: {
    clients: [
      ...['active', 'first_name', 'last_name', 'phone', 'favorite', 'avatar', 'phoneCountry', 'deleted_at'],
      ...['accept_online_appointments', 'trusted', 'user'],
    ],
    media: ['url', 'conversions'],
    countries: ['phone_code'],
  },
  include: ['avatar', 'phoneCountry', 'user'],
};

/** The page of all clients, from which everything about them starts. */
@Component({
  selector: 'app-mobile-clients-list',
  standalone: false,
  templateUrl: './mobile-clients-list.component.html',
  styleUrl: './mobile-clients-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileClientsListComponent extends ClientsList {
  protected readonly isHybridApp = inject(PlatformService).isHybrid();
  /**
   * The function runs once per page and reads the filters at that moment, so the table need not be
   * rebuilt when they change.
   */
  protected readonly table = new PhoneList<Client>((number) =>
    this.clients.all({
      ...wanted,
      page: { number },
      remotefilter: this.filters.getRemoteFilters(),
      sort: [this.filters.getSort()],
    }),
  );

  protected override readonly logger = new Logger('ListComponent');
  protected override readonly wanted = wanted;
  private readonly contacts = inject(ImportContactsService);
  private readonly sheets = inject(ActionSheetService);
  private readonly translator = inject(Translator);
  private readonly searchBox = viewChild.required(FormSearchInputComponent);

  constructor() {
    super();
    // Has to follow super(): the table and the other fields of this class are set only when the
    // base constructor has returned.
    this.table.load();
    // The address may have brought some, and after a failed search those of the rows are back.
    afterRenderEffect(() => this.showKeywords());
  }

  /** From the first page: the rows further down may have moved. */
  override reload(): void {
    this.table.load();
  }

  protected override shows(id: string): boolean {
    return !!this.table.list.find(id);
  }

  protected override replaceRow(client: Client): void {
    this.table.list.replaceOrAdd(client);
  }

  override applyFilters(): void {
    this.reload();
  }

  protected async importContacts(): Promise<void> {
    let contacts;
    try {
      // Null means that the countries failed, and ends quietly here. An empty address book gives
      // an empty array, which is truthy and still opens the dialog.
      contacts = await this.contacts.importPhoneContacts();
    } catch (err) {
      this.logger.error('err', err);
      return this.toasts.error('Phone contacts reading error!');
    }
    if (contacts) void this.clients.openImportContacts(contacts);
  }

  protected async openOptions(client: Client): Promise<void> {
    const isDeleted = !!client.attributes.deleted_at;
    // isVisible comes after the spread and so overrides the true that option() sets. A deleted
    // client gets view, edit and restore; any other gets view, edit, merge and delete.
    await this.sheets.create([
      this.option('View client', () => this.openProfile(client)),
      this.option('Edit client', () => this.edit(client)),
      { ...this.option('Restore client', () => this.restoreClient(client)), isVisible: isDeleted },
      { ...this.option('Merge client', () => this.merge(client)), isVisible: !isDeleted },
      {
        ...this.option('Delete client', () => this.deleteClient(client)),
        isVisible: !isDeleted,
        color: ColorEnum.danger,
      },
    ]);
    this.sheets.setTitle(this.translator.translate('What is your action?'));
    this.sheets.open();
  }

  private showKeywords(): void {
    const keywords = this.getKeywords() ?? '';
    // A required viewChild throws when read before the view exists, which is why this runs after
    // rendering.
    const { search } = this.searchBox().formGroup.controls;
    // setValue emits valueChanges even for an equal value, so the comparison keeps an unchanged
    // box silent. Null keywords count as an empty box.
    if (search.value !== keywords) search.setValue(keywords);
  }

  private option(title: string, action: () => void): ActionSheetRow {
    return { type: 'item', title: this.translator.translate(title), isVisible: true, action };
  }
}
