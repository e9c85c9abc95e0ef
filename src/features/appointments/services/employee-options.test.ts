/*
 * Holds `priceWith` to a shared table of cases, each giving the way prices are joined, the
 * employees, the location and the expected terms. Every case builds one usual price with its
 * service and, as children, the local prices.
 */
import { TestBed } from '@angular/core/testing';
import { ServicesService } from '../../../records/services/service';
import { ServicePricesService } from '../../../records/services/service-price';
import { jointPrices, localPrices, place, usualPrice, type Terms } from '../../../testing/joint-prices';
import { startServices } from '../../../testing/records';
import { priceWith } from './employee-options';

it.each(jointPrices)('proposes what will be booked: %s of %j at %s', (way, employees, location, price, price_type) => {
  startServices();
  const prices = TestBed.inject(ServicePricesService);
  const create = ([price, price_type]: Terms, more = {}) => {
    const created = prices.new();
    Object.assign(created.attributes, { price, price_type, ...more });
    return created;
  };
  const service = TestBed.inject(ServicesService).new();
  service.attributes.employees_at_once = way;
  const usual = create(usualPrice);
  usual.relationships.service.data = service;
  // The first entry of each row is the employee and the rest are the terms. All of these prices
  // belong to `place`; where none applies, `priceWith` falls back to the usual price.
  usual.relationships.children.data = localPrices.map(([employee_id, ...terms]) =>
    create(terms, { employee_id, location_id: place }),
  );

  expect(priceWith(employees, usual, location)).toEqual({ price, price_type });
});
