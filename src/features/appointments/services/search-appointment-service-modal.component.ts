/*
 * Lists the service prices of one location in a searchable dialog and opens a further dialog for
 * the one that is picked. requestPage builds the query from the keyword, the location, the type
 * and the picked calendar column; the records come back as rows(), and offers turns them into
 * values for display. The same column also decides price and duration, so dropping it changes both
 * the query and the displayed values. openForm chooses the booking or the sale form by formType
 * and hands its result to save.
 */
import { ChangeDetectionStrategy, Component, computed, inject, model, signal } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { map, type Observable } from 'rxjs';
import type { ColorEnum } from '../../../styles/style.enums';
import { TranslatePipe } from '../../../core/texts/translator';
import { CurrentSession } from '../../../core/session/current-session';
import { ConvertDurationPipe } from '../../../core/texts/text.pipes';
import { ToastService } from '../../../core/toast/toast.service';
import { FormSearchInputComponent } from '../../../kit/inputs/search-input/form-search-input.component';
import { BaseSearchModal } from '../../../record-kit/searches/base-search-modal';
import type { AppointmentType } from '../../../records/appointments/appointment';
import { BaseCollection } from '../../../json-api/base-collection';
import { DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import type { Employee } from '../../../records/staff/employee';
import type { Location } from '../../../records/business/location';
import type { Resource } from '../../../records/services/resource';
import { ServicesService } from '../../../records/services/service';
import { ServicePricesService, type ServicePrice } from '../../../records/services/service-price';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { CurrencyConverterComponent } from '../../../kit/basics/currency-converter/currency-converter.component';
import {
  MobileModalBodyComponent,
  MobileModalHeaderComponent,
} from '../../../kit/dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from '../../../kit/dialogs/mobile-modal/mobile-modal.component';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { LoadAgainComponent } from '../../../kit/lists/load-again.component';
import { MobileTableRowComponent } from '../../../kit/lists/mobile-table/mobile-table-row.component';
import { MobileTableSkeletonComponent } from '../../../kit/lists/mobile-table/mobile-table-skeleton.component';
import { MobileTableComponent } from '../../../kit/lists/mobile-table/mobile-table.component';
import { TagComponent } from '../../../kit/basics/tag/tag.component';
import { CalendarSettingsService } from '../../calendar/shared/calendar-settings.service';
import { durationWith } from './employee-options';
import { SearchAppointmentServiceFormComponent } from './search-appointment-service-form.component';

/**
 * The import runs at the call, so this file does not pull in the sales module when it is loaded
 * itself. A repeated call gets the same module again.
 */
const sales = () => import('../../sales/sales.module');

/**
 * A type without an entry gives undefined, which is why the reader of this table needs a colour to
 * fall back on.
 */
const tagColors: Partial<Record<string, `${ColorEnum}`>> = { single: 'success', class: 'info', package: 'warning' };

/**
 * The services of a location with the prices that apply there, most booked first. The form of the one that the user picks
 * lies above it, and what that form closes with closes this dialog too.
 */
@Component({
  selector: 'app-search-appointment-service-form',
  imports: [
    ConvertDurationPipe,
    CurrencyConverterComponent,
    FormButtonComponent,
    FormSearchInputComponent,
    IconComponent,
    LoadAgainComponent,
    MobileModalBodyComponent,
    MobileModalComponent,
    MobileModalHeaderComponent,
    MobileTableComponent,
    MobileTableRowComponent,
    MobileTableSkeletonComponent,
    NgbTooltip,
    TagComponent,
    TranslatePipe,
  ],
  templateUrl: './search-appointment-service-modal.component.html',
  styleUrl: './search-appointment-service-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchAppointmentServiceModalComponent extends BaseSearchModal<ServicePrice> {
  readonly title = model('Select service');
  readonly location = model<Location>();
  /** Shows only services of that type. */
  readonly appointmentType = model<AppointmentType | 'package'>();
  /** Whether a service is booked or sold. */
  readonly formType = model<'appointment' | 'sale'>('appointment');
  /** These go on to the form of the service. */
  readonly date = model<string>();
  readonly endsAt = model<string>();
  readonly extraTimeType = model<string>();
  readonly extraTimeDuration = model<number | string>();
  /** Openers hand it over; nothing here depends on it. */
  readonly id = model<string>();

  /** The column that was clicked on the calendar. Clearing it here leaves it picked there. */
  protected readonly datePickedResource = signal(inject(CalendarSettingsService).datePickedResource);
  /**
   * The text is empty when no column is picked, and becomes empty as soon as removeFilter clears
   * it.
   */
  protected readonly datePickedFilterNameText = computed(() => createText(this.datePickedResource()));
  /**
   * Follows the rows, the picked column and the location: a change of one of them works out the
   * prices and durations anew, even for rows that are already there.
   */
  protected readonly offers = computed(() =>
    this.rows().map((servicePrice) => {
      // One record can hold differing prices, so the lookup needs to know for whom and where the
      // service is booked.
      const { price, old_price, price_type } = servicePrice.findServicePrice(
        this.datePickedResource(),
        this.location(),
      );
      // The service may be missing from the record. The categories are then undefined, while price
      // and duration are still worked out. Two categories named "Hair" and "Nails" give "Hair,
      // Nails".
      const service = servicePrice.relationships.service.data;
      return {
        servicePrice,
        service,
        categories: service?.relationships.categories.data.map(({ attributes }) => attributes.name).join(', '),
        type: price_type,
        duration: this.durationOf(servicePrice),
        price: Number(price),
        oldPrice: Number(old_price),
      };
    }),
  );
  /**
   * For "class" this is "info". Without a type the lookup finds no entry and gives "secondary".
   */
  protected readonly tagColor = computed(() => tagColors[this.appointmentType() ?? ''] ?? 'secondary');
  /**
   * The type becomes part of the text: "class" gives "No service_type_class found".
   */
  protected readonly notFoundText = computed(() =>
    this.appointmentType() ? `No service_type_${this.appointmentType()} found` : 'No services found',
  );

  private readonly servicePrices = inject(ServicePricesService);
  private readonly services = inject(ServicesService);
  private readonly dialogs = inject(DialogOpener);
  private readonly toasts = inject(ToastService);
  private readonly business = inject(CurrentSession).business;

  protected removeFilter(): void {
    // The column has to go before the reload, because requestPage reads it while it builds the
    // query.
    this.datePickedResource.set(null);
    this.loadJsonResource();
  }

  /** The words that found nothing become the name of the new service. */
  protected async addService(search: FormSearchInputComponent): Promise<void> {
    // With no rows and the keyword "Massage" the form starts with that name. If there are rows, or
    // nothing was typed, it gets null.
    const name = this.rows().length ? null : this.keyword() || null;
    // Both outcomes become a boolean, so a form that is dismissed ends this method quietly instead
    // of rejecting its promise.
    const isAdded = await this.services.openForm(null, null, null, name).then(
      () => true,
      () => false,
    );
    if (!isAdded) return;
    this.toasts.success('You`ve successfully added a service.');
    search.empty();
    // The search box keeps silent about a text that was empty before.
    this.clearSearch();
  }

  protected openForm({ id }: ServicePrice): void {
    // Both branches give a promise of the form's result, so closing and dismissing are handled
    // once for the two kinds of form. A rejection is swallowed: the list stays open and another
    // service can be picked.
    const form = this.formType() === 'appointment' ? this.openAppointmentServiceForm(id) : this.openSaleItemForm(id);
    form.then(
      (result) => this.save(result),
      () => undefined,
    );
  }

  /**
   * Gives one page of the list for the current filters. The signals are read at the call, so a
   * changed filter takes effect with the next request and not in one that is already on its way.
   */
  protected override requestPage(number: number): Observable<BaseCollection<ServicePrice>> {
    // The fields limit what the server sends for these record types. A further attribute that
    // offers is to read has to be named there too, or it stays undefined. The type and the column
    // are spread in, so that their keys are left out entirely when nothing is chosen. The minus
    // sign in the sort order puts the highest usage count first.
    return this.servicePrices
      .all({
        include: ['service.employees', 'service.categories', 'children'],
        page: { number },
        remotefilter: {
          keywords: this.keyword(),
          base: 1,
          active: 1,
          business_id: this.business()?.id,
          location_id: this.location()?.id,
          ...(this.appointmentType() ? { service_type: this.appointmentType() } : {}),
          ...columnFilter(this.datePickedResource()),
        },
        sort: ['-usage_count'],
        fields: {
          'service-prices': [
            ...['name', 'duration', 'price_type', 'price', 'old_price', 'service', 'service.categories'],
            ...['service.employees', 'children', 'employee_id', 'location_id'],
          ],
          services: ['name', 'categories', 'color', 'employees'],
          'service-categories': ['name'],
        },
      })
      .pipe(map((list) => BaseCollection.from(list)));
  }

  private durationOf(price: ServicePrice): number {
    // An employee's column passes that employee's id on to the duration. A resource has no say in
    // it and counts like no column: the list of employees is empty.
    const column = this.datePickedResource();
    return durationWith(column?.type === 'employees' ? [column.id] : [], price, this.location()?.id ?? '');
  }

  private openAppointmentServiceForm(servicePriceId: string): Promise<unknown> {
    // The values are read when the form opens. The form gets the id of the price and not the
    // record, and the location likewise as an id.
    const inputs = {
      servicePriceId,
      locationId: this.location()?.id,
      date: this.date(),
      endsAt: this.endsAt(),
      extraTimeType: this.extraTimeType(),
      extraTimeDuration: this.extraTimeDuration(),
    };
    return this.dialogs.openDialog(SearchAppointmentServiceFormComponent, inputs, sliding);
  }

  private openSaleItemForm(servicePriceId: string): Promise<unknown> {
    // A sale has no use for the date and extra time that the booking form gets, so just the
    // location and the price go along.
    return this.dialogs.open({
      modules: [sales],
      // The component is taken out of the loaded module here, since a static import would bring
      // the module in with this file.
      screen: () => sales().then(({ SearchSalesServiceItemFormComponent }) => SearchSalesServiceItemFormComponent),
      inputs: { locationId: this.location()?.id, servicePriceId },
      options: sliding,
    });
  }
}

function createText(column: Employee | Resource | null): string {
  // The check with "in" also finds a method of the class, so it tells a column with names() from
  // one that has just a name attribute.
  if (!column) return '';
  return 'names' in column ? column.names() : column.attributes.name;
}

function columnFilter(column: Employee | Resource | null): Record<string, string> {
  // An empty object adds no key when it is spread into the filter. An employee with the id "7"
  // gives { service_employee_id: "7" }, and a resource with that id { service_resource_id: "7" }.
  if (!column) return {};
  return column.type === 'employees' ? { service_employee_id: column.id } : { service_resource_id: column.id };
}
