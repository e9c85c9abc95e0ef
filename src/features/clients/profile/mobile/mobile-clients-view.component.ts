import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { AppointmentStatusEnum } from '../../../../records/appointments/appointment-status.enum';
import { Logger } from '../../../../core/log/logger';
import { AppointmentsService } from '../../../../records/appointments/appointment';
import { AppointmentClientsService } from '../../../../records/appointments/appointment-client';
import { AppointmentStatusesService } from '../../../../records/appointments/appointment-status';
import type { Client } from '../../../../records/clients/client';
import { DialogOpener, sliding } from '../../../../kit/dialogs/dialog-opener';
import { toMany } from '../../../../json-api/relationships';
import { NotesService, type Note } from '../../../../records/clients/note';
import { MobileModalService } from '../../../../kit/dialogs/mobile-modal/mobile-modal.service';
import { ClientRemoval } from '../../client-removal';
import { ClientProfile } from '../client-profile';
import { NotesListModalComponent } from '../notes-list/notes-list-modal.component';
import { ClientAppointmentsComponent } from './client-appointments.component';

/** The client's profile on phones, from which everything begins that is done with one client. */
@Component({
  selector: 'app-view',
  standalone: false,
  templateUrl: './mobile-clients-view.component.html',
  styleUrl: './mobile-clients-view.component.css',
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

  protected readonly visibleNotes = computed(() => {
    const notes = this.client()?.relationships.notes.data ?? [];
    return Object.assign(toMany<Note>(), { data: notes.filter(({ attributes }) => attributes.visible) });
  });
  protected readonly preparing = signal<Promise<void> | null>(null);

  private readonly appointments = viewChild(ClientAppointmentsComponent);
  private readonly frames = inject(MobileModalService);
  private readonly dialogs = inject(DialogOpener);
  private readonly notes = inject(NotesService);
  private readonly removal = inject(ClientRemoval);
  private readonly appointmentsService = inject(AppointmentsService);
  private readonly appointmentClients = inject(AppointmentClientsService);
  private readonly statuses = inject(AppointmentStatusesService);

  /** The loader belongs to the dialog on top, so a later answer leaves it alone. */
  protected override show(client: Client): void {
    const isFirst = !this.client();
    super.show(client);
    if (isFirst) this.frames.hideLoader();
  }

  protected merge(): void {
    void this.clients.openClientsMerge(this.client()!);
  }

  protected delete(): void {
    this.follow(this.removal.delete(this.client()!), () => this.save());
  }

  protected restore(): void {
    this.follow(this.removal.restore(this.client()!), () => this.load());
  }

  protected openNoteForm(event: Event): void {
    event.stopPropagation();
    this.follow(this.notes.openForm(null, this.client()), () => this.load());
  }

  protected openNotesList(): void {
    const reload = () => this.load();
    this.dialogs.openDialog(NotesListModalComponent, { client: this.client()! }, sliding).then(reload, reload);
  }

  protected openAppointmentForm(): void {
    this.preparing.set(this.loadStatusesFromServer());
  }

  /** A booking that starts with this client as a new one. */
  private async loadStatusesFromServer(): Promise<void> {
    try {
      const query = { fields: { 'appointment-statuses': ['name'] } };
      const statuses = await lastValueFrom(this.statuses.all(query));
      const appointmentClient = this.appointmentClients.new();
      appointmentClient.addRelationship(this.client(), 'client');
      appointmentClient.addRelationship(statuses.find(String(AppointmentStatusEnum.New)) ?? null, 'status');
      this.follow(this.appointmentsService.openAppointmentsTypeForm(null, appointmentClient), () => {
        this.load();
        this.appointments()?.loadAppointmentsFromServer();
      });
    } catch (err) {
      this.logger.error('err', err);
    }
  }
}
