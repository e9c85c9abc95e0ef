import type { Country } from './country';
import type { ToOne } from '../json-api/relationships';
import { Media } from './media';

export interface Named {
  first_name: string;
  last_name: string | null;
}

export function fullNameOf({ first_name, last_name }: Named): string {
  return typeof last_name === 'string' ? `${first_name} ${last_name}` : first_name;
}

/** "M. Ivanova" */
export function shortNameOf({ first_name, last_name }: Named): string {
  return typeof last_name === 'string' ? `${first_name.charAt(0)}. ${last_name}` : first_name;
}

/** The number with its country's prefix, as far as both are known. */
export function phoneNumberOf(phone: string | null, { data: country }: ToOne<Country>): string {
  const prefix = country?.attributes.phone_code;
  return phone && prefix ? `+${prefix} ${phone}` : (phone ?? '');
}

/** The picture for small places. */
export function avatarThumbUrlOf({ data: avatar }: ToOne<Media>): string | null {
  return avatar instanceof Media ? avatar.getConversionUrl('avatar') : null;
}
