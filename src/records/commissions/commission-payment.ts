import { inject, Injectable } from '@angular/core';
import { PermissionsEnum } from '../staff/permissions.enum';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import { comingScreen } from '../../kit/dialogs/coming-screen';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import type { Employee } from '../staff/employee';
import { toOne } from '../../json-api/relationships';
import type { Payment } from '../sales/payment';
import { PermissionCheck, type PermissionRule } from '../staff/permission-check';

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
