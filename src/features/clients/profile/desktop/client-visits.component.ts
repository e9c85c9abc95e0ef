/*
 * Fills a table with the booked services of one client and opens the appointment behind a row. The
 * full query is built once, on init, and goes to the list with the first load; the list then calls
 * the service with the query it has put together. Changes to appointments or their clients trigger
 * another load without a new query.
 */
import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { DateFormats } from '../../../../core/time/date-formats.enum';
import { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import { CurrentSession } from '../../../../core/session/current-session';
import { AppointmentsService } from '../../../../records/appointments/appointment';
import { AppointmentClientsService } from '../../../../records/appointments/appointment-client';
import {
  AppointmentServicesService,
  type AppointmentService,
} from '../../../../records/appointments/appointment-service';
import { followChanges } from '../../../../json-api/record-changes';
import type { ListQuery } from '../../../../json-api/request';
import { DesktopList } from '../../../../kit/lists/desktop-list';

/** Every service that a client was booked into, with filters of its own that nothing remembers. */
@Component({
  selector: 'vn-client-visits',
  standalone: false,
  templateUrl: './client-visits.component.html',
  styleUrl: './client-visits.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientVisitsComponent implements OnInit {
  readonly clientId = input.required<string>();

  protected readonly icons = IconsEnum;
  protected readonly formats = DateFormats;
  /**
   * The arrow function puts off reading the service, which is a field set only after this one.
   */
  protected readonly appointments = new DesktopList<AppointmentService>({}, (query) => this.service.all(query));
  private readonly service = inject(AppointmentServicesService);
  private readonly appointmentsService = inject(AppointmentsService);
  private readonly session = inject(CurrentSession);

  constructor() {
    // Called without the change itself, so any change in the two services reloads, whichever
    // client it concerns.
    followChanges([this.appointmentsService, inject(AppointmentClientsService)], () => this.loadAppointments());
  }

  ngOnInit(): void {
    // Not in the constructor, because the query reads clientId, and a required input throws until
    // it has been set.
    this.loadAppointments(this.createAppointmentsQuery());
  }

  protected loadAppointments(query?: ListQuery): void {
    this.appointments.load(query);
  }

  protected openView({ attributes }: AppointmentService): void {
    // Goes by the appointment's id and not by that of the row, which stands for a service within
    // it.
    void this.appointmentsService.openAppointmentView(attributes.appointment_id);
  }

  /** The table adds the page, and the filters beside it what the user looks for. */
  private createAppointmentsQuery(): ListQuery {
    // A new attribute for the table goes into fields under its type. A related record also needs
    // its path in include: the service's name takes 'service' among the fields of service-prices
    // and 'servicePrice.service' below. Without a business in the session, business_id is
    // undefined.
    return {
      fields: {
        'appointment-services': [
          ...['start_at', 'appointment_id', 'price', 'note', 'servicePrice', 'employees', 'clients', 'currency'],
          'appointment',
        ],
        currency: ['code'],
        media: ['url', 'conversions'],
        employees: ['first_name', 'last_name', 'avatar'],
        services: ['name'],
        'service-prices': ['name', 'service'],
        'appointment-clients': ['sales', 'client', 'status', 'cancellation_reason'],
        client: ['first_name'],
        sales: ['balance'],
        appointments: ['private_note', 'media'],
      },
      include: [
        ...['currency', 'clients', 'clients.sales', 'clients.client', 'clients.status', 'employees'],
        ...['employees.avatar', 'servicePrice', 'servicePrice.service', 'appointment', 'appointment.media'],
      ],
      remotefilter: { business_id: this.session.business()?.id, client_id: this.clientId() },
    };
  }
}
