import { ChangeDetectionStrategy, Component, computed, inject, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Logger } from '../../core/log/logger';
import { fromCents, toCents, type Amount } from '../../core/money/money';
import { DateTimeService } from '../../core/time/date-time.service';
import { clockDigits } from '../../core/time/plain-time';
import type { JsonApiDocument } from '../../json-api/document';
import { RecordForm, type FormOutcome } from '../../kit/forms/record-form';
import type { Location } from '../../records/business/location';
import type { CashRegister } from '../../records/sales/cash-register';
import { PaymentsService, type Payment } from '../../records/sales/payment';
import type { PaymentCategory } from '../../records/sales/payment-category';
import type { PaymentMethod } from '../../records/sales/payment-method';
import type { Employee } from '../../records/staff/employee';
import { SessionService } from '../../session/session.service';
import { clockNow, paidAt } from './paid-at';

const required = Validators.required.bind(Validators);

/** Records what the business has spent. Users enter it above 0, the server keeps it below. */
@Component({
  selector: 'app-expense-form',
  standalone: false,
  templateUrl: './expense-form.component.html',
  styles: `
    .pair {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(200px, 1fr));
      gap: var(--space-16);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExpenseFormComponent extends RecordForm<Payment> implements OnInit {
  /** None for a new one. */
  readonly id = model<string | null>(null);

  override readonly thing = 'expense';
  protected override readonly logger = new Logger('ExpenseFormComponent');
  protected override readonly records = inject(PaymentsService);
  protected override readonly include = [
    'employee',
    'location',
    'currency',
    'cashRegister',
    'paymentCategory',
    'paymentMethod',
  ];
  private readonly dates = inject(DateTimeService);
  private readonly session = inject(SessionService);
  protected override readonly form = new FormGroup({
    amount: new FormControl<Amount>(null, [required, Validators.min(0)]),
    description: new FormControl<string | null>(null),
    cash_register: new FormControl<CashRegister | null>(null),
    cashier: new FormControl<Employee | null>(this.session.getEmployee() ?? null),
    location: new FormControl<Location | null>(this.session.location(), required),
    expense_type: new FormControl<PaymentCategory | null>(null),
    payment_method: new FormControl<PaymentMethod | null>(null, required),
    paid_at: new FormControl<string | null>(clockNow(this.dates), required),
  });
  protected readonly currency = computed(() => {
    const owner = this.stored() ?? this.session.business(false);
    return owner?.relationships.currency.data?.attributes.code.toUpperCase() ?? '';
  });

  ngOnInit(): void {
    const id = this.id();
    if (id) this.loadDataFromServer(id);
  }

  protected override fill({ attributes, relationships }: Payment): void {
    this.form.setValue({
      amount: fromCents(Math.abs(toCents(attributes.amount))),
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
    const { amount, description, paid_at, ...links } = this.form.getRawValue();
    payment.fillAttributes({
      amount: fromCents(-Math.abs(toCents(amount))),
      description,
      paid_at: paidAt(paid_at, this.dates),
    });
    const { relationships } = payment;
    relationships.business.data = this.session.business(false);
    relationships.employee.data = links.cashier;
    relationships.location.data = links.location;
    relationships.paymentCategory.data = links.expense_type;
    relationships.cashRegister.data = links.cash_register;
    relationships.paymentMethod.data = links.payment_method;
  }

  protected override finish(_outcome: FormOutcome, answer?: JsonApiDocument): void {
    this.save(answer);
  }
}
