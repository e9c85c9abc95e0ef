import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { roundMoney, writeNumber, type Amount } from '../../../core/money/money';
import { I18nService } from '../../../core/texts/i18n.service';
import { CurrentSession } from '../../../core/session/current-session';

/** An amount of money as the interface language writes it. */
@Component({
  selector: 'vn-currency-converter',
  template: '{{ text() }}',
  styles: `
    :host {
      font-variant-numeric: tabular-nums;
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CurrencyConverterComponent {
  readonly value = input(NaN, { transform: readAmount });
  /** The business's own unless given. */
  readonly currency = input<{ id?: string | null; attributes: { code?: string } } | null>();

  /** An amount on the screen keeps the form that it had when it appeared. */
  private readonly locale = inject(I18nService).language;
  private readonly business = inject(CurrentSession).business;

  protected readonly text = computed(() => {
    const value = this.value();
    if (isNaN(value)) return '';
    const currency = this.currency();
    const code = currency?.id
      ? currency.attributes.code
      : this.business()?.relationships.currency.data?.attributes.code;
    return writeNumber(value, this.locale, code);
  });
}

/** Without a value nothing shows, not even a 0. */
function readAmount(value: Amount): number {
  return value === undefined ? NaN : roundMoney(value);
}
