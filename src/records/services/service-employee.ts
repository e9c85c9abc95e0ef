import { Injectable } from '@angular/core';
import { BaseResource } from './base-resource';
import { BaseService } from './base-service';
import type { Employee } from './employee';
import { toOne } from './json-api/relationships';

/** Somebody performs a service. */
export class ServiceEmployee extends BaseResource {
  override relationships = { employee: toOne<Employee>() };
}

@Injectable({ providedIn: 'root' })
export class ServiceEmployeesService extends BaseService<ServiceEmployee> {
  constructor() {
    super('service-employees', ServiceEmployee);
  }
}
