interface CountryLike {
  attributes: { phone_code: string };
}

/**
 * Takes the country's code off the digits of an international number. Several countries can share a code: the present
 * one goes first. Nothing when no country has such a code.
 */
export function splitPhoneNumber<Country extends CountryLike>(
  digits: string,
  countries: readonly Country[],
  present?: Country,
): { country: Country; number: string } | null {
  const codeOf = (country: Country) => country.attributes.phone_code;
  const country = [...(present ? [present] : []), ...countries]
    .filter((candidate) => codeOf(candidate) && digits.startsWith(codeOf(candidate)))
    .reduce<Country | null>((best, next) => (best && codeOf(best).length >= codeOf(next).length ? best : next), null);
  return country && { country, number: digits.slice(codeOf(country).length) };
}
