import { inject, Injectable } from '@angular/core';
import { PermissionsEnum } from '../core/enums/permissions.enum';
import { BaseResource } from './base-resource';
import { BaseService } from './base-service';
import type { Business } from './business';
import { comingScreen } from './coming-screen';
import { centred, DialogOpener } from './dialog-opener';
import type { Employee } from './employee';
import { toOne } from './json-api/relationships';
import type { Payment } from './payment';
import { PermissionCheck, type PermissionRule } from './permission-check';

/** Pays an employee what he has earned. */
export class CommissionPayment extends BaseResource {
  override relationships = {
    payment: toOne<Payment>(),
    recipient: toOne<Employee>(),
    business: toOne<Business>(),
  };
}

const createRule: PermissionRule = {
  needs: [PermissionsEnum.commissionPaymentsCreate],
  refusal: 'You`re not allowed to create commission payments.',
};

@Injectable({ providedIn: 'root' })
export class CommissionPaymentsService extends BaseService<CommissionPayment> {
  private readonly dialogs = inject(DialogOpener);
  private readonly permissions = inject(PermissionCheck);

  constructor() {
    super('commission-payments', CommissionPayment);
  }

  openForm(employee: Employee): Promise<void> {
    return this.dialogs.open({
      isAllowed: () => this.permissions.isAllowed([createRule]),
      // The screen takes part in the payments: their module comes first.
      screen: comingScreen('PaymentsModule and CommissionsModule', 'PayFormComponent'),
      inputs: { employee },
      options: centred('md'),
    });
  }
}
