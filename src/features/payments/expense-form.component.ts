/*
 * Edits a payment that records spending, or starts a new one. SpendingForm supplies the form and
 * the shared template; this class adds what is particular to stored payments. With an id, ngOnInit
 * asks for the record with its relationships, and fill spreads it over the form. On saving, write
 * leaves the record to writePayment, and finish hands the answer to save.
 */
import { ChangeDetectionStrategy, Component, computed, inject, model, type OnInit } from '@angular/core';
import { Logger } from '../../core/log/logger';
import { toCents } from '../../core/money/money';
import { clockDigits } from '../../core/time/plain-time';
import type { JsonApiDocument } from '../../json-api/document';
import type { FormOutcome } from '../../kit/forms/record-form';
import type { Currency } from '../../records/currency';
import { PaymentsService, type Payment } from '../../records/sales/payment';
import { fieldAmount } from './field-amount';
import { SpendingForm } from './shared/spending-form';

/** Records what the business has spent. */
@Component({
  selector: 'app-expense-form',
  standalone: false,
  templateUrl: './shared/spending-form.html',
  styleUrl: './shared/spending-form.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExpenseFormComponent extends SpendingForm<Payment> implements OnInit {
  /** None for a new one. */
  readonly id = model<string | null>(null);

  override readonly thing = 'expense';
  protected override readonly title = computed(() => (this.id() ? 'Edit expense' : 'New expense'));
  protected override readonly logger = new Logger('ExpenseFormComponent');
  protected override readonly records = inject(PaymentsService);
  /**
   * What fill and findCurrency read from the relationships, so a new field for a related record
   * needs its name here.
   */
  protected override readonly include = [
    'employee',
    'location',
    'currency',
    'cashRegister',
    'paymentCategory',
    'paymentMethod',
  ];

  ngOnInit(): void {
    const id = this.id();
    if (id) this.loadDataFromServer(id);
  }

  /**
   * A stored payment keeps its own currency, even if that is null. Only without a stored one does
   * the base class choose.
   */
  protected override findCurrency(): Currency | null | undefined {
    const payment = this.stored();
    return payment ? payment.relationships.currency.data : super.findCurrency();
  }

  /**
   * Spending is stored below 0 and shown above it: "-25.00" becomes -2500 cents, then 2500, then
   * 25 in the field. setValue throws if a control is left out, so the keys must match those of the
   * base form exactly. A relationship that is undefined becomes null, which is an empty field.
   */
  protected override fill({ attributes, relationships }: Payment): void {
    this.form.setValue({
      amount: fieldAmount(Math.abs(toCents(attributes.amount))),
      description: attributes.description,
      cash_register: relationships.cashRegister.data ?? null,
      cashier: relationships.employee.data ?? null,
      location: relationships.location.data ?? null,
      expense_type: relationships.paymentCategory.data ?? null,
      payment_method: relationships.paymentMethod.data ?? null,
      paid_at: clockDigits(attributes.paid_at),
    });
  }

  protected override write(payment: Payment): void {
    this.writePayment(payment);
  }

  /**
   * The outcome makes no difference here; the answer may be undefined.
   */
  protected override finish(_outcome: FormOutcome, answer?: JsonApiDocument): void {
    this.save(answer);
  }
}
