import type { Row, Store } from '../json-api/store';

/** Euro for one message. */
const unitPrices: Record<string, number> = { fcm: 0.002, mail: 0.005, sms: 0.06 };

/** Short messages cost by country; the others the price above. */
const smsPrices: Record<string, number> = {
  BG: 0.0725,
  DE: 0.085,
  GB: 0.045,
  GR: 0.06,
  IN: 0.021,
  RO: 0.05,
  US: 0.0123,
};

export function priceOf(channel: string, country?: Row): number {
  const byCountry = channel === 'sms' ? smsPrices[String(country?.attributes['iso'])] : undefined;
  return byCountry ?? unitPrices[channel] ?? 0;
}

export function priceList(store: Store) {
  const countries = store
    .rows('countries')
    .filter(({ attributes }) => String(attributes['iso']) in smsPrices)
    .map((country) => ({
      iso: country.attributes['iso'],
      name: country.attributes['name'],
      unit_price: priceOf('sms', country),
    }));
  return ['mail', 'sms', 'fcm'].map((name) => ({
    name,
    unit_price: unitPrices[name],
    countries: name === 'sms' ? countries : [],
  }));
}

/** The letters that short messages know. The second group takes two places each. */
const shortLetters = /^[\w \r\n@£$¥èéùìòÇØøÅåΔΦΓΛΩΠΨΣΘΞÆæßÉ!"#¤%&'()*+,./:;<=>?¡ÄÖÑÜ§¿äöñüà-]$/;
const doubleLetters = /[\^{}\\[~\]|€]/g;

/** How many short messages a text takes: other letters, such as Cyrillic ones, need more room for all of it. */
export function smsParts(text: string): number {
  const others = text.replace(doubleLetters, '');
  const isShort = [...others].every((letter) => shortLetters.test(letter));
  const length = isShort ? 2 * text.length - others.length : text.length;
  const [single, part] = isShort ? [160, 153] : [70, 67];
  return length <= single ? 1 : Math.ceil(length / part);
}
