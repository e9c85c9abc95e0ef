import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  model,
  signal,
  type OnInit,
  type WritableSignal,
} from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { followed } from '../../../kit/forms/followed';
import { FormService } from '../../../kit/forms/form.service';
import { AppointmentsService, type Appointment, type AppointmentType } from '../../../records/appointments/appointment';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { MobileModalService } from '../../../kit/dialogs/mobile-modal/mobile-modal.service';
import { OpenDialog } from '../../../kit/dialogs/open-dialog';
import { replaceRecords } from '../record-rows';
import { appointmentChange } from './appointment-change';
import { detach, fillAppointment } from './appointment-draft';
import type { AppointmentForm } from './appointment-form';
import { AppointmentSaver } from './appointment-saver.service';
import { BookingPlace } from './booking-place.service';
import { BusinessWallet } from './business-wallet.service';
import { PricePreview } from './price-preview.service';
import { appointmentIncludes, dayOf, totalOf } from './stored-appointment';

/** Books an appointment, changes one, or makes a new one like it. */
@Component({
  selector: 'app-form',
  standalone: false,
  templateUrl: './appointment-form.component.html',
  styleUrl: './appointment-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [AppointmentSaver, BookingPlace, BusinessWallet, PricePreview],
})
export class AppointmentFormComponent extends BaseModal implements OnInit {
  /** Empty for a new appointment. */
  readonly appointmentId = model<string | null>(null);
  /** A stored appointment has a type of its own. */
  readonly appointmentType = model<AppointmentType | null>(null);
  /** What openers hand on; the day, time and column that were picked come from the calendar's settings. */
  readonly selectionInfo = model<unknown>(null);
  /** The client for whom a new appointment is made. */
  readonly appointmentClient = model<AppointmentClient | null>(null);
  /** Makes a new appointment like the one of the id. */
  readonly copy = model(false);

  protected form!: AppointmentForm;
  protected readonly prices = inject(PricePreview);
  /** The stored appointment, as the server has it. */
  protected readonly loadedAppointment = signal<Appointment | null>(null);
  protected readonly saving = signal<Promise<void> | null>(null);
  protected readonly removing = signal<Promise<void> | null>(null);
  protected readonly title = computed(() => (this.appointmentId() ? 'Edit appointment' : 'New appointment'));
  protected readonly subTitle = computed(() =>
    this.appointmentId() ? this.loadedAppointment()?.relationships.location.data?.attributes.name : undefined,
  );
  protected readonly location = computed(() => followed(this.form.controls.location).value);
  protected readonly date = computed(() => followed(this.form.controls.date).value);
  /** None while a group activity has no number of places. */
  protected readonly maxClients = computed(() =>
    this.appointmentType() === 'class' ? followed(this.form.controls.max_clients_count).value : 1,
  );

  private readonly logger = new Logger('AppointmentFormComponent');
  private readonly appointments = inject(AppointmentsService);
  private readonly business = inject(CurrentSession).business;
  private readonly place = inject(BookingPlace);
  private readonly wallet = inject(BusinessWallet);
  private readonly saver = inject(AppointmentSaver);
  private readonly forms = inject(FormService);
  private readonly frames = inject(MobileModalService);
  private isGone = false;
  private isWorking = false;

  constructor() {
    super();
    inject(OpenDialog).ended.subscribe(() => (this.isGone = true));
  }

  ngOnInit(): void {
    this.form = this.place.createForm(this.appointmentType());
    this.open().catch((err: unknown) => this.logger.error('err', err));
  }

  /** After each change of the services. */
  protected calculate(): void {
    const draft = this.form.read(this.appointmentType()!, this.business());
    if (!draft.services.length) return this.prices.clear();
    const appointment = this.appointments.new();
    fillAppointment(appointment, draft);
    this.prices.update(appointment, draft.services);
  }

  protected submit(): void {
    this.start(this.saving, () => this.send());
  }

  protected delete(): void {
    this.start(this.removing, () => this.saver.delete(this.loadedAppointment()!));
  }

  protected restore(): void {
    this.start(this.removing, () => this.saver.restore(this.loadedAppointment()!));
  }

  private async open(): Promise<void> {
    await this.wallet.load();
    const id = this.appointmentId();
    if (id) this.show(await lastValueFrom(this.appointments.get(id, { include: appointmentIncludes })));
    const client = this.appointmentClient();
    if (client) replaceRecords(this.form.controls.clients, [client]);
    this.place.followLocation(this.form);
    // The flag belongs to whatever dialog is on top by now.
    if (!this.isGone) this.frames.hideLoader();
  }

  private show(appointment: Appointment): void {
    if (this.copy()) {
      detach(appointment);
      this.appointmentId.set(null);
    }
    this.appointmentType.set(appointment.attributes.appointment_type || 'single');
    const day = dayOf(appointment);
    appointment.attributes.date = day;
    this.loadedAppointment.set(appointment);
    // The form changes its records in place, and the stored ones are what a change is measured by.
    this.form.show(appointment.copy(), day);
    this.prices.total.set(totalOf(appointment));
  }

  private async send(): Promise<void> {
    await this.forms.isValid(this.form);
    const draft = this.form.read(this.appointmentType()!, this.business());
    const stored = this.loadedAppointment();
    // Only a copy is filled: after a refusal the next attempt begins anew.
    const appointment = stored?.copy() ?? this.appointments.new();
    fillAppointment(appointment, draft);
    if (stored?.id && appointmentChange(stored, draft)) return this.saver.saveWithNotice(appointment);
    return this.saver.save(appointment);
  }

  /** A second tap may come before the button shows that it is busy: one booking must not become two. */
  private start(button: WritableSignal<Promise<void> | null>, work: () => Promise<void>): void {
    if (!this.isWorking) button.set(this.end(work));
  }

  /** Closes the form once the work is done. When it fails or is called off, everything stays. */
  private async end(work: () => Promise<void>): Promise<void> {
    this.isWorking = true;
    try {
      await work();
      this.save();
    } catch (err) {
      // A change of mind is no fault.
      if (err && typeof err === 'object') this.logger.error('err', err);
    } finally {
      this.isWorking = false;
    }
  }
}
