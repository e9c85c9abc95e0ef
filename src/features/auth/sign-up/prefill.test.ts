/*
 * Checks which fields prefill sets for a guessed place and which it leaves alone. Each case builds
 * a fresh form, may change it, runs prefill and compares one flat array: country, phone country,
 * currency, language, timezone, city.
 */
import type { Country } from '../../../records/country';
import { prefill } from './prefill';
import { createSignUpForm } from './sign-up-form';

function country(id: string, iso: string, timezone: string): Country {
  // The id names both kind and country, so a mix-up of either shows in the result.
  const linked = (type: string) => ({ data: { id: `${type} of ${iso}` } });
  return {
    id,
    attributes: { iso, timezone },
    relationships: { currency: linked('currency'), language: linked('language') },
  } as unknown as Country;
}

/**
 * The order matters: the first entry is the fallback when the guess is missing or matches no
 * country, hence the '1' in those cases.
 */
const countries = [country('1', 'AF', 'Asia/Kabul'), country('2', 'BG', 'Europe/Sofia')];

/** The form's values with ids in place of records. */
function valuesAfter(guess: object | null, change?: (form: ReturnType<typeof createSignUpForm>) => void) {
  const form = createSignUpForm(true);
  form.controls.timezone.reset('device');
  // prefill writes only where value and default are equal. With the default left at the machine's
  // own timezone, 'device' would count as a visitor's change and 'Europe/Rome' would not get in.
  Object.assign(form.controls.timezone, { defaultValue: 'device' });
  change?.(form);
  // With undefined for an unknown city, a guess without a city turns '' into undefined; without
  // any guess the city keeps its ''.
  prefill(form, { countries, ipInfo: guess }, undefined);
  const { country, phone_country, currency, language, timezone, city } = form.getRawValue();
  return [country?.id, phone_country?.id, currency?.id, language?.id, timezone, city];
}

describe('what sign-up fills in', () => {
  it.each([
    [
      'country code in small letters',
      { country: 'bg', timezone: 'Europe/Rome', city: 'Varna' },
      ['2', '2', 'currency of BG', 'language of BG', 'Europe/Rome', 'Varna'],
    ],
    ['country alone', { country: 'BG' }, ['2', '2', 'currency of BG', 'language of BG', 'Europe/Sofia', undefined]],
    [
      'unknown country',
      { country: 'ZZ', timezone: 'Asia/Tokyo', city: 'Tokyo' },
      ['1', undefined, undefined, undefined, 'Asia/Tokyo', 'Tokyo'],
    ],
    ['no guess', null, ['1', undefined, undefined, undefined, 'device', '']],
  ])('follows the guess: %s', (_, guess, values) => {
    expect(valuesAfter(guess)).toEqual(values);
  });

  it('leaves alone what the visitor has changed before the answers came', () => {
    const guess = { country: 'BG', timezone: 'Europe/Sofia', city: 'Sofia' };
    const values = valuesAfter(guess, ({ controls }) => {
      controls.city.setValue('');
      // An emptied city equals its default again, so the dirty mark alone keeps 'Sofia' out.
      controls.city.markAsDirty();
      // A pasted number brings its country without a change by hand.
      controls.phone_country.setValue(countries[0]!);
    });
    // The phone country is still pristine, but its value is no longer the default null, so it
    // stays '1' while the country becomes '2'.
    expect(values).toEqual(['2', '1', 'currency of BG', 'language of BG', 'Europe/Sofia', '']);
  });
});
