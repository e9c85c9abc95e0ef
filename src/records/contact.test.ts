/*
 * Checks how names, phone numbers and avatar addresses are written when parts of them are missing.
 * The country and the picture are built once and shared, so no test may change them.
 */
import { avatarThumbUrlOf, fullNameOf, phoneNumberOf, shortNameOf } from './contact';
import { Country } from './country';
import { JsonApiRecord } from '../json-api/json-api-record';
import { Media } from './media';

const bulgaria = new Country();
bulgaria.attributes.phone_code = '359';
const picture = new Media();
picture.attributes.url = 'picture';

describe('how to reach somebody', () => {
  // An empty last name is still a string and leaves its space behind, as in "Maria "; null alone
  // gives the bare first name, unshortened.
  const names: [string | null, string, string][] = [
    ['Ivanova', 'Maria Ivanova', 'M. Ivanova'],
    ['', 'Maria ', 'M. '],
    [null, 'Maria', 'Maria'],
  ];
  for (const [last_name, full, short] of names) {
    it(`names Maria with the last name ${JSON.stringify(last_name)}`, () => {
      const person = { first_name: 'Maria', last_name };
      expect([fullNameOf(person), shortNameOf(person)]).toEqual([full, short]);
    });
  }

  // A missing country drops the prefix, while a missing number drops everything, so "+359" never
  // stands alone.
  const numbers: [string | null, Country | null | undefined, string][] = [
    ['888123456', bulgaria, '+359 888123456'],
    ['888123456', null, '888123456'],
    ['888123456', undefined, '888123456'],
    ['', bulgaria, ''],
    [null, bulgaria, ''],
  ];
  for (const [phone, data, text] of numbers) {
    it(`writes the number ${phone} ${data ? 'with' : 'without'} a country as "${text}"`, () => {
      expect(phoneNumberOf(phone, { data })).toBe(text);
    });
  }

  // The last record is a Media for the type checker alone and fails the instanceof check. The
  // picture has no conversions, so its own address is returned.
  it('has no picture address for what is no picture', () => {
    const avatars = [picture, null, undefined, new JsonApiRecord() as Media];
    expect(avatars.map((data) => avatarThumbUrlOf({ data }))).toEqual(['picture', null, null, null]);
  });
});
