/*
 * Runs the money rules through the HTTP interface: sums of a sale, balance of a register, payouts
 * and commissions. Helpers build the nested request bodies, and the cases compare a balance before
 * and after each step, so most of them do not depend on the figures they start from. Each case
 * gets a fresh server with the owner signed in, because a sale changes balances that the next case
 * would otherwise inherit.
 */
import assert from 'node:assert/strict';
import { afterEach, beforeEach, describe, it } from 'node:test';
import { startTestServer, type TestServer } from '../testing';

const to = (type: string, id: string) => ({ data: { type, id } });

describe('money', () => {
  let server: TestServer;
  beforeEach(async () => {
    server = await startTestServer();
    await server.signIn('owner');
  });
  afterEach(() => server.close());
  const read = async (path: string) => (await server.request('GET', `v1/${path}`)).body.data.attributes;
  const balance = async () => Number((await read('cash-registers/1'))['balance']);

  const place = { business: to('businesses', '1'), location: to('locations', '1') };
  // With an id the request means a stored payment, without one it makes a new payment. Business 1,
  // location 1 and register 1 are used throughout, so every amount shows in the one balance that
  // is read.
  const payment = (amount: unknown, id?: string) => ({
    type: 'payments',
    ...(id ? { id } : {}),
    attributes: { amount },
    relationships: { ...place, paymentMethod: to('payment-methods', '1'), cashRegister: to('cash-registers', '1') },
  });
  // Nested records travel under attributes.relationships, each list wrapped in data, while plain
  // links go into the outer relationships.
  const sale = (client: string, nested: Record<string, object[]>) => ({
    data: {
      type: 'sales',
      attributes: { relationships: Object.fromEntries(Object.entries(nested).map(([name, data]) => [name, { data }])) },
      relationships: { ...place, client: to('clients', client) },
    },
  });
  const item = (unit_amount: number, relationships: object = {}) => ({
    type: 'sale-items',
    attributes: { name: 'Cut', quantity: 1, unit_amount },
    relationships,
  });

  it('works out a sale with tax, a discount of the client’s own, a tip and a part of the payment', async () => {
    const start = await balance();
    const tip = {
      type: 'sale-tips',
      attributes: { value: 10, tip_type: 'percentage' },
      relationships: { employee: to('employees', '1') },
    };
    // Client 4 has ten per cent off; the second item refuses it.
    const items = [item(100), item(20, { discount: { data: null } })];
    const { status, body } = await server.request(
      'POST',
      'v1/sales',
      sale('4', { items, tips: [tip], payments: [payment(50)] }),
    );

    assert.equal(status, 201);
    // The sale's balance is renamed to left, because balance is already the function that reads
    // the register.
    const { total_amount, discount_amount, tax_amount, net_amount, tips_amount, balance: left } = body.data.attributes;
    // 100 less ten per cent is 90, and with the 20 that makes 110. The tax of 20 per cent is
    // contained in it: 110 / 1.2 is 91.67 net and 18.33 tax. The tip is ten per cent of 110, so
    // the total is 121, and the payment of 50 leaves -71.
    assert.deepEqual(
      { total_amount, discount_amount, tax_amount, net_amount, tips_amount, left },
      {
        total_amount: '121.00',
        discount_amount: '10.00',
        tax_amount: '18.33',
        net_amount: '91.67',
        tips_amount: '11.00',
        left: '-71.00',
      },
    );
    // The register gets the 50 that was paid, not the 121 that is due.
    assert.equal((await balance()) - start, 50);
  });

  it('takes a payment back when it leaves its sale or is deleted', async () => {
    const start = await balance();
    const payments = [payment(30), payment(12.5)];
    const { body } = await server.request(
      'POST',
      'v1/sales?include=payments',
      sale('1', { items: [item(42.5)], payments }),
    );
    assert.equal((await balance()) - start, 42.5);

    const [first] = body.included;
    const path = `v1/sales/${body.data.id}`;
    // The list that is sent stands for all payments of the sale, so the one of 12.50 that it
    // leaves out is taken away.
    const changed = await server.request('PATCH', path, sale('1', { payments: [payment(30, first!.id)] }));
    // 30 paid of 42.50 leaves -12.50, and the register has lost the 12.50 as well.
    assert.deepEqual([changed.body.data.attributes['balance'], (await balance()) - start], ['-12.50', 30]);
    await server.request('DELETE', `v1/payments/${first!.id}`);
    // The slice cuts off "v1/", which read puts in front again. With both payments gone the whole
    // price is open and the register is back at its start.
    assert.deepEqual([(await read(path.slice(3)))['balance'], await balance()], ['-42.50', start]);
  });

  it('takes the payments back with their sale, and brings them again', async () => {
    const start = await balance();
    // One row per page is enough, since only the total is read.
    const listed = async () =>
      (await server.request('GET', 'v1/payments?filter[business_id]=1&page[size]=1')).body.meta.page['total']!;
    const count = await listed();
    const { body } = await server.request('POST', 'v1/sales', sale('1', { payments: [payment(50), payment(7.5)] }));
    const path = `v1/sales/${body.data.id}`;
    const state = async () => [(await balance()) - start, (await listed()) - count];

    assert.deepEqual(await state(), [57.5, 2]);
    await server.request('DELETE', path);
    assert.deepEqual(await state(), [0, 0]);
    // A change to a sale that stays deleted must not take its payments out of the register a
    // second time.
    await server.request('PATCH', path, { data: { attributes: { private_note: 'A mistake' } } });
    assert.deepEqual(await state(), [0, 0]);
    await server.request('PATCH', path, { data: { attributes: { deleted_at: null } } });
    // The payments were never marked as deleted themselves, so clearing the mark on the sale is
    // enough to count both again.
    assert.deepEqual(await state(), [57.5, 2]);
  });

  it('leaves the change in the register when the money is withdrawn', async () => {
    const start = await balance();
    const data = { attributes: { initial_amount: 40 }, relationships: { cashRegister: to('cash-registers', '1') } };
    const { body } = await server.request('POST', 'v1/cash-register-logs?include=user,currency', { data });

    // The amount is what stays less what was there, so it is negative when the register held more
    // than 40. The second request shows 40 as the new balance.
    assert.deepEqual([Number(body.data.attributes['amount']), await balance()], [40 - start, 40]);
    // The request names neither user nor currency, so finding both here shows that the server
    // linked them.
    assert.deepEqual(
      body.included.map(({ type }) => type),
      ['users', 'currencies'],
    );
  });

  it('lowers what an employee waits for by payouts and excluded commissions', async () => {
    const data = {
      attributes: { relationships: { payment: { data: payment(-20) } } },
      relationships: { recipient: to('employees', '3'), business: to('businesses', '1') },
    };
    const earned = async () => (await read('employees/3'))['commission_balance'];
    const { body } = await server.request('POST', 'v1/commission-payments?include=payment', { data });
    // Employee 3 has 120.00 waiting at the start, and the payout of 20 leaves 100.00.
    assert.equal(await earned(), '100.00');

    // The payment is an expense that anybody may correct.
    const path = `v1/payments/${body.included[0]!.id}`;
    await server.request('PATCH', path, { data: { attributes: { amount: -50 } } });
    // The correction replaces the 20 and is not added to it: 120 - 50 is 70, where counting both
    // would give 50.
    assert.equal(await earned(), '70.00');
    await server.request('DELETE', path);
    assert.equal(await earned(), '120.00');
    // Restores and corrects in one request. The payment was deleted with -50, which no longer
    // counted, so only the new 20 may be taken off the 120.
    await server.request('PATCH', path, { data: { attributes: { deleted_at: null, amount: -20 } } });
    assert.equal(await earned(), '100.00');

    const logs = await server.request('GET', 'v1/commission-logs?filter[employee_id]=3&filter[active]=1');
    const { id, attributes } = logs.body.data[0]!;
    await server.request('PATCH', `v1/commission-logs/${id}`, { data: { attributes: { active: false } } });
    // An inactive log no longer counts, so the balance falls by exactly its amount.
    assert.equal(Number(await earned()), 100 - Number(attributes['amount']));
  });

  it('gives commissions for a booked service once its sale is paid in full, as long as the sale stands', async () => {
    const earned = async () => Number((await read('employees/3'))['commission_balance']);
    const start = await earned();
    const { body: booked } = await server.request(
      'GET',
      'v1/appointment-services?filter[employee_ids]=3&filter[business_id]=1&page[size]=1',
    );
    const items = [item(100, { appointmentService: to('appointment-services', booked.data[0]!.id) })];
    const { body } = await server.request('POST', 'v1/sales', sale('1', { items, payments: [payment(60)] }));
    const path = `v1/sales/${body.data.id}`;
    // Only 60 of the 100 is paid, so nothing is earned yet.
    assert.equal(await earned(), start);

    const payments = { data: [payment(500)] };
    // The new payment has no id and takes the place of the 60. It is far more than the price, so
    // the sale is surely paid in full.
    await server.request('PATCH', path, { data: { attributes: { relationships: { payments } } } });
    const share = (await earned()) - start;
    // The size of the share depends on the rules in the test data, so only its sign is checked,
    // and the same share has to come back when the sale is restored.
    assert.ok(share > 0);
    assert.ok(server.store.rows('commission-logs').every(({ links }) => links['currency']));
    await server.request('DELETE', path);
    assert.equal(await earned(), start);
    await server.request('PATCH', path, { data: { attributes: { deleted_at: null } } });
    assert.equal((await earned()) - start, share);
  });

  it('counts commissions on the price before discount or tax where the business wants it', async () => {
    // Gives every rule the same ten per cent, so the sums below don't depend on which rule is
    // chosen.
    for (const { attributes } of server.store.rows('commissions')) {
      Object.assign(attributes, { value: 10, commission_type: 'percentage' });
    }
    const { body: booked } = await server.request(
      'GET',
      'v1/appointment-services?filter[employee_ids]=3&filter[business_id]=1&page[size]=1',
    );
    const sold = item(100, {
      appointmentService: to('appointment-services', booked.data[0]!.id),
      discount: to('discounts', '2'),
      tax: to('taxes', '1'),
    });
    // Counts in whole cents, since differences of decimal fractions such as 10.2 need not be
    // exact.
    const earned = async () => Math.round(Number((await read('employees/3'))['commission_balance']) * 100);
    const share = async (exclude_discount: boolean, exclude_tax: boolean) => {
      const data = Object.entries({ exclude_discount, exclude_tax }).map(([key, value]) => ({
        attributes: { group: 'commissions', key, value },
      }));
      // With "exclude" the tax comes on top of the price instead of being contained in it.
      const attributes = { tax_calculation_type: 'exclude', relationships: { settings: { data } } };
      await server.request('PATCH', 'v1/businesses/1', { data: { attributes } });
      const start = await earned();
      // The sale costs 102, so 120 pays it in full and the commission is given at once.
      await server.request('POST', 'v1/sales', sale('1', { items: [sold], payments: [payment(120)] }));
      return (await earned()) - start;
    };

    // 100 less 15 per cent, and 20 per cent tax on top.
    assert.equal(await share(false, false), 1020);
    // Before the discount but with tax, the base is 120.
    assert.equal(await share(true, false), 1200);
    // With the discount but before tax, the base is 85.
    assert.equal(await share(false, true), 850);
    // With both left out, the base is the plain price of 100.
    assert.equal(await share(true, true), 1000);

    const before = await earned();
    const { id, links } = server.store.rows('sale-items').at(-1)!;
    const path = `v1/sales/${String(links['sale'])}`;
    // The last item belongs to the sale made just before, with both settings still on. Sent with
    // its id it keeps its booked service and only changes its price.
    await server.request('PATCH', path, sale('1', { items: [{ ...item(60), id }] }));
    // Ten per cent of 60 is 6.00 where 10.00 was given, which makes 400 cents less.
    assert.equal((await earned()) - before, -400);
    await server.request('PATCH', path, sale('1', { items: [item(60)] }));
    // Without an id the item is a new one that names no booked service. The old item goes and
    // takes its commission along, so all 1000 cents are lost.
    assert.equal((await earned()) - before, -1000);
  });

  it('pays by the rule that says most: of a service before the usual one, and an own one before everybody’s', async () => {
    const { body: booked } = await server.request(
      'GET',
      'v1/appointment-services?filter[employee_ids]=3&filter[business_id]=1&include=servicePrice.service&page[size]=1',
    );
    const service = booked.included.find(({ type }) => type === 'services')!.id;
    const items = [item(100, { appointmentService: to('appointment-services', booked.data[0]!.id) })];
    const earned = async () => Number((await read('employees/3'))['commission_balance']);
    const shares: number[] = [];
    // The rules go from the most general to the most special, and an empty id stands for every
    // service. Each round adds a rule to those already there, so the newest has to win over all
    // before it.
    for (const [id, recipient] of [
      ['', null],
      ['', '3'],
      [service, null],
      [service, '3'],
    ] as const) {
      const commissionable = [{ type: 'services', id }];
      // The value is the number of the round, so each share tells which rule was paid.
      const value = shares.length + 1;
      const data = {
        commissionable,
        recipient: recipient ? { type: 'employees', id: recipient } : {},
        value,
        type: 'fixed',
        business_id: 1,
      };
      // Points the rules of the test data at a service that doesn't exist, before the first own
      // rule is made, so that they can't apply.
      if (!shares.length)
        for (const { attributes } of server.store.rows('commissions')) attributes['commissionable_id'] = 'none';
      await server.request('POST', 'v1/commissions/batch/create', { data });
      const start = await earned();
      await server.request('POST', 'v1/sales', sale('1', { items, payments: [payment(200)] }));
      shares.push((await earned()) - start);
    }
    assert.deepEqual(shares, [1, 2, 3, 4]);
  });
});
