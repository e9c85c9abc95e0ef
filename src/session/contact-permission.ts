import { inject } from '@angular/core';
import { PermissionsEnum } from '../records/staff/permissions.enum';
import { SessionService } from './session.service';

/** Whether the user may see phone numbers and e-mail addresses of clients. Screens ask once, in a field. */
export function injectContactPermission(): boolean {
  return inject(SessionService).hasPermission(PermissionsEnum.clientsSensitiveInformation);
}
