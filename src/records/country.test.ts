/*
 * Checks which codes get a flag and how the phone prefix option is padded.
 */
import { Country } from './country';

const country = (attributes: Partial<Country['attributes']>) => {
  const country = new Country();
  Object.assign(country.attributes, attributes);
  return country;
};

describe('Country', () => {
  const flags: [string | null, string][] = [
    ['bg', '🇧🇬'],
    ['XK', '🇽🇰'],
    ['ZZ', '\u{1F3F3}'],
    ['', '\u{1F3F3}'],
    [null, '\u{1F3F3}'],
  ];
  for (const [iso, flag] of flags) {
    // The assertion on iso lets null through to a field typed as a string, which must also end in
    // the white flag.
    it(`has the flag ${flag} for ${JSON.stringify(iso)}`, () => {
      expect(country({ iso: iso! }).getEmoji()).toBe(flag);
    });
  }

  it('keeps names in one column behind phone codes of any length', () => {
    const options = ['1', '359', '1684'].map((phone_code) =>
      country({ phone_code, iso: 'US', name: 'Name' }).getPhonePrefixOption(),
    );
    // "1" is padded by two blanks and followed by two more, "359" and "1684" by two alone.
    expect(options).toEqual(['+1⠀⠀⠀⠀🇺🇸 Name', '+359⠀⠀🇺🇸 Name', '+1684⠀⠀🇺🇸 Name']);
  });
});
