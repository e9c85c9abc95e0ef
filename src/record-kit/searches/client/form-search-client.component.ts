/*
 * Lets a form hold one client or several, chosen in a search dialog and shown as rows. A single
 * choice hides the button while a client is chosen, so another can be picked only after removing
 * the first. If the form starts with a bare id, the client is loaded and put in its place, so that
 * there is a record to show.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Logger } from '../../../core/log/logger';
import { ClientsService, type Client } from '../../../records/clients/client';
import { isRecord } from '../../../kit/inputs/compare-values';
import { PickedRecordsComponent } from '../picked-records.component';
import { RecordPicker } from '../record-picker';
import { RecordTemplateDirective } from '../record-template.directive';
import { silentAccessor } from '../../../kit/inputs/silent-accessor';
import { ClientColumnsComponent } from './client-columns.component';
import { SearchClientModalComponent } from './search-client-modal.component';

/** One client or several. What stands inside the element is the text of its button. */
@Component({
  selector: 'vn-form-search-client',
  imports: [ClientColumnsComponent, PickedRecordsComponent, RecordTemplateDirective],
  template: `
    <vn-picked-records
      removeText="Remove client"
      [records]="chosen()"
      [clickable]="true"
      [showButton]="!isSingle || !chosen().length"
      [disabled]="disabled()"
      (choose)="manageClient()"
      (remove)="removeClient($event)"
    >
      <vn-client-columns *vnRecord="chosen(); let client" [client]="client" />
      <ng-content />
    </vn-picked-records>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [silentAccessor],
})
export class FormSearchClientComponent extends RecordPicker<Client> {
  private readonly logger = new Logger('vn-form-search-client');
  private readonly clients = inject(ClientsService);
  private readonly destroyRef = inject(DestroyRef);

  override onInit(): void {
    super.onInit();
    // Only a single choice can start from a bare id; for several, the null skips the load.
    const value = this.isSingle ? this.control.value : null;
    // An empty string is not an id, and a value that is already a record needs no loading.
    if (value && typeof value === 'string') this.loadClientByIdFromServer(value);
  }

  /**
   * Opens the dialog with the picker's default options.
   */
  protected manageClient(): void {
    void this.choose(SearchClientModalComponent);
  }

  protected removeClient(client: { id: string }): void {
    void this.askAndRemove(client, 'Remove client', 'Are you sure you want to remove this client?');
  }

  /** Filters that were read from the address hold only an id. */
  private loadClientByIdFromServer(id: string): void {
    // The subscription ends with the component, so a late answer does not write into a form that
    // this picker has left.
    this.clients
      .get(id, { include: ['phoneCountry'] })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        // If the form held '5' and the user has chosen client '9' before the answer, '9' differs
        // from '5' and the answer is dropped. If '5' is still there, as an id or as a record, it
        // is replaced by the loaded client, and the form reports a change of value.
        next: (client) => {
          const { value } = this.control;
          // The user may have chosen somebody else in the meantime.
          if ((isRecord(value) ? value.id : value) === id) this.control.setValue(client);
        },
        // After a failure the bare id stays in the control.
        error: (err: unknown) => this.logger.error('err', err),
      });
  }
}
