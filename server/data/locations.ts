/*
 * Fills in three locations that are already linked to the studio: addresses first, then texts and
 * pictures, then booking settings through `changeSetting`. Attributes are changed in place on the
 * rows. Position alone tells the locations apart, so the order of the store's links decides which
 * one gets which address.
 */
import type { Context } from '../json-api/context';
import type { Row } from '../json-api/store';
import { addInteriors } from './pictures';
import { changeSetting } from './settings';
import type { Team } from './team';

const addresses = [
  { address: '12 Lake Street', postcode: '1000', lat: 42.6977, long: 23.3219 },
  { address: 'ул. Стара 5', postcode: '1301', lat: 42.7009, long: 23.3152, services_suitable_gender: 'female' },
  { address: '100 Ring Road, floor 2', postcode: '1700', lat: 42.6258, long: 23.3792 },
];

/** Addresses, pictures and online booking of the studio's locations; the third takes no bookings online. */
export function furnishStudio(context: Context, studio: Row, team: Team): void {
  const { store } = context;
  Object.assign(studio.attributes, { city: 'Sofia', address: '12 Lake Street' });
  const locations = store.linked(studio, 'locations');
  // Whatever an entry holds is copied to the location with the same index, so
  // `services_suitable_gender` reaches the second one alone. A studio with fewer than three
  // locations would fail here.
  for (const [place, address] of addresses.entries()) {
    Object.assign(locations[place]!.attributes, { city: 'Sofia', ...address });
  }
  const [lake, oldTown] = locations as [Row, Row];
  Object.assign(lake.attributes, {
    description: 'Hair, nails and brows in a bright room by the lake.',
    address_details: 'The entrance is in the yard, next to the bakery.',
  });
  addInteriors(lake, ['8fd0fc', '7bddb4', 'fcb900', 'ff6801', '0293e3'], context);
  addInteriors(oldTown, ['eb134c'], context);

  const set = (location: Row, key: string, value: unknown) =>
    changeSetting(store, location, 'shared_mobile_application', key, value);
  // The location at index 2 is not in this list, so nothing here switches it on.
  for (const location of [lake, oldTown]) set(location, 'enabled', true);
  set(lake, 'appointment_info_message', 'Please come five minutes early.');
  set(lake, 'new_appointment_notification_employee_type', 'selected');
  // Row ids become numbers for this list, which belongs to the value 'selected' set just before.
  set(lake, 'new_appointment_notification_employees', [Number(team.nadia.id), Number(team.georgi.id)]);
  // Far enough ahead to reach a month without shifts on any day of the year.
  set(oldTown, 'max_advance_availability_time', 86400);
}
