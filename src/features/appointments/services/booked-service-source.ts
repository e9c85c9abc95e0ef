import { inject, Injectable } from '@angular/core';
import { filter, map, type Observable } from 'rxjs';
import { addMinutes } from '../../../core/time/plain-time';
import { AppointmentServicesService, type AppointmentService } from '../../../records/appointments/appointment-service';
import type { Employee } from '../../../records/staff/employee';
import type { Resource } from '../../../records/services/resource';
import { ServicePricesService, type ServicePrice } from '../../../records/services/service-price';
import { CalendarSettingsService } from '../../calendar/shared/calendar-settings.service';
import { bookedServiceQuery, servicePriceQuery } from './appointment-service-form.queries';

/** What a booked service starts from: the price list, and what was picked on the calendar. */
@Injectable({ providedIn: 'root' })
export class BookedServiceSource {
  private readonly bookedServices = inject(AppointmentServicesService);
  private readonly prices = inject(ServicePricesService);
  private readonly calendar = inject(CalendarSettingsService);

  /** The price with everybody and everything that its service offers. Of a saved booking the server knows them best. */
  readPrice(priceId: string, booked?: AppointmentService): Observable<ServicePrice> {
    if (!booked?.id || hasChoices(booked)) {
      return this.prices.get(priceId, servicePriceQuery).pipe(filter(({ loaded }) => loaded));
    }
    return this.bookedServices.get(booked.id, bookedServiceQuery).pipe(
      filter(({ loaded }) => loaded),
      map(({ relationships }) => relationships.servicePrice.data!),
    );
  }

  /** `endsAt` is where the service before it ends. */
  create({ attributes, relationships }: ServicePrice, endsAt?: string): AppointmentService {
    const booked = this.bookedServices.new();
    const { extra_time_type, extra_time_duration } = relationships.service.data?.attributes ?? {};
    // The calendar gives the digits that were picked, whatever zone the device is in.
    const start = addMinutes(endsAt || this.calendar.getAssembledDateTime().format('YYYY-MM-DDTHH:mm'), 0);
    const { duration, price, price_type } = attributes;
    const values = { duration, price, price_type, extra_time_type, extra_time_duration };
    Object.assign(booked.attributes, { start_at: start, start_at_input: start, ...values });
    return booked;
  }

  /** The column that was clicked, when it is of that type. */
  picked(type: 'employees'): Employee[];
  picked(type: 'resources'): Resource[];
  picked(type: string): (Employee | Resource)[] {
    const column = this.calendar.datePickedResource;
    return column?.type === type ? [column] : [];
  }
}

function hasChoices(booked: AppointmentService): boolean {
  const service = booked.getRelationService()?.relationships;
  return !!service?.employees.data.length && !!service.resources.data.length;
}
