import { ChangeDetectionStrategy, Component, computed, inject, model, signal, type OnInit } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { fromCents, toCents, type Amount } from '../../../core/money/money';
import { CurrentSession } from '../../../core/session/current-session';
import { ToastService } from '../../../core/toast/toast.service';
import { refuse } from '../../../kit/dialogs/dialog-opener';
import { CommissionPaymentsService, type CommissionPayment } from '../../../records/commissions/commission-payment';
import { PaymentsService } from '../../../records/sales/payment';
import { EmployeesService, type Employee } from '../../../records/staff/employee';
import { SpendingForm } from '../../payments/shared/spending-form';

/** Pays an employee what has been earned. From then on the payout is an expense like others. */
@Component({
  selector: 'app-pay-form',
  standalone: false,
  templateUrl: '../../payments/shared/spending-form.html',
  styleUrl: '../../payments/shared/spending-form.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PayFormComponent extends SpendingForm<CommissionPayment> implements OnInit {
  readonly employee = model<Employee | null>(null);

  override readonly thing = 'payout';
  protected override readonly title = signal('Pay off commission');
  /** With the new balance once it is another than in the list behind. */
  protected override readonly receiver = computed(() =>
    [this.employee()?.names(), this.newBalance()].filter(Boolean).join(': '),
  );
  protected override readonly logger = new Logger('app-pay-form');
  protected override readonly records = inject(CommissionPaymentsService);
  protected override readonly include = ['payment'];
  private readonly payments = inject(PaymentsService);
  private readonly employees = inject(EmployeesService);
  private readonly toasts = inject(ToastService);
  private readonly business = inject(CurrentSession).business;
  private readonly newBalance = signal('');
  /** What the user knows of, in cents. */
  private balance = 0;

  ngOnInit(): void {
    this.propose(this.employee()!.attributes.commission_balance);
    // A colleague may have paid it since the list was loaded.
    this.catchUp().catch((err: unknown) => err && this.logger.error('err', err));
  }

  /** Two may pay the same balance at once. */
  protected override async catchUp(): Promise<void> {
    // The payout whose answer got lost has changed the balance itself.
    if (!this.isNew()) return;
    // As it was at the press: what arrives during the request nobody has looked at.
    const seen = this.balance;
    const employee = await this.look(() =>
      this.employees.get(this.employee()!.id, { fields: { employees: ['commission_balance'] } }),
    );
    if (!employee) return;
    const { commission_balance } = employee.attributes;
    const balance = toCents(commission_balance);
    if (balance === seen) return;
    if (balance !== this.balance) {
      this.propose(commission_balance);
      this.newBalance.set(`${fromCents(balance).toFixed(2)} ${this.currency()}`);
      this.toasts.info('Somebody has changed this balance meanwhile. Please check the amount.');
      this.records.markStale();
    }
    return refuse();
  }

  protected override write(payout: CommissionPayment): void {
    // There is one already when its first answer got lost.
    const { id } = this.stored()?.relationships.payment.data ?? {};
    const payment = id ? this.payments.partOf(id) : this.payments.new();
    this.writePayment(payment);
    payout.addCustomRelationship(payment, 'payment');
    payout.relationships.recipient.data = this.employee();
    payout.relationships.business.data = this.business();
  }

  protected override finish(): void {
    this.payments.markStale();
    this.save();
  }

  /** What was typed stays. */
  private propose(balance: Amount): void {
    this.balance = toCents(balance);
    if (this.form.controls.amount.pristine) this.form.controls.amount.setValue(balance);
  }
}
