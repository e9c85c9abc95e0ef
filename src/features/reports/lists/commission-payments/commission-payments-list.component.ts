/*
 * Lists payouts to employees together with the payment behind each. getQuery() narrows the fields
 * that the server sends, request() copies the deletion date of the payment onto its payout, and
 * getDetails() turns a payment into labelled lines. Changes to payouts, payments or sales reload
 * the rows, as all three can alter what they show.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { tap, type Observable } from 'rxjs';
import type { BaseCollection } from '../../../../json-api/base-collection';
import { followChanges } from '../../../../json-api/record-changes';
import type { ListQuery } from '../../../../json-api/request';
import type { BaseFilter } from '../../../../kit/filters/base-filter';
import { DateRangeFilter } from '../../../../kit/filters/date-range.filter';
import { EmployeeFilter } from '../../../../kit/filters/record.filters';
import { CommissionPaymentsService, type CommissionPayment } from '../../../../records/commissions/commission-payment';
import { PaymentsService, type Payment } from '../../../../records/sales/payment';
import { SalesService } from '../../../../records/sales/sale';
import { EndlessReport } from '../endless-report';
import { paymentFields, paymentInclude } from '../payments/payment-query';

/**
 * One labelled line about a payment, as getDetails() builds it.
 */
interface Detail {
  /** A translation key. */
  label: string;
  /**
   * Undefined when the payment lacks that record; getDetails() then drops the line.
   */
  text: string | undefined;
  /** Six hexadecimal digits. */
  color?: string;
}

/** The payouts that employees have got. */
@Component({
  selector: 'app-commissions-list',
  standalone: false,
  templateUrl: './commission-payments-list.component.html',
  styleUrl: './commission-payments-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CommissionPaymentsListComponent extends EndlessReport<CommissionPayment> {
  override readonly title = 'Paid commissions';
  /**
   * The payments report's own paths are reused one level deeper: a path "employee" there would
   * become "payment.employee" here, so getDetails() finds the related records.
   */
  protected override readonly include = ['recipient', 'payment', ...paymentInclude.map((name) => `payment.${name}`)];
  /** In English everywhere, by the business's clock. */
  protected readonly dayPattern = 'MMM d, y';
  private readonly payouts = inject(CommissionPaymentsService);
  private readonly payments = inject(PaymentsService);

  constructor() {
    super();
    // inject() works here because a constructor runs in an injection context; inside the callback,
    // which runs later, it would throw.
    followChanges([this.payouts, this.payments, inject(SalesService)], () => this.reload());
  }

  protected override createFilters(): BaseFilter[] {
    return [new DateRangeFilter(), new EmployeeFilter()];
  }

  protected override getQuery(): ListQuery {
    // In JSON:API a list of fields covers relationships as well as attributes, so payment and
    // recipient have to be named or the server may leave them out. The fields of the payment's own
    // records come from paymentFields.
    return { ...super.getQuery(), fields: { 'commission-payments': ['payment', 'recipient'], ...paymentFields } };
  }

  protected override request(query: ListQuery): Observable<BaseCollection<CommissionPayment>> {
    // The rows are marked before they reach the list, so their first rendering already knows which
    // are deleted.
    return this.payouts.all(query).pipe(tap(({ data }) => data.forEach(markDeleted)));
  }

  protected openPayment({ relationships }: CommissionPayment): void {
    const payment = relationships.payment.data;
    // A payout without a payment has nothing to open, and the call does nothing.
    if (payment) void this.payments.openFormForPaymentType(payment);
  }

  protected getDetails({ relationships }: Payment): Detail[] {
    const { employee, cashRegister, location, paymentCategory: kind, paymentMethod: method } = relationships;
    // The order here is the order of the lines. A payment with just a location and a method gives
    // two lines, as those with no text or an empty one are filtered out. The color goes with the
    // name of the category and is dropped with it.
    return [
      { label: 'Cashier', text: employee.data?.names() },
      { label: 'Register', text: cashRegister.data?.attributes.name },
      { label: 'Location', text: location.data?.attributes.name },
      { label: 'Type', text: kind.data?.attributes.name, color: kind.data?.attributes.color },
      { label: 'Payment method', text: method.data?.attributes.name },
    ].filter(({ text }) => text);
  }
}

/** A payout has no attributes of its own: it is deleted when its payment is, and its row shows that as any other. */
function markDeleted({ attributes, relationships }: CommissionPayment): void {
  // Changes the record in place. Without a payment the value is undefined, so the row doesn't
  // count as deleted.
  attributes['deleted_at'] = relationships.payment.data?.attributes.deleted_at;
}
