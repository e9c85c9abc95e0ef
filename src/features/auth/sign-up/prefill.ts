import type { AbstractControl } from '@angular/forms';
import type { Country } from '../../../records/country';
import type { SignUpForm } from './sign-up-form';
import type { VisitorPlace } from './visitor-place.service';

export interface Prefilled {
  country?: Country;
  timezone?: string;
}

/**
 * Fills in what the visitor's place tells, and gives back what it was told. Without a country of their own visitors get
 * the first of the list.
 */
export function prefill(
  { controls }: SignUpForm,
  { countries, ipInfo }: VisitorPlace,
  unknownCity: null | undefined,
): Prefilled {
  const iso = ipInfo?.country?.toUpperCase();
  const country = iso ? countries.find(({ attributes }) => attributes.iso?.toUpperCase() === iso) : undefined;
  if (country) {
    fill(controls.phone_country, country);
    fill(controls.currency, country.relationships.currency.data ?? null);
    fill(controls.language, country.relationships.language.data ?? null);
  }
  fill(controls.country, country ?? countries[0] ?? null);
  if (!ipInfo) return {};
  const timezone = ipInfo.timezone || country?.attributes.timezone || undefined;
  if (timezone) fill(controls.timezone, timezone);
  fill(controls.city, ipInfo.city || unknownCity);
  return { country, timezone };
}

/** What the visitor has changed while the answers were on their way stays. */
function fill<Value>(control: AbstractControl<Value> & { defaultValue: Value }, value: Value): void {
  if (control.pristine && control.value === control.defaultValue) control.setValue(value);
}
