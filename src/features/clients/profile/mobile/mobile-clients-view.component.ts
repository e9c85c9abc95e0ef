/*
 * Adds to the shared `ClientProfile` what phones need: its own set of relationships to load, a
 * loader that goes away with the first record, and the actions on the client. Records arrive
 * through `show`, possibly first a sparse one and later the loaded one, and `isComplete` tells the
 * two apart. Actions hand the current client to a service or dialog. A new booking first fetches
 * the statuses, because it has to start with a status record and not just an id.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { AppointmentStatusEnum } from '../../../../records/appointments/appointment-status.enum';
import { Logger } from '../../../../core/log/logger';
import { AppointmentsService } from '../../../../records/appointments/appointment';
import { AppointmentClientsService } from '../../../../records/appointments/appointment-client';
import { AppointmentStatusesService } from '../../../../records/appointments/appointment-status';
import type { Client } from '../../../../records/clients/client';
import { ConfirmedChange } from '../../../../kit/dialogs/confirmation/confirmed-change';
import { DialogOpener, sliding } from '../../../../kit/dialogs/dialog-opener';
import { toMany } from '../../../../json-api/relationships';
import { NotesService, type Note } from '../../../../records/clients/note';
import { MobileModalService } from '../../../../kit/dialogs/mobile-modal/mobile-modal.service';
import { ClientProfile } from '../client-profile';
import { NotesListModalComponent } from '../notes-list/notes-list-modal.component';

/** The client's profile on phones, from which everything begins that is done with one client. */
@Component({
  selector: 'app-view',
  standalone: false,
  templateUrl: './mobile-clients-view.component.html',
  styleUrls: ['../../shared/profile-head.css', './mobile-clients-view.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileClientsViewComponent extends ClientProfile {
  protected override readonly logger = new Logger('Client/ViewComponent');
  protected override readonly include = [
    'groups',
    'avatar',
    'disabledNotificationChannels',
    'phoneCountry',
    'referralSource',
    'language',
    'notes',
    'visibleNotes',
    'business.notificationChannels',
  ];

  /**
   * A fresh relationship holds the filtered notes, so the client's own list stays whole. Of note
   * 1, hidden, and note 2, visible, just note 2 is left; without a client the list is empty.
   */
  protected readonly visibleNotes = computed(() => {
    const notes = this.client()?.relationships.notes.data ?? [];
    return Object.assign(toMany<Note>(), { data: notes.filter(({ attributes }) => attributes.visible) });
  });
  /** Before the first answer a list has told a name and little else: no notes would mean nothing yet. */
  protected readonly isComplete = signal(false);
  /**
   * The promise of the latest booking being prepared, or null before the first one.
   */
  protected readonly preparing = signal<Promise<void> | null>(null);

  private readonly frames = inject(MobileModalService);
  private readonly dialogs = inject(DialogOpener);
  private readonly notes = inject(NotesService);
  private readonly questions = inject(ConfirmedChange);
  private readonly appointmentsService = inject(AppointmentsService);
  private readonly appointmentClients = inject(AppointmentClientsService);
  private readonly statuses = inject(AppointmentStatusesService);

  /** The loader belongs to the dialog on top, so a later answer leaves it alone. */
  protected override show(client: Client): void {
    // Has to be read before `super.show`, as there may be a client afterwards and no call would
    // look like the first.
    const isFirst = !this.client();
    super.show(client);
    // Is never set back, so a sparse record that came later would not hide the details again.
    if (client.loaded) this.isComplete.set(true);
    if (isFirst) this.frames.hideLoader();
  }

  protected merge(): void {
    void this.clients.openClientsMerge(this.client()!);
  }

  /**
   * `save` runs once the question's promise resolves. A rejection is swallowed and the profile
   * stays as it is.
   */
  protected delete(): void {
    this.questions.delete(this.client()!, 'client').then(
      () => this.save(),
      () => undefined,
    );
  }

  protected restore(): void {
    void this.questions.restore(this.client()!, 'client');
  }

  /**
   * Without this stop the click would also reach whatever handler surrounds the button.
   */
  protected openNoteForm(event: Event): void {
    event.stopPropagation();
    void this.notes.openForm(null, this.client());
  }

  /**
   * The list gets the same client record that the profile shows. Closing it by dismissal rejects
   * the promise, which needs no answer here.
   */
  protected openNotesList(): void {
    this.dialogs.openDialog(NotesListModalComponent, { client: this.client()! }, sliding).catch(() => undefined);
  }

  protected openAppointmentForm(): void {
    this.preparing.set(this.loadStatusesFromServer());
  }

  /** A booking that starts with this client as a new one. */
  private async loadStatusesFromServer(): Promise<void> {
    // Errors end in this block, so a failed request is logged and `preparing` still resolves.
    try {
      const query = { fields: { 'appointment-statuses': ['name'] } };
      const statuses = await lastValueFrom(this.statuses.all(query));
      const appointmentClient = this.appointmentClients.new();
      appointmentClient.addRelationship(this.client(), 'client');
      // Record ids are text, hence the conversion of the enum's number. If the answer lacks this
      // status, the booking starts with none.
      appointmentClient.addRelationship(statuses.find(String(AppointmentStatusEnum.New)) ?? null, 'status');
      // Not awaited: `preparing` settles when the form has been asked for, not when it is closed.
      void this.appointmentsService.openAppointmentsTypeForm(null, appointmentClient);
    } catch (err) {
      this.logger.error('err', err);
    }
  }
}
