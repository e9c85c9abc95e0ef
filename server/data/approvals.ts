/*
 * Adds five sign-ups with their requests to be served at one of the studio's locations, in the
 * three states a request can show here.
 */
import type { Context } from '../json-api/context';
import type { Row } from '../json-api/store';
import { addPerson, daysAgo } from './people';
import { addPortrait } from './pictures';

const people = [
  ['Mira', 'Stoeva', 'waiting'],
  ['Кристина', 'Лазарова', 'waiting'],
  ['Dan', 'Ionescu', 'waiting'],
  ['Eva', 'Nedelcheva', 'approved'],
  ['Toni', 'Spasov', 'not_approved'],
];

/** People who signed up in the clients' application and ask to be served at a location. */
export function addApprovals(context: Context, studio: Row): void {
  const locations = context.store.linked(studio, 'locations');
  for (const [index, [first_name = '', last_name = '', status]] of people.entries()) {
    const user = addPerson(context, `client${index + 1}@clients.test`, first_name, last_name);
    if (index % 2) addPortrait(user, index + 3, context);
    // The remainder alternates between the first two locations, so the studio needs at least two.
    // Index 2 goes to the first one, dated three days ago.
    const links = { user: user.id, location: locations[index % 2]!.id };
    context.store.add('user-locations', { status, created_at: daysAgo(index + 1) }, links);
  }
}
