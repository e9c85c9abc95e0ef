/*
 * Offers active discounts in a form select and lets the user add one from there. Adding opens the
 * service's form; the list is not updated by that call but by followChanges(), which reloads with
 * fresh set to true when the service reports a change.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { followChanges } from '../../json-api/record-changes';
import { DiscountsService, type Discount } from '../../records/sales/discount';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** Active discounts of the business. */
@Component({
  selector: 'vn-form-select-discount',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectDiscountComponent extends RecordSelect<Discount> {
  override readonly label = input<string | false>('Discounts');

  private readonly service = inject(DiscountsService);

  constructor() {
    super('vn-form-select-discount');
    // The new record is among the choices afterwards, not chosen.
    followChanges([this.service], () => this.load(true));
  }

  /**
   * The result of openForm() is dropped on purpose. The reload hangs on the change report set up
   * in the constructor.
   */
  protected override add(): void {
    void this.service.openForm();
  }

  protected override request(fresh: boolean): Observable<Answer<Discount>> {
    return this.service.all({
      remotefilter: this.activeOnes(),
      page: { number: 1, size: 9999 },
      ttl: fresh ? 0 : 60,
      store_cache_method: 'compact',
    });
  }

  protected override labelOf({ attributes }: Discount): string {
    // Number() accepts an amount held as text. An amount of 12.5 becomes "12.50", giving "Summer -
    // 12.50 fixed" for the fixed type and "Summer - 12.50%" for other types.
    const amount = Number(attributes.amount).toFixed(2);
    return `${attributes.name} - ${amount}${attributes.discount_type === 'fixed' ? ' fixed' : '%'}`;
  }
}
