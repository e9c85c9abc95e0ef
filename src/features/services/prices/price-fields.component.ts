/*
 * Shows the fields of one price. The parent creates and owns the form group and hands it in; this
 * component derives from it whether the price is free, and from the session which currency to
 * show.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { CurrentSession } from '../../../core/session/current-session';
import { Translator } from '../../../core/texts/translator';
import { followed } from '../../../kit/forms/followed';
import type { PriceType } from '../../../records/services/service-price';
import type { PriceFields } from './price-fields';

/** What a service costs and how long it takes. */
@Component({
  selector: 'app-price-fields',
  standalone: false,
  templateUrl: './price-fields.component.html',
  styleUrl: './price-fields.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PriceFieldsComponent {
  readonly fields = input.required<PriceFields>();
  readonly hasName = input(true);

  protected readonly types: readonly PriceType[] = ['from', 'free', 'fixed'];
  /**
   * A form control is no signal, so reading its value directly would leave this computed at its
   * first result. `followed` supplies the value as something it can depend on.
   */
  protected readonly isFree = computed(() => followed(this.fields().controls.price_type).value === 'free');
  /**
   * Empty as long as there is no business or it has no currency.
   */
  protected readonly currency = computed(() => this.business()?.relationships.currency.data?.attributes.code ?? '');
  /**
   * An arrow function keeps its `this` when it is handed on as a value.
   */
  protected readonly labelOf = (_index: number, type: PriceType): string =>
    this.translator.translate(`service_price_type_${type}`);
  private readonly business = inject(CurrentSession).business;
  private readonly translator = inject(Translator);

  protected readonly valueOf = (_index: number, type: PriceType): PriceType => type;
}
