import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Amount } from '../../../core/money/money';
import { TranslatePipe } from '../../../core/texts/translator';
import { CurrencyConverterComponent } from '../currency-converter/currency-converter.component';

/** What everything above comes to, over the buttons of a dialog. */
@Component({
  selector: 'vn-sum-line',
  imports: [CurrencyConverterComponent, TranslatePipe],
  template: `{{ label() | translate }} <vn-currency-converter class="sum" [value]="value()" [currency]="currency()" />`,
  styleUrl: './sum-line.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SumLineComponent {
  /** A translation key. */
  readonly label = input.required<string>();
  readonly value = input.required<Amount>();
  /** The business's own unless given. */
  readonly currency = input<{ id?: string | null; attributes: { code?: string } } | null>();
}
