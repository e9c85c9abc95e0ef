import { save } from '../json-api/save';
import type { Row, Store } from '../json-api/store';
import { addReferenceData, named } from './reference';
import { changeSetting, removeSetting } from './settings';

const day = 24 * 60 * 60 * 1000;

/** The same people and businesses at every start; dates count back from today. */
export function seed(store: Store): void {
  addReferenceData(store);
  const users = addUsers(store);
  addBusinesses(store, users);
}

type Users = ReturnType<typeof addUsers>;

function addUsers(store: Store) {
  const add = (email: string, first_name: string, last_name: string, more: Record<string, unknown> = {}): Row => {
    const user = save(
      'users',
      {
        attributes: { email, first_name, last_name, phone: '888123456', city: 'Sofia' },
        relationships: {
          language: { data: { id: named(store, 'languages', 'en') } },
          country: { data: { id: named(store, 'countries', 'BG') } },
          phoneCountry: { data: { id: named(store, 'countries', 'BG') } },
          currency: { data: { id: named(store, 'currencies', 'EUR') } },
        },
      },
      { store, user: null },
    );
    Object.assign(user.attributes, { email_verified_at: daysAgo(400), created_at: daysAgo(400) }, more);
    return user;
  };
  const users = {
    owner: add('owner@varnel.test', 'Nadia', 'Kirova'),
    reception: add('reception@varnel.test', 'Elena', 'Todorova'),
    stylist: add('stylist@varnel.test', 'Martin', 'Petrov'),
    moved: add('moved@varnel.test', 'Vera', 'Ilieva'),
    fresh: add('fresh@varnel.test', 'Ivo', 'Stanev', { email_verified_at: null, created_at: daysAgo(3) }),
    blocked: add('blocked@varnel.test', 'Boris', 'Ganev', { blocked: true }),
  };
  removeSetting(store, users.reception, 'calendar', 'week_start_day');
  changeSetting(store, users.stylist, 'calendar', 'week_start_day', '1');
  return users;
}

function addBusinesses(store: Store, users: Users): void {
  const add = (name: string, owner: Row, timezone: string, country: string, currency: string, locations: string[]) => {
    const business = save(
      'businesses',
      {
        attributes: { name, timezone, email: owner.attributes['email'], phone: '888123456' },
        relationships: {
          language: { data: { id: named(store, 'languages', 'en') } },
          country: { data: { id: named(store, 'countries', country) } },
          phoneCountry: { data: { id: named(store, 'countries', country) } },
          currency: { data: { id: named(store, 'currencies', currency) } },
          notificationChannels: { data: store.rows('notification-channels') },
        },
      },
      { store, user: owner },
    );
    const [first] = store.linked(business, 'locations');
    for (const [order_index, name] of locations.entries()) {
      const attributes = { name, order_index };
      const relationships = { business: { data: { id: business.id } } };
      save('locations', { attributes, relationships }, { store, user: owner }, order_index ? undefined : first);
    }
    if (!locations.length && first) store.remove(first);
    return business;
  };

  const studio = add('Studio Varnel', users.owner, 'Europe/Sofia', 'BG', 'EUR', ['Lake Street', 'Old Town', 'Mall']);
  const chainLocations = Array.from({ length: 18 }, (_, index) => `Salon ${index + 1}`);
  const chain = add('Chain of Salons', users.owner, 'America/New_York', 'US', 'USD', chainLocations);
  add('Solo Chair', users.owner, 'Asia/Kolkata', 'IN', 'INR', ['Solo Chair']);
  add('Fresh Start', users.fresh, 'Europe/London', 'GB', 'GBP', ['Fresh Start']);
  add('Closed Doors', users.owner, 'Europe/Sofia', 'BG', 'EUR', ['Closed Doors']).attributes['active'] = false;
  add('Bare Walls', users.owner, 'Europe/Sofia', 'BG', 'EUR', []);

  addEmployee(store, studio, users.owner, 'Owner', permissions(store));
  const receptionRights = ['appointments', 'clients', 'client-groups', 'services', 'working-hours'];
  const reception = permissions(store, receptionRights, ['v1.employees.reception', 'v1.employees.index']);
  addEmployee(store, studio, users.reception, 'Receptionist', reception);
  addEmployee(store, chain, users.reception, 'Receptionist', reception);
  const stylist = permissions(store, ['appointments', 'clients', 'working-hours']).filter(
    (name) => name !== 'v1.clients.show-sensitive-information',
  );
  addEmployee(store, studio, users.stylist, 'Stylist', stylist);
  const moved = addEmployee(store, studio, users.moved, 'Manicurist', stylist);
  moved.attributes['email'] = 'vera.ilieva@varnel.test';
}

/** All permission names, or those of some groups and the further ones given. */
function permissions(store: Store, groups?: string[], further: string[] = []): string[] {
  const names = store.rows('permissions').map(({ attributes }) => String(attributes['name']));
  if (!groups) return names;
  return names.filter((name) => further.includes(name) || groups.some((group) => name.startsWith(`v1.${group}.`)));
}

function addEmployee(store: Store, business: Row, user: Row, title: string, rights: string[]): Row {
  const { first_name, last_name, email, phone } = user.attributes;
  return save(
    'employees',
    {
      attributes: {
        first_name,
        last_name,
        email,
        phone,
        title,
        order_index: store.linked(business, 'employees').length,
      },
      relationships: {
        business: { data: { id: business.id } },
        phoneCountry: { data: { id: named(store, 'countries', 'BG') } },
        locations: { data: store.linked(business, 'locations') },
        permissions: { data: rights.map((name) => ({ id: named(store, 'permissions', name) })) },
      },
    },
    { store, user },
  );
}

function daysAgo(days: number): string {
  return new Date(Date.now() - days * day).toISOString();
}
