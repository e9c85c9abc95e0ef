/*
 * Lets a form hold several client groups, shown as rows with a button to choose more. Presses in
 * the rows component come back as its `choose` and `remove` events, which lead to the inherited
 * picker methods. These change the choice, and `chosen` then feeds the new rows to the template.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { ClientGroup } from '../../../records/clients/client-group';
import { MobileTableColumnComponent } from '../../../kit/lists/mobile-table/mobile-table-column.component';
import { PickedRecordsComponent } from '../picked-records.component';
import { RecordPicker } from '../record-picker';
import { RecordTemplateDirective } from '../record-template.directive';
import { SearchClientGroupModalComponent } from './search-client-group-modal.component';

/** The client groups of a form array. What stands inside the element is the text of its button. */
@Component({
  selector: 'vn-form-search-client-group',
  imports: [MobileTableColumnComponent, PickedRecordsComponent, RecordTemplateDirective],
  template: `
    <vn-picked-records
      removeText="Remove client group"
      [records]="chosen()"
      [notFound]="showNotFound() ? 'No client groups were found' : undefined"
      [disabled]="disabled()"
      (choose)="manageClientGroup()"
      (remove)="removeClientGroup($event)"
    >
      <vn-mobile-table-column *vnRecord="chosen(); let group" width="large" [title]="group.attributes.name" />
      <ng-content />
    </vn-picked-records>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormSearchClientGroupComponent extends RecordPicker<ClientGroup> {
  /**
   * The promise is dropped on purpose: nothing here has to follow once the dialog closes.
   */
  protected manageClientGroup(): void {
    void this.choose(SearchClientGroupModalComponent);
  }

  /**
   * An id is enough to name the group, so the event need not carry a whole record. The texts are
   * the title and the question put to the user before the removal.
   */
  protected removeClientGroup(group: { id: string }): void {
    void this.askAndRemove(group, 'Remove client group', 'Are you sure you want to remove this client group?');
  }
}
