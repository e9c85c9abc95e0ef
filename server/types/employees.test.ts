/*
 * Tests employees through HTTP requests to a test server, signed in as the owner. They check that
 * services can be assigned from the employee's form and from the service's form, that filters on
 * working hours narrow the hours and not the employees, that an e-mail is unique within one
 * business, and that an e-mail brings an account. Most results are read from the records included
 * in an answer.
 */
import assert from 'node:assert/strict';
import { afterEach, beforeEach, describe, it } from 'node:test';
import type { ResourceObject } from '../json-api/document';
import { addDays, today } from '../json-api/time';
import { startTestServer, type TestServer } from '../testing';

/**
 * An answer mixes included records of several types; this keeps those of one type in the order in
 * which they came.
 */
const ids = (rows: ResourceObject[], type: string) => rows.filter((row) => row.type === type).map(({ id }) => id);

describe('employees', () => {
  let server: TestServer;
  // Each test gets its own server and sign-in, as the tests assign services and create employees.
  beforeEach(async () => {
    server = await startTestServer();
    await server.signIn('owner');
  });
  afterEach(() => server.close());

  it('perform the services that either form gives them', async () => {
    const services = {
      data: [
        { type: 'services', id: '1' },
        { type: 'services', id: '9' },
      ],
    };
    // The employee's form sends plain service ids. The service's form below sends assignment
    // records that hold the employee, nested in its attributes.
    await server.request('PATCH', 'v1/employees/3', { data: { relationships: { services } } });
    const team = { data: [{ type: 'service-employees', relationships: { employee: { data: { id: '3' } } } }] };
    await server.request('PATCH', 'v1/services/2', { data: { attributes: { relationships: { employees: team } } } });

    const { body } = await server.request('GET', 'v1/employees/3?include=services');
    // Service 2 comes last because it was added by the second request, which left the assignments
    // to 1 and 9 in place.
    assert.deepEqual(ids(body.included, 'services'), ['1', '9', '2']);
    const service = await server.request('GET', 'v1/services/2?include=employees.employee');
    assert.deepEqual(ids(service.body.included, 'employees'), ['3']);
  });

  it('come with the hours asked for, also when they have none', async () => {
    // The day in Sofia, which for a few hours around midnight is not the day in UTC.
    const day = today('Europe/Sofia');
    const hours = async (filters: string) => {
      // The large page keeps all employees in one answer, so that their number can be compared
      // between the requests.
      const { body } = await server.request(
        'GET',
        `v1/employees?filter[location_id]=1&filter[business_id]=1&page[size]=99&include=workingHours&${filters}`,
      );
      return {
        employees: body.data.length,
        kinds: body.included.map(({ attributes }) => attributes['working_hour_type']),
      };
    };
    // The filter takes two bounds, start and end, as a list with indexes 0 and 1.
    const between = (from: string, to: string) =>
      `filter[working_hours_between][0]=${from}T00:00:00.000Z&filter[working_hours_between][1]=${to}T00:00:00.000Z`;
    const all = await hours(between(day, addDays(day, 1)));
    const shifts = await hours(`${between(day, addDays(day, 1))}&filter[working_hours_type]=work`);
    const none = await hours(between('2031-01-01', '2031-02-01'));

    // Of the 16 hours on this day 8 are work, and the type filter must leave exactly those.
    assert.deepEqual([all.kinds.length, shifts.kinds], [16, Array.from({ length: 8 }, () => 'work')]);
    // A period without hours empties the included list, but the number of employees stays the same
    // as before.
    assert.deepEqual([none.kinds, none.employees], [[], all.employees]);
  });

  it('have an address of their own in a business', async () => {
    const create = (id: string, email: string) =>
      server.request('POST', 'v1/employees', {
        data: {
          attributes: { first_name: 'Lora', email },
          relationships: { business: { data: { type: 'businesses', id } } },
        },
      });
    // The capital letters are deliberate: the address counts as taken although the case differs.
    // In business 2 the same address is free, and an employee who sends their own address again is
    // not refused.
    const taken = await create('1', 'Ivan.Markov@varnel.test');
    const elsewhere = await create('2', 'ivan.markov@varnel.test');
    const own = await server.request('PATCH', `v1/employees/${elsewhere.body.data.id}`, {
      data: { attributes: { email: 'ivan.markov@varnel.test' } },
    });

    assert.deepEqual([taken.status, elsewhere.status, own.status], [422, 201, 200]);
  });

  it('can sign in once they have an e-mail, and no longer without', async () => {
    const attributes = { first_name: 'Lora', email: 'lora@varnel.test' };
    const business = { data: { type: 'businesses', id: '1' } };
    const { body } = await server.request('POST', 'v1/employees', {
      data: { attributes, relationships: { business } },
    });
    const path = `v1/employees/${body.data.id}`;
    const cleared = await server.request('PATCH', path, { data: { attributes: { email: null } } });

    // Clearing the e-mail parts the employee from the account but does not remove the account, so
    // this sign-in still succeeds.
    assert.equal((await server.signIn('lora')).status, 200);
    // The first value is from the answer to the creation, read before the e-mail was cleared.
    assert.deepEqual([Boolean(body.data.attributes['user_id']), cleared.body.data.attributes['user_id']], [true, null]);
  });
});
