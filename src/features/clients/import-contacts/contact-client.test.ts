/*
 * Checks how a contact of the phone becomes a client and then a request. The table runs
 * `createContactClient` on single numbers, with a fixed list of countries and Bulgaria as the
 * country of the business. The second test takes whole contacts through `toRequest`, one with many
 * details and one with hardly any.
 */
import { Business } from '../../../records/business/business';
import { Country } from '../../../records/country';
import { createContactClient, toRequest } from './contact-client';

function country(id: string, phone_code: string): Country {
  return Object.assign(new Country(), { id, type: 'countries', attributes: { phone_code } });
}

const bulgaria = country('bg', '359');
/**
 * The order matters: "1" stands before "1242", so "+1 242 555 01" is read as "24255501" in the
 * first of them. The empty code comes first of all to show that it is passed over, although every
 * number starts with an empty text.
 */
const countries = [country('none', ''), country('us', '1'), country('bs', '1242'), country('gb', '44'), bulgaria];

describe('a client made of a contact', () => {
  // Without an international prefix the country of the business counts, and a leading zero goes:
  // "0888123" gives "888123" in 'bg'. An unknown code such as "+999" gives neither number nor
  // country, and "n/a" has no digit to read.
  it.each<[written: string | undefined, phone: string | undefined, country: string | undefined]>([
    ['+359 888 123', '888123', 'bg'],
    ['00 359 888-123', '888123', 'bg'],
    ['(+359) 888 123', '888123', 'bg'],
    ['0888123', '888123', 'bg'],
    ['888 123', '888123', 'bg'],
    ['+44 7700 900456', '7700900456', 'gb'],
    // The first in the server's order counts.
    ['+1 242 555 01', '24255501', 'us'],
    ['+999 123', undefined, undefined],
    ['n/a', undefined, undefined],
    [undefined, undefined, undefined],
  ])('reads the number %s as %s in %s', (number, phone, id) => {
    // The second number must never show up in a result: only the first is read, even where it is
    // missing or unreadable.
    const client = createContactClient({ phones: [{ number }, { number: '1' }] }, 0, countries, bulgaria);

    expect([client.attributes.phone, client.phoneCountry?.id]).toEqual([phone, id]);
  });

  it('goes out with what the contact has, and without the defaults of other clients', () => {
    const business = Object.assign(new Business(), { id: '2', type: 'businesses' });
    const contact = {
      name: { given: 'Vera' },
      emails: [{ address: 'vera@example.com' }, { address: 'other@example.com' }],
      postalAddresses: [{ street: 'Lake Street 1', city: 'Varna', country: null }],
      birthday: { day: 2, month: 1, year: 2024 },
      note: 'Met at the fair',
    };
    // `toEqual` ignores undefined properties, so the missing last name and phone need no mention.
    // Position 7 goes only into the row's own id, which the request replaces by an empty one. The
    // second email and the null country of the address are dropped.
    expect(toRequest(createContactClient(contact, 7, countries, null), business)).toEqual({
      id: '',
      type: 'clients',
      attributes: {
        first_name: 'Vera',
        email: 'vera@example.com',
        address: 'Lake Street 1, Varna',
        birthdate: 'Tue Jan 02 2024',
      },
      relationships: {
        business: { data: { type: 'businesses', id: '2' } },
        phoneCountry: { data: {} },
        notes: {
          data: [{ type: 'notes', attributes: { note: 'Met at the fair', color: '', visible: false, order_index: 0 } }],
        },
      },
    });

    // Day and month without a year make no birthdate, while a missing email and address go out as
    // null.
    const nobody = createContactClient({ birthday: { day: 2, month: 1 } }, 8, countries, null);
    expect(toRequest(nobody, business)).toMatchObject({ attributes: { email: null, address: null } });
    expect(nobody.attributes.birthdate).toBeUndefined();
  });
});
