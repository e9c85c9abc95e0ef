import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { ExtraTimeTypeEnum } from '../services/extra-time-type.enum';
import type { Appointment } from './appointment';
import type { AppointmentClient } from './appointment-client';
import type { AppointmentStatus } from './appointment-status';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import type { Currency } from '../currency';
import type { Employee } from '../staff/employee';
import type { Location } from '../business/location';
import { toMany, toOne } from '../../json-api/relationships';
import type { Resource } from '../services/resource';
import type { Sale } from '../sales/sale';
import type { Service } from '../services/service';
import { ServicePricesService, type PriceType, type ServicePrice } from '../services/service-price';

/** One service booked in an appointment. */
export class AppointmentService extends BaseResource {
  override attributes = {
    /** Clock digits of the business, marked as UTC. */
    start_at: '',
    end_at: '',
    /** The start as it was entered; screens show this one. */
    start_at_input: '',
    extra_time_type: '' as ExtraTimeTypeEnum | '',
    /** Minutes. */
    extra_time_duration: '' as string | number,
    /** Minutes. */
    duration: 0,
    price: 0 as number | string,
    price_type: '' as PriceType | '',
    appointment_id: '',
    note: '',
    /** The price follows the price list instead of being entered by hand. */
    auto_calculate: true,
  };
  override relationships = {
    employees: toMany<Employee>(),
    servicePrice: toOne<ServicePrice>(),
    resources: toMany<Resource>(),
    clients: toMany<AppointmentClient>(),
    appointment: toOne<Appointment>(),
    business: toOne<Business>(),
    currency: toOne<Currency>(),
  };

  /** What stands behind the booked price; nothing while that is not loaded. */
  getRelationService(): Service | null | undefined {
    return this.relationships.servicePrice.data?.relationships.service.data;
  }

  /** Every client has paid. */
  isPaid(): boolean {
    const clients = this.relationships.clients.data;
    return clients.length > 0 && clients.every((client) => client.isPaid());
  }

  /** Every client has cancelled. */
  isCancelled(): boolean {
    const clients = this.relationships.clients.data;
    return clients.length > 0 && clients.every((client) => client.isCancelled());
  }

  getClientById(clientId: string): AppointmentClient | null {
    const clients = this.relationships.clients.data;
    return clients.find(({ relationships }) => relationships.client.data?.id === clientId) ?? null;
  }

  clientStatusById(clientId: string): AppointmentStatus | null {
    return this.getClientById(clientId)?.relationships.status.data ?? null;
  }

  getSaleByClient(clientId: string): Sale | null {
    return this.getClientById(clientId)?.getSale() ?? null;
  }
}

function groupByAppointment(booked: readonly AppointmentService[]): Appointment[] {
  const appointments = new Set(booked.flatMap(({ relationships }) => relationships.appointment.data ?? []));
  for (const appointment of appointments) {
    const services = booked.filter(({ relationships }) => relationships.appointment.data === appointment);
    Object.assign(appointment.relationships.services, { data: services, built: true });
    appointment.relationships.clients = services[0]!.relationships.clients;
  }
  return [...appointments];
}

function takesPlace({ relationships: { clients } }: Appointment): boolean {
  return !clients.data.length || clients.data.some((client) => !client.isCancelled());
}

/** Colleagues may have confirmed a visit since: by its status nobody would recognise it. */
function withoutStatus(appointment: Appointment): Appointment {
  for (const { relationships } of appointment.relationships.clients.data) relationships.status = toOne();
  return appointment;
}

@Injectable({ providedIn: 'root' })
export class AppointmentServicesService extends BaseService<AppointmentService> {
  private readonly prices = inject(ServicePricesService);

  constructor() {
    super('appointment-services', AppointmentService);
  }

  /** What is booked at a location on a day, as far as the booked services tell, and not cancelled by all its clients. */
  getAppointments(day: string, location?: Location | null): Observable<{ data: Appointment[] }> {
    const rows = this.all({
      remotefilter: { location_id: location?.id, between: [`${day}T00:00:00.000Z`, `${day}T23:59:59.999Z`] },
      page: { number: 1, size: 1000 },
      include: ['appointment', 'servicePrice', 'employees', 'clients.client', 'clients.status'],
    });
    return rows.pipe(map(({ data }) => ({ data: groupByAppointment(data).filter(takesPlace).map(withoutStatus) })));
  }

  /** "From 25.50 EUR", in the business's currency unless another is given. */
  getPriceWithType(appointmentService: AppointmentService, currency: Currency | null = null): string {
    return this.prices.getPriceWithType(appointmentService, currency);
  }
}
