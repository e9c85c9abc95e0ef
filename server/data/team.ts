import type { Context } from '../json-api/context';
import { save } from '../json-api/save';
import type { Row } from '../json-api/store';
import type { Businesses } from './businesses';
import type { People } from './people';
import { addPortrait } from './pictures';

export type Team = ReturnType<typeof addTeam>;

interface Member {
  name: string;
  title: string;
  email?: string;
  color?: string;
  /** Places of the locations among those of the business. */
  locations?: number[];
  /** Names of the permissions; everybody else has none. */
  rights?: string[];
  attributes?: Record<string, unknown>;
}

const receptionRights = [
  ...['appointments', 'clients', 'client-groups', 'media', 'notes', 'payments', 'sales', 'services', 'working-hours'],
  ...['employees.reception', 'employees.index', 'user-locations'],
];
const stylistRights = ['appointments', 'clients', 'media', 'notes', 'working-hours'];
const hidden = ['clients.show-sensitive-information'];

/** The people who work in the studio, by first name, and Elena's second job. */
export function addTeam(context: Context, { studio, chain }: Businesses, people: People) {
  const rights = permissionFinder(context);
  const add = (member: Member) => addEmployee(context, studio, member);
  const account = ({ attributes }: Row) => ({
    name: `${String(attributes['first_name'])} ${String(attributes['last_name'])}`,
    email: String(attributes['email']),
  });
  const reception = {
    ...account(people.reception),
    title: 'Receptionist',
    locations: [0, 1, 2],
    rights: rights(receptionRights),
    attributes: { in_appointments: false, online_booking: false },
  };
  const team = {
    nadia: add({ ...account(people.owner), title: 'Owner, colourist', color: 'eb134c', rights: rights(['']) }),
    elena: add(reception),
    martin: add({
      ...account(people.stylist),
      title: 'Stylist',
      color: '0293e3',
      rights: rights(stylistRights, hidden),
    }),
    vera: add({
      ...account(people.moved),
      title: 'Manicurist',
      color: '7bddb4',
      rights: rights(stylistRights, hidden),
    }),
    ivan: add({
      name: 'Ivan Markov',
      title: 'Barber',
      color: 'abb8c3',
      email: 'ivan.markov@varnel.test',
      rights: rights(stylistRights),
    }),
    maria: add({ name: 'Maria Doneva', title: 'Nail artist', color: '02d084' }),
    todor: add({ name: 'Todor Angelov', title: 'Barber', color: 'ff6801' }),
    // Works at two locations.
    silvia: add({ name: 'Силвия Христова', title: 'Козметик', color: 'fcb900', locations: [0, 1] }),
    // Has no last name, and trains: some of her work is free.
    mila: add({ name: 'Mila', title: 'Trainee', color: '8fd0fc' }),
    // Has left, but visits, a service and the online-booking recipients still name him.
    georgi: add({ name: 'Georgi Stanev', title: 'Stylist', attributes: { active: false, online_booking: false } }),
    // Can sign in, but may do nothing.
    petya: add({ name: 'Petya Koleva', title: 'Brow artist', email: 'petya.koleva@varnel.test', locations: [1, 2] }),
  };
  // Her account kept the old e-mail when this record got the new one.
  team.vera.attributes['email'] = 'vera.ilieva@varnel.test';
  const gone = add({ name: 'Stefan Genov', title: 'Masseur' });
  gone.attributes['deleted_at'] = '2024-03-01T09:00:00.000Z';
  for (const [number, member] of [team.ivan, team.maria, team.todor, team.silvia, team.petya].entries()) {
    addPortrait(member, number * 4 + 2, context);
  }
  addEmployee(context, chain, reception);
  return team;
}

export function addEmployee(context: Context, business: Row, member: Member): Row {
  const { store } = context;
  const locations = store.linked(business, 'locations');
  const wanted = member.locations?.map((place) => locations[place]!) ?? locations.slice(0, 1);
  const [first_name, last_name = null] = member.name.split(' ');
  return save(
    'employees',
    {
      attributes: {
        first_name,
        last_name,
        title: member.title,
        email: member.email ?? null,
        phone: `8885550${store.rows('employees').length + 10}`,
        color: member.color ?? '',
        order_index: store.linked(business, 'employees').length,
        ...member.attributes,
      },
      relationships: {
        business: { data: { id: business.id } },
        phoneCountry: { data: { id: String(business.links['phoneCountry']) } },
        locations: { data: wanted.map(({ id }) => ({ id })) },
        permissions: { data: (member.rights ?? []).map((id) => ({ id })) },
      },
    },
    context,
  );
}

/** Gives the ids of all permissions whose names begin with one of the words, without those left out. */
function permissionFinder({ store }: Context) {
  const all = store.rows('permissions').map(({ id, attributes }) => ({ id, name: String(attributes['name']) }));
  return (groups: string[], without: string[] = []): string[] =>
    all
      .filter(({ name }) => groups.some((group) => name.startsWith(`v1.${group}`)))
      .filter(({ name }) => !without.includes(name.slice('v1.'.length)))
      .map(({ id }) => id);
}
