/*
 * Links an employee to a booked service together with the commission and its currency, and binds
 * that record class to its own server resource.
 */
import { Injectable } from '@angular/core';
import type { AppointmentService } from './appointment-service';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Currency } from '../currency';
import type { Employee } from '../staff/employee';
import { toOne } from '../../json-api/relationships';

/** One employee's part in a booked service, and what it earned. */
export class AppointmentServiceEmployee extends BaseResource {
  /**
   * The amount is text, so `+` would join rather than add: '1.50' + '2.00' gives '1.502.00'.
   * Convert it before any sum.
   */
  override attributes = { commission_amount: '' };
  override relationships = {
    currency: toOne<Currency>(),
    appointmentService: toOne<AppointmentService>(),
    employee: toOne<Employee>(),
  };
}

@Injectable({ providedIn: 'root' })
export class AppointmentServiceEmployeesService extends BaseService<AppointmentServiceEmployee> {
  constructor() {
    super('appointment-service-employees', AppointmentServiceEmployee);
  }
}
