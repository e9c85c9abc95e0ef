/*
 * Checks how `joinPrices` merges three versions of a service's variants: what the user began with,
 * what the user has now, and what the server has. Small builders make the prices, and `tell` cuts
 * the results down to short rows to compare.
 */
import type { Location } from '../../../records/business/location';
import { joinPrices } from './join-prices';
import type { LocalPrice, PriceOption, PriceValues } from './price-option';

/**
 * The cast is enough because joining reads nothing of a location but its id.
 */
const lake = { id: '1' } as Location;
const costing = (name: string, price: string): PriceValues => ({
  name,
  duration: 30,
  price_type: 'fixed',
  price,
  old_price: null,
});
const atLake = (price: string, id = ''): LocalPrice => ({ ...costing('', price), id, location: lake, employee: null });
const option = (id: string, name: string, price: string, ...children: LocalPrice[]): PriceOption => ({
  ...costing(name, price),
  id,
  children,
});
const tell = (prices: readonly PriceOption[]) =>
  prices.map(({ id, name, price, children }) => [`${id} ${name} ${price}`, ...children.map((child) => child.price)]);

describe('the prices of a service that two people change', () => {
  const short = option('1', 'Short', '20');
  const long = option('2', 'Long', '40');
  const before = [short, long];

  // For Long the user changed the price from 40 to 44 and someone else the name, so the result
  // takes one from each. Short was left alone here and keeps the server's 22. Curly has no id and
  // is found in neither other version, so it counts as new and comes last.
  it('are those of both', () => {
    const mine = [short, { ...long, price: '44' }, option('', 'Curly', '50')];
    const now = [option('1', 'Short', '22'), option('2', 'Longer', '40'), option('3', 'Fringe', '9')];
    expect(tell(joinPrices({ before, mine, now }))).toEqual([
      ['1 Short 22'],
      ['2 Longer 44'],
      ['3 Fringe 9'],
      [' Curly 50'],
    ]);
  });

  it('lose what either of them has removed', () => {
    const now = [long, option('3', 'Fringe', '9')];
    expect(tell(joinPrices({ before, mine: [short], now }))).toEqual([['3 Fringe 9']]);
  });

  // Local prices are matched by place and not by id: both were added at the lake since the start,
  // so they become one, with the user's 25.
  it('hold one price for each place', () => {
    const mine = [{ ...short, children: [atLake('25')] }, long];
    const now = [option('1', 'Short', '20', atLake('24', '7')), long];
    expect(tell(joinPrices({ before, mine, now }))).toEqual([['1 Short 20', '25'], ['2 Long 40']]);
  });
});
