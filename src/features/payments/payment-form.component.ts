/*
 * Collects method, amount, time and cash register for one payment and hands the filled payment on
 * without sending it. The parent supplies the payment, the location and the sale's totals.
 * ngOnInit fills the form from a stored payment or suggests what is owed, and the computed sums
 * follow the totals and the typed amount in cents. Pressing the button runs submit, which starts
 * take: it checks the form, fills the record and passes it to save.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  model,
  signal,
  type OnInit,
} from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { fromCents, toCents, type Amount } from '../../core/money/money';
import { CurrentSession } from '../../core/session/current-session';
import { DateTimeService } from '../../core/time/date-time.service';
import { clockDigits } from '../../core/time/plain-time';
import { BaseModal } from '../../kit/dialogs/base-modal';
import { followed } from '../../kit/forms/followed';
import { FormService } from '../../kit/forms/form.service';
import type { Location } from '../../records/business/location';
import type { CashRegister } from '../../records/sales/cash-register';
import { PaymentsService, type Payment } from '../../records/sales/payment';
import type { PaymentMethod } from '../../records/sales/payment-method';
import { fieldAmount } from './field-amount';
import { clockNow, paidAt } from './paid-at';

const required = Validators.required.bind(Validators);

/** Takes one payment of a sale. It is saved together with the sale. */
@Component({
  selector: 'app-payment-form',
  standalone: false,
  templateUrl: './payment-form.component.html',
  styleUrl: './payment-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentFormComponent extends BaseModal implements OnInit {
  /** None for a new payment. */
  readonly payment = model<Payment | null>(null);
  readonly location = model<Location | null>(null);
  /** Of the sale. The balance is below 0 while money is owed. */
  readonly totals = model<{ total: Amount; balance: Amount } | null>(null);

  private readonly dates = inject(DateTimeService);
  /**
   * The dates service must stand above, as clockNow needs it right here. Validators.min accepts an
   * empty field, so the amount is also required.
   */
  protected readonly form = new FormGroup({
    method: new FormControl<PaymentMethod | null>(null, required),
    amount: new FormControl<Amount>(null, [required, Validators.min(0.01)]),
    paid_at: new FormControl<string | null>(clockNow(this.dates)),
    cash_register: new FormControl<CashRegister | null>(null),
  });
  /** In cents, as all sums here. */
  private readonly former = computed(() => toCents(this.payment()?.attributes.amount));
  /**
   * For a stored payment this is the total without it: 100 less 30 gives 70. For a new one it is
   * the balance, with its sign.
   */
  protected readonly remainingAmount = computed(() => {
    const { total, balance } = this.totals() ?? {};
    return fromCents(this.payment() ? toCents(total) - this.former() : toCents(balance));
  });
  /** The balance that the sale would have. */
  protected readonly totalLeft = computed(() => {
    // A computed follows only signals, so the amount is read through followed. The balance already
    // counts the stored payment, which is therefore taken out before the typed amount goes in: -50
    // with a former 20 and a typed 30 gives -40. An amount that yields no number counts as 0.
    const { value } = followed(this.form.controls.amount);
    return fromCents(toCents(this.totals()?.balance) - this.former() + (toCents(value) || 0));
  });

  /** For the button. */
  protected readonly taking = signal<Promise<void> | null>(null);

  private readonly payments = inject(PaymentsService);
  private readonly forms = inject(FormService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly business = inject(CurrentSession).business;

  ngOnInit(): void {
    const payment = this.payment();
    // A balance of -50 means 50 is owed. A balance of 0 or above suggests 0, which the form
    // rejects until an amount is entered.
    const owed = -Math.min(toCents(this.totals()?.balance), 0);
    if (!payment) return this.form.controls.amount.setValue(fieldAmount(owed));
    const { attributes, relationships } = payment;
    // setValue needs all four controls, so a new control has to be added here as well.
    this.form.setValue({
      method: relationships.paymentMethod.data ?? null,
      amount: attributes.amount,
      paid_at: clockDigits(attributes.paid_at),
      cash_register: relationships.cashRegister.data ?? null,
    });
  }

  /**
   * The promise is kept, not awaited, so that the template can follow it while the payment is
   * being taken.
   */
  protected submit(): void {
    this.taking.set(this.take());
  }

  private async take(): Promise<void> {
    // A check that fails with an error counts as invalid, so the payment stays untouched and the
    // dialog stays open at the first fault.
    const isValid = await this.forms.isValid(this.form).catch(() => false);
    if (!isValid) return this.forms.showFirstFault(this.element);
    // A stored payment is changed in place; a new record is made only once the form has passed.
    const payment = this.payment() ?? this.payments.new();
    const { method, amount, paid_at, cash_register } = this.form.getRawValue();
    // With the time field emptied, paidAt takes the business's clock at this moment, not at the
    // opening of the form.
    payment.fillAttributes({ amount, paid_at: paidAt(paid_at, this.dates) });
    // Business and location come from the session and the parent, not from the form, and are set
    // again on every edit.
    const { relationships } = payment;
    relationships.paymentMethod.data = method;
    relationships.business.data = this.business();
    relationships.location.data = this.location();
    relationships.cashRegister.data = cash_register;
    this.save(payment);
  }
}
