/*
 * Gives permissions a record type with just a name, and a data service that gets its requests from
 * the base class.
 */
import { Injectable } from '@angular/core';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';

export class Permission extends BaseResource {
  override attributes = {
    /** "v1.clients.read" */
    name: '',
  };
}

@Injectable({ providedIn: 'root' })
export class PermissionsService extends BaseService<Permission> {
  constructor() {
    super('permissions', Permission);
  }
}
