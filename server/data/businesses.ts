/*
 * Creates the businesses and their locations through the same save function that sign-up uses.
 * addBusiness relies on save to bring a first location along, and addLocations then renames that
 * one and adds the others. Four of the results are returned for the later steps, while the closed
 * and the bare business stay in the store only.
 */
import type { Context } from '../json-api/context';
import { save } from '../json-api/save';
import type { Row } from '../json-api/store';
import { addPerson, daysAgo, type People } from './people';
import { named } from './reference';

export type Businesses = ReturnType<typeof addBusinesses>;

/** Six businesses with their locations. Their numbers are what tests and the sign-in accounts go by. */
export function addBusinesses(context: Context, people: People) {
  const { owner } = people;
  const studio = addBusiness(context, owner, 'Studio Varnel', ['Europe/Sofia', 'BG', 'EUR']);
  addLocations(context, studio, ['Lake Street', 'Old Town', 'Mall']);
  const chain = addBusiness(context, owner, 'Chain of Salons', ['America/New_York', 'US', 'USD']);
  // Positions count: addBranches treats indexes 3 to 5, here Chelsea, Chinatown and Cobble Hill,
  // differently, so a name inserted before them moves those gaps.
  addLocations(context, chain, [
    ...[
      'Astoria',
      'Bay Ridge',
      'Bushwick',
      'Chelsea',
      'Chinatown',
      'Cobble Hill',
      'East Village',
      'Flatbush',
      'Flushing',
    ],
    ...['Gramercy', 'Harlem', 'Inwood', 'Midtown', 'Park Slope', 'Riverdale', 'SoHo', 'Tribeca', 'Williamsburg'],
  ]);
  const solo = addBusiness(context, owner, 'Solo Chair', ['Asia/Kolkata', 'IN', 'INR']);
  // A single name only renames the location that came with the business; nothing is added.
  addLocations(context, solo, ['Solo Chair']);

  // Signs up the way everybody does; the first business comes with the account.
  const signUp = { business_name: 'Fresh Start', city: 'London', timezone: 'Europe/London' };
  const fresh = addPerson(context, 'fresh@varnel.test', 'Ivo', 'Stanev', {
    attributes: { ...signUp, email_verified_at: null, created_at: daysAgo(3) },
    country: 'GB',
    currency: 'GBP',
  });
  addPerson(context, 'blocked@varnel.test', 'Boris', 'Ganev', { attributes: { blocked: true } });

  const closed = addBusiness(context, owner, 'Closed Doors', ['Europe/Sofia', 'BG', 'EUR']);
  closed.attributes['active'] = false;
  const bare = addBusiness(context, owner, 'Bare Walls', ['Europe/Sofia', 'BG', 'EUR']);
  // Takes away the location that came with the business, which leaves a business without any.
  context.store.remove(context.store.linkedOne(bare, 'locations')!);
  return { studio, chain, solo, fresh };
}

function addBusiness(context: Context, owner: Row, name: string, [timezone, country, currency]: string[]): Row {
  // Turns a reference name such as "BG" into the relationship form that save is given, by looking
  // up its id in the store.
  const to = (type: string, name = '') => ({ data: { id: named(context.store, type, name) } });
  // The owner is put over the context's user, so the business is saved on the owner's behalf.
  return save(
    'businesses',
    {
      attributes: { name, timezone, email: owner.attributes['email'], phone: '888123456' },
      relationships: {
        language: to('languages', 'en'),
        country: to('countries', country),
        phoneCountry: to('countries', country),
        currency: to('currencies', currency),
        businessType: to('business-types', 'Beauty salon'),
      },
    },
    { ...context, user: owner },
  );
}

/** The first one came with the business. */
function addLocations(context: Context, business: Row, names: string[]): void {
  const [first] = context.store.linked(business, 'locations');
  // New locations copy both countries from the first one, so they match the business without a
  // second lookup.
  const { country, phoneCountry } = first!.links;
  for (const [order_index, name] of names.entries()) {
    const attributes = { name, order_index, phone: '888123456', email: business.attributes['email'] };
    const relationships = {
      business: { data: { id: business.id } },
      country: { data: { id: String(country) } },
      phoneCountry: { data: { id: String(phoneCountry) } },
    };
    // Index 0 passes the existing location, so Lake Street is written over the studio's first one;
    // later names pass undefined and become new rows.
    save('locations', { attributes, relationships }, context, order_index ? undefined : first);
  }
}
