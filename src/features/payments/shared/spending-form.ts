/*
 * Gives the forms for outgoing money their common fields and copies what was entered into a
 * payment record. The form starts out from the session (its employee and location) and the current
 * time, and requires an amount, a location, a payment method and a time. A subclass supplies the
 * title, may override `findCurrency`, and has `writePayment` to turn the entries into attributes
 * and links.
 */
import { computed, Directive, inject, signal, type Signal } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { fromCents, toCents, type Amount } from '../../../core/money/money';
import { DateTimeService } from '../../../core/time/date-time.service';
import type { BaseResource } from '../../../json-api/base-resource';
import { RecordForm } from '../../../kit/forms/record-form';
import type { Location } from '../../../records/business/location';
import type { Currency } from '../../../records/currency';
import type { CashRegister } from '../../../records/sales/cash-register';
import type { Payment } from '../../../records/sales/payment';
import type { PaymentCategory } from '../../../records/sales/payment-category';
import type { PaymentMethod } from '../../../records/sales/payment-method';
import type { Employee } from '../../../records/staff/employee';
import { SessionService } from '../../../session/session.service';
import { clockNow, paidAt } from '../paid-at';

const required = Validators.required.bind(Validators);

/** Whatever pays money out: an expense, or a record around one. Users enter it above 0, the server keeps it below. */
@Directive()
export abstract class SpendingForm<Model extends BaseResource> extends RecordForm<Model> {
  /** A translation key. */
  protected abstract readonly title: Signal<string>;
  /** The name of whom the money is for, where that is settled. */
  protected readonly receiver: Signal<string | undefined> = signal(undefined);

  private readonly dates = inject(DateTimeService);
  private readonly session = inject(SessionService);
  /**
   * Has to stand below `dates` and `session`: fields are initialised in order, and three of the
   * controls take their first value from them.
   */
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
  /**
   * Goes through `findCurrency`, so an override in a subclass decides here too. Empty as long as
   * there is no currency.
   */
  protected readonly currency = computed(() => this.findCurrency()?.attributes.code.toUpperCase() ?? '');

  protected findCurrency(): Currency | null | undefined {
    return this.session.business(false)?.relationships.currency.data;
  }

  /**
   * `getRawValue` also reads disabled controls, so a field locked by a subclass still reaches the
   * payment.
   */
  protected writePayment(payment: Payment): void {
    const { amount, description, paid_at, ...links } = this.form.getRawValue();
    // The sign is forced, not flipped: 12.5 gives -12.5, and an amount that is already -12.5 stays
    // so.
    payment.fillAttributes({
      amount: fromCents(-Math.abs(toCents(amount))),
      description,
      paid_at: paidAt(paid_at, this.dates),
    });
    // The business has no control of its own, so it comes from the session.
    const { relationships } = payment;
    relationships.business.data = this.session.business(false);
    relationships.employee.data = links.cashier;
    relationships.location.data = links.location;
    relationships.paymentCategory.data = links.expense_type;
    relationships.cashRegister.data = links.cash_register;
    relationships.paymentMethod.data = links.payment_method;
  }
}
