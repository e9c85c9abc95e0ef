/*
 * Searches the active discounts of the current business and lets the user pick from them. The
 * component hands itself to the search dialog, which draws the rows and reads the words and the
 * selection from it, while the base class calls `requestPage` for the records. A new discount can
 * be made on the way through `addDiscount`.
 */
import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import type { Observable } from 'rxjs';
import { TranslatePipe } from '../../../core/texts/translator';
import { CurrentSession } from '../../../core/session/current-session';
import type { BaseCollection } from '../../../json-api/base-collection';
import { DiscountsService, type Discount } from '../../../records/sales/discount';
import { MobileTableColumnComponent } from '../../../kit/lists/mobile-table/mobile-table-column.component';
import { BaseSearchModal } from '../base-search-modal';
import { RecordTemplateDirective } from '../record-template.directive';
import { SearchDialogComponent, type SearchTexts } from '../search-dialog.component';

/** Active discounts of the business. */
@Component({
  selector: 'app-search-discount-modal',
  imports: [MobileTableColumnComponent, RecordTemplateDirective, SearchDialogComponent, TranslatePipe],
  template: `
    <vn-search-dialog [dialog]="this" [title]="title()" [texts]="texts" [icon]="iconsEnum.discount" [add]="addDiscount">
      <vn-mobile-table-column
        *vnRecord="rows(); let discount"
        width="large"
        [title]="discount.attributes.name"
        [subtitle]="generateSubtitle(discount) + ' ' + ('discount' | translate)"
      />
    </vn-search-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchDiscountModalComponent extends BaseSearchModal<Discount> {
  readonly title = model('Select discounts');

  protected readonly texts: SearchTexts = {
    notFound: 'No discount found',
    notFoundImage: 'Discount not found',
    add: 'Add discount',
    added: 'You`ve successfully added a discounts.',
  };
  private readonly discounts = inject(DiscountsService);
  /**
   * A signal, read anew for each request; without a business the filter's id is undefined.
   */
  private readonly business = inject(CurrentSession).business;

  /**
   * An arrow function, because the dialog receives it as a value and calls it without this object.
   * If "summer" finds no rows, the form gets "summer" as the name; if there are rows, it gets
   * null.
   */
  protected readonly addDiscount = (name: string | null) => this.discounts.openForm(null, name);

  protected generateSubtitle(discount: Discount): string {
    return this.discounts.generateDiscountLabel(discount);
  }

  /**
   * The words are read when the page is requested, so they need not be passed in.
   */
  protected override requestPage(number: number): Observable<BaseCollection<Discount>> {
    return this.discounts.all({
      remotefilter: { business_id: this.business()?.id, active: 1, keywords: this.keyword() },
      page: { number },
    });
  }
}
