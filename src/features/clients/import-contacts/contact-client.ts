import { dayjs } from '../../../core/time/dayjs';
import { toDay } from '../../../core/time/plain-time';
import type { Business } from '../../../records/business/business';
import type { Country } from '../../../records/country';
import type { Identifier, ResourceObject } from '../../../json-api/document';
import { Note } from '../../../records/clients/note';
import { readPhoneNumber } from '../../../record-kit/phone-number/phone-number';
import type { PhoneContact, PostalAddress } from './phone-contacts';

/**
 * A client made of a contact. It is no `Client`: the defaults of that class would keep everybody who is imported from
 * booking online.
 */
export interface ContactClient {
  /** Tells the rows apart; the server gives the real one. */
  id: string;
  attributes: {
    first_name?: string;
    last_name?: string;
    email: string | null;
    phone?: string;
    address: string | null;
    birthdate?: string;
  };
  phoneCountry: Country | null;
  note: string | null;
}

export function createContactClient(
  contact: PhoneContact,
  position: number,
  countries: readonly Country[],
  businessCountry: Country | null,
): ContactClient {
  const { name, emails, phones, postalAddresses, birthday, note } = contact;
  const written = phones?.[0]?.number ?? '';
  const phone = /\d/.test(written) ? readPhoneNumber(written, countries, businessCountry) : null;
  const email = emails?.[0]?.address ?? null;
  // Phones show people without a name this way too. The server takes nobody without one, nor the others with them.
  const substitute = name?.family ? undefined : written || email || undefined;
  return {
    id: `import-id-${position}`,
    attributes: {
      first_name: name?.given || substitute,
      last_name: name?.family ?? undefined,
      email,
      phone: phone?.number,
      address: formatAddress(postalAddresses?.[0]),
      birthdate: formatBirthday(birthday),
    },
    phoneCountry: phone?.country ?? null,
    note: note || null,
  };
}

export function toRequest({ attributes, phoneCountry, note }: ContactClient, business: Business): object {
  return {
    id: '',
    type: 'clients',
    attributes,
    relationships: {
      business: { data: identify(business) },
      phoneCountry: { data: phoneCountry ? identify(phoneCountry) : {} },
      ...(note && { notes: { data: [createNote(note)] } }),
    },
  };
}

function formatAddress(address: PostalAddress | undefined): string | null {
  const { street, neighborhood, postcode, city, region, country } = address ?? {};
  return [street, neighborhood, postcode, city, region, country].filter(Boolean).join(', ') || null;
}

/** "Tue Jan 02 2024" in every language: the server reads it. */
function formatBirthday(birthday: PhoneContact['birthday']): string | undefined {
  const { day, month, year } = birthday ?? {};
  if (!day || !month || !year) return undefined;
  return dayjs.utc(toDay({ year, month, day })).locale('en').format('ddd MMM DD YYYY');
}

function createNote(note: string): ResourceObject {
  return { type: 'notes', attributes: { ...new Note().attributes, note } };
}

function identify({ type, id }: Identifier): Identifier {
  return { type, id };
}
