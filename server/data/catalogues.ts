/*
 * Adds the lists a studio picks from: taxes, resources, discounts, payment methods, expense
 * categories and cash registers. The functions work on the studio row and on services, clients and
 * staff that were made earlier, which they look up by name. Several return the rows that callers
 * go on to use, such as the default service tax or the front desk register.
 */
import type { Context } from '../json-api/context';
import type { Row } from '../json-api/store';
import type { Clients } from './clients';
import { daysAgo } from './people';
import type { Team } from './team';

/**
 * Name and rate, split at the bar. The first entry becomes the default for services; the last
 * becomes the inactive default for products, so new taxes belong in between.
 */
const taxes = [
  ...['VAT|20', 'Reduced VAT|9', 'No VAT|0', 'Austria|20', 'Belgium|21', 'Croatia|25', 'Czechia|21', 'Denmark|25'],
  ...['France|20', 'Germany|19', 'Greece|24', 'Hungary|27', 'Ireland|23', 'Italy|22', 'Poland|23', 'Romania|19'],
  'VAT until 1999|22',
];

/**
 * addResources points into this list by position, so add new names at the end.
 */
const resources = [
  ...['Chair', 'Colour bar', 'Wash basin 1', 'Wash basin 2', 'Wash basin 3', 'Barber chair 1', 'Barber chair 2'],
  ...[
    'Manicure table 1',
    'Manicure table 2',
    'Manicure table 3',
    'Pedicure chair',
    'Lash bed',
    'Кабинет 1',
    'Кабинет 2',
  ],
  ...['Dryer hood', 'Make-up mirror'],
];

/** The studio's taxes; services have the first. The default for products is one that is no longer in use. */
export function addTaxes({ store }: Context, studio: Row): Row {
  const rows = taxes.map((entry, order_index) => {
    const [name, rate] = entry.split('|');
    return store.add(
      'taxes',
      { name, rate, order_index, active: order_index !== taxes.length - 1 },
      { business: studio.id },
    );
  });
  store.link(studio, 'taxServices', rows[0]!.id);
  store.link(studio, 'taxProducts', rows.at(-1)!.id);
  return rows[0]!;
}

/** Two are named "Chair"; one of them stands at a location that has closed. */
export function addResources({ store }: Context, studio: Row, services: Map<string, Row>): void {
  const business = studio.id;
  const lake = store.linkedOne(studio, 'locations')!;
  // Takes order 3, after the studio's three open locations at 0 to 2, and counts as closed through
  // its deletion date.
  const closed = store.add('locations', { name: 'Riverside', order_index: 3, deleted_at: daysAgo(200) }, { business });
  const rows = resources.map((name, order_index) =>
    store.add('resources', { name, order_index, color: 'abb8c3' }, { business, location: lake.id }),
  );
  // The order continues after the list: sixteen names take 0 to 15, so this one gets 16.
  store.add('resources', { name: 'Chair', order_index: resources.length }, { business, location: closed.id });
  // Numbers are zero-based positions in the resources list: 1 is the colour bar, 10 the pedicure
  // chair and 11 the lash bed.
  const needs: [service: string, resource: number][] = [
    ['Balayage', 1],
    ['Root colour', 1],
    ['Pedicure', 10],
    ['Lash lift', 11],
  ];
  for (const [service, place] of needs) store.link(services.get(service)!, 'resources', [rows[place]!.id]);
}

export function addDiscounts({ store }: Context, studio: Row, services: Map<string, Row>, clients: Clients): Row {
  // Every discount starts with empty lists, and links given by the caller replace them.
  const add = (attributes: object, links: Record<string, string[]> = {}) =>
    store.add(
      'discounts',
      { ...attributes },
      { business: studio.id, services: [], clients: [], clientGroups: [], serviceCategories: [], ...links },
    );
  const balayage = services.get('Balayage')!;
  // Laura's groups are entered as "1,3", so her second link is the third group, Colour club.
  // Changing her line in the client list changes whom this discount is for.
  const colourClub = clients.get('Laura Minkova')!.links['groups']![1]!;
  // A negative number of days lies ahead, so this discount began 20 days ago and has 40 to go.
  add({
    name: 'Summer',
    amount: '10.00',
    discount_type: 'fixed',
    from_datetime: daysAgo(20),
    to_datetime: daysAgo(-40),
  });
  add(
    { name: 'Colour club', amount: '15.00', limit_client_groups: true, for_services: true },
    { clientGroups: [colourClub], services: [balayage.id] },
  );
  // Both switched off and over: it ran for seven days, from 900 to 893 days ago.
  add({ name: 'Opening week', amount: '50.00', active: false, from_datetime: daysAgo(900), to_datetime: daysAgo(893) });
  return add(
    { name: 'Laura’s own', amount: '10.00', limit_clients: true },
    { clients: [clients.get('Laura Minkova')!.id] },
  );
}

export type Tills = ReturnType<typeof addTills>;

export function addTills({ store }: Context, studio: Row, team: Team) {
  const business = studio.id;
  const [lake, oldTown, mall] = store.linked(studio, 'locations') as [Row, Row, Row];
  // It came with the business.
  const cash = store.rows('payment-methods').find(({ links }) => links['business'] === business)!;
  // All four are stored, but only the first is kept in a variable. Their order starts at 1, after
  // the cash method.
  const [card] = ['Card', 'Bank transfer', 'Подаръчна карта', 'Cheque'].map((name, index) =>
    store.add('payment-methods', { name, order_index: index + 1, active: name !== 'Cheque' }, { business }),
  ) as [Row];
  const expenses = [
    'Rent|eb134c',
    'Supplies|02d084',
    'Ток и вода|0293e3',
    'Coffee and tea|ff6801',
    'Salaries|abb8c3',
    'Fax|',
  ];
  const categories = expenses.map((entry, order_index) => {
    const [name, color] = entry.split('|');
    return store.add('payment-categories', { name, color, order_index, active: name !== 'Fax' }, { business });
  });
  // The balance starts equal to the initial amount, and a register without an employee gets an
  // explicit null.
  const register = (name: string, location: Row, employee: Row | null, active = true) =>
    store.add(
      'cash-registers',
      { name, active, initial_amount: '100.00', balance: '100.00' },
      { business, location: location.id, employee: employee?.id ?? null },
    );
  const frontDesk = register('Front desk', lake, team.elena);
  register('Old Town', oldTown, null);
  register('Mall', mall, team.petya, false);
  return { cash, card, categories, frontDesk };
}
