/*
 * Lets the user change the unit price, discount and tax of one sale item. The form is filled from
 * the item on opening, and the discount and tax found then are remembered. Submitting validates
 * first, then writes into the same item and hands it to `save`. Until then the item is untouched,
 * so closing the dialog without submitting needs no undoing.
 */
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import type { Amount } from '../../../core/money/money';
import { CurrentSession } from '../../../core/session/current-session';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { FormService } from '../../../kit/forms/form.service';
import type { Discount } from '../../../records/sales/discount';
import type { SalesItem } from '../../../records/sales/sale-item';
import type { Tax } from '../../../records/sales/tax';

interface Choices {
  discount: Discount | null;
  tax: Tax | null;
}

/** Changes what one item of a sale costs. It writes into the item itself; the sale is priced anew afterwards. */
@Component({
  selector: 'app-sales-item-form',
  standalone: false,
  templateUrl: './item-form.component.html',
  styleUrl: './fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalesItemFormComponent extends BaseModal implements OnInit {
  /**
   * The opener has to set it before the component initialises: the title, the filling and the
   * submit all rely on an item being there.
   */
  readonly salesItem = model<SalesItem | null>(null);

  protected readonly form = new FormGroup({
    unit_amount: new FormControl<Amount>(null, Validators.min(0)),
    discount: new FormControl<Discount | null>(null),
    tax: new FormControl<Tax | null>(null),
  });
  protected readonly currency = inject(CurrentSession).business()?.relationships.currency.data?.attributes.code;
  /**
   * The item's own name comes first, then that of the booked service, and an empty text when
   * neither is known.
   */
  protected readonly title = computed(() => {
    const { attributes, relationships } = this.salesItem()!;
    const price = relationships.appointmentService.data?.relationships.servicePrice.data;
    return attributes.name || price?.relationships.service.data?.attributes.name || '';
  });

  private readonly forms = inject(FormService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** As the form was filled. */
  private before?: Choices;

  ngOnInit(): void {
    const { attributes, relationships } = this.salesItem()!;
    const { discount, tax } = relationships;
    // A relation without an id counts as no choice, so the form starts with null there. The
    // comparison at submit goes by the same ids.
    this.before = { discount: discount.data?.id ? discount.data : null, tax: tax.data?.id ? tax.data : null };
    this.form.setValue({ unit_amount: attributes.unit_amount, ...this.before });
  }

  protected async submit(): Promise<void> {
    // A check that rejects is treated like an invalid form: the first fault is shown and nothing
    // is written.
    const isValid = await this.forms.isValid(this.form).catch(() => false);
    if (!isValid) return this.forms.showFirstFault(this.element);
    const item = this.salesItem()!;
    const { unit_amount, discount, tax } = this.form.getRawValue();
    const { relationships } = item;
    item.attributes.unit_amount = unit_amount;
    // What was not chosen stays open: the server looks for it, and may have found it while this form was open.
    if (discount?.id !== this.before?.discount?.id) relationships.discount.data = discount;
    // Example: the form opened without a tax and the item received one meanwhile. The user left
    // the field empty, both ids are undefined, and so the tax on the item survives. Assigning
    // without this comparison would replace it with null.
    if (tax?.id !== this.before?.tax?.id) relationships.tax.data = tax;
    this.save(item);
  }
}
