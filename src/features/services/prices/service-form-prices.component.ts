/*
 * Edits the values of one price in a form of its own. A given price is copied into the fields at
 * the start, and a valid form is read back into plain values that become the result of the dialog.
 * Without a price the fields keep their defaults and the texts speak of a new one.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, model, type OnInit } from '@angular/core';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { FormService } from '../../../kit/forms/form.service';
import { createPriceFields, readPriceFields } from './price-fields';
import type { PriceValues } from './price-option';

/** Asks for the values of one price and gives them back. Nothing is saved here. */
@Component({
  selector: 'app-form-prices',
  standalone: false,
  template: `
    <vn-mobile-modal
      [autoShowLoader]="false"
      [title]="(price() ? 'Edit option price' : 'New option price') | translate"
    >
      <vn-mobile-modal-body>
        <form novalidate (submit)="update()">
          <app-price-fields [fields]="fields" [hasName]="name()" />
          <button type="submit" hidden></button>
        </form>
      </vn-mobile-modal-body>
      <vn-mobile-modal-footer>
        <vn-form-button (click)="update()">{{ (price() ? 'Save' : 'Create') | translate }}</vn-form-button>
      </vn-mobile-modal-footer>
    </vn-mobile-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServiceFormPricesComponent extends BaseModal implements OnInit {
  /** None for a new one. */
  readonly price = model<PriceValues | null>(null);
  /** Whether the price can be given a name. */
  readonly name = model(true);

  protected readonly fields = createPriceFields();
  private readonly forms = inject(FormService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  ngOnInit(): void {
    // Inputs are not set yet while the constructor runs, so the fields are filled here. A whole
    // variant may be passed as well, since patchValue ignores keys that have no control.
    const price = this.price();
    if (price) this.fields.patchValue(price);
  }

  update(): void {
    // Both the Enter key, through the hidden submit button, and the footer button end up here.
    // With a wrong field the dialog stays open and its first fault is shown.
    this.forms.isValid(this.fields).then(
      () => this.save(readPriceFields(this.fields)),
      () => this.forms.showFirstFault(this.element),
    );
  }
}
