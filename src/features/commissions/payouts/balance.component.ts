/*
 * Shows a balance with the currency of the business, coloured by its sign, or a dash when there is
 * none.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { CurrentSession } from '../../../core/session/current-session';
import type { Amount } from '../../../core/money/money';

/** What somebody has earned and not yet got. */
@Component({
  selector: 'app-commission-balance',
  standalone: false,
  template: `
    @if (value() === null) {
      -
    } @else {
      <b [class]="look()">{{ value() }} {{ currency }}</b>
    }
  `,
  styles: `
    :host {
      font-variant-numeric: tabular-nums;
      white-space: nowrap;
    }

    .due {
      color: var(--success-text);
    }

    .overpaid {
      color: var(--danger-text);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BalanceComponent {
  readonly value = input.required<Amount>();

  /**
   * Read once, when the component is made.
   */
  protected readonly currency = inject(CurrentSession).business()?.relationships.currency.data?.attributes.code ?? '';
  /**
   * Amounts may come as text, hence the conversion: '12.50' gives 'due', -3 gives 'overpaid' and 0
   * gets no colour. Null would count as 0, but the template shows the dash before asking.
   */
  protected readonly look = computed(() => {
    const value = Number(this.value());
    return value > 0 ? 'due' : value < 0 ? 'overpaid' : '';
  });
}
