/*
 * Holds the form for a single tax, with `RecordForm` doing the loading and saving. The id alone
 * decides the mode: with one the record is loaded into the form, without one the form keeps its
 * starting values. On saving, `write` also ties the tax to the current business.
 */
import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Logger } from '../../core/log/logger';
import { CurrentSession } from '../../core/session/current-session';
import { RecordForm } from '../../kit/forms/record-form';
import { TaxesService, type Tax } from '../../records/sales/tax';

/** Creates, changes, deletes and restores one tax. */
@Component({
  selector: 'app-form',
  standalone: false,
  template: `
    <vn-form-dialog [record]="this" [formGroup]="form" [title]="taxId() ? 'Edit tax' : 'New tax'">
      <vn-form-input formControlName="name" label="Tax Name" [placeholder]="'Name' | translate" />
      <vn-form-input
        formControlName="rate"
        type="number"
        label="Rate (%)"
        [decimals]="3"
        [placeholder]="'Rate' | translate"
      />
      <vn-form-switch formControlName="active" label="Active tax" />
    </vn-form-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends RecordForm<Tax> implements OnInit {
  /** None for a new one. */
  readonly taxId = model<string | null>(null);

  override readonly thing = 'tax';
  protected override readonly logger = new Logger('app-form tax');
  protected override readonly records = inject(TaxesService);
  /**
   * A new tax starts as active. The limit includes 100 itself, and an empty rate passes, because
   * `Validators.max` ignores empty values.
   */
  protected override readonly form = new FormGroup({
    name: new FormControl('', Validators.required),
    rate: new FormControl<string | number | null>(null, Validators.max(100)),
    active: new FormControl(true),
  });
  /**
   * Keeps the signal and not its value, so `write` uses the business that is current at the time
   * of saving.
   */
  private readonly business = inject(CurrentSession).business;

  ngOnInit(): void {
    const id = this.taxId();
    if (id) this.loadDataFromServer(id);
  }

  protected override write(tax: Tax): void {
    super.write(tax);
    // Runs for new and for changed taxes alike, because both pass through `write`.
    tax.addRelationship(this.business(), 'business');
  }
}
