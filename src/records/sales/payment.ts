import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import type { CashRegister } from './cash-register';
import type { Currency } from '../currency';
import { DialogOpener, plain, sliding } from '../../kit/dialogs/dialog-opener';
import { toCents, type Amount } from '../../core/money/money';
import { dayOf } from '../../core/time/plain-time';
import type { Employee } from '../staff/employee';
import { toOne } from '../../json-api/relationships';
import type { Location } from '../business/location';
import type { PaymentCategory } from './payment-category';
import type { PaymentMethod } from './payment-method';
import { SalesService } from './sale';

/** Pays a sale, or is an expense of the business. */
export class Payment extends BaseResource {
  override attributes = {
    /** Below 0 for an expense. */
    amount: 0 as Amount,
    description: '' as string | null,
    /** Clock digits of the business, marked as UTC. */
    paid_at: '',
    /** The server sets it. */
    payment_type: '',
    reference: '' as string | null,
    /** The number within the business. */
    local_id: 0,
    deleted_at: '' as string | null,
  };
  override relationships = {
    currency: toOne<Currency>(),
    paymentMethod: toOne<PaymentMethod>(),
    /** What kind of expense it is. */
    paymentCategory: toOne<PaymentCategory>(),
    location: toOne<Location>(),
    /** The cashier. */
    employee: toOne<Employee>(),
    business: toOne<Business>(),
    cashRegister: toOne<CashRegister>(),
    /** The sale that it pays. */
    model: toOne<BaseResource>(),
  };
}

const payments = () => import('../../features/payments/payments.module');

@Injectable({ providedIn: 'root' })
export class PaymentsService extends BaseService<Payment> {
  private readonly dialogs = inject(DialogOpener);
  private readonly sales = inject(SalesService);

  constructor() {
    super('payments', Payment);
  }

  /** Those of the same day. */
  protected override newestLike({ attributes, relationships }: Payment): Observable<{ data: readonly Payment[] }> {
    const day = dayOf(attributes.paid_at);
    return this.all({
      fields: { payments: ['amount', 'description', 'paid_at', 'paymentCategory', 'paymentMethod'] },
      include: ['paymentCategory', 'paymentMethod'],
      remotefilter: { business_id: relationships.business.data?.id, date_from: day, date_to: day },
    });
  }

  protected override isOftenAlike(): boolean {
    return true;
  }

  /** Forms send expenses alone: what a sale brought is none. */
  protected override mayBecome(_record: Payment, { attributes }: Payment): boolean {
    return toCents(attributes.amount) < 0;
  }

  /** `totals` are those of the sale. Resolves with nothing when the user deleted the payment. */
  openSalePaymentForm(
    payment: Payment | null,
    location: Location | null,
    totals: { total: Amount; balance: Amount } | null,
  ): Promise<Payment | undefined> {
    return this.dialogs.open({
      modules: [payments],
      screen: () => payments().then(({ PaymentFormComponent }) => PaymentFormComponent),
      inputs: { payment, location, totals },
      options: sliding,
    });
  }

  /** Resolves with the saved expense, or with nothing after it was deleted or restored. */
  openExpensePaymentForm(id: string | null = null): Promise<Payment | undefined> {
    return this.dialogs.open({
      modules: [payments],
      screen: () => payments().then(({ ExpenseFormComponent }) => ExpenseFormComponent),
      inputs: { id },
      options: plain,
    });
  }

  /** Opens the sale that the payment pays, or the expense that it is. */
  openFormForPaymentType(payment: Payment): Promise<unknown> {
    const { data: model } = payment.relationships.model;
    return model?.type === 'sales' ? this.sales.openSaleForm(model.id) : this.openExpensePaymentForm(payment.id);
  }
}
