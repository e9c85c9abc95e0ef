import { ChangeDetectionStrategy, Component, computed, inject, model, signal, type OnInit } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { CommissionPaymentsService, type CommissionPayment } from '../../../records/commissions/commission-payment';
import { PaymentsService } from '../../../records/sales/payment';
import type { Employee } from '../../../records/staff/employee';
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
  protected override readonly receiver = computed(() => this.employee()?.names());
  protected override readonly logger = new Logger('app-pay-form');
  protected override readonly records = inject(CommissionPaymentsService);
  protected override readonly include = ['payment'];
  private readonly payments = inject(PaymentsService);
  private readonly business = inject(CurrentSession).business;

  ngOnInit(): void {
    this.form.controls.amount.setValue(this.employee()!.attributes.commission_balance);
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
}
