/*
 * Edits one expense type in a dialog, or starts a new one when no id is given. The base class
 * RecordForm carries the work; this class supplies the form, the records service and the hooks.
 * With an id, ngOnInit asks for the stored record; on saving, write fills the record and ties it
 * to the business, and finish passes the server's answer on to save.
 */
import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Logger } from '../../core/log/logger';
import { CurrentSession } from '../../core/session/current-session';
import type { JsonApiDocument } from '../../json-api/document';
import { RecordForm, type FormOutcome } from '../../kit/forms/record-form';
import { PaymentCategoriesService, type PaymentCategory } from '../../records/sales/payment-category';

/** Creates, changes, deletes and restores one kind of expense. */
@Component({
  selector: 'app-form',
  standalone: false,
  template: `
    <vn-form-dialog
      [record]="this"
      [formGroup]="form"
      [title]="paymentCategoryId() ? 'Edit expenses type' : 'New expenses type'"
    >
      <vn-form-input formControlName="name" label="Expenses Type Name" [placeholder]="'e.g. Rental Cost' | translate" />
      <vn-form-color-picker
        formControlName="color"
        label="Color"
        [placeholder]="'Color of the expense type' | translate"
      />
      <vn-form-input formControlName="description" type="textarea" label="Description" />
      <vn-form-switch formControlName="active" label="Activate expense type" />
    </vn-form-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends RecordForm<PaymentCategory> implements OnInit {
  /** None for a new one. */
  readonly paymentCategoryId = model<string | null>(null);

  override readonly thing = 'expense type';
  protected override readonly logger = new Logger('app-form paymentCategories');
  protected override readonly records = inject(PaymentCategoriesService);
  /**
   * The keys are the names that the template's formControlName refers to. Only the name is
   * required, and a new type starts as active.
   */
  protected override readonly form = new FormGroup({
    name: new FormControl('', Validators.required),
    color: new FormControl<string | null>(null),
    description: new FormControl<string | null>(null),
    active: new FormControl(true),
  });
  /**
   * Kept uncalled, so write reads the business that is current at that moment.
   */
  private readonly business = inject(CurrentSession).business;

  /**
   * Inputs are not set yet in the constructor, so the id is read here. Without one the form keeps
   * its starting values.
   */
  ngOnInit(): void {
    const id = this.paymentCategoryId();
    if (id) this.loadDataFromServer(id);
  }

  /**
   * The business is added for changed records as well as for new ones, after the base class has
   * written its part.
   */
  protected override write(category: PaymentCategory): void {
    super.write(category);
    category.addRelationship(this.business(), 'business');
  }

  /**
   * Each outcome is treated alike: save gets the answer, or undefined where there was none.
   */
  protected override finish(_outcome: FormOutcome, answer?: JsonApiDocument): void {
    this.save(answer);
  }
}
