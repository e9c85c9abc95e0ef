import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, model, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, filter, lastValueFrom, skip, startWith } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { ToastService } from '../../../core/toast/toast.service';
import type { JsonApiDocument, ResourceObject } from '../../../json-api/document';
import { followed } from '../../../kit/forms/followed';
import { AppointmentsService, type Appointment, type AppointmentType } from '../../../records/appointments/appointment';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import type { AppointmentService } from '../../../records/appointments/appointment-service';
import { RecordForm, type FormOutcome } from '../../../kit/forms/record-form';
import { refuse } from '../../../kit/dialogs/dialog-opener';
import { recordsIn, replaceRecords } from '../../../record-kit/searches/record-rows';
import { appointmentChange } from './appointment-change';
import { detach, fillAppointment, type AppointmentDraft } from './appointment-draft';
import type { AppointmentForm } from './appointment-form';
import { AppointmentSaver } from './appointment-saver.service';
import { BookingColleagues } from './booking-colleagues.service';
import { BookingPlace } from './booking-place.service';
import { ClientProfiles } from './client-profiles.service';
import { BusinessWallet } from '../../wallet/shared/business-wallet.service';
import { PricePreview } from './price-preview.service';
import { appointmentIncludes, dayOf, totalOf } from './stored-appointment';

/** Books an appointment, changes one, or makes a new one like it. */
@Component({
  selector: 'app-form',
  standalone: false,
  templateUrl: './appointment-form.component.html',
  styleUrl: './appointment-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [AppointmentSaver, BookingColleagues, BookingPlace, BusinessWallet, PricePreview],
})
export class AppointmentFormComponent extends RecordForm<Appointment> implements OnInit {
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

  override readonly thing = 'appointment';
  protected override readonly logger = new Logger('AppointmentFormComponent');
  protected override readonly records = inject(AppointmentsService);
  protected override readonly include = appointmentIncludes;
  /** The view beneath restores it. */
  protected override readonly keepsDeleted = false;
  protected override form!: AppointmentForm;
  protected readonly prices = inject(PricePreview);
  protected readonly title = computed(() => (this.appointmentId() ? 'Edit appointment' : 'New appointment'));
  protected readonly subTitle = computed(() =>
    this.appointmentId() ? this.stored()?.relationships.location.data?.attributes.name : undefined,
  );
  protected readonly location = computed(() => followed(this.form.controls.location).value);
  protected readonly date = computed(() => followed(this.form.controls.date).value);
  /** None while a group activity has no number of places. */
  protected readonly maxClients = computed(() =>
    this.appointmentType() === 'class' ? followed(this.form.controls.max_clients_count).value : 1,
  );

  private readonly business = inject(CurrentSession).business;
  private readonly place = inject(BookingPlace);
  private readonly wallet = inject(BusinessWallet);
  private readonly toasts = inject(ToastService);
  private readonly saver = inject(AppointmentSaver);
  private readonly colleagues = inject(BookingColleagues);
  private readonly profiles = inject(ClientProfiles);
  /** The one that a new appointment is made after. */
  private original?: Appointment;
  /** The stored booking passes through the form, and nobody wants to know its price. */
  private isJoining = false;
  /** The user has changed what is done, or the day. Before that the stored price counts, whatever the price list says. */
  private isCalculated = false;
  private readonly destroyRef = inject(DestroyRef);

  ngOnInit(): void {
    this.form = this.place.createForm(this.appointmentType());
    this.prepare();
  }

  /** After each change of the services and of the day. */
  protected calculate(): void {
    const { services } = this.form.controls;
    this.isCalculated = true;
    if (services.length) this.prices.update(...this.readBooking());
    else this.prices.clear();
  }

  protected override fill(appointment: Appointment): void {
    this.appointmentType.set(appointment.attributes.appointment_type || 'single');
    const day = dayOf(appointment);
    appointment.attributes.date = day;
    // The form changes its records in place, and the stored ones are what a change is measured by.
    this.form.show(appointment.copy(), day);
    this.prices.total.set(totalOf(appointment));
  }

  /** Nobody saves a day, a time or a price that he has not seen. */
  protected override async catchUp(): Promise<void> {
    await this.prices.settled;
    const stored = this.stored();
    await Promise.all([
      this.profiles.check(recordsIn(this.form.controls.clients)),
      stored ? this.joinColleagues(stored) : this.prices.confirm(...this.readBooking()),
    ]);
  }

  protected override createRecord(): Appointment {
    return this.stored() ? super.createRecord() : (this.original?.copy() ?? super.createRecord());
  }

  protected override write(appointment: Appointment): void {
    fillAppointment(appointment, this.readDraft());
  }

  protected override send(appointment: Appointment, before?: ResourceObject): Promise<JsonApiDocument> {
    const stored = this.stored();
    const isNews = stored && appointmentChange(stored, this.readDraft());
    return isNews ? this.saver.saveWithNotice(appointment, before) : this.saver.save(appointment, before);
  }

  protected override rememberLost(): void {
    this.colleagues.rememberLost(this.form, this.stored());
  }

  protected override finish(outcome: FormOutcome): void {
    if (outcome === 'deleted') this.saver.announce();
    this.save();
  }

  private prepare(): void {
    this.open().catch((err: unknown) => {
      this.logger.error('err', err);
      this.frames.fail(this.dialog, err, () => this.prepare());
    });
  }

  private async open(): Promise<void> {
    await this.wallet.load();
    const id = this.appointmentId();
    if (id) this.take(await lastValueFrom(this.records.get(id, { include: this.include })));
    const client = this.appointmentClient();
    if (client) replaceRecords(this.form.controls.clients, [client]);
    this.place.followLocation(this.form);
    this.followDay();
    // The flag belongs to whatever dialog is on top by now.
    if (!this.dialog.hasEnded) this.hideLoader();
  }

  /** Prices and who is free depend on it. Only the user's own choice counts, not what fills the form. */
  private followDay(): void {
    const { date } = this.form.controls;
    date.valueChanges
      .pipe(
        startWith(date.value),
        distinctUntilChanged(),
        skip(1),
        filter((day) => !!day && !this.isJoining),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.calculate());
  }

  private take(appointment: Appointment): void {
    if (!this.copy()) {
      this.isNew.set(false);
      return this.show(appointment);
    }
    detach(appointment);
    this.original = appointment;
    this.appointmentId.set(null);
    this.fill(appointment);
  }

  private async joinColleagues(stored: Appointment): Promise<void> {
    const look = () => this.look(() => this.records.get(stored.id, { include: this.include }));
    const joined = await this.colleagues.join(stored, this.form, look);
    const total = this.prices.total();
    if (joined) {
      this.isJoining = true;
      this.show(joined.appointment);
      this.form.put(joined);
      this.isJoining = false;
      this.prices.total.set(total);
    }
    if (joined?.isNews) {
      this.calculate();
      this.toasts.info('Somebody has changed this appointment meanwhile. Please check it and save it.');
      return refuse();
    }
    // Somebody else may have got the new time meanwhile, unless a lost attempt has brought the booking there.
    const isMoved = this.isCalculated && appointmentChange(this.stored()!, this.readDraft());
    if (isMoved) await this.prices.confirm(...this.readBooking());
  }

  /** As a new appointment, with the records into which the server's prices and times go. */
  private readBooking(): [Appointment, readonly AppointmentService[]] {
    const draft = this.readDraft();
    const appointment = this.records.new();
    fillAppointment(appointment, draft);
    return [appointment, draft.services];
  }

  private readDraft(): AppointmentDraft {
    return this.form.read(this.appointmentType()!, this.business());
  }
}
