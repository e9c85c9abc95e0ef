/*
 * Lists payments with nine filters and six ways to sort, and loads again when payments or sales
 * change. The base class drives the loading; this class gives it the filters, the query with its
 * reduced set of fields, and the service that sends the request. For each row it also works out
 * what the payment was for and opens the form that suits its type.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { DateFormats } from '../../../../core/time/date-formats.enum';
import type { BaseCollection } from '../../../../json-api/base-collection';
import { followChanges } from '../../../../json-api/record-changes';
import type { ListQuery } from '../../../../json-api/request';
import type { BaseFilter } from '../../../../kit/filters/base-filter';
import { DateRangeFilter } from '../../../../kit/filters/date-range.filter';
import { onlyDeletedFilter } from '../../../../kit/filters/list-filters';
import { EmployeeFilter, LocationFilter } from '../../../../kit/filters/record.filters';
import { SortOrderEnum } from '../../../../kit/filters/sort-option';
import { PaymentsService, type Payment } from '../../../../records/sales/payment';
import { SalesService } from '../../../../records/sales/sale';
import {
  CashRegisterFilter,
  PaymentCategoryFilter,
  PaymentMethodFilter,
  PaymentTypeFilter,
  RangeFilter,
} from '../../filters/report.filters';
import { RecordReport } from '../record-report';
import { paymentFields, paymentInclude } from './payment-query';

const { asc, desc } = SortOrderEnum;

/** All that came in and went out. */
@Component({
  selector: 'app-list',
  standalone: false,
  templateUrl: './payments-list.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentsListComponent extends RecordReport<Payment> {
  override readonly title = 'Last payments';
  protected override readonly include = paymentInclude;
  /**
   * Each field stands here twice, once for each direction, so a new field needs two entries to be
   * sortable both ways.
   */
  protected override readonly sorts = [
    { field: 'paid_at', order: asc, label: 'Date (asc)' },
    { field: 'paid_at', order: desc, label: 'Date (desc)' },
    { field: 'amount', order: asc, label: 'Amount (asc)' },
    { field: 'amount', order: desc, label: 'Amount (desc)' },
    { field: 'local_id', order: asc, label: 'Number (asc)' },
    { field: 'local_id', order: desc, label: 'Number (desc)' },
  ];
  protected readonly formats = DateFormats;
  private readonly payments = inject(PaymentsService);

  constructor() {
    super();
    // Sales are followed too because a row shows the number of the sale it paid. The services must
    // be injected here, while the constructor still offers an injection context.
    followChanges([this.payments, inject(SalesService)], () => this.load());
  }

  override applyFilters(): void {
    // Replaces the rule of RecordReport, which goes to the first page on desktops. Here both
    // layouts load without a query of their own; clearing the filters still asks for the first
    // page.
    this.load();
  }

  protected override createFilters(): BaseFilter[] {
    return [
      new PaymentTypeFilter(),
      new DateRangeFilter(),
      new RangeFilter().setLabel('Amount range'),
      new LocationFilter(),
      new EmployeeFilter(),
      new PaymentCategoryFilter(),
      new PaymentMethodFilter(),
      new CashRegisterFilter(),
      onlyDeletedFilter(),
    ];
  }

  protected override getQuery(): ListQuery {
    // The base query is spread first, so these fields replace any it brings along. The entry for
    // sales adds what paymentFields lacks, including the number that getSubject reads.
    return { ...super.getQuery(), fields: { ...paymentFields, sales: ['id', 'local_id', 'client'] } };
  }

  protected override request(query: ListQuery): Observable<BaseCollection<Payment>> {
    return this.payments.all(query);
  }

  protected openPayment(payment: Payment): void {
    void this.payments.openFormForPaymentType(payment);
  }

  /** What it paid, as a translation key and a number. An expense without a record behind it stands for itself. */
  protected getSubject({ id, relationships }: Payment): { key: string; number: unknown } {
    const { data: model } = relationships.model;
    if (!model?.id) return { key: 'expense', number: id };
    // Other types pass through unchanged and serve as the key themselves, so a new type of record
    // needs a translation under its own name.
    const key = model.type === 'commission-payments' ? 'commission-payment' : model.type;
    // A sale with number 57 gives the key "sales" and the number 57. If the record has no number,
    // the id is that of the payment, not of the record.
    return { key, number: model.attributes['local_id'] ?? id };
  }
}
