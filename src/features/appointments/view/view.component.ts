/*
 * Shows one appointment and keeps it in step with the server. The loads, whether at the start,
 * after a dialog, or upon a change elsewhere, go through loadAppointmentFromServer, which waits
 * until ClientSaver has no choices left to save. show then puts the answer into the appointment
 * signal and copies of its records into the form, so the signal keeps the server's state while the
 * rows hold what the user wants. Actions either load again through reloadAfter or close the view
 * through closeAfter.
 */
import { HttpErrorResponse } from '@angular/common/http';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  Injector,
  model,
  signal,
  viewChild,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormArray, FormControl, FormGroup } from '@angular/forms';
import { fromEvent, merge, NEVER, Subscription, switchMap, takeWhile } from 'rxjs';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { Logger } from '../../../core/log/logger';
import { DateTimeService } from '../../../core/time/date-time.service';
import type { PickedRow } from '../../../record-kit/searches/record-picker';
import { AppointmentsService, type Appointment } from '../../../records/appointments/appointment';
import { AppointmentClient, AppointmentClientsService } from '../../../records/appointments/appointment-client';
import type { AppointmentService } from '../../../records/appointments/appointment-service';
import { quietly } from '../../../json-api/guarding';
import type { BaseCollection } from '../../../json-api/base-collection';
import { followChanges } from '../../../json-api/record-changes';
import { ClientsService } from '../../../records/clients/client';
import { SalesService } from '../../../records/sales/sale';
import { ConfirmedChange } from '../../../kit/dialogs/confirmation/confirmed-change';
import { MediaService } from '../../../records/media';
import type { ActionSheet } from '../../../kit/menus/action-sheet/action-sheet';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { MobileModalComponent } from '../../../kit/dialogs/mobile-modal/mobile-modal.component';
import { MobileModalService } from '../../../kit/dialogs/mobile-modal/mobile-modal.service';
import { replaceRecords } from '../../../record-kit/searches/record-rows';
import { appointmentViewQuery } from './appointment-view.query';
import { CheckOut } from './check-out.service';
import { ClientSaver } from './client-saver.service';

/** A booked appointment, and all that can be done with it. */
@Component({
  selector: 'app-view',
  standalone: false,
  templateUrl: './view.component.html',
  styleUrl: './view.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [ClientSaver],
})
export class ViewComponent extends BaseModal implements OnInit {
  readonly appointmentId = model<string | null>(null);

  private readonly logger = new Logger('app-view Appointment');
  private readonly appointments = inject(AppointmentsService);
  private readonly media = inject(MediaService);
  private readonly changes = inject(ConfirmedChange);
  private readonly checkOuts = inject(CheckOut);
  private readonly clientSaver = inject(ClientSaver);
  private readonly events = inject(EventQueueService);
  private readonly dates = inject(DateTimeService);
  private readonly frames = inject(MobileModalService);
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly frame = viewChild.required(MobileModalComponent);
  private readonly sheet = viewChild.required<ActionSheet>('sheet');
  /**
   * An empty subscription is closed from the start, so the first load can unsubscribe from it like
   * from a real one.
   */
  private loading = Subscription.EMPTY;

  /** As the server has it. Empty until it is loaded. */
  protected readonly appointment = signal(this.appointments.new());
  protected readonly formGroup = new FormGroup({
    clients: new FormArray<PickedRow<AppointmentClient>>([]),
    services: new FormArray<PickedRow<AppointmentService>>([]),
    date: new FormControl('', { nonNullable: true }),
  });
  /**
   * These are the stored records that ClientSaver compares with and writes to, not the copies in
   * the rows.
   */
  protected readonly clients = computed(() => this.appointment().relationships.clients.data);
  protected readonly services = computed(() => this.appointment().relationships.services.data);
  protected readonly totalPrice = computed(() => Number(this.appointment().attributes.total_amount));
  protected readonly isClass = computed(() => this.appointment().attributes.appointment_type === 'class');
  /** The one client has a sale, which the check-out then shows. */
  protected readonly hasSale = computed(() => this.clients().length === 1 && !!this.clients()[0]!.getSale()?.id);

  constructor() {
    // The services are injected right here because inject works during construction, but not later
    // in a callback.
    super();
    // Also what was saved after its dialog had been closed.
    followChanges([this.appointments, inject(SalesService), inject(ClientsService)], () =>
      quietly(() => this.loadAppointmentFromServer()),
    );
    // Other kinds need no load: ClientSaver has written the outcome of a saved choice into the
    // stored record itself.
    followChanges([inject(AppointmentClientsService)], ({ kind }) => {
      // The answer to a choice got lost: only the server knows what holds.
      if (kind === 'unknown') quietly(() => this.loadAppointmentFromServer());
    });
  }

  ngOnInit(): void {
    // The field is read at the time of destruction, so this ends the newest load and not the one
    // that was current here.
    this.destroyRef.onDestroy(() => this.loading.unsubscribe());
    // ClientSaver puts the old value back inside the record, which no form control notices. This
    // makes the array announce its value again.
    this.clientSaver.restored
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.formGroup.controls.clients.updateValueAndValidity());
    // Clients cancel in their own application, and nobody hears of it without a connection.
    merge(this.events.on(AppEventsEnum.OnlineAppointmentChanged), fromEvent(window, 'online'))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => quietly(() => this.loadAppointmentFromServer()));
    // The first load waits for ngOnInit, as the id is not set yet in the constructor.
    this.loadAppointmentFromServer();
  }

  /** Only the newest request counts, and none that was sent before the last choice was saved: it tells the state before. */
  protected loadAppointmentFromServer(): void {
    // A dialog may settle after this view has gone. A load started then would never be ended,
    // because the clean-up has already run.
    if (this.destroyRef.destroyed) return;
    // Without this, a late answer to an older request could replace a newer one.
    this.loading.unsubscribe();
    const load = () => this.appointments.get(this.appointmentId() ?? '', appointmentViewQuery);
    // The count is given at once on subscribing. With two choices waiting it runs 2, 1, 0, and the
    // request goes out at 0. A choice made during the request drops it, and a new one follows when
    // the count is back at 0. The count never completes by itself, so takeWhile ends the
    // subscription with the first loaded answer; otherwise each later choice would cause a load.
    this.loading = this.clientSaver.waiting
      .pipe(
        switchMap((choices) => (choices ? NEVER : load())),
        takeWhile(({ loaded }) => !loaded, true),
      )
      .subscribe({
        next: (appointment) => {
          // An answer that is not loaded yet passes takeWhile too, and is skipped here while the
          // subscription goes on.
          if (appointment.loaded) this.show(appointment);
        },
        error: (err: unknown) => {
          this.logger.error('err', err);
          // What is on the screen already stays, unless somebody has taken it away for good.
          const isGone = err instanceof HttpErrorResponse && err.status === 404;
          // After a status 500 a view that already shows its appointment stays open, and the next
          // event can load again. A first load that fails leaves nothing to show, so the dialog is
          // dismissed with the error.
          if (this.appointment().id && !isGone) this.uncover();
          else this.activeModalService.dismiss(err);
        },
      });
  }

  /** Buttons and links inside have their own click. */
  protected openActions({ target }: Event): void {
    // closest looks at the target and its ancestors, so a tap on an icon within a button counts as
    // the button's.
    if (!(target as Element).closest('button, a, select, input')) this.action();
  }

  protected action(): void {
    this.sheet().open();
  }

  protected updateClient(changed: AppointmentClient | BaseCollection<AppointmentClient>): void {
    // A collection matches no client, so stored is undefined for it and the cast below is reached
    // with a single record.
    const stored = this.clients().find(({ id }) => changed instanceof AppointmentClient && id === changed.id);
    if (stored) this.clientSaver.save(changed as AppointmentClient, stored);
  }

  protected checkOut(): void {
    // There is no dialog when the appointment has no client. reloadAfter takes the null and does
    // nothing.
    this.reloadAfter(this.checkOuts.open(this.appointment()));
  }

  protected edit(): void {
    this.appointments.openAppointmentsForm(this.appointmentId()).then(
      () => {
        // Covers the outdated state until the answer is rendered or the load fails; uncover takes
        // the loader away.
        this.frames.showLoader();
        this.loadAppointmentFromServer();
      },
      () => undefined,
    );
  }

  protected duplicate(): void {
    // The view closes once the form for the copy is done. If that form is dismissed, the view
    // stays as it is.
    this.closeAfter(this.appointments.openAppointmentsForm(this.appointmentId(), null, null, null, true));
  }

  protected openMedia(): void {
    this.reloadAfter(this.media.open(this.appointment()));
  }

  protected delete(): void {
    // A rejected change, such as one that is not confirmed, leaves the view open without a new
    // load.
    this.closeAfter(this.changes.delete(this.appointment(), 'appointment'));
  }

  protected restore(): void {
    this.closeAfter(this.changes.restore(this.appointment(), 'appointment'));
  }

  /** Behind what is shown: a dialog may have changed something even when it was dismissed. */
  private reloadAfter(dialog: Promise<void> | null): void {
    const reload = () => this.loadAppointmentFromServer();
    // The same callback serves both outcomes, which also keeps a dismissed dialog from causing an
    // unhandled rejection.
    dialog?.then(reload, reload);
  }

  private closeAfter(change: Promise<unknown>): void {
    change.then(
      () => this.save(),
      () => undefined,
    );
  }

  private show(appointment: Appointment): void {
    // The signal comes first, so that the stored records are in place before the rows get their
    // copies.
    this.appointment.set(appointment);
    const { clients, services, date } = this.formGroup.controls;
    // What is chosen in the rows has to be saved first.
    const { relationships } = appointment.copy();
    // The date is that of the first service in the list. Without services the control keeps the
    // value it had.
    const start = relationships.services.data[0]?.attributes.start_at;
    // The rows get copies: a choice in a row must not touch the stored record, or ClientSaver
    // would find both equal and save nothing.
    replaceRecords(clients, relationships.clients.data);
    replaceRecords(services, relationships.services.data);
    if (start) date.setValue(this.dates.utcTime(start).format(DateFormats.date_system));
    // The loader goes after the new content is rendered, so the old one does not show through. The
    // injector is passed because this runs in a callback, outside an injection context.
    afterNextRender(() => this.uncover(), { injector: this.injector });
  }

  /** All dialogs share one loader: it may belong to a form above this one. */
  private uncover(): void {
    // When another dialog is on top, the loader is left to that one.
    if (this.frames.getLastActiveModalInstance() === this.frame()) this.frames.hideLoader();
  }
}
