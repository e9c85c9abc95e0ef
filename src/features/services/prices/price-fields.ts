/*
 * Builds the form group for a price and turns it into plain values again. While the user types,
 * subscriptions keep the amounts in step with the price type; on reading, the values are tidied
 * once more, so the result does not depend on what is left in disabled fields.
 */
import { FormControl, FormGroup, Validators, type AbstractControl, type ValidationErrors } from '@angular/forms';
import { compareErrorValidator } from '../../../kit/forms/form-validators';
import type { PriceOption, PriceValues } from './price-option';

export type PriceFields = ReturnType<typeof createPriceFields>;

const filled = { nonNullable: true } as const;

/** In the order in which a wrong field is named to the user. What is free has no amounts to check. */
export function createPriceFields() {
  const fields = new FormGroup({
    price: new FormControl<PriceValues['price']>(null, [Validators.required, Validators.min(0)]),
    old_price: new FormControl<PriceValues['old_price']>(null, [Validators.min(0), isHigherThanPrice]),
    duration: new FormControl(30, { ...filled, validators: [Validators.required, Validators.min(1)] }),
    price_type: new FormControl<PriceValues['price_type']>('fixed', { ...filled, validators: Validators.required }),
    name: new FormControl<string | null>(null),
  });
  const { price, old_price, price_type } = fields.controls;
  // The check of the old price depends on the price too, but Angular does not rerun a control's
  // validators when a sibling changes.
  price.valueChanges.subscribe(() => old_price.updateValueAndValidity());
  price_type.valueChanges.subscribe((type) => {
    // Disabled controls are not validated, so the required price does not block the form when the
    // service is free. Their values stay and are back when another type is chosen.
    for (const amount of [price, old_price]) amount[type === 'free' ? 'disable' : 'enable']();
  });
  return fields;
}

export function readPriceFields(fields: PriceFields): PriceValues {
  // `getRawValue` includes disabled controls, which `value` would leave out.
  const { price, old_price, ...others } = fields.getRawValue();
  const isFree = others.price_type === 'free';
  // A type of `free` with 20 still in the field gives null for both amounts. An emptied old price
  // is the string '' and becomes null as well; 0 stays 0.
  return { ...others, price: isFree ? null : price, old_price: isFree || old_price === '' ? null : old_price };
}

export function createPriceOption(fields: PriceFields): PriceOption {
  return { ...readPriceFields(fields), id: '', children: [] };
}

/** An old price of 0 says that there is none. */
function isHigherThanPrice(control: AbstractControl<PriceValues['old_price']>): ValidationErrors | null {
  // `Number` makes 0 of null, '' and '0.00' alike, so none of these is compared.
  return Number(control.value) ? compareErrorValidator('price')(control) : null;
}
