import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A name with the price of one message at its end, or with what is marked `end`. */
@Component({
  selector: 'app-price-row',
  standalone: false,
  template: `
    <span class="picture"><ng-content /></span>
    <b class="name">{{ name() }}</b>
    @if (price() !== null) {
      <span class="price">
        <b>€{{ price() | number: '1.2-4' : 'en-US' }}</b>
        <small>{{ 'cost per piece' | translate }}</small>
      </span>
    }
    <ng-content select="[end]" />
  `,
  styleUrl: './price-row.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'listitem' },
})
export class PriceRowComponent {
  /** Translated. */
  readonly name = input.required<string>();
  /** In euro. */
  readonly price = input.required<number | null>();
}
