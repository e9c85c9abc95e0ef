/*
 * A dialog form for one cash register, either an existing one by its id or a new one. It builds on
 * RecordForm, to which it hands the service, the relations to include and the controls. Its own
 * part is to copy the relations between record and form, in fill and write, and to choose what
 * closes after each outcome.
 */
import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Logger } from '../../core/log/logger';
import type { Amount } from '../../core/money/money';
import { RecordForm, type FormOutcome } from '../../kit/forms/record-form';
import type { Location } from '../../records/business/location';
import { CashRegistersService, type CashRegister } from '../../records/sales/cash-register';
import type { Employee } from '../../records/staff/employee';
import { SessionService } from '../../session/session.service';

/**
 * Rejects null and an empty text but accepts 0, so a register may start with no money in it.
 */
const required = Validators.required.bind(Validators);

/** Creates, changes, deletes and restores one cash register. */
@Component({
  selector: 'app-form',
  standalone: false,
  template: `
    <vn-form-dialog
      [record]="this"
      [formGroup]="form"
      [title]="cashRegisterId() ? 'Edit cash register' : 'New cash register'"
    >
      <vn-form-input formControlName="name" label="Register Name" [placeholder]="'e.g. Front Counter' | translate" />
      <vn-form-select-location formControlName="location" label="Location" />
      <vn-form-select-employee formControlName="employee" [defaultOption]="true" />
      <vn-form-input formControlName="initial_amount" type="number" label="Initial amount" />
      <vn-form-switch formControlName="active" label="Active cash register" />
    </vn-form-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends RecordForm<CashRegister> implements OnInit {
  /** None for a new one. */
  readonly cashRegisterId = model<string | null>(null);

  override readonly thing = 'cash register';
  protected override readonly logger = new Logger('CashRegisterFormComponent');
  protected override readonly records = inject(CashRegistersService);
  protected override readonly include = ['location', 'employee'];
  private readonly session = inject(SessionService);
  /**
   * A new register starts active and at the location of the session; the employee is optional. The
   * amount has to be entered, and a negative one is invalid.
   */
  protected override readonly form = new FormGroup({
    name: new FormControl('', required),
    location: new FormControl<Location | null>(this.session.location(), required),
    employee: new FormControl<Employee | null>(null),
    initial_amount: new FormControl<Amount>(null, [required, Validators.min(0)]),
    active: new FormControl(true),
  });

  /**
   * Without an id nothing is loaded and the defaults of the controls stand.
   */
  ngOnInit(): void {
    const id = this.cashRegisterId();
    if (id) this.loadDataFromServer(id);
  }

  /**
   * A missing relation is written as null, so a register without a location also replaces the
   * session's location that the control began with.
   */
  protected override fill(register: CashRegister): void {
    super.fill(register);
    const { location, employee } = register.relationships;
    this.form.patchValue({ location: location.data ?? null, employee: employee.data ?? null });
  }

  protected override write(register: CashRegister): void {
    super.write(register);
    // Unlike form.value, getRawValue() also contains disabled controls.
    const { location, employee } = this.form.getRawValue();
    register.relationships.location.data = location;
    register.relationships.employee.data = employee;
    // The business has no field in the form; it is taken from the session on each write.
    register.relationships.business.data = this.session.business(false);
  }

  /** The view behind the form would show a register that is gone. */
  protected override finish(outcome: FormOutcome): void {
    // Only "saved" takes this way. Each other outcome closes all dialogs, and so would a newly
    // added one.
    if (outcome === 'saved') this.save();
    else this.closeAll();
  }

  /**
   * If the form stayed open, it would show the defaults of a new register under the id of an
   * existing one.
   */
  protected override loadFailed(): void {
    this.close();
  }
}
