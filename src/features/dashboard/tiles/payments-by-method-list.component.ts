/*
 * Turns the widget's payment sums into named values for a pie, above a caption with the number of
 * days asked for. With no payments, an empty placeholder stands where the pie would be.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { PieComponent } from '../../../kit/chart/pie.component';
import type { PaymentsByMethodListWidget } from '../widgets/widgets';

/** How clients have paid lately. */
@Component({
  selector: 'dashboard-widget-payments-by-method-list',
  imports: [PieComponent, TranslatePipe],
  template: `
    <b>{{ 'Payments by method' | translate }}</b>
    @if (payments().length) {
      <vn-pie class="pie" [values]="payments()" />
    } @else {
      <span class="nothing"></span>
    }
    <span class="caption">
      {{ 'For the last {days} days' | translate: { days: widget().getFilters().days } }}
    </span>
  `,
  styleUrl: './payments-by-method-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentsByMethodListComponent {
  readonly widget = input.required<PaymentsByMethodListWidget>();

  /**
   * An entry { amount: '12.50', payment_method: null } becomes { name: '', value: 12.5 }, and an
   * amount that is no number counts as 0. Anything but an array, or no answer yet, gives an empty
   * list, which the template tests by its length.
   */
  protected readonly payments = computed(() => {
    const payments = this.widget().data()?.data;
    // A tile with a fault in its figures must not take the others with it.
    return (Array.isArray(payments) ? payments : []).map(({ amount, payment_method }) => ({
      name: payment_method?.name ?? '',
      value: Number(amount) || 0,
    }));
  });
}
