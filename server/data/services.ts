/*
 * Writes the studio's catalogue into the store: categories, services, who performs them and what
 * they cost. Each entry of the list becomes one service with its links, then one record per
 * employee and one per price. After that `addOwnPrices` puts special prices for a location or an
 * employee under prices that already exist. The result maps names to services, so that later steps
 * can pick one by its name.
 */
import type { Context } from '../json-api/context';
import type { Row } from '../json-api/store';
import { addInteriors } from './pictures';
import type { Team } from './team';

/**
 * Tying names to the keys of `Team` makes the type check catch an employee who does not exist.
 */
type Member = keyof Team;

interface ServiceEntry {
  name: string;
  /**
   * Place in `categories`, counted from 0.
   */
  category: number;
  /** Minutes and price; a name where there are several. */
  prices: [duration: number, price: number, name?: string, more?: Record<string, unknown>][];
  color: string | null;
  team: Member[];
  /** Places of the locations among those of the business; all unless given. */
  locations?: number[];
  /**
   * Spread over the defaults of the service, so it can replace them as well as add to them.
   */
  more?: Record<string, unknown>;
}

/**
 * The place in this list is both the order on display and the number that entries use, so a new
 * name in the middle would shift the services behind it into other categories.
 */
const categories = ['Hair', 'Colour', 'Men', 'Nails', 'Face & brows', 'Courses'];

const colour = {
  orange: 'ff6801',
  amber: 'fcb900',
  mint: '7bddb4',
  green: '02d084',
  sky: '8fd0fc',
  blue: '0293e3',
  grey: 'abb8c3',
};
const hair: Member[] = ['nadia', 'martin', 'mila'];
const men: Member[] = ['ivan', 'todor'];
const nails: Member[] = ['vera', 'maria'];
const face: Member[] = ['silvia', 'petya'];

/**
 * Listed in the order of display. Names have to differ: with a repeated one both services would be
 * stored, but the map would keep just the later.
 */
const services: ServiceEntry[] = [
  // One price has a name and the other none.
  {
    name: 'Cut & blow-dry',
    category: 0,
    prices: [
      [45, 32],
      [60, 40, 'Long hair'],
    ],
    color: colour.sky,
    team: [...hair, 'georgi'],
  },
  { name: 'Blow-dry', category: 0, prices: [[45, 24]], color: colour.sky, team: hair },
  { name: 'Gloss treatment', category: 0, prices: [[60, 45]], color: colour.blue, team: ['nadia', 'martin'] },
  { name: 'Kids’ cut', category: 0, prices: [[30, 15, '', { old_price: '18.00' }]], color: colour.sky, team: hair },
  {
    name: 'Root colour',
    category: 1,
    prices: [[90, 64]],
    color: colour.amber,
    team: ['nadia', 'martin'],
    more: { extra_time_type: 'processing_time_after', extra_time_duration: 15 },
  },
  {
    name: 'Balayage',
    category: 1,
    prices: [
      [120, 95, 'Short', { price_type: 'from' }],
      [150, 120, 'Long', { price_type: 'from' }],
    ],
    color: colour.orange,
    team: ['nadia'],
  },
  { name: 'Grey blending', category: 1, prices: [[90, 48]], color: colour.amber, team: ['nadia', 'ivan'] },
  { name: 'Haircut', category: 2, prices: [[30, 22]], color: colour.grey, team: men },
  { name: 'Haircut & beard', category: 2, prices: [[45, 34]], color: colour.sky, team: men },
  {
    name: 'Hot towel shave',
    category: 2,
    prices: [[30, 25.5]],
    color: colour.grey,
    team: men,
    more: { extra_time_type: 'blocked_time_after', extra_time_duration: 10 },
  },
  { name: 'Manicure', category: 3, prices: [[60, 25]], color: colour.mint, team: nails },
  { name: 'Gel manicure', category: 3, prices: [[75, 35]], color: colour.mint, team: nails },
  { name: 'Pedicure', category: 3, prices: [[60, 42]], color: colour.mint, team: nails },
  {
    name: 'Gel nails & art',
    category: 3,
    prices: [[75, 48, '', { price_type: 'from' }]],
    color: colour.green,
    team: ['maria'],
  },
  { name: 'Brow shaping', category: 4, prices: [[30, 14]], color: colour.amber, team: face },
  { name: 'Lash lift', category: 4, prices: [[60, 55]], color: colour.blue, team: face },
  {
    name: 'Почистване на лице',
    category: 4,
    prices: [[75, 65]],
    color: colour.green,
    team: ['silvia'],
    more: { description: 'Пара, почистване и маска.' },
  },
  {
    name: 'Bridal make-up',
    category: 4,
    prices: [[90, 110]],
    color: colour.orange,
    team: ['nadia', 'silvia'],
    more: { employees_at_once: 'multiple_max_price' },
  },
  {
    name: 'Hand care',
    category: 5,
    prices: [[75, 15]],
    color: colour.green,
    team: ['maria'],
    locations: [0],
    more: { service_type: 'class' },
  },
  {
    name: 'Ten blow-dries',
    category: 0,
    prices: [[450, 200]],
    color: colour.sky,
    team: hair,
    more: { service_type: 'plan' },
  },
  // Nobody does it, it has no colour and no tax.
  {
    name: 'First consultation',
    category: 1,
    prices: [[15, 0, '', { price_type: 'free', price: null }]],
    color: null,
    team: [],
  },
  {
    name: 'Perm',
    category: 0,
    prices: [[120, 70]],
    color: colour.grey,
    team: ['nadia'],
    more: { active: false, online_booking: false },
  },
  {
    name: 'Solarium',
    category: 4,
    prices: [[15, 9]],
    color: colour.orange,
    team: [],
    more: { deleted_at: '2024-05-20T10:00:00.000Z' },
  },
];

/** The studio's catalogue. Gives the services by name. */
export function addServices(context: Context, studio: Row, team: Team, tax: Row): Map<string, Row> {
  const { store } = context;
  const business = studio.id;
  // The order matters here: places in an entry and the two names in `addOwnPrices` count on it.
  const locations = store.linked(studio, 'locations').map(({ id }) => id);
  const categoryIds = categories.map(
    (name, order_index) => store.add('service-categories', { name, order_index }, { business }).id,
  );
  const added = new Map<string, Row>();
  for (const [order_index, entry] of services.entries()) {
    const { name, color, more } = entry;
    // Places become ids, so [0] gives the first location, while an entry without places gets all
    // of them. Tax is left out only if an entry has neither a team nor `more`: 'First
    // consultation' has none, but 'Solarium', also without a team, is taxed.
    const service = store.add(
      'services',
      { name, color, order_index, ...more },
      {
        business,
        categories: [categoryIds[entry.category]!],
        locations: entry.locations?.map((place) => locations[place]!) ?? locations,
        resources: [],
        tax: entry.team.length || more ? tax.id : null,
      },
    );
    for (const member of entry.team) {
      store.add('service-employees', {}, { service: service.id, employee: team[member].id });
    }
    // This `more` belongs to the price and hides that of the service inside the loop.
    for (const [duration, price, name = '', more] of entry.prices) {
      // Prices are stored as text with two decimals, 25.5 as '25.50'. What the entry adds comes
      // last: for the free consultation null replaces '0.00' and 'free' replaces 'fixed'.
      const attributes = { name, duration, price_type: 'fixed', price: price.toFixed(2), ...more };
      store.add('service-prices', attributes, { service: service.id });
    }
    added.set(name, service);
  }
  // Has to follow the loop, since it looks up services by name and hangs its prices under theirs.
  addOwnPrices(context, added, team, locations);
  addInteriors(added.get('Balayage')!, ['ff6801', 'fcb900'], context);
  return added;
}

/** Prices of a location, of an employee there, and the trainee's free one. */
function addOwnPrices(
  { store }: Context,
  services: Map<string, Row>,
  team: Team,
  [lake = '', oldTown = '']: string[],
): void {
  const add = (service: string, price: string | null, location: string, employee?: Row) => {
    // Both `!` count on a name from the list that has a price; a misspelt one would throw here.
    const parent = store.linkedOne(services.get(service)!, 'prices')!;
    const { duration } = parent.attributes;
    // The duration is taken over from the parent, so just the amount differs. A price of null
    // makes it free.
    const attributes = { duration, price_type: price ? 'fixed' : 'free', price };
    // Without an employee the price holds for the whole location. The link goes to the parent
    // price and not to the service.
    store.add('service-prices', attributes, { parent: parent.id, location, employee: employee?.id ?? null });
  };
  // The standard cut at 32.00 thus costs 29.00 in the second location; in the first, Nadia takes
  // 38.00 and Mila nothing.
  add('Cut & blow-dry', '29.00', oldTown);
  add('Cut & blow-dry', '38.00', lake, team.nadia);
  add('Cut & blow-dry', null, lake, team.mila);
  add('Haircut', '26.00', lake, team.ivan);
}
