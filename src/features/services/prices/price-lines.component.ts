/*
 * Renders one price as up to three lines. The texts are computed from the price handed in and the
 * currency of the current business, and `ServicePricesService` words them, so they follow when the
 * input changes. The duration is not worded here: the parent puts it in as content.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { CurrentSession } from '../../../core/session/current-session';
import { toCents } from '../../../core/money/money';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { ServicePricesService } from '../../../records/services/service-price';
import type { PriceValues } from './price-option';

/** What one price says: the amount, a former one if there is one, and how long the service takes, which stands inside. */
@Component({
  selector: 'app-price-lines',
  standalone: false,
  template: `
    <span class="line price"><vn-icon size="small" [name]="icons.price_tag" />{{ current() }}</span>
    @if (former(); as former) {
      <span class="line"
        ><vn-icon size="small" [name]="icons.old_price_tag" /><s>{{ former }}</s></span
      >
    }
    <span class="line"><vn-icon size="small" [name]="icons.clock" /><ng-content /></span>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }

    .line {
      display: flex;
      align-items: center;
      gap: var(--space-8);
      font: var(--type-paragraph);
    }

    .price {
      font-weight: 650;
    }

    vn-icon {
      color: var(--muted);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PriceLinesComponent {
  readonly price = input.required<PriceValues>();

  protected readonly icons = IconsEnum;
  protected readonly current = computed(() => this.textOf(this.price().price));
  protected readonly former = computed(() => toCents(this.price().old_price) && this.textOf(this.price().old_price));
  private readonly prices = inject(ServicePricesService);
  private readonly business = inject(CurrentSession).business;

  private textOf(amount: PriceValues['price']): string {
    const currency = this.business()?.relationships.currency.data;
    // What is free has null for an amount, and 0 is passed in its place; the price type goes along
    // with it.
    return this.prices.priceWithType(currency, amount ?? 0, this.price().price_type);
  }
}
