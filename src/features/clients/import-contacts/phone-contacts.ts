import { registerPlugin } from '@capacitor/core';

/** One entry of the phone's address book, as far as clients need it. Any part can be missing. */
export interface PhoneContact {
  name?: { given?: string | null; family?: string | null };
  emails?: { address?: string | null }[];
  phones?: { number?: string | null }[];
  postalAddresses?: PostalAddress[];
  /** Without a year where its owner did not give one. */
  birthday?: { day?: number | null; month?: number | null; year?: number | null } | null;
  note?: string | null;
}

export type PostalAddress = Partial<
  Record<'street' | 'neighborhood' | 'city' | 'region' | 'postcode' | 'country', string | null>
>;

interface ContactsPlugin {
  requestPermissions(): Promise<{ contacts: string }>;
  getContacts(options: { projection: Record<string, true> }): Promise<{ contacts: PhoneContact[] }>;
}

const Contacts = registerPlugin<ContactsPlugin>('Contacts');

/** Asks for the permission where it is still missing. Rejects outside the native shell and when the user refuses. */
export async function readPhoneContacts(): Promise<PhoneContact[]> {
  const permission = await Contacts.requestPermissions();
  if (permission.contacts === 'denied') throw new Error('The user does not let us read the contacts.');
  const { contacts } = await Contacts.getContacts({
    projection: { name: true, emails: true, phones: true, postalAddresses: true, birthday: true, note: true },
  });
  return contacts;
}
