/*
 * Creates the accounts and offers `addPerson` for making more of them. An account goes through
 * `save` in the shape of a JSON:API request, then gets its dates and any extra attributes written
 * straight into the row. Languages, countries, currencies and business types are found by name, so
 * that reference data has to be in the store first.
 */
import type { Context } from '../json-api/context';
import { save } from '../json-api/save';
import type { Row } from '../json-api/store';
import { addPortrait } from './pictures';
import { named } from './reference';
import { changeSetting, removeSetting } from './settings';

const day = 24 * 60 * 60 * 1000;

/**
 * Takes fractions and negative numbers: 0.4 is 9.6 hours ago, -5 is five days ahead. A day is a
 * fixed 24 hours, and the result is in UTC.
 */
export const daysAgo = (days: number): string => new Date(Date.now() - days * day).toISOString();

export type People = ReturnType<typeof addPeople>;

/** The accounts to sign in with. */
export function addPeople(context: Context) {
  const { store } = context;
  const people = {
    owner: addPerson(context, 'owner@varnel.test', 'Nadia', 'Kirova'),
    reception: addPerson(context, 'reception@varnel.test', 'Elena', 'Todorova'),
    stylist: addPerson(context, 'stylist@varnel.test', 'Martin', 'Petrov'),
    moved: addPerson(context, 'moved@varnel.test', 'Vera', 'Ilieva'),
  };
  // The owner has read all news but the newest two.
  changeSetting(store, people.owner, 'news', 'read_at', daysAgo(3).slice(0, 19).replace('T', ' '));
  // The two accounts differ on purpose of the data: one has no stored start of the week, the other
  // has it as the text '1'.
  removeSetting(store, people.reception, 'calendar', 'week_start_day');
  changeSetting(store, people.stylist, 'calendar', 'week_start_day', '1');
  // Gives the portrait numbers 1, 4, 7 and 10 in the order of the keys above, which yields four
  // different hair colours.
  for (const [number, person] of Object.values(people).entries()) addPortrait(person, number * 3 + 1, context);
  return people;
}

interface PersonOptions {
  /** Further attributes, also those that only the server sets. */
  attributes?: Record<string, unknown>;
  /**
   * Used for both the home country and the country of the phone number.
   */
  country?: string;
  currency?: string;
}

/** An account, more than a year old unless the attributes say otherwise. */
export function addPerson(
  context: Context,
  email: string,
  first_name: string,
  last_name: string,
  { attributes = {}, country = 'BG', currency = 'EUR' }: PersonOptions = {},
): Row {
  const to = (type: string, name: string) => ({ data: { id: named(context.store, type, name) } });
  const user = save(
    'users',
    {
      attributes: { email, first_name, last_name, phone: '888123456', city: 'Sofia', ...attributes },
      relationships: {
        language: to('languages', 'en'),
        country: to('countries', country),
        phoneCountry: to('countries', country),
        currency: to('currencies', currency),
        businessType: to('business-types', 'Beauty salon'),
      },
    },
    context,
  );
  // `attributes` is spread last, so a caller can replace the default age of 400 days. It is
  // applied again after `save` so that the values end up on the row whatever `save` did with them.
  Object.assign(user.attributes, { email_verified_at: daysAgo(400), created_at: daysAgo(400), ...attributes });
  return user;
}
