/*
 * Lists booked services and opens the appointment or the client behind a row. A query starts in
 * getQuery(), which adds the service variant from the address to the values of the filters, gets
 * the business in the inherited load() and ends in request(). As no filter holds that variant,
 * showsAddress() looks for it in the last query of the table. Changes to appointments load the
 * rows again.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { DateFormats } from '../../../../core/time/date-formats.enum';
import type { BaseCollection } from '../../../../json-api/base-collection';
import { followChanges } from '../../../../json-api/record-changes';
import type { ListQuery } from '../../../../json-api/request';
import type { BaseFilter } from '../../../../kit/filters/base-filter';
import { DateRangeFilter } from '../../../../kit/filters/date-range.filter';
import { onlyDeletedFilter } from '../../../../kit/filters/list-filters';
import { ClientFilter, EmployeeFilter, LocationFilter } from '../../../../kit/filters/record.filters';
import { SortOrderEnum } from '../../../../kit/filters/sort-option';
import { AppointmentsService, type Appointment } from '../../../../records/appointments/appointment';
import {
  AppointmentServicesService,
  type AppointmentService,
} from '../../../../records/appointments/appointment-service';
import { CreatedChannelEnum } from '../../../../records/appointments/created-channel.enum';
import { ClientsService, type Client } from '../../../../records/clients/client';
import { bookingSourceFilter, serviceCategoryFilter, ServiceFilter } from '../../filters/report.filters';
import { RecordReport } from '../record-report';

const { asc, desc } = SortOrderEnum;

/** Every booked service. */
@Component({
  selector: 'appointments-list',
  standalone: false,
  templateUrl: './appointments-list.component.html',
  styleUrl: './appointments-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppointmentsListComponent extends RecordReport<AppointmentService> {
  override readonly title = 'Last appointments';
  /**
   * A dotted path brings the records behind a relationship too: getClients() needs
   * 'clients.client' to get from a visit to its client, and getService() reads the variant from
   * servicePrice.
   */
  protected override readonly include = [
    'employees',
    'servicePrice.service',
    'clients.client',
    'appointment.media',
    'currency',
  ];
  protected override readonly sorts = [
    { field: 'start_at', order: asc, label: 'By start date (asc)' },
    { field: 'start_at', order: desc, label: 'By start date (desc)' },
    { field: 'price', order: asc, label: 'Amount (asc)' },
    { field: 'price', order: desc, label: 'Amount (desc)' },
  ];

  protected readonly formats = DateFormats;
  private readonly booked = inject(AppointmentServicesService);
  private readonly appointments = inject(AppointmentsService);
  private readonly clients = inject(ClientsService);

  constructor() {
    super();
    // On phones load() starts over from getQuery(); on desktops reload() repeats the last query of
    // the table, so that its page and sort order stay.
    followChanges([this.appointments], () => (this.isMobile ? this.load() : this.reload()));
  }

  /** The table stays on its page. */
  override clearFilters(): void {
    // Clearing comes first, since both branches below build their query from the filters.
    this.filters.clearFiltersValue();
    // On desktops the filter values of the last query are replaced as a whole: from page 3 the
    // next request is for page 3 again, without the former service_price_id, and load() puts
    // business_id back in.
    if (this.isMobile) this.load();
    else this.load({ ...this.table.query(), remotefilter: this.filters.getRemoteFilters() });
  }

  protected override createFilters(): BaseFilter[] {
    return [
      new DateRangeFilter(),
      new LocationFilter(),
      new EmployeeFilter(),
      serviceCategoryFilter(),
      new ServiceFilter(),
      new ClientFilter(),
      onlyDeletedFilter(),
      bookingSourceFilter(),
    ];
  }

  /** Other reports lead here with a variant of a service, for which there is no filter. */
  protected override getQuery(): ListQuery {
    const query = super.getQuery();
    const service_price_id = this.route.snapshot.queryParamMap.get('service_price_id');
    // With service_price_id=7 in the address the server gets that value beside those of the
    // filters. A missing or empty one leaves the query as it was.
    return service_price_id ? { ...query, remotefilter: { ...query.remotefilter, service_price_id } } : query;
  }

  protected override showsAddress(): boolean {
    // Rows narrowed to a variant count as not matching the address, so the next change of its
    // parameters starts the report again. Otherwise they could stay after the variant has left the
    // address.
    return !this.table.query().remotefilter?.['service_price_id'] && super.showsAddress();
  }

  protected override request(query: ListQuery): Observable<BaseCollection<AppointmentService>> {
    return this.booked.all(query);
  }

  /**
   * The id of the row is that of the booked service, so the appointment is opened by its own id
   * from the attributes.
   */
  protected open({ attributes }: AppointmentService): void {
    void this.appointments.openAppointmentView(attributes.appointment_id);
  }

  protected viewClient(event: Event, { id }: Client): void {
    // Keeps the click from handlers on the elements around, such as one that opens the
    // appointment.
    event.stopPropagation();
    void this.clients.openClientsView(id);
  }

  /**
   * The channel is compared as text, hence String() around the enum value. Without an appointment
   * the result is false.
   */
  protected isOnline(appointment?: Appointment | null): boolean {
    return appointment?.attributes.created_channel === String(CreatedChannelEnum.SharedMobileApplication);
  }

  protected getClients({ relationships }: AppointmentService): Client[] {
    // A visit whose client is missing adds nothing: three visits of which one has no client give
    // two clients.
    return relationships.clients.data.flatMap((visit) => visit.relationships.client.data ?? []);
  }

  protected getEmployees({ relationships }: AppointmentService): string {
    return relationships.employees.data.map((employee) => employee.names()).join(', ');
  }

  /** "Haircut - Long hair" */
  protected getService(booked: AppointmentService): string {
    const variant = booked.relationships.servicePrice.data?.attributes.name;
    // Missing names are dropped before joining, so a service without a named variant reads
    // "Haircut", with no dash after it.
    return [booked.getRelationService()?.attributes.name, variant].filter(Boolean).join(' - ');
  }
}
