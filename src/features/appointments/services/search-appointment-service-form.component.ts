/*
 * Lets the user edit one booked service in a dialog and closes with the changed record. On start
 * it reads the service price through `load`, and `show` then puts price, record and form together;
 * the lists, the title and the requirement are computed from these signals. Ticking employees
 * flows back into the duration, and turning off the default price fills in a proposal. `submit`
 * validates, writes the form into the record and closes. The steps inside `show` depend on their
 * order, because the form's subscriptions react to what it writes.
 */
import { ChangeDetectionStrategy, Component, computed, inject, model, signal, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { takeUntil } from 'rxjs';
import { TranslatePipe } from '../../../core/texts/translator';
import { Logger } from '../../../core/log/logger';
import { CheckboxServiceEmployeeComponent } from '../../../record-kit/checkbox-lists/checkbox-service-employee.component';
import { CheckboxServiceResourceComponent } from '../../../record-kit/checkbox-lists/checkbox-service-resource.component';
import { addMinutes, timeOf } from '../../../core/time/plain-time';
import { FormDurationComponent } from '../../../kit/inputs/duration/form-duration.component';
import { followed } from '../../../kit/forms/followed';
import { FormService } from '../../../kit/forms/form.service';
import { FormInputComponent } from '../../../kit/inputs/input/form-input.component';
import { FormSelectExtraTimeComponent } from '../../../record-kit/selects/form-select-extra-time.component';
import { FormSelectComponent } from '../../../kit/inputs/select/form-select.component';
import { FormSwitchComponent } from '../../../kit/inputs/switch/form-switch.component';
import { TimePickerComponent } from '../../../kit/inputs/time-picker/time-picker.component';
import { withMissing } from '../../../kit/inputs/with-missing';
import type { AppointmentService } from '../../../records/appointments/appointment-service';
import type { Employee } from '../../../records/staff/employee';
import { ServicesService } from '../../../records/services/service';
import { ServicePricesService, type PriceType, type ServicePrice } from '../../../records/services/service-price';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import {
  MobileModalBodyComponent,
  MobileModalFooterComponent,
  MobileModalHeaderComponent,
} from '../../../kit/dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from '../../../kit/dialogs/mobile-modal/mobile-modal.component';
import { MobileModalService } from '../../../kit/dialogs/mobile-modal/mobile-modal.service';
import { OpenDialog } from '../../../kit/dialogs/open-dialog';
import { MessageBoxComponent } from '../../../kit/basics/message/message-box.component';
import { bookedServiceForm, employeesIn, fillForm, readForm, requireOnlyList } from './booked-service-form';
import { BookedServiceSource } from './booked-service-source';
import { durationWith, employeeOptions, priceWith } from './employee-options';

/**
 * One booked service: when, who with, where and for how much. Closes with the record, which nobody has saved yet. What
 * it edits is the opener's copy, so that a dismissal leaves the booking as it was.
 */
@Component({
  selector: 'app-search-appointment-service-form',
  imports: [
    CheckboxServiceEmployeeComponent,
    CheckboxServiceResourceComponent,
    FormButtonComponent,
    FormDurationComponent,
    FormInputComponent,
    FormSelectComponent,
    FormSelectExtraTimeComponent,
    FormSwitchComponent,
    MessageBoxComponent,
    MobileModalBodyComponent,
    MobileModalComponent,
    MobileModalFooterComponent,
    MobileModalHeaderComponent,
    NgbTooltip,
    ReactiveFormsModule,
    TimePickerComponent,
    TranslatePipe,
  ],
  templateUrl: './search-appointment-service-form.component.html',
  styleUrl: './search-appointment-service-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchAppointmentServiceFormComponent extends BaseModal implements OnInit {
  /** The booked service to edit; none for a new one. */
  readonly appointmentService = model<AppointmentService>();
  /** The service price that a new one books. */
  readonly servicePriceId = model<string>();
  /** Whose employees and prices apply. */
  readonly locationId = model<string>();
  /** Clock digits at which a new one starts; unless given, what was picked on the calendar. */
  readonly endsAt = model<string>();
  /** Openers hand these four over; nothing here depends on them. */
  readonly date = model<string>();
  readonly serviceId = model<string>();
  readonly extraTimeType = model<string>();
  readonly extraTimeDuration = model<number | string>();

  /**
   * One form for the whole life of the dialog: each load refills it, so the subscriptions made in
   * the constructor stay attached.
   */
  protected readonly form = bookedServiceForm();
  protected readonly priceTypes: readonly PriceType[] = ['from', 'free', 'fixed'];
  protected readonly saving = signal<Promise<void> | null>(null);
  /** With all that it offers; none until it is read. */
  protected readonly price = signal<ServicePrice | null>(null);
  protected readonly service = computed(() => this.price()?.relationships.service.data);
  /**
   * While the price is being read, the title comes from the price that the booking refers to. A
   * new service has neither yet, and its title is undefined until the answer arrives.
   */
  protected readonly title = computed(() => {
    const price = this.price() ?? this.appointmentService()?.relationships.servicePrice.data;
    return price && { service: price.relationships.service.data?.attributes.name, price: price.attributes.name };
  });
  protected readonly isDeleted = computed(() => !!(this.price()?.attributes as { deleted_at?: string })?.deleted_at);

  /** Ticked at the start: what is booked, or for a new service what was picked on the calendar. */
  protected readonly chosen = computed(() => {
    // Reads the input and not the form, so it does not follow later ticks. An empty list in a
    // booking counts as booked: only a new service falls back to what was picked.
    const booked = this.appointmentService()?.relationships;
    return {
      employees: { data: booked?.employees.data ?? this.source.picked('employees') },
      resources: { data: booked?.resources.data ?? this.source.picked('resources') },
    };
  });
  protected readonly appointmentEmployees = computed(() => {
    // Those already booked are handed over too, so that somebody who has since moved or become
    // inactive stays in the list.
    const booked = this.appointmentService()?.relationships.employees.data ?? [];
    const price = this.price();
    return { data: price ? employeeOptions(price, this.locationId() ?? '', booked, this.prices) : [] };
  });
  protected readonly resources = computed(() => {
    const booked = this.appointmentService()?.relationships.resources.data ?? [];
    // The filter concerns only what the service offers now. Booked resources are added after it
    // and therefore remain, even if the service has dropped them.
    const offered = this.service()?.relationships.resources.data.filter((resource) => !resource.isDeleted());
    return { data: withMissing(offered ?? [], booked) };
  });
  /** What has to be chosen, unless there is no choice. */
  protected readonly requirement = computed(() => {
    // Two employees and no resource ask for an employee, one alone asks for nothing. One employee
    // together with one resource does give the first message, since there the choice lies between
    // the two lists.
    const employees = this.appointmentEmployees().data.length;
    const resources = this.resources().data.length;
    if (employees && resources) {
      return 'The appointment requires the selection of an Employee and/or a Resource for the service.';
    }
    if (resources > 1) return 'The appointment requires the selection of a Resource for the service.';
    return employees > 1 ? 'The appointment requires the selection of an Employee for the service.' : null;
  });

  /**
   * A booking that has extra time keeps the field, even if the service itself no longer has any.
   */
  protected readonly isExtraTimeVisible = computed(
    () => !!(this.booked()?.attributes.extra_time_type || this.service()?.attributes.extra_time_type),
  );
  protected readonly values = computed(() => followed(this.form).value);
  protected readonly endTime = computed(() => {
    const { start_at, duration } = this.values();
    return timeOf(addMinutes(start_at, Number(duration)));
  });

  private readonly logger = new Logger('SearchAppointmentServiceFormComponent');
  private readonly source = inject(BookedServiceSource);
  private readonly prices = inject(ServicePricesService);
  private readonly services = inject(ServicesService);
  private readonly forms = inject(FormService);
  private readonly frames = inject(MobileModalService);
  private readonly dialog = inject(OpenDialog);
  /**
   * The record that the form is written into: the opener's copy, or for a new service the one that
   * `show` creates at the first answer. Unlike `appointmentService` it is set in both cases once
   * loading is done.
   */
  private readonly booked = signal<AppointmentService | null>(null);
  /** Minutes that the service takes with those who are ticked. */
  private usualDuration = 0;

  constructor() {
    super();
    const { employees, auto_calculate } = this.form.controls;
    // Value changes are also reported when code writes the control, not just when the user ticks,
    // so `followEmployees` has to sort out which of them count. `takeUntilDestroyed` without an
    // argument works only in an injection context such as this constructor.
    employees.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.followEmployees());
    auto_calculate.valueChanges.pipe(takeUntilDestroyed()).subscribe((isDefault) => {
      // A price that is stored is no proposal.
      if (!isDefault && auto_calculate.dirty) this.proposePrice();
    });
  }

  ngOnInit(): void {
    // Inputs are not yet set in the constructor, so reading starts here. A price id given by the
    // opener goes before the one in the booking.
    const booked = this.appointmentService();
    this.booked.set(booked ?? null);
    this.load(this.servicePriceId() ?? booked?.relationships.servicePrice.data?.id ?? '', booked);
  }

  /**
   * Declared with `this: void` because it can be handed on as a bare function; it must not use the
   * component.
   */
  protected readPriceType(this: void, _index: number, type: PriceType): string {
    return type;
  }

  protected labelPriceType(this: void, _index: number, type: PriceType): string {
    return `service_price_type_${type}`;
  }

  protected submit(): void {
    // The result of `isValid` is not looked at, so a refusal has to arrive as a rejection. The
    // record is then left untouched and the dialog stays open.
    const saving = this.forms.isValid(this.form).then(() => {
      const booked = this.booked()!;
      readForm(this.form, booked);
      this.save(booked);
    });
    this.saving.set(saving);
    saving.catch((err: unknown) => this.logger.debug('refused', err));
  }

  /** A change of the service itself. What was not submitted here is lost with it. */
  protected editService(): void {
    this.services.openForm(this.service()!.id).then(
      () => {
        // Shown before reading starts, since `show` hides it again at its end. If the service's
        // form is dismissed, neither happens and the input here is kept.
        this.frames.showLoader();
        this.load(this.price()!.id);
      },
      () => undefined,
    );
  }

  /** An answer that comes as it closes must not uncover the one below. */
  private load(priceId: string, booked?: AppointmentService): void {
    this.source
      .readPrice(priceId, booked)
      .pipe(takeUntil(this.dialog.ended))
      .subscribe({
        next: (price) => this.show(price),
        error: (err: unknown) => {
          this.logger.error('err', err);
          // The retry repeats the very same call, including the booking.
          this.frames.fail(this.dialog, err, () => this.load(priceId, booked));
        },
      });
  }

  private show(price: ServicePrice): void {
    // A reload finds the record of the first answer and keeps it, so a new service is created only
    // once.
    const booked = this.booked() ?? this.source.create(price, this.endsAt());
    booked.relationships.servicePrice.data = price;
    this.booked.set(booked);
    this.usualDuration = this.durationWith(this.chosen().employees.data, price);
    // A stored length stays as it is. A new service takes the usual one, again after each reload.
    if (!this.appointmentService()) booked.attributes.duration = this.usualDuration;
    this.form.controls.resources.clear();
    // Has to come before the form is filled: writing a stored `auto_calculate` of false into a
    // control that is still dirty would start a proposal over the stored price.
    this.form.controls.auto_calculate.markAsPristine();
    fillForm(this.form, booked);
    // After the filling, so that a length chosen before a reload no longer stops the duration from
    // following the employees.
    this.form.controls.duration.markAsPristine();
    // Set only after the form is filled. During the first load `followEmployees` finds no price
    // and leaves the duration alone.
    this.price.set(price);
    // Both lists are computed from the price, so counting them before it is set would give no
    // employees at the first load.
    requireOnlyList(this.form, this.appointmentEmployees().data.length, this.resources().data.length);
    this.frames.hideLoader();
  }

  /** A new service takes as long as its employees need, until somebody chooses another length. */
  private followEmployees(): void {
    const price = this.price();
    // A record with an id is stored already, and its length is never adjusted to the employees.
    if (!price || this.booked()?.id) return;
    const { duration, employees } = this.form.controls;
    // Compared before `usualDuration` is overwritten below. With a usual 40 and an untouched 40 in
    // the field, ticking somebody who needs 60 sets 60. After the user has chosen 15, the usual
    // value still moves to 60 but the field stays at 15.
    const isUsual = duration.pristine && Number(duration.value) === this.usualDuration;
    this.usualDuration = this.durationWith(employeesIn(employees.value), price);
    // `setValue` does not make the control dirty, so the duration goes on following the next
    // change.
    if (isUsual) duration.setValue(this.usualDuration);
  }

  /** Whoever leaves the default price begins with it. */
  private proposePrice(): void {
    const ids = employeesIn(this.form.controls.employees.value).map(({ id }) => id);
    // `patchValue` writes just the controls that `priceWith` returns values for and leaves the
    // rest of the form as the user had it.
    this.form.patchValue(priceWith(ids, this.price()!, this.locationId() ?? ''));
  }

  private durationWith(employees: readonly Employee[], price: ServicePrice): number {
    const ids = employees.map(({ id }) => id);
    // The bare name is the imported function, not this method. An empty list is allowed: for
    // location 3 in the tests it gives 40 minutes, and with Ana 60.
    return durationWith(ids, price, this.locationId() ?? '');
  }
}
