/*
 * Shows the dialog in which client groups are searched and chosen. The base class handles keyword,
 * paging and selection and calls `requestPage` whenever it needs rows, while the shared search
 * dialog draws them and offers to add a group. The rows are the loaded ones alone, so a chosen
 * group that the search does not find is not listed, though it stays in the selection.
 */
import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import type { Observable } from 'rxjs';
import { CurrentSession } from '../../../core/session/current-session';
import type { BaseCollection } from '../../../json-api/base-collection';
import { ClientGroupsService, type ClientGroup } from '../../../records/clients/client-group';
import { MobileTableColumnComponent } from '../../../kit/lists/mobile-table/mobile-table-column.component';
import { BaseSearchModal } from '../base-search-modal';
import { RecordTemplateDirective } from '../record-template.directive';
import { SearchDialogComponent, type SearchTexts } from '../search-dialog.component';

/** Active client groups of the business. */
@Component({
  selector: 'app-search-client-group-modal',
  imports: [MobileTableColumnComponent, RecordTemplateDirective, SearchDialogComponent],
  template: `
    <vn-search-dialog [dialog]="this" [title]="title()" [texts]="texts" [icon]="iconsEnum.group" [add]="addClientGroup">
      <vn-mobile-table-column *vnRecord="rows(); let group" width="large" [title]="group.attributes.name" />
    </vn-search-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchClientGroupModalComponent extends BaseSearchModal<ClientGroup> {
  readonly title = model('Select client groups');

  protected readonly texts: SearchTexts = {
    notFound: 'No client group found',
    notFoundImage: 'Client group not found',
    add: 'Add client group',
    added: 'You`ve successfully added a client group.',
  };
  private readonly clientGroups = inject(ClientGroupsService);
  private readonly business = inject(CurrentSession).business;

  /**
   * Kept as an arrow function so that `this` survives when the dialog calls it. The null stands
   * where an existing group could be named; the name is passed on to the form.
   */
  protected readonly addClientGroup = (name: string | null) => this.clientGroups.openForm(null, name);

  /**
   * Keyword and business are read anew for each page. With an empty keyword the filter still
   * carries an empty `keywords` entry.
   */
  protected override requestPage(number: number): Observable<BaseCollection<ClientGroup>> {
    return this.clientGroups.all({
      fields: { 'client-groups': ['name', 'active'] },
      remotefilter: { business_id: this.business()?.id, keywords: this.keyword(), active: 1 },
      page: { number },
    });
  }
}
