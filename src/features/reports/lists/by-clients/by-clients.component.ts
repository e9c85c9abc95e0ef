/*
 * Lists the clients of appointments, with filters for payment, status and booking source among
 * others. The inherited start() hands createFilters() and the sort options to the filters, and the
 * query built from them reaches the server through request(). The other methods work on the
 * appointment related to a row: they open it, tell its booking channel and work out its price. A
 * change to an appointment loads the list again.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { Logger } from '../../../../core/log/logger';
import { DateFormats } from '../../../../core/time/date-formats.enum';
import type { BaseCollection } from '../../../../json-api/base-collection';
import { followChanges } from '../../../../json-api/record-changes';
import type { ListQuery } from '../../../../json-api/request';
import type { BaseFilter } from '../../../../kit/filters/base-filter';
import { SelectFilter } from '../../../../kit/filters/choice.filters';
import { DateRangeFilter } from '../../../../kit/filters/date-range.filter';
import {
  AppointmentStatusFilter,
  ClientFilter,
  EmployeeFilter,
  LocationFilter,
} from '../../../../kit/filters/record.filters';
import { SortOrderEnum } from '../../../../kit/filters/sort-option';
import { AppointmentsService, type Appointment } from '../../../../records/appointments/appointment';
import { AppointmentClientsService, type AppointmentClient } from '../../../../records/appointments/appointment-client';
import { CreatedChannelEnum } from '../../../../records/appointments/created-channel.enum';
import { bookingSourceFilter, serviceCategoryFilter, ServiceFilter } from '../../filters/report.filters';
import { RecordReport } from '../record-report';

/**
 * The values go to the server as paid_status and the labels are for the user. The entry with null
 * stands for no particular status.
 */
const paidStatuses = [
  { value: 'unpaid', label: 'Unpaid' },
  { value: 'partial-paid', label: 'Partial paid' },
  { value: 'paid', label: 'Paid' },
  { value: 'refund', label: 'Refund' },
  { value: 'void', label: 'Void' },
  { value: null, label: 'All' },
];

/** Who took part in which appointment: one row for each client of it. */
@Component({
  selector: 'app-by-clients',
  standalone: false,
  templateUrl: './by-clients.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ByClientsComponent extends RecordReport<AppointmentClient> {
  override readonly title = 'Appointments by Clients';
  /**
   * The last path reaches through the appointment to its booked services, whose price_type
   * getPrice() checks, and on to the service behind the price of each.
   */
  protected override readonly include = [
    'client.user',
    'status',
    'referralSource',
    'appointment.currency',
    'appointment.services.servicePrice.service',
  ];
  /**
   * Two entries for each field, one per direction. The inherited start() reads them in ngOnInit,
   * when the fields of this class have their values; the constructor of the base class would still
   * see its own null.
   */
  protected override readonly sorts = [
    { field: 'client_names', order: SortOrderEnum.asc, label: 'Client names (asc)' },
    { field: 'client_names', order: SortOrderEnum.desc, label: 'Client names (desc)' },
    { field: 'appointment_amount', order: SortOrderEnum.asc, label: 'Appointment amount (asc)' },
    { field: 'appointment_amount', order: SortOrderEnum.desc, label: 'Appointment amount (desc)' },
    { field: 'service_start_at', order: SortOrderEnum.asc, label: 'Service start at (asc)' },
    { field: 'service_start_at', order: SortOrderEnum.desc, label: 'Service start at (desc)' },
  ];

  protected readonly formats = DateFormats;
  private readonly logger = new Logger('Appointment ByClientsComponent');
  private readonly visits = inject(AppointmentClientsService);
  private readonly appointments = inject(AppointmentsService);

  constructor() {
    super();
    // Starts over from getQuery() instead of repeating the last query of the table, so a change to
    // an appointment leads back to the first page.
    followChanges([this.appointments], () => this.load());
  }

  protected override createFilters(): BaseFilter[] {
    // SelectFilter is a general filter: its parameter name, label and options are set here, while
    // the others in the list come with their own setup.
    return [
      new SelectFilter().setParameterName('paid_status').setLabel('Paid status').setOptions(paidStatuses),
      new DateRangeFilter(),
      new LocationFilter(),
      serviceCategoryFilter(),
      new ServiceFilter(),
      new EmployeeFilter(),
      new ClientFilter(),
      new AppointmentStatusFilter(),
      bookingSourceFilter(),
    ];
  }

  protected override request(query: ListQuery): Observable<BaseCollection<AppointmentClient>> {
    return this.visits.all(query);
  }

  protected open({ relationships }: AppointmentClient): void {
    const appointment = relationships.appointment.data;
    // A row can lack its appointment, and then there is nothing to open.
    if (!appointment) return;
    // A rejected promise is taken as the view being closed and logged at debug level; without the
    // catch it would surface as an unhandled rejection.
    this.appointments.openAppointmentView(appointment.id).catch((err: unknown) => this.logger.debug('closed', err));
  }

  /**
   * Needs an appointment, so a caller has to check for a missing one first. String() turns the
   * enum value into text, as the strict comparison requires.
   */
  protected isOnline(appointment: Appointment): boolean {
    return appointment.attributes.created_channel === String(CreatedChannelEnum.SharedMobileApplication);
  }

  /** Nothing with a price may be booked. */
  protected getPrice(appointment: Appointment): ReturnType<Appointment['getAppointmentPrice']> | null {
    // One service with a price_type is enough: of two booked services with one priced, the
    // appointment gives its price. If none has one, or no service is booked at all, the result is
    // null, which differs from a price of zero.
    const hasPrice = appointment.relationships.services.data.some(({ attributes }) => attributes.price_type);
    return hasPrice ? appointment.getAppointmentPrice() : null;
  }
}
