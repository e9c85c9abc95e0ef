/*
 * Runs priceAt over a table of cases kept with the form's test data, so that the server and the
 * table agree on joint prices. One store serves all cases; only the service's way of combining
 * changes between them.
 */
import assert from 'node:assert/strict';
import { it } from 'node:test';
import { jointPrices, localPrices, place, usualPrice } from '../../src/testing/joint-prices';
import { Store } from '../json-api/store';
import { recordTypes } from '../types';
import { priceAt } from './prices';

it('several employees together cost what the form has proposed', () => {
  const store = new Store(recordTypes);
  const service = store.add('services');
  const [price, price_type] = usualPrice;
  const usual = store.add('service-prices', { price, price_type }, { service: service.id });
  for (const [employee, price, price_type] of localPrices) {
    // Children of the usual price, which is where priceAt looks for local and personal prices.
    store.add('service-prices', { price, price_type }, { parent: usual.id, location: place, employee });
  }
  for (const [way, employees, location, price, price_type] of jointPrices) {
    service.attributes['employees_at_once'] = way;
    // Names the failing case, as they all run in one test.
    const name = `${way} of ${employees.join()} at ${location}`;
    assert.deepEqual(priceAt(usual, employees, location, store), { price, price_type }, name);
  }
});
