/*
 * Lets a user pick, remove and edit the clients of an appointment, kept in a single form control
 * or in a form array. Picking and removing go through write(); the form then reports a change, and
 * followForm() copies its clients into the signal that the other methods read and resets the
 * selects. Status and referral source take another way: they are written straight into the record
 * and announced by clientChange, without a change of the form's value.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  EventEmitter,
  forwardRef,
  inject,
  Injector,
  input,
  Output,
  signal,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NG_VALUE_ACCESSOR, type FormArray } from '@angular/forms';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { Logger } from '../../../core/log/logger';
import { ToastService } from '../../../core/toast/toast.service';
import { BaseFormControl } from '../../../kit/inputs/base-form-control';
import { AppointmentClientsService, type AppointmentClient } from '../../../records/appointments/appointment-client';
import type { AppointmentStatus } from '../../../records/appointments/appointment-status';
import { BaseCollection } from '../../../json-api/base-collection';
import type { Selection } from '../../../record-kit/searches/base-search-modal';
import { ClientsService, type Client } from '../../../records/clients/client';
import { DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import type { ReferralSource } from '../../../records/clients/referral-source';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import type { PickedRow } from '../../../record-kit/searches/record-picker';
import { recordsIn, replaceRecords } from '../../../record-kit/searches/record-rows';
import { AppointmentStatusSelectComponent } from '../shared/appointment-status-select.component';
import { injectContactPermission } from '../../../session/contact-permission';
import { ClientChoices } from './client-choices.service';
import { ReferralSourceSelectComponent } from './referral-source-select.component';
import { SearchClientComponent } from './search-client.component';

/** The clients of one appointment, each with a status and a referral source of their own. */
@Component({
  selector: 'vn-form-search-appointment-client',
  standalone: false,
  templateUrl: './form-search-appointment-client.component.html',
  styleUrl: './form-search-appointment-client.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [
    ClientChoices,
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => FormSearchAppointmentClientComponent), multi: true },
  ],
})
export class FormSearchAppointmentClientComponent extends BaseFormControl<AppointmentClient> {
  /** The most clients that can take part. */
  readonly maxSelect = input<number | null>();
  /**
   * Counts only while maxSelect is left undefined; otherwise the limit decides between one and
   * several.
   */
  readonly type = input<'single' | 'multiple'>('single');
  /** "view" shows the clients; only status and referral source can change, which the screen saves at once. */
  readonly action = input<'search' | 'view'>('search');
  readonly addButton = input(true);
  readonly disabled = input(false);
  readonly showNotFound = input(true);
  /** Shown as it is: screens translate it. */
  readonly notFoundText = input<string>();

  /** One client whose status or referral source changed, or all of them after a search. */
  // An emitter, because it can tell whether somebody listens.
  @Output() readonly clientChange = new EventEmitter<AppointmentClient | BaseCollection<AppointmentClient>>();

  protected readonly icons = IconsEnum;
  protected readonly choices = inject(ClientChoices);
  /**
   * A copy of what the form holds, set only by followForm(). To change the clients, call write()
   * instead, or form and screen drift apart.
   */
  protected readonly appointmentClients = signal<readonly AppointmentClient[]>([]);
  /**
   * A single control has room only while it is empty, whatever maxSelect says. For a form array a
   * limit of null, undefined or 0 means no limit; with a limit of 3, two clients leave room and
   * three do not.
   */
  protected readonly hasRoom = computed(() => {
    const maxSelect = this.maxSelect();
    return this.control
      ? !this.appointmentClients().length
      : !maxSelect || this.appointmentClients().length < maxSelect;
  });

  /** Whoever works with a booked client may call. Others are chosen here, and a choice must not tell their numbers. */
  protected readonly showsPhone = computed(() => this.action() === 'view' || this.showsContacts);

  private readonly showsContacts = injectContactPermission();
  private readonly logger = new Logger('vn-form-search-appointment-client');
  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(Injector);
  private readonly confirmation = inject(ConfirmationService);
  private readonly toasts = inject(ToastService);
  private readonly clients = inject(ClientsService);
  private readonly appointmentClientsService = inject(AppointmentClientsService);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Both queries exist so that the selects can be reset from here. A record is changed in place,
   * so a select's client input keeps the same reference and its own effect does not run again.
   */
  private readonly statusSelects = viewChildren(AppointmentStatusSelectComponent);
  private readonly sourceSelects = viewChildren(ReferralSourceSelectComponent);

  override onInit(): void {
    super.onInit();
    // The lists belong to this instance, since ClientChoices is among its own providers. Nothing
    // waits for them: newStatus() makes do without the list.
    this.choices.load();
    (this.control ?? this.form).valueChanges
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.followForm());
  }

  /**
   * Opens the search with the present clients already selected. An undefined maxSelect leaves the
   * choice to type(), 1 gives "single", and 5 or null gives "multiple"; null is passed on as
   * undefined, that is, without a limit. Rows without a client are left out of the selection. If
   * the dialog is dismissed, its promise rejects, and the clients stay as they were.
   */
  protected manageAppointmentClient(): void {
    if (this.action() === 'view') return;
    const maxSelect = this.maxSelect();
    const inputs = {
      type: maxSelect === undefined ? this.type() : maxSelect === 1 ? ('single' as const) : ('multiple' as const),
      maxSelect: maxSelect ?? undefined,
      selectedResources: {
        data: this.appointmentClients().flatMap(({ relationships }) => relationships.client.data ?? []),
      },
    };
    this.dialogs
      .openDialog<SearchClientComponent, Selection<Client>>(SearchClientComponent, inputs, sliding, this.injector)
      .then(
        ({ data }) => this.takeOver(data),
        (reason: unknown) => this.logger.debug('closed', reason),
      );
  }

  /**
   * Asks first, and a rejected question leaves everything as it is. The form's change brings the
   * screen up to date afterwards; clientChange is not emitted from here.
   */
  protected async removeClientFromArray({ relationships }: AppointmentClient): Promise<void> {
    const question = this.confirmation
      .setTitle('Remove client')
      .setLabel('Are you sure you want to remove this client from the appointment?');
    try {
      await question.open();
    } catch (reason) {
      return this.logger.debug('closed', reason);
    }
    // The id of the client is compared, not that of the row: rows that are not stored yet have no
    // id to tell them apart.
    const id = relationships.client.data?.id;
    this.write(this.appointmentClients().filter((client) => client.relationships.client.data?.id !== id));
  }

  /**
   * The old relation is cleared in any case, so a null source simply leaves it empty. The record
   * is changed before it is emitted, so listeners find the new source in it.
   */
  protected manageReferralChange(client: AppointmentClient, source: ReferralSource | null): void {
    client.clearRelation('referralSource');
    if (source) client.relationships.referralSource.data = source;
    this.clientChange.emit(client);
  }

  /**
   * Writes a chosen status into the record and announces it. Outside "view" this happens at once.
   * In "view" the user is asked first, and until the answer the record keeps its old status, which
   * is why reset() can bring the select back to it after a refusal.
   */
  protected async manageStatusChange(
    client: AppointmentClient,
    status: AppointmentStatus,
    select: AppointmentStatusSelectComponent,
  ): Promise<void> {
    // After a reload the row on the screen may be another object than the one the question was
    // asked about. The status has to go into the one that is shown now.
    let shown = client;
    if (this.action() === 'view') {
      const question = this.confirmation
        .setTitle('Status change')
        .setLabel('Are you sure you want to change the status?');
      try {
        await question.open();
      } catch (reason) {
        select.reset();
        return this.logger.debug('closed', reason);
      }
      // The appointment may have been loaded again behind the question.
      const current = this.appointmentClients().find(({ id }) => id === client.id);
      if (!current) return this.toasts.info('Somebody has taken this client out of the appointment meanwhile.');
      shown = current;
      // The client passed in still holds the status from before the question. If it said 1 and the
      // reloaded row says 9, the answer was given to an outdated question, so nothing is written.
      if (shown.relationships.status.data?.id !== client.relationships.status.data?.id) {
        return this.toasts.info('Somebody has changed this status meanwhile. Please check it.');
      }
    }
    shown.relationships.status.data = status;
    // Each select reads its record again, which now holds the new status.
    for (const row of this.statusSelects()) row.reset();
    this.clientChange.emit(shown);
  }

  protected clientsView(clientId: string): void {
    this.clients.openClientsView(clientId).catch((reason: unknown) => this.logger.debug('closed', reason));
  }

  /**
   * Runs on each change of the form's value. In a form array, clients without a status get the
   * first one here, before the signal is set; that is how rows made by toNew() come by theirs.
   */
  private followForm(): void {
    if (this.control) {
      this.appointmentClients.set(this.control.value ? [this.control.value] : []);
    } else {
      const clients = recordsIn(this.form as FormArray<PickedRow<AppointmentClient>>);
      for (const { relationships } of clients) {
        if (!relationships.status.data?.id) relationships.status.data = this.choices.newStatus();
      }
      this.appointmentClients.set(clients);
    }
    // The same records may say something else by now.
    for (const select of [...this.statusSelects(), ...this.sourceSelects()]) select.reset();
  }

  /**
   * Who stays keeps status and source. Who was taken out and picked again takes part anew, except where that is stored: a
   * sale and a note may hang on it.
   */
  private takeOver(picked: readonly Client[]): void {
    // A stored row, say with id 12 for client 5, is kept whenever client 5 is among the picked. A
    // row without an id is kept only if the picked client is the very same object; another object
    // with the same id means it was picked afresh, and toNew() makes a new row.
    const present = this.appointmentClients();
    const clients = new BaseCollection<AppointmentClient>();
    clients.data = picked.map((client) => {
      const known = present.find(({ relationships }) => relationships.client.data?.id === client.id);
      return known && (known.id || known.relationships.client.data === client) ? known : this.toNew(client);
    });
    // The form is written first, so whoever listens to clientChange already finds the new clients
    // in it.
    this.write(clients.data);
    if (this.clientChange.observed) this.clientChange.emit(clients);
  }

  /**
   * Sets the client and nothing else; status and referral source of an earlier row are not carried
   * over.
   */
  private toNew(client: Client): AppointmentClient {
    const appointmentClient = this.appointmentClientsService.new();
    appointmentClient.relationships.client.data = client;
    return appointmentClient;
  }

  /**
   * Marks the form as dirty before the value changes, because setValue() tells its subscribers at
   * once and they should already find it dirty.
   */
  private write(clients: readonly AppointmentClient[]): void {
    (this.control ?? this.form).markAsDirty();
    // A single control takes the first client and ignores further ones; an empty list becomes
    // null.
    if (this.control) this.control.setValue(clients[0] ?? null);
    else replaceRecords(this.form as FormArray<PickedRow<AppointmentClient>>, clients);
  }
}
