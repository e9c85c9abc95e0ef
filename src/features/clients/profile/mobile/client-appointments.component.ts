/*
 * Shows one client's booked services page by page through a `PhoneList`, four to a page. Each page
 * comes from a query that is built anew with the current `clientId`. Any change told by the
 * appointments or appointment clients services loads the list again, while a change of clients
 * does so just for the kind `unknown`. The other methods lead away from the list, to an
 * appointment, to a visitor's profile or to the report.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { DateFormats } from '../../../../core/time/date-formats.enum';
import { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import { AppointmentsService } from '../../../../records/appointments/appointment';
import { AppointmentClientsService, type AppointmentClient } from '../../../../records/appointments/appointment-client';
import {
  AppointmentServicesService,
  type AppointmentService,
} from '../../../../records/appointments/appointment-service';
import { ClientsService } from '../../../../records/clients/client';
import { followChanges } from '../../../../json-api/record-changes';
import type { ListQuery } from '../../../../json-api/request';
import { PhoneList } from '../../../../kit/lists/phone-list';
import { injectClientReport } from './client-report';

/** The latest services that a client was booked into. The report has the rest. */
@Component({
  selector: 'vn-client-appointments',
  standalone: false,
  templateUrl: './client-appointments.component.html',
  styleUrl: './client-visits.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientAppointmentsComponent {
  readonly clientId = input.required<string>();

  protected readonly icons = IconsEnum;
  protected readonly formats = DateFormats;
  /**
   * The id is handed over as a function because a required input has no value yet while fields are
   * set up.
   */
  protected readonly navigationToAppointmentsReport = injectClientReport('appointments', () => this.clientId());
  /**
   * The arrow reads `service`, which is set further down, so it must not run before construction
   * is over.
   */
  protected readonly appointmentServices = new PhoneList<AppointmentService>((page) =>
    this.service.all(this.getAppointmentServicesQuery(page)),
  );
  private readonly service = inject(AppointmentServicesService);
  private readonly appointments = inject(AppointmentsService);
  private readonly clients = inject(ClientsService);

  constructor() {
    followChanges([this.appointments, inject(AppointmentClientsService)], () => this.loadAppointmentsFromServer());
    // A merge moves visits; what else is changed of a client leaves them alone.
    followChanges([this.clients], ({ kind }) => {
      if (kind === 'unknown') this.loadAppointmentsFromServer();
    });
  }

  loadAppointmentsFromServer(): void {
    this.appointmentServices.load();
  }

  protected openAppointment(id: string): void {
    void this.appointments.openAppointmentView(id);
  }

  /**
   * The click must not reach the elements around the name, or their own handlers would run as
   * well. The visitor needs a loaded `client` relationship, which the query asks for as
   * `clients.client`.
   */
  protected viewClient(event: Event, { relationships }: AppointmentClient): void {
    event.stopPropagation();
    void this.clients.openClientsView(relationships.client.data!.id);
  }

  /**
   * The price may be a number or text: 0, '0.00' and null all count as free, '12.50' does not.
   */
  protected isFree({ attributes }: AppointmentService): boolean {
    return !Number(attributes.price);
  }

  private getAppointmentServicesQuery(number: number): ListQuery {
    return {
      include: [
        ...['clients', 'employees', 'servicePrice', 'servicePrice.service', 'clients.client', 'clients.status'],
        ...['clients.sales', 'appointment', 'appointment.media', 'currency'],
      ],
      fields: {
        'appointment-services': [
          ...['appointment_id', 'start_at', 'end_at', 'price', 'note', 'appointment', 'clients', 'clients.status'],
          ...['employees', 'servicePrice', 'currency'],
        ],
        appointments: ['created_channel', 'deleted_at', 'local_id', 'media'],
        'service-prices': ['name', 'service'],
        services: ['name'],
        currencies: ['code'],
        employees: ['first_name', 'last_name'],
        clients: ['first_name', 'last_name', 'status'],
      },
      remotefilter: { client_id: this.clientId() },
      page: { number, size: 4 },
    };
  }
}
