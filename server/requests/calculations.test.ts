/*
 * Checks the figures that are calculated on request: the preview of an appointment, the preview of
 * a sale and the tiles of the dashboard. They are compared with fixed amounts, with what a saved
 * record holds or with what the lists count. The tests share one server and its store, and several
 * change rows there without restoring them, so a later test meets what an earlier one left behind.
 */
import assert from 'node:assert/strict';
import { after, describe, it } from 'node:test';
import { addDays, addMinutes, today } from '../json-api/time';
import { startTestServer } from '../testing';

const server = await startTestServer();
after(() => server.close());
await server.signIn('owner');
/**
 * A relationship to one record, in the form that requests send.
 */
const to = (type: string, id: string) => ({ data: { type, id } });
const place = { business: to('businesses', '1'), location: to('locations', '1') };

describe('the preview of an appointment', () => {
  // The start is sent in `start_at_input` while `start_at` stays empty, as for a new entry. The
  // price of 7 should come back only where automatic calculation is off; otherwise the price list
  // replaces it.
  const service = (time: string, employee: string, more: { id?: string; attributes?: object } = {}) => ({
    type: 'appointment-services',
    ...(more.id ? { id: more.id } : {}),
    attributes: { start_at: '', start_at_input: time, duration: 45, price: 7, price_type: 'from', ...more.attributes },
    relationships: { servicePrice: to('service-prices', '1'), employees: { data: [{ id: employee }] } },
  });
  // The services go inside the attributes, under `relationships`, while business and location are
  // ordinary relationships of the appointment.
  async function preview(...services: object[]) {
    const data = { attributes: { relationships: { services: { data: services } } }, relationships: place };
    const { body } = await server.request('POST', 'v1/appointments/calculate', { data });
    return body as unknown as {
      data: { services: Record<string, unknown>[]; total: string };
      meta: { employees_availability_errors: string[] };
    };
  }

  it('gives each employee’s price, the free one too, and keeps a typed one', async () => {
    const day = '2031-01-01';
    const { data } = await preview(
      service(`${day} 10:00:00`, '1'),
      service(`${day} 11:00:00`, '9'),
      service(`${day} 12:00:00`, '3'),
      service(`${day} 13:00:00`, '1', { attributes: { auto_calculate: false } }),
    );

    // The same service price gives three results, depending on the employee. The last service has
    // employee 1 again, as the first does, but keeps its typed 7.
    assert.deepEqual(
      data.services.map(({ price, price_type }) => [price, price_type]),
      [
        ['38.00', 'fixed'],
        [null, 'free'],
        ['32.00', 'fixed'],
        ['7.00', 'from'],
      ],
    );
    // 10:00 plus 45 minutes is 10:45, and the time comes back in ISO form although it was sent
    // with a space. The free service adds nothing to the total: 38 + 32 + 7 = 77.
    assert.deepEqual([data.services[0]!['end_at'], data.total], [`${day}T10:45:00.000Z`, '77.00']);
  });

  it('says who is busy or away, but not because of the appointment itself', async () => {
    const day = addDays(today('Europe/Sofia'), 1);
    // Sorted by start with one row to a page, this is the first booking of tomorrow among three
    // employees. The included employee is the one it belongs to.
    const { body } = await server.request(
      'GET',
      `v1/appointment-services?filter[date_from]=${day}&filter[employee_id]=1,3,4&sort=start_at&page[size]=1&include=employees`,
    );
    const [booked, employee] = [body.data[0]!, body.included[0]!];
    const time = String(booked.attributes['start_at']);
    const errors = async (...services: object[]) => (await preview(...services)).meta.employees_availability_errors;

    // The same time without an id is a second booking, so it clashes with the first.
    assert.match((await errors(service(time, employee.id)))[0]!, /has another appointment at \d\d:\d\d\.$/);
    // With the id of the booking it is the same one being edited, and it must not stand in its own
    // way.
    assert.deepEqual(await errors(service(time, employee.id, { id: booked.id })), []);
    // Ten minutes before the first booking of the day.
    const early = addMinutes(time, -55);
    // The early service lasts 45 minutes and ends 10 minutes before the booking. Another 15
    // blocked minutes reach 5 minutes into it, while processing time leaves the employee free.
    for (const [extra_time_type, isBusy] of Object.entries({
      blocked_time_after: true,
      processing_time_after: false,
    })) {
      const attributes = { extra_time_type, extra_time_duration: 15 };
      const [text = ''] = await errors(service(early, employee.id, { attributes }));
      // Looks for this one reason, since the early start may bring another message, such as being
      // away.
      assert.equal(text.includes('has another appointment'), isBusy, extra_time_type);
    }
    assert.deepEqual(await errors(service(`${day} 03:00:00`, '3')), ['Martin Petrov does not work at 03:00.']);
    // The last shift that is planned lies after all bookings.
    const { store } = server;
    // Read straight from the store, because the test needs the end of the last shift itself.
    const shifts = store.linked(store.get('employees', '3'), 'workingHours').map(({ attributes }) => attributes);
    const end = shifts
      .map(({ end }) => String(end))
      .sort()
      .at(-1)!;
    // It starts 15 minutes before the shift ends and lasts 45, so the start is fine and the
    // message must name the end of the shift.
    const late = service(addMinutes(end, -15), '3');
    assert.deepEqual(await errors(late), [`Martin Petrov does not work at ${end.slice(11, 16)}.`]);

    // Somebody deletes or deactivates the employee while the form is open.
    const own = service(time, employee.id, { id: booked.id });
    // The second change clears `deleted_at` again, so that being inactive is tested by itself. The
    // employee stays inactive in the store afterwards.
    for (const change of [{ deleted_at: time }, { deleted_at: null, active: false }]) {
      Object.assign(server.store.get('employees', employee.id).attributes, change);
      assert.match((await errors(own))[0]!, / does not work at \d\d:\d\d\.$/);
    }
  });
});

describe('the preview of a sale', () => {
  // Sends the same data to the preview and to the real save, then compares totals, items and tips.
  // Both must apply the same rules for discounts and taxes.
  it('comes to the same as the saved sale', async () => {
    const item = (unit_amount: number, relationships: object = {}) => ({
      type: 'sale-items',
      attributes: { name: 'Cut', quantity: 1, unit_amount },
      relationships,
    });
    // The first item names neither discount nor tax, the second refuses a discount with an
    // explicit null and picks a tax, and the third picks a discount. The payment of 60 makes the
    // balance differ from the total.
    const relationships = {
      items: {
        data: [
          item(64),
          item(25.5, { discount: { data: null }, tax: to('taxes', '2') }),
          item(20, { discount: to('discounts', '1') }),
        ],
      },
      tips: { data: [{ type: 'sale-tips', attributes: { value: 5, tip_type: 'percentage' } }] },
      payments: { data: [{ type: 'payments', attributes: { amount: '60' }, relationships: place }] },
    };
    const data = { attributes: { relationships }, relationships: { ...place, client: to('clients', '4') } };
    // The preview goes first, so it is worked out before the sale exists.
    const { body: preview } = await server.request('POST', 'v1/sales/calculate', { data });
    const { body: saved } = await server.request('POST', 'v1/sales?include=items.tax,items.discount,tips', { data });

    const { items, tips, totals } = preview.data as unknown as Record<'items' | 'tips', Record<string, unknown>[]> & {
      totals: Record<string, string>;
    };
    const { attributes } = saved.data;
    // Preview and saved sale use different names for the same five figures; the two lists must
    // keep the same order.
    assert.deepEqual(
      [totals['total'], totals['balance'], totals['tax'], totals['discount'], totals['amount']],
      ['total_amount', 'balance', 'tax_amount', 'discount_amount', 'net_amount'].map((name) => attributes[name]),
    );
    const included = (type: string) => saved.included.filter((row) => row.type === type);
    const names = ['unit_amount', 'discount_amount', 'tax_amount', 'total_amount'];
    // Compared as numbers, so that a difference in form, such as 25.5 and '25.50', does not count.
    const amounts = (item: Record<string, unknown>) => names.map((name) => Number(item[name]));
    assert.deepEqual(
      items.map(amounts),
      included('sale-items').map((row) => amounts(row.attributes)),
    );
    assert.deepEqual(
      tips.map(({ amount }) => amount),
      included('sale-tips').map((row) => row.attributes['amount']),
    );
    // A relationship left out takes the defaults, here discount 4 and tax 1. A null discount means
    // none, so leaving it out and sending null are not the same.
    assert.deepEqual(
      items.map(({ discount, tax }) => [(discount as { id?: number }).id, (tax as { id?: number }).id]),
      [
        [4, 1],
        [undefined, 2],
        [1, 1],
      ],
    );
  });
});

// A fixed 150.00 and 150 percent of 25, which is 37.50, both exceed the price. Each must be cut to
// 25.00, leaving a total of 0.00.
it('a discount takes off no more than the price', async () => {
  for (const discount_type of ['fixed', 'percentage']) {
    const { id } = server.store.add('discounts', { name: 'All of it', amount: '150.00', discount_type });
    const item = { attributes: { unit_amount: 25 }, relationships: { discount: to('discounts', id) } };
    const data = { attributes: { relationships: { items: { data: [item] } } }, relationships: place };
    const { body } = await server.request('POST', 'v1/sales/calculate', { data });
    const { totals } = body.data as unknown as { totals: Record<string, string> };
    assert.deepEqual([totals['discount'], totals['total']], ['25.00', '0.00'], discount_type);
  }
});

describe('the dashboard', () => {
  it('counts what the lists behind its tiles show', async () => {
    const day = today('Europe/Sofia');
    const tile = (name: string, filters: object = {}) => ({ name, filters: { business_id: '1', ...filters } });
    const { body } = await server.request('POST', 'v1/dashboard', {
      widgets: [
        tile('birthdays_count', { days: 0 }),
        tile('new_clients_count', { days: 7 }),
        tile('payments_by_method_list', { days: 7 }),
        tile('payments_total_sum', { days: 7 }),
        tile('wallet_balance'),
        tile('business_storage'),
      ],
    });
    const tiles = body.data as unknown as Record<
      string,
      { count: number; sum: number; used: number; data: { amount: number }[] & { attributes: object } }
    >;
    // Reads the total over all pages rather than the rows of one. The list has to bring its own
    // `?`, because the business filter is joined on with `&`.
    const count = async (list: string) =>
      (await server.request('GET', `v1/${list}&filter[business_id]=1`)).body.meta.page['total'];

    // Month and day are enough to find a birthday: '2031-01-01' becomes '01-01'.
    assert.equal(tiles['birthdays_count']!.count, await count(`clients?filter[birthdate]=${day.slice(5)}`));
    assert.equal(tiles['new_clients_count']!.count, await count(`clients?filter[date_from]=${addDays(day, -7)}`));
    // Every payment must land in exactly one method's group, or the groups would not add up to the
    // total. Two decimals even out rounding in the sum of floating-point numbers.
    const paid = tiles['payments_by_method_list']!.data.reduce((sum, { amount }) => sum + amount, 0);
    assert.equal(paid.toFixed(2), tiles['payments_total_sum']!.sum.toFixed(2));
    assert.deepEqual(tiles['wallet_balance']!.data.attributes, { balance: '100.00', deposits_count: 5 });
    assert.ok(tiles['business_storage']!.used > 0, 'pictures take room');
  });

  // Reads the tiles, cancels the next visit for all its clients, and reads them again.
  it('expects nobody who has cancelled', async () => {
    const read = async () => {
      const filters = { business_id: '1', days: 7, limit: 3 };
      const widgets = ['upcoming_appointments_count', 'upcoming_appointments_list'].map((name) => ({ name, filters }));
      const { body } = await server.request('POST', 'v1/dashboard', { widgets });
      const tiles = body.data as unknown as {
        upcoming_appointments_count: { count: number };
        upcoming_appointments_list: { data: { id: string }[] };
      };
      return {
        count: tiles.upcoming_appointments_count.count,
        next: tiles.upcoming_appointments_list.data.map(({ id }) => id),
      };
    };
    const before = await read();
    // The tile lists booked services, so the appointment has to be looked up through the link.
    const booked = server.store.get('appointment-services', before.next[0]!);
    const appointment = server.store.linkedOne(booked, 'appointment')!;
    // A single client left with another status could keep the visit on the tiles, so each one is
    // changed.
    for (const client of server.store.linked(appointment, 'clients')) server.store.link(client, 'status', '7');

    const after = await read();
    // Later bookings move up, so the list is still full at its limit of 3.
    assert.equal(after.next.length, 3);
    assert.ok(!after.next.includes(booked.id));
    // The tile counts booked services, not appointments, so the count falls by as many services as
    // the visit has.
    assert.equal(after.count, before.count - server.store.linked(appointment, 'services').length);
  });
});
