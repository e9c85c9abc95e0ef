/*
 * Describes a payout of commissions as a record linked to its payment, recipient and business, and
 * gives the service that handles such records. The service overrides hooks of its base class, one
 * of which looks up earlier payouts that resemble a given one. It also opens the form for paying
 * an employee, handing the dialog opener a permission check along with the screen.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { PermissionsEnum } from '../staff/permissions.enum';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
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

/**
 * Both imports run only when called, so neither feature loads together with this service. Calling
 * one again yields the same module.
 */
const payments = () => import('../../features/payments/payments.module');
const commissions = () => import('../../features/commissions/commissions.module');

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

  protected override isOftenAlike(): boolean {
    return true;
  }

  protected override mayBecome(): boolean {
    return true;
  }

  /** Those of the same recipient. */
  protected override newestLike({
    relationships,
  }: CommissionPayment): Observable<{ data: readonly CommissionPayment[] }> {
    // Narrowed to the same business and the same employee. A relationship without data leaves its
    // id undefined here.
    return this.all({
      include: ['payment'],
      remotefilter: {
        business_id: relationships.business.data?.id,
        employee_id: relationships.recipient.data?.id,
      },
    });
  }

  openForm(employee: Employee): Promise<void> {
    return this.dialogs.open({
      // Passed as a function, so the permission is looked up when the opener asks and not when its
      // options are built.
      isAllowed: () => this.permissions.isAllowed([createRule]),
      // The form's labels are those of expenses.
      modules: [payments, commissions],
      // The component comes from the commissions module; the payments module is listed above it
      // for the dialog's use.
      screen: () => commissions().then(({ PayFormComponent }) => PayFormComponent),
      inputs: { employee },
      options: centred('md'),
    });
  }
}
