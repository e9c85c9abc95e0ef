import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
  signal,
  type DoCheck,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { FormArray } from '@angular/forms';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { Logger } from '../../../core/log/logger';
import { ConvertDurationPipe } from '../../../core/texts/text.pipes';
import { BaseFormControl } from '../../../kit/inputs/base-form-control';
import type { PickedRow } from '../../../record-kit/searches/record-picker';
import type { AppointmentType } from '../../../records/appointments/appointment';
import type { AppointmentService } from '../../../records/appointments/appointment-service';
import { BaseCollection } from '../../../json-api/base-collection';
import { DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import type { Location } from '../../../records/business/location';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import { CurrencyConverterComponent } from '../../../kit/basics/currency-converter/currency-converter.component';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { SeeMoreComponent } from '../../../kit/basics/see-more/see-more.component';
import type { Currency } from '../../../records/currency';
import { recordsIn, replaceRecords } from '../../../record-kit/searches/record-rows';
import { compareStarts, endOfLast, toRows } from './booked-service-row';
import { SearchAppointmentServiceFormComponent } from './search-appointment-service-form.component';
import { SearchAppointmentServiceModalComponent } from './search-appointment-service-modal.component';

/**
 * The services of one appointment, over a form array of them. It keeps the array's value in the order of the day, and
 * tells of every change that the user made with `servicesUpdate`, so that the screen can have prices and times worked
 * out.
 */
@Component({
  selector: 'vn-form-search-appointment-service',
  imports: [
    ConvertDurationPipe,
    CurrencyConverterComponent,
    FormButtonComponent,
    IconComponent,
    NgbTooltip,
    SeeMoreComponent,
    TranslatePipe,
  ],
  templateUrl: './form-search-appointment-service.component.html',
  styleUrl: './form-search-appointment-service.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormSearchAppointmentServiceComponent extends BaseFormControl implements DoCheck {
  readonly location = input<Location | null>();
  readonly date = input<string | null>();
  readonly appointmentType = input<AppointmentType | null>();
  /** What the appointment was booked in. The business may have changed its own since. */
  readonly currency = input<Currency | null>();
  /** "view" shows the services only. */
  readonly action = input<'search' | 'view'>('search');
  /** Only cards can be removed. */
  readonly listType = input<'card' | 'row'>('card');
  readonly showNotFound = input(true);
  /** Screens may pass these two; the buttons follow `action` and `listType`. */
  readonly addButton = input(true);
  readonly removeButton = input(true);
  /** Blocks the add button alone. */
  readonly disabled = input(false);

  readonly servicesUpdate = output<BaseCollection<AppointmentService>>();

  protected readonly icons = IconsEnum;
  protected readonly appointmentServices = signal(new BaseCollection<AppointmentService>());
  protected readonly rows = computed(() => {
    this.written();
    return toRows(this.appointmentServices().data);
  });

  private readonly logger = new Logger('vn-form-search-appointment-service');
  private readonly dialogs = inject(DialogOpener);
  private readonly confirmation = inject(ConfirmationService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly written = signal('');
  /** The user has thought better of it. */
  private readonly ignoreClosing = (reason: unknown) => this.logger.debug('closed', reason);

  override onInit(): void {
    super.onInit();
    this.showServices();
    this.form.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.showServices());
  }

  /** The screen around writes calculated times and prices into the records, of which no signal tells. */
  ngDoCheck(): void {
    this.written.set(JSON.stringify(this.appointmentServices().data.map(({ attributes }) => attributes)));
  }

  protected addAppointmentService(): void {
    const inputs = {
      id: this.id,
      location: this.location() ?? undefined,
      date: this.date() ?? undefined,
      appointmentType: this.appointmentType() ?? undefined,
      endsAt: endOfLast(this.appointmentServices().data),
    };
    this.dialogs
      .openDialog<SearchAppointmentServiceModalComponent, AppointmentService>(
        SearchAppointmentServiceModalComponent,
        inputs,
        sliding,
      )
      .then((added) => this.replaceServices([...recordsIn(this.array), added]), this.ignoreClosing);
  }

  protected editAppointmentService(booked: AppointmentService): void {
    if (this.action() === 'view') return;
    const inputs = {
      appointmentService: booked.copy(),
      locationId: this.location()?.id,
      date: this.date() ?? undefined,
    };
    this.dialogs
      .openDialog<SearchAppointmentServiceFormComponent, AppointmentService>(
        SearchAppointmentServiceFormComponent,
        inputs,
        sliding,
      )
      .then((edited) => this.takeOver(booked, edited), this.ignoreClosing);
  }

  protected removeAppointmentService(booked: AppointmentService): void {
    this.confirmation
      .setTitle('Remove service')
      .setLabel('Are you sure you want to remove this service from the appointment?')
      .open()
      .then(
        () => this.replaceServices(this.appointmentServices().data.filter((other) => other !== booked)),
        this.ignoreClosing,
      );
  }

  private get array(): FormArray<PickedRow<AppointmentService>> {
    return this.form as FormArray<PickedRow<AppointmentService>>;
  }

  /** Sorts the value where it lies, so that the screen reads it in the same order. */
  private showServices(): void {
    const value = this.array.value as { resource: AppointmentService }[];
    value.sort((first, second) => compareStarts(first.resource, second.resource));
    const services = new BaseCollection<AppointmentService>();
    services.data = value.map(({ resource }) => resource);
    this.appointmentServices.set(services);
  }

  /** The record stays the same one: a form that has sent it, and got no answer, knows it by that. */
  private takeOver(booked: AppointmentService, edited: AppointmentService): void {
    booked.fillAttributes(edited.attributes);
    booked.relationships.resources = edited.relationships.resources;
    booked.relationships.employees = edited.relationships.employees;
    this.replaceServices(this.appointmentServices().data);
  }

  private replaceServices(services: readonly AppointmentService[]): void {
    this.array.markAsDirty();
    replaceRecords(this.array, services);
    this.servicesUpdate.emit(this.appointmentServices());
  }
}
