/*
 * Turns the balance of a sale into a coloured tag. The state is derived from the sale input alone,
 * and the template draws nothing when it is null.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import type { Sale } from '../../../records/sales/sale';
import { TagComponent } from '../../../kit/basics/tag/tag.component';

/** How far a sale is paid. Without a sale nothing is. */
@Component({
  selector: 'vn-sale-paid-status',
  imports: [TagComponent, TranslatePipe],
  template: `
    @if (state(); as state) {
      <vn-tag [type]="state.type" [gradient]="!state.partial" [partial]="state.partial">
        {{ state.text | translate }}
      </vn-tag>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalePaidStatusComponent {
  readonly sale = input<Sale | null>();

  /**
   * The balance is what was paid less the total: -20 means 20 are still open and gives "Partial
   * paid", 5 gives "Over paid".
   */
  protected readonly state = computed(() => {
    const sale = this.sale();
    if (!sale) return { type: 'danger', text: 'Unpaid', partial: false } as const;
    // The server may send amounts as text.
    const balance = parseFloat(String(sale.attributes.balance));
    if (balance < 0) return { type: 'warning', text: 'Partial paid', partial: true } as const;
    if (balance > 0) return { type: 'info', text: 'Over paid', partial: false } as const;
    // A missing or unreadable balance parses to NaN, which fails all three comparisons. It ends in
    // null, so no tag claims a status that is not known.
    return balance === 0 ? ({ type: 'success', text: 'Paid', partial: false } as const) : null;
  });
}
