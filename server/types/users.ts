/*
 * Defines users, their tokens and their requests to join a location, and carries out what follows
 * from a sign-up. Creating a user normalises the email and adds settings; the first save may then
 * open a business, and, when employees already exist, make the user its first employee. Both of
 * those go through `save` with the new user put into the context, so they run in that user's name.
 */
import { addSettings, changeSetting } from '../data/settings';
import type { Context } from '../json-api/context';
import type { RecordType } from '../json-api/record-type';
import { worksIn } from '../json-api/rights';
import { save } from '../json-api/save';
import type { Row } from '../json-api/store';

export const userTypes: RecordType[] = [
  {
    type: 'users',
    attributes: {
      first_name: '',
      last_name: null,
      email: '',
      phone: '',
      city: '',
      business_type: '',
      business_name: '',
      timezone: 'Europe/Sofia',
    },
    computed: { user_id: 0, email_verified_at: null, created_at: '' },
    one: {
      language: 'languages',
      country: 'countries',
      currency: 'currencies',
      phoneCountry: 'countries',
      businessType: 'business-types',
      avatar: 'media',
    },
    many: { settings: 'settings', userTokens: 'user-tokens' },
    derived: { businesses },
    required: ['first_name', 'email'],
    // Compares in lower case, which `created` also gives to the stored email: "ANN" clashes with
    // an existing "ann". The record being saved is left out, so keeping one's own email is no
    // clash.
    refuse: ({ email }, { store }, user): Record<string, string> => {
      const wanted = String(email).toLowerCase();
      const taken = store.rows('users').some((other) => other !== user && other.attributes['email'] === wanted);
      return taken ? { email: 'The email has already been taken.' } : {};
    },
    visible: (user, context) => user === context.user,
    // `user_id` repeats the record's id as a number. The time for `read_at` is UTC: the first 19
    // characters of the ISO text drop milliseconds and zone, and a space replaces the "T".
    created: (user, { store }) => {
      const { attributes } = user;
      Object.assign(attributes, { user_id: Number(user.id), email: String(attributes['email']).toLowerCase() });
      addSettings(store, user);
      // What was published before somebody came is no news.
      changeSetting(store, user, 'news', 'read_at', new Date().toISOString().slice(0, 19).replace('T', ' '));
    },
    // Without `before` this is the first save. Filling in `business_name` later opens no business.
    saved: (user, context, before) => {
      if (!before && user.attributes['business_name']) openFirstBusiness(user, context);
    },
  },
  {
    type: 'user-tokens',
    fixed: true,
    attributes: {},
    computed: { provider: '', created_at: '', updated_at: '' },
    // Tokens are hidden from every reader, their owner included.
    visible: () => false,
  },
  {
    type: 'user-locations',
    attributes: { status: 'waiting' },
    computed: { created_at: '', deleted_at: null },
    one: { user: 'users', location: 'locations' },
    derived: { clients: clientsOfUser },
    belongsTo: ['location'],
  },
];

/**
 * Puts the given user into the context because `worksIn` takes its user from there; the result
 * then holds for that user, whoever makes the request. Deleted businesses are left out.
 */
function businesses(user: Row, context: Context): Row[] {
  const { store } = context;
  return store
    .rows('businesses')
    .filter((business) => !business.attributes['deleted_at'] && worksIn(business, { ...context, user }));
}

/** The business that a new user names at sign-up takes over what the user said of themselves. */
function openFirstBusiness(user: Row, context: Context): void {
  const { business_name: name, email, phone, city, timezone } = user.attributes;
  const relationships = Object.fromEntries(
    ['language', 'country', 'currency', 'phoneCountry', 'businessType'].map((name) => [name, linkOf(user, name)]),
  );
  save('businesses', { attributes: { name, email, phone, city, timezone }, relationships }, { ...context, user });
  // The sample data employs its own team first: tests go by their numbers.
  if (context.store.rows('employees').length) employOwner(user, context);
}

/** The first employee of a first business: without one there would be nobody to book. */
export function employOwner(user: Row, context: Context): void {
  const { store } = context;
  // The user must already work in a business that is not deleted; `!` only tells the compiler so.
  // `openFirstBusiness` meets this by saving the business first.
  const business = businesses(user, context)[0]!;
  const { first_name, last_name, email, phone } = user.attributes;
  // The owner is assigned to all locations that the business has at this moment.
  const locations = store.linked(business, 'locations').map(({ id }) => ({ type: 'locations', id }));
  save(
    'employees',
    {
      attributes: { first_name, last_name, email, phone },
      relationships: {
        phoneCountry: linkOf(user, 'phoneCountry'),
        business: { data: { id: business.id } },
        locations: { data: locations },
      },
    },
    { ...context, user },
  );
}

/**
 * Gives a link the shape that `save` is handed for relationships: 7 becomes { data: { id: '7' } },
 * and a link that is not set becomes { data: null }.
 */
function linkOf(user: Row, name: string) {
  return { data: user.links[name] ? { id: String(user.links[name]) } : null };
}

/**
 * A client must match both the user of the request and the business of the requested location, so
 * the same person's client records at other businesses stay out.
 */
function clientsOfUser(request: Row, { store }: Context): Row[] {
  const location = store.linkedOne(request, 'location');
  return store
    .rows('clients')
    .filter(
      (client) =>
        client.links['user'] === request.links['user'] && client.links['business'] === location?.links['business'],
    );
}
