/*
 * Shows the discounts held by a form control or form array and lets the user change them. The
 * inherited `chosen` reads the records from the form and feeds the list; the list's two events
 * come back as calls to the inherited `choose` and `askAndRemove`, which write the result into the
 * form. No selection is kept here.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { DiscountsService, type Discount } from '../../../records/sales/discount';
import { MobileTableColumnComponent } from '../../../kit/lists/mobile-table/mobile-table-column.component';
import { PickedRecordsComponent } from '../picked-records.component';
import { RecordPicker } from '../record-picker';
import { RecordTemplateDirective } from '../record-template.directive';
import { silentAccessor } from '../../../kit/inputs/silent-accessor';
import { SearchDiscountModalComponent } from './search-discount-modal.component';

/** One discount or several. What stands inside the element is the text of its button. */
@Component({
  selector: 'vn-form-search-discount',
  imports: [MobileTableColumnComponent, PickedRecordsComponent, RecordTemplateDirective, TranslatePipe],
  template: `
    <vn-picked-records
      removeText="Remove discount"
      [records]="chosen()"
      [notFound]="showNotFound() ? 'No discounts were found' : undefined"
      [disabled]="disabled()"
      (choose)="manageDiscount()"
      (remove)="removeDiscount($event)"
    >
      <vn-mobile-table-column
        *vnRecord="chosen(); let discount"
        width="large"
        [title]="discount.attributes.name"
        [subtitle]="generateSubtitle(discount) + ' ' + ('discount' | translate)"
      />
      <ng-content />
    </vn-picked-records>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [silentAccessor],
})
export class FormSearchDiscountComponent extends RecordPicker<Discount> {
  private readonly discounts = inject(DiscountsService);

  /**
   * The search rows take their subtitle from the same service call, so a discount reads alike
   * before and after it is chosen.
   */
  protected generateSubtitle(discount: Discount): string {
    return this.discounts.generateDiscountLabel(discount);
  }

  /**
   * The promise can be dropped because `choose` turns a dismissal into null and then writes
   * nothing.
   */
  protected manageDiscount(): void {
    void this.choose(SearchDiscountModalComponent);
  }

  /**
   * An id is enough, as `askAndRemove` filters by it: with 4, 7 and 9 chosen, a yes for 7 writes 4
   * and 9.
   */
  protected removeDiscount(discount: { id: string }): void {
    void this.askAndRemove(discount, 'Remove discount', 'Are you sure you want to remove this discount?');
  }
}
