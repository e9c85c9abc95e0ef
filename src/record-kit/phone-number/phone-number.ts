interface CountryLike {
  attributes: { phone_code: string; iso?: string };
}

/** Here the first 0 belongs to the number: it is dialled from abroad too. */
const keepsZero = new Set(['IT', 'SM', 'VA', 'BJ', 'CG', 'CI']);

/**
 * Reads a phone number however people write it, with blanks and brackets, "+" or "00": the country, and the digits to dial
 * after its code. Without a code of its own the number belongs to the country `own`. Null when no country has its code.
 *
 * Several countries can share a code: `own` goes first, then the list in its order.
 */
export function readPhoneNumber<Country extends CountryLike>(
  written: string,
  countries: readonly Country[],
  own: Country | null,
): { country: Country | null; number: string } | null {
  const digits = onlyDigits(written);
  const international = /^\D*\+/.test(written) ? digits : /^00(.*)/.exec(digits)?.[1];
  if (international === undefined) return { country: own, number: withoutOwnZero(digits, own) };
  const country = [own, ...countries].find((one) => codeOf(one) && international.startsWith(codeOf(one)));
  return country ? { country, number: withoutOwnZero(international.slice(codeOf(country).length), country) } : null;
}

/**
 * Inside most countries numbers begin with a 0 that nobody can dial after the country's code. Two of them stay: they stand
 * for "+".
 */
export function withoutOwnZero(digits: string, country: CountryLike | null): string {
  const isKept = !codeOf(country) || keepsZero.has(country?.attributes.iso?.toUpperCase() ?? '');
  return isKept ? digits : digits.replace(/^0(?!0)/, '');
}

export function onlyDigits(text: string): string {
  return text.replace(/\D/g, '');
}

function codeOf(country: CountryLike | null | undefined): string {
  return country?.attributes.phone_code ?? '';
}
