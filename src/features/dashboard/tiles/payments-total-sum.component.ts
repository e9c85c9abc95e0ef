/*
 * Shows the sum from the widget's last answer as money on the shared tile face, and 0 until there
 * is one. The face's `opens` is left out here, unlike on the tiles that lead somewhere, which
 * agrees with PaymentsTotalSumWidget having no clickAction.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { CurrencyConverterComponent } from '../../../kit/basics/currency-converter/currency-converter.component';
import type { PaymentsTotalSumWidget } from '../widgets/widgets';
import { TileFaceComponent } from './tile-face.component';

/** What clients have paid today. */
@Component({
  selector: 'dashboard-widget-payments-total-sum',
  imports: [CurrencyConverterComponent, TileFaceComponent, TranslatePipe],
  template: `
    <dashboard-tile-face [caption]="'Daily payments' | translate" [icon]="icons.funds">
      <vn-currency-converter [value]="widget().data()?.sum ?? 0" />
    </dashboard-tile-face>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentsTotalSumComponent {
  readonly widget = input.required<PaymentsTotalSumWidget>();

  protected readonly icons = IconsEnum;
}
