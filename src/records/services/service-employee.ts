/*
 * Links a service to an employee through a record of its own, and registers the service that
 * handles such links.
 */
import { Injectable } from '@angular/core';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Employee } from '../staff/employee';
import { toOne } from '../../json-api/relationships';

/** Somebody performs a service. */
export class ServiceEmployee extends BaseResource {
  /**
   * The employee may be missing: Service.getActiveEmployees skips such entries.
   */
  override relationships = { employee: toOne<Employee>() };
}

@Injectable({ providedIn: 'root' })
export class ServiceEmployeesService extends BaseService<ServiceEmployee> {
  constructor() {
    super('service-employees', ServiceEmployee);
  }
}
