/*
 * Checks how prices are inherited and changed: from the variant to a location, and from there to
 * an employee. The cases read prices with `pricesAt`, mostly through `costs`, and change them with
 * the two functions that return a new variant. The builders give everything the same duration and
 * type, so that prices differ by amount alone unless a case says otherwise.
 */
import type { Location } from '../../../records/business/location';
import type { Employee } from '../../../records/staff/employee';
import {
  changeLocalPrice,
  changePriceOption,
  pricesAt,
  type LocalPrice,
  type PriceOption,
  type PriceValues,
} from './price-option';

const lake = { id: '1' } as Location;
const market = { id: '2' } as Location;
const ana = { id: '1' } as Employee;
const boris = { id: '2' } as Employee;

const costing = (price: string, name = 'Short'): PriceValues => ({
  name,
  duration: 30,
  price_type: 'fixed',
  price,
  old_price: null,
});
const at = (location: Location, employee: Employee | null, price: string): LocalPrice => ({
  ...costing(price),
  id: '',
  location,
  employee,
});
const option = (...children: LocalPrice[]): PriceOption => ({ ...costing('20'), id: '', children });

/** What everybody, Ana and Boris cost at a location. */
const costs = (of: PriceOption, location = lake) => {
  // The general price comes first and then Ana's and Boris's, so ['25', '25', '30'] means that
  // Boris alone differs.
  const { general, own } = pricesAt(of, location, [ana, boris]);
  return [general, ...own].map(({ price }) => price);
};

describe('the prices of a variant', () => {
  it('are handed down to the locations, and from there to the employees', () => {
    const prices = option(at(lake, null, '25'), at(lake, boris, '30'), at(market, ana, '18'));
    expect(costs(prices)).toEqual(['25', '25', '30']);
    // The market has no general price, so Boris gets the variant's 20, while Ana has 18 of her
    // own.
    expect(costs(prices, market)).toEqual(['20', '18', '20']);
  });

  it('follow it where they were the same, and take its name everywhere', () => {
    const prices = changePriceOption(option(at(lake, null, '20'), at(lake, ana, '22')), {
      ...costing('25', 'Long'),
      duration: 45,
    });
    // The location's 20 equalled the variant's and takes all the new values. Ana's 22 did not, so
    // she keeps her price and her 30 minutes and takes just the name.
    expect(prices.children.map(({ name, duration, price }) => [name, duration, price])).toEqual([
      ['Long', 45, '25'],
      ['Long', 30, '22'],
    ]);
    expect(costs(prices, market)).toEqual(['25', '25', '25']);
  });

  it('follow the location’s price where they were the same, at this location alone', () => {
    const stored = option(at(lake, ana, '20'), at(lake, boris, '30'), at(market, ana, '20'));
    // The lake has no general price stored, so `pricesAt` makes one up from the variant's 20, and
    // the change adds it as a new child. Ana's 20 equals it and goes along; Boris's 30 does not.
    const prices = changeLocalPrice(stored, pricesAt(stored, lake, []).general, costing('25'));
    expect(costs(prices)).toEqual(['25', '25', '30']);
    expect(costs(prices, market)).toEqual(['20', '20', '20']);
    // The variant passed in is left as it was.
    expect(costs(stored)).toEqual(['20', '20', '30']);
  });

  it('become an employee’s own once somebody confirms them', () => {
    const prices = option();
    // The values are the same as the inherited ones, yet a child of Boris's own is stored.
    const confirmed = changeLocalPrice(prices, pricesAt(prices, lake, [boris]).own[0]!, costing('20'));
    // A stored price is recognised as the same object, so it has to be taken from `confirmed`. It
    // is then replaced, not added again, which the length of 1 shows.
    const raised = changeLocalPrice(confirmed, confirmed.children[0]!, costing('30'));
    expect(costs(raised)).toEqual(['20', '20', '30']);
    expect(raised.children).toHaveLength(1);
  });
});
