/*
 * Checks the sample data in two ways: directly in a store filled by `seed`, and through the API of
 * a test server as a signed-in owner sees it. The first group looks at links, sums and a full
 * calendar, and sets the clock to chosen dates, because the data is laid out around today. The
 * second compares list totals with expected numbers. Those depend on the seed as a whole, so a
 * change to the sample data may call for new numbers here.
 */
import assert from 'node:assert/strict';
import { after, describe, it, mock } from 'node:test';
import { Files } from '../files';
import type { Context } from '../json-api/context';
import { anyType } from '../json-api/record-type';
import { Store, type Row } from '../json-api/store';
import { addDays, today } from '../json-api/time';
import { cents } from '../money/amounts';
import { startTestServer } from '../testing';
import { recordTypes } from '../types';
import { minutesOf } from './clock';
import { seed } from './seed';

/**
 * Builds a new store at each call, so no test sees changes of another. Events go nowhere, and no
 * user is signed in.
 */
function seeded(): Store {
  const store = new Store(recordTypes);
  const context: Context = {
    store,
    files: new Files('http://localhost/'),
    events: { publishToUser: () => undefined },
    user: null,
    language: 'en',
  };
  seed(context);
  return store;
}

/**
 * Adds in whole cents, so sums can be compared exactly; no rows give 0.
 */
const total = (rows: Row[], name = 'amount') => rows.reduce((sum, { attributes }) => sum + cents(attributes[name]), 0);

describe('the sample data', () => {
  it('links records only to records that exist, by names that the types know', () => {
    const store = seeded();
    // Faults are gathered instead of failing at the first, so that one run names all of them.
    const faults: string[] = [];
    for (const { type, attributes, computed, one, many } of recordTypes) {
      // Three names are allowed for every type, whether it declares them or not. Their values do
      // not matter, only that the keys exist.
      const known = { ...attributes, ...computed, created_at: '', deleted_at: '', blocked: '' };
      for (const row of store.rows(type)) {
        faults.push(...Object.keys(row.attributes).filter((name) => !(name in known)));
        for (const [name, value] of Object.entries(row.links)) {
          // A link that the type does not know gets an empty target, fails the type check below
          // and is reported.
          const target = one?.[name] ?? many?.[name] ?? '';
          // Brings the three forms of a link into one list: null gives nothing to check, '5' gives
          // one id, and ['1', '2'] gives two.
          for (const id of [value ?? []].flat()) {
            // A link to any type carries the type in its value: 'sales/3' splits into 'sales' and
            // '3'. Other links take the type from their definition.
            const [linkedType = '', linkedId = ''] = target === anyType ? id.split('/') : [target, id];
            if (!store.hasType(linkedType) || !store.find(linkedType, linkedId))
              faults.push(`${type}/${row.id} ${name}`);
          }
        }
      }
    }

    assert.deepEqual(faults, []);
  });

  it('has sums that fit together', () => {
    const store = seeded();
    for (const sale of store.rows('sales')) {
      const { total_amount, balance, net_amount, tax_amount, tips_amount } = sale.attributes;
      // What the client owes: net, tax and tips. The items already contain their tax, so items and
      // tips must reach the same sum.
      const due = cents(net_amount) + cents(tax_amount) + cents(tips_amount);
      assert.equal(total(store.linked(sale, 'items'), 'total_amount') + total(store.linked(sale, 'tips')), due);
      // The balance is what was paid minus what is due: 22.50 paid of 45.00 gives -22.50, and a
      // full payment gives 0.
      assert.deepEqual([cents(total_amount), cents(balance)], [due, total(store.linked(sale, 'payments')) - due]);
    }
    const [register] = store.rows('cash-registers');
    // Payments are limited to this register but the logs are not, so a log of another register
    // would upset the sum.
    const moves = [
      ...store.rows('payments').filter(({ links }) => links['cashRegister'] === register!.id),
      ...store.rows('cash-register-logs'),
    ];
    assert.equal(cents(register!.attributes['balance']), cents(register!.attributes['initial_amount']) + total(moves));

    const balances = store.rows('employees').map((employee) => {
      const logs = store.rows('commission-logs').filter(({ links }) => links['recipient'] === employee.id);
      const payouts = store.rows('commission-payments').filter(({ links }) => links['recipient'] === employee.id);
      // Payouts are added with their own sign: 120.00 earned and a payment of -120.00 leave 0.
      const paid = total(payouts.flatMap((payout) => store.linked(payout, 'payment')));
      assert.equal(cents(employee.attributes['commission_balance']), total(logs) + paid);
      return employee.attributes['commission_balance'];
    });
    // Screens need an example of each case: money owed to an employee, a settled balance, one paid
    // too much, and none at all.
    for (const balance of ['120.00', '0.00', '-5.00', null]) assert.ok(balances.includes(balance), String(balance));
  });

  it('has brought no commission for what is still to come', () => {
    const now = '2026-07-08T10:20:00.000Z';
    mock.timers.enable({ apis: ['Date'], now: new Date(now) });
    const store = seeded();
    // The clock is set back before anything is asserted, so a failure cannot leave the later tests
    // in a false time.
    mock.timers.reset();
    const earned = store.rows('commission-logs').map(({ attributes }) => String(attributes['created_at']));
    // Text comparison works because both sides begin with the year and run down to smaller units.
    // Any time on 8 July is longer than the bare date and so greater: the first check wants
    // earnings from today, the second none after 10:20.
    assert.deepEqual([earned.some((time) => time > '2026-07-08'), earned.some((time) => time > now)], [true, false]);
  });

  // Among them are a leap day, the last day of a year, ends of months and the Sunday in October
  // when European clocks go back.
  const days = ['2026-03-01', '2027-01-31', '2028-02-29', '2026-10-25', '2026-12-31', '2026-07-08', '2026-08-21'];
  for (const day of days) {
    it(`fills the calendar of ${day} from nine to six, and leaves days empty`, () => {
      mock.timers.enable({ apis: ['Date'], now: new Date(`${day}T10:20:00Z`) });
      const store = seeded();
      mock.timers.reset();
      const booked = store.rows('appointment-services').filter(({ links }) => links['business'] === '1');
      // The first ten characters are the date, and those from the twelfth on are the time, which
      // `minutes` turns into a number.
      const dayOf = ({ attributes }: Row, name = 'start_at') => String(attributes[name]).slice(0, 10);
      const minutes = (row: Row, name: string) => minutesOf(String(row.attributes[name]).slice(11));

      for (const name of ['Nadia', 'Martin', 'Vera', 'Ivan', 'Maria', 'Todor', 'Силвия', 'Mila']) {
        const employee = store.rows('employees').find(({ attributes }) => attributes['first_name'] === name)!;
        const hours = store.linked(employee, 'workingHours').filter((row) => dayOf(row, 'start') === day);
        const isBreak = ({ attributes }: Row) => attributes['working_hour_type'] === 'break';
        // One break among two records means that the other is the shift; a second shift or a
        // missing break fails.
        assert.deepEqual([hours.filter(isBreak).length, hours.length], [1, 2], `${name} has a shift and a break`);
        const spans = [
          ...booked
            .filter((row) => dayOf(row) === day && row.links['employees']!.includes(employee.id))
            .map((row) => [minutes(row, 'start_at'), minutes(row, 'end_at')] as const),
          ...hours.filter(isBreak).map((row) => [minutes(row, 'start'), minutes(row, 'end')] as const),
        ].sort((a, b) => a[0] - b[0]);
        // Walks through the day in order of start and adds up the gaps. With something from 9:00
        // to 12:00 and from 12:30 to 18:00 the gaps are 0, 30 and 0, so 30 minutes are free.
        let free = 0;
        let end = minutesOf('09:00');
        // The added pair stands for closing time and counts the gap before 18:00. Its 0 is never
        // compared, as nothing follows it.
        for (const [start, until] of [...spans, [minutesOf('18:00'), 0] as const]) {
          // Also fails for a start before nine or an end after six, not just for an overlap.
          assert.ok(start >= end, `${name} has two things to do at once`);
          free += start - end;
          end = until;
        }
        assert.ok(free <= 60, `${name} is free for ${free} minutes`);
      }
      const booking = new Set(booked.map((row) => dayOf(row)));
      // Covers 151 days, from 120 before the date to 30 after it, with the date itself at index
      // 120.
      const empty = Array.from({ length: 151 }, (_, index) => addDays(day, index - 120)).filter(
        (date) => !booking.has(date),
      );
      assert.ok(empty.length >= 10, `${empty.length} days are empty`);
      // The first and the last day of that span must have bookings, which shows that the calendar
      // reaches at least that far both ways.
      assert.deepEqual(
        [-120, 30].map((offset) => booking.has(addDays(day, offset))),
        [true, true],
      );
    });
  }
});

describe('what tests and screens find in the sample data', async () => {
  // One server serves all tests below. They only read, so their order does not matter.
  const server = await startTestServer();
  await server.signIn('owner');
  after(() => server.close());
  const count = async (path: string) => {
    const { body } = await server.request('GET', `v1/${path}`);
    // The total comes from the page details, so it counts records beyond the first page too.
    return body.meta.page['total'];
  };

  const more = [
    ...[
      'client-groups',
      'resources',
      'taxes',
      'cash-register-logs',
      'reviews',
      'working-hours',
      'sales',
      'commission-logs',
    ],
    'appointment-services?filter[client_id]=4',
    'ticket-messages?filter[ticket_id]=6',
  ];
  for (const list of more) {
    it(`has more than one page of ${list}`, async () => {
      // A list that already has a filter is continued with '&', another starts its query with '?'.
      // More than 15 records count as more than one page.
      const total = await count(`${list}${list.includes('?') ? '&' : '?'}filter[business_id]=1`);
      assert.ok(total! > 15, `there are ${total}`);
    });
  }

  // Some of these follow from the catalogue: six categories are listed there for the studio, and
  // 'Hand care', its one class, is given at the first location alone. That is why the same filter
  // finds 1 at location 1 and 0 at location 2.
  const exact: [list: string, total: number][] = [
    ['clients?filter[business_id]=1', 40],
    ['clients?filter[business_id]=1&filter[only_trashed]=1', 1],
    ['service-categories?filter[business_id]=1', 6],
    ['service-categories?filter[business_id]=2', 5],
    ['service-categories?filter[business_id]=3', 1],
    ['locations?filter[business_id]=1', 3],
    ['locations?filter[business_id]=2', 18],
    ['reviews?filter[business_id]=2&filter[replied]=0', 0],
    ['reviews?filter[business_id]=3', 0],
    ['services?filter[business_id]=1&filter[service_type]=class&filter[location_id]=1', 1],
    ['services?filter[business_id]=1&filter[service_type]=class&filter[location_id]=2', 0],
    ['appointment-services?filter[client_id]=40', 0],
    ['resources?filter[keywords]=chair&filter[location_id]=1&filter[active]=1&filter[ids]=1', 1],
    ['tickets?filter[status]=new', 1],
    ['notifications?filter[unread]=1', 17],
  ];
  for (const [list, expected] of exact) {
    it(`has ${expected} of ${list}`, async () => assert.equal(await count(list), expected));
  }

  it('gives the second location no shifts after this month, though clients can book there', async () => {
    const month = today('Europe/Sofia').slice(0, 7);
    const { body } = await server.request(
      'GET',
      'v1/working-hours?filter[location_id]=2&filter[for]=employees&page[size]=999',
    );
    // Cuts each start to year and month, so the greatest text is the latest month. The large page
    // size is there to get the shifts in one answer; a cut list could hide later ones.
    const months = new Set(body.data.map(({ attributes }) => String(attributes['start']).slice(0, 7)));
    const { body: location } = await server.request('GET', 'v1/locations/2?include=settings');

    assert.equal([...months].sort().at(-1), month);
    // Without this check the test would also pass for a location that is simply switched off.
    assert.ok(
      location.included.some(({ attributes }) => attributes['key'] === 'enabled' && attributes['value'] === true),
    );
  });
});
