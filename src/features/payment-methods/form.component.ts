/*
 * Edits one payment method in a dialog, or starts a new one when no id is given. RecordForm does
 * the loading and saving; this class gives it the form, the service and the text that names the
 * record. Unlike the form of expense types, it doesn't override finish, so the base class decides
 * what follows a save.
 */
import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Logger } from '../../core/log/logger';
import { CurrentSession } from '../../core/session/current-session';
import { RecordForm } from '../../kit/forms/record-form';
import { PaymentMethodsService, type PaymentMethod } from '../../records/sales/payment-method';

/** Creates, changes, deletes and restores one way to pay. */
@Component({
  selector: 'app-form',
  standalone: false,
  template: `
    <vn-form-dialog
      [record]="this"
      [formGroup]="form"
      [title]="paymentMethodId() ? 'Edit payment method' : 'New payment method'"
    >
      <vn-form-input formControlName="name" label="Payment Method Name" [placeholder]="'Name' | translate" />
      <vn-form-switch formControlName="default" label="Default payment method" />
      <vn-form-switch formControlName="active" label="Activate payment method" />
    </vn-form-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends RecordForm<PaymentMethod> implements OnInit {
  /** None for a new one. */
  readonly paymentMethodId = model<string | null>(null);

  override readonly thing = 'payment method';
  protected override readonly logger = new Logger('app-form paymentMethod');
  protected override readonly records = inject(PaymentMethodsService);
  /**
   * The keys match the formControlName values in the template. A new method starts as active and
   * not as the default, and it can't do without a name.
   */
  protected override readonly form = new FormGroup({
    name: new FormControl('', Validators.required),
    default: new FormControl(false),
    active: new FormControl(true),
  });
  private readonly business = inject(CurrentSession).business;

  /**
   * The id is an input and has no value from the parent before this hook. A missing id leaves the
   * starting values in place.
   */
  ngOnInit(): void {
    const id = this.paymentMethodId();
    if (id) this.loadDataFromServer(id);
  }

  /**
   * The base class writes first, then the current business is attached, whether the method is new
   * or not.
   */
  protected override write(method: PaymentMethod): void {
    super.write(method);
    method.addRelationship(this.business(), 'business');
  }
}
