import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** An amount as a headline, such as the balance of the wallet. Its digits look the same in every language. */
@Component({
  selector: 'vn-currency-price',
  imports: [DecimalPipe],
  template: `
    <b>{{ currency() }}</b>
    <span class="price">{{ price() | number: '1.0-2' : 'en-US' }}</span>
    @if (period()) {
      <span>/{{ period() }}</span>
    }
  `,
  styleUrl: './currency-price.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CurrencyPriceComponent {
  readonly currency = input<string | null>();
  readonly price = input<number | null>();
  readonly period = input<string | null>();
}
