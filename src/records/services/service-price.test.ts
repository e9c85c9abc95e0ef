/*
 * Checks which price a booking gets, how a price reads as text and which employees of a service
 * count as active. The records come from the real services in Angular's injector, so startServices
 * runs before each test. For the first table, priceOf builds a fixed price of 50 with the given
 * children and staff, and findServicePrice is run on it. Price and type are joined into one text,
 * so a single comparison covers both.
 */
import { TestBed } from '@angular/core/testing';
import { CurrenciesService } from '../currency';
import { EmployeesService } from '../staff/employee';
import { ServicesService } from './service';
import { ServiceEmployeesService } from './service-employee';
import { ServicePricesService, type PriceType, type ServicePrice } from './service-price';
import { startServices } from '../../testing/records';

type Cost = [price: number | string, price_type: PriceType, employee_id?: number, location_id?: number];

/** Costs 50; its children are given, and `staff` employees perform it. */
function priceOf(children: Cost[], staff = 0): ServicePrice {
  const prices = TestBed.inject(ServicePricesService);
  // Employee 0 marks a price for everybody, and location 1 is the default: [40, 'fixed'] costs 40
  // for all at location 1, while [30, 'from', 5] is the price of employee 5 there.
  const create = ([price, price_type, employee_id = 0, location_id = 1]: Cost) => {
    const record = prices.new();
    Object.assign(record.attributes, { price, price_type, employee_id, location_id });
    return record;
  };
  const service = TestBed.inject(ServicesService).new();
  // Blank entries are enough, since the search for the cheapest offer only compares their number
  // with the number of own prices.
  service.relationships.employees.data = Array.from({ length: staff }, () =>
    TestBed.inject(ServiceEmployeesService).new(),
  );
  const price = create([50, 'fixed']);
  price.relationships.children.data = children.map(create);
  price.relationships.service.data = service;
  return price;
}

/**
 * Ids are texts here but numbers in the children, so these cases also cover the conversion in
 * findServicePrice.
 */
const ana = { type: 'employees', id: '5' };
const chair = { type: 'resources', id: '5' };
const here = { id: '1' };
const local: Cost = [40, 'fixed'];

describe('The price of a service', () => {
  beforeEach(() => {
    startServices();
  });

  // In the case with 60.5, one of three employees has an own price, so the usual 50 joins the
  // offers. It is the cheaper one, and two fixed prices make the type "from". With no employees
  // known there are no offers, so 50 applies and not the local 40.
  const bookings: [string, Cost[], number, { type: string; id: string } | null, { id: string } | null, string][] = [
    ['with no special prices', [], 2, ana, here, '50 fixed'],
    ['with an employee’s own price', [local, [30, 'from', 5]], 2, ana, here, '30 from'],
    ['with another employee’s price', [local, [30, 'from', 6]], 2, ana, here, '40 fixed'],
    ['with a price at another location', [[30, 'from', 5, 2]], 2, ana, here, '50 fixed'],
    ['with a chair that has an employee’s id', [local, [30, 'from', 5]], 2, chair, here, '40 fixed'],
    ['without a location', [local, [30, 'from', 5]], 2, ana, null, '50 fixed'],
    [
      'for anybody, at two prices',
      [
        [30, 'fixed', 5],
        [20, 'fixed', 6],
      ],
      2,
      null,
      here,
      '20 from',
    ],
    [
      'for anybody, where some have the location’s price',
      [
        [20, 'fixed', 5],
        [25, 'fixed'],
      ],
      3,
      null,
      here,
      '20 from',
    ],
    ['for anybody, where some have the usual price', [[60.5, 'fixed', 5]], 3, null, here, '50 from'],
    ['for anybody, free', [[0, 'free', 5]], 1, null, here, '0 free'],
    [
      'for anybody, free with one employee',
      [
        [0, 'free', 5],
        [12.5, 'fixed', 6],
      ],
      2,
      null,
      here,
      '0 fixed',
    ],
    [
      'for anybody, among texts',
      [
        ['100', 'fixed', 5],
        ['9.50', 'fixed', 6],
      ],
      2,
      null,
      here,
      '9.50 from',
    ],
    ['for anybody, before the employees are known', [local], 0, null, here, '50 fixed'],
  ];
  it.each(bookings)('%s', (_, children, staff, employee, location, expected) => {
    const { price, price_type } = priceOf(children, staff).findServicePrice(employee, location);
    expect(`${price} ${price_type}`).toBe(expected);
  });

  // The type decides first: "free" ignores the 30, and an empty type gives an empty text. The
  // words come from the translator, so these rows rely on its English texts.
  it.each<[number | string, PriceType | '', string]>([
    [12.5, 'fixed', '12.50 EUR'],
    ['25.00', 'from', 'From 25 EUR'],
    ['0', 'fixed', 'Free'],
    ['0', 'from', 'From Free'],
    [0, 'fixed', '0 EUR'],
    [30, 'free', 'Free'],
    [30, '', ''],
  ])('reads %j, %s as "%s"', (value, type, text) => {
    const euro = TestBed.inject(CurrenciesService).new();
    euro.attributes.code = 'EUR';
    expect(TestBed.inject(ServicePricesService).priceWithType(euro, value, type)).toBe(text);
  });

  it('leaves out employees of a service who have left', () => {
    const service = priceOf([], 2).relationships.service.data!;
    // Only the second entry gets a person, so the first has to drop out.
    service.relationships.employees.data[1]!.relationships.employee.data = TestBed.inject(EmployeesService).new();
    expect(service.getActiveEmployees()).toEqual([service.relationships.employees.data[1]]);
  });
});
