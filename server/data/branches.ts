/*
 * Fills the chain and the solo business with categories, services, staff, clients and visits, so
 * that both have something to show. addBranches prepares the locations, then has addBranch build
 * each salon from a Branch description. The visits that addBranch returns for the chain go on to
 * addReviews, so the salon must exist before its reviews.
 */
import type { Context } from '../json-api/context';
import type { Row } from '../json-api/store';
import { addDays, today } from '../json-api/time';
import type { Businesses } from './businesses';
import { addLocationHours, everyDay } from './hours';
import { addReviews } from './reviews';
import { removeSetting } from './settings';
import { addEmployee } from './team';
import { Diary, status, type Visit } from './visits';
import { fillWallet } from './wallet';

/**
 * The order of the lists matters: addBranch deals services to categories, and clients, prices and
 * employees to visits, by position.
 */
export interface Branch {
  categories: string[];
  /** Name, minutes and price. */
  services: [name: string, minutes: number, price: number][];
  staff: [name: string, title: string][];
  /**
   * First and last name with one space between them, because addBranch splits there and keeps two
   * parts.
   */
  clients: string[];
}

const chainBranch: Branch = {
  categories: ['Haircuts', 'Colour', 'Nails', 'Brows', 'Products'],
  services: [
    ['Signature cut', 45, 85],
    ['Single process colour', 90, 140],
    ['Classic manicure', 30, 28],
    ['Brow wax', 15, 22],
  ],
  staff: [
    ['Grace Miller', 'Stylist'],
    ['Luis Ortega', 'Colourist'],
    ['Amy Chen', 'Nail technician'],
  ],
  clients: ['Olivia Brown', 'Noah Davis', 'Emma Wilson', 'Liam Garcia', 'Ava Martinez', 'Mason Lee'],
};

const soloBranch: Branch = {
  categories: ['Hair'],
  services: [
    ['Haircut', 30, 400],
    ['Head massage', 45, 650],
  ],
  staff: [['Asha Rao', 'Hairdresser']],
  clients: ['Priya Nair', 'Rahul Mehta', 'Ananya Iyer'],
};

/** The chain answers every review; three of its locations lack something. Nobody has reviewed the solo chair yet. */
export function addBranches(context: Context, { chain, solo }: Businesses): void {
  const { store } = context;
  const locations = store.linked(chain, 'locations');
  for (const [index, location] of locations.entries()) {
    // Index 3 is given no opening hours, index 4 loses a setting and index 5 gets no address. The
    // skip for index 5 comes after the hours, so it still has those.
    if (index !== 3) addLocationHours(context, location, [1, 2, 3, 4, 5, 6], '10:00', '20:00');
    if (index === 4) removeSetting(store, location, 'shared_mobile_application', 'enabled');
    if (index === 5) continue;
    const address = `${20 + index * 7} Main Street`;
    // Index 2 becomes 34 Main Street, postcode 10012, latitude 40.72.
    Object.assign(location.attributes, {
      city: 'New York',
      address,
      postcode: `100${10 + index}`,
      lat: 40.7 + index / 100,
      long: -73.9,
    });
  }
  const visits = addBranch(context, chain, chainBranch);
  // Read after addBranch, which adds the staff; the last linked employee signs the replies.
  const manager = store.linked(chain, 'employees').at(-1)!;
  const thanks = {
    reply: 'Thank you for your visit! We hope to see you again soon.',
    from: 'location',
    by: manager,
  } as const;
  addReviews(context, visits, 6, [thanks]);
  fillWallet(context, chain, '10.01');

  addLocationHours(context, store.linkedOne(solo, 'locations')!, everyDay, '08:00', '20:00');
  addBranch(context, solo, soloBranch);
  fillWallet(context, solo, '5.00');
}

/** A small salon: what it offers, who works there, and a visit a day for some weeks. */
export function addBranch(context: Context, business: Row, branch: Branch): Visit[] {
  const { store } = context;
  const owner = { business: business.id };
  const location = store.linkedOne(business, 'locations')!;
  // Services are offered at all locations of the business, while the visits below take place at
  // the single location picked above.
  const links = {
    ...owner,
    locations: store.linked(business, 'locations').map(({ id }) => id),
    resources: [],
    tax: null,
  };
  const categories = branch.categories.map((name, order_index) =>
    store.add('service-categories', { name, order_index }, owner),
  );
  const employees = branch.staff.map(([name, title]) => addEmployee(context, business, { name, title }));
  // Yields the price rows and not the services, since a visit is booked by price. With four
  // services and five categories the chain's Products stays empty; both solo services wrap round
  // to Hair.
  const prices = branch.services.map(([name, duration, price], order_index) => {
    const service = store.add(
      'services',
      { name, order_index, color: '8fd0fc' },
      { ...links, categories: [categories[order_index % categories.length]!.id] },
    );
    // Everybody can do every service, which lets the visits below pair employees and prices
    // freely.
    for (const { id } of employees) store.add('service-employees', {}, { service: service.id, employee: id });
    return store.add('service-prices', { duration, price: price.toFixed(2) }, { service: service.id });
  });
  const country = business.links['country'] as string;
  const clients = branch.clients.map((name, index) => {
    const [first_name, last_name] = name.split(' ');
    // The last digit is the position, so the numbers keep their length for up to nine clients.
    return store.add(
      'clients',
      { first_name, last_name, phone: `555010${index + 1}`, accept_online_appointments: true },
      { ...owner, country, phoneCountry: country, groups: [] },
    );
  });
  const diary = new Diary(context, business);
  const now = today(String(business.attributes['timezone']));
  // Offsets run from -36 to 3: 36 completed visits, then four confirmed ones starting today. Index
  // 37 is tomorrow at 660 minutes, 11:00, and for the chain it pairs Noah Davis, the colour
  // service and Luis Ortega. A visit is made two days ahead but at the latest yesterday, so the
  // one for offset 3 is dated -1 and not 1.
  return Array.from({ length: 40 }, (_, index) => {
    const offset = index - 36;
    return diary.book({
      clients: [clients[index % clients.length]!],
      prices: [prices[index % prices.length]!],
      employees: [employees[index % employees.length]!],
      location,
      day: addDays(now, offset),
      start: 600 + (index % 6) * 60,
      madeOn: addDays(now, Math.min(offset - 2, -1)),
      status: offset < 0 ? status.completed : status.confirmed,
    });
  });
}
