/*
 * Holds a list of rows, each a client with a form group of switches, and sends it as one merge.
 * The rows come from the client the dialog was opened for, then from the search dialog, which
 * replaces the whole list. Order carries meaning: the row at the front is the client who is kept,
 * and the switches of the rows behind it go to the server. A successful merge shows a toast and
 * closes the dialog with true.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, model, signal, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { last } from 'rxjs';
import { ModalStyleEnum } from '../../../styles/style.enums';
import { Logger } from '../../../core/log/logger';
import { ToastService } from '../../../core/toast/toast.service';
import { SearchClientModalComponent } from '../../../record-kit/searches/client/search-client-modal.component';
import type { Selection } from '../../../record-kit/searches/base-search-modal';
import { ClientsService, type Client } from '../../../records/clients/client';
import { ConfirmedChange } from '../../../kit/dialogs/confirmation/confirmed-change';
import { DialogOpener, type DialogOptions } from '../../../kit/dialogs/dialog-opener';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { injectContactPermission } from '../../../session/contact-permission';

const searchOptions: DialogOptions = {
  mobile: { windowClass: 'modal-slide-left', scrollable: true },
  desktop: { windowClass: ModalStyleEnum.style1, scrollable: true },
};

/** Joins the profiles of one person: the first one stays, the others are merged into it. */
@Component({
  selector: 'app-merge-form',
  standalone: false,
  templateUrl: './merge-form.component.html',
  styleUrl: './merge-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MergeFormComponent extends BaseModal implements OnInit {
  /** Whom the user started from. */
  readonly clientId = model<string | null>();

  protected readonly rows = signal<readonly MergeRow[]>([]);
  protected readonly isLoading = signal(false);
  protected readonly merging = signal<Promise<unknown> | null>(null);
  /**
   * The constant stands further down in the module. That works because a field is set when an
   * instance is created, and by then the whole module has run.
   */
  protected readonly moves = moves;

  protected readonly canSeeContacts = injectContactPermission();
  private readonly logger = new Logger('MergeFormComponent');
  private readonly clients = inject(ClientsService);
  private readonly dialogs = inject(DialogOpener);
  private readonly changes = inject(ConfirmedChange);
  private readonly confirmation = inject(ConfirmationService);
  private readonly toasts = inject(ToastService);
  private readonly destroyRef = inject(DestroyRef);

  ngOnInit(): void {
    const id = this.clientId();
    if (id) this.getClientById(id);
  }

  protected openProfile({ id }: Client): void {
    void this.clients.openClientsView(id);
  }

  /** What the user chose for the rows before starts anew. */
  protected async addClientFromSearch(): Promise<void> {
    // The search gets copies, so what it does to its selection does not reach the clients in the
    // rows.
    const selectedResources = { data: this.rows().map(({ client }) => client.copy()) };
    const chosen = await this.dialogs
      .openDialog<SearchClientModalComponent, Selection<Client>>(
        SearchClientModalComponent,
        { selectedResources },
        searchOptions,
      )
      .catch(() => null);
    // A dismissed search gives null and leaves the rows with their switches. Otherwise each client
    // gets a fresh group. The index that map passes along is ignored, as the function takes one
    // parameter.
    if (chosen) this.rows.set(chosen.data.map(getEmptyClientControl));
  }

  protected async remove(row: MergeRow): Promise<void> {
    const isConfirmed = await this.confirmation
      .setTitle('Remove form list')
      .open()
      .catch(() => false);
    // Compares by identity, so the row must be one of the current objects. Removing the front row
    // makes the next one the client who is kept.
    if (isConfirmed) this.rows.update((rows) => rows.filter((other) => other !== row));
  }

  protected merge(): void {
    // Needs at least one row, as kept is used unchecked. With clients 1, 2 and 3 the call is
    // merge('1', [...]) with entries for 2 and 3; the switches of 1 are not sent.
    const [kept, ...others] = this.rows();
    const merged = others.map(({ client, choice }) => ({ ...choice.getRawValue(), id: client.id }));
    const merging = this.changes.ask(() => this.clients.merge(kept!.client.id, merged), {
      title: 'Are you sure?',
      label: 'Are you sure you want to merge selected clients?',
    });
    this.merging.set(merging);
    // The second handler takes a dismissed question as well as a failed merge, so neither ends as
    // an unhandled rejection. The dialog then stays open with its rows.
    merging.then(
      () => {
        this.toasts.success('Successfully merged clients.');
        this.save(true);
      },
      (reason: unknown) => this.logger.debug('dismissed', reason),
    );
  }

  private getClientById(id: string): void {
    this.isLoading.set(true);
    // The order of the operators matters: with takeUntilDestroyed first, closing the dialog would
    // complete the source, and last would still pass on the value known so far.
    this.clients
      .get(id)
      // What is already known of the client comes first: he would stand there twice.
      .pipe(last(), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (client) => {
          this.rows.set([getEmptyClientControl(client)]);
          this.isLoading.set(false);
        },
        error: (err: unknown) => {
          this.logger.error('err', err);
          this.isLoading.set(false);
        },
      });
  }
}

/** What can move to the client who stays, with the names of the switches. */
const moves = [
  { name: 'appointments', label: 'Appointments' },
  { name: 'sales', label: 'Sales' },
  { name: 'notes', label: 'Notes' },
  { name: 'discounts', label: 'Discounts' },
  { name: 'groups', label: 'Groups' },
];

type MergeRow = ReturnType<typeof getEmptyClientControl>;

function getEmptyClientControl(client: Client) {
  // Being nonNullable, a switch goes back to its starting value on reset, and its type stays
  // boolean without null.
  const choose = (isChosen: boolean) => new FormControl(isChosen, { nonNullable: true });
  return {
    client,
    choice: new FormGroup({
      /** The profile, after the merge. */
      delete: choose(false),
      appointments: choose(true),
      sales: choose(true),
      notes: choose(true),
      discounts: choose(true),
      groups: choose(true),
    }),
  };
}
