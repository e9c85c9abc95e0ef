/*
 * Checks who can sign in, what each user gets to see and who may write what. One server serves all
 * the tests, so their changes stay and their order counts: the request without a token comes
 * before any successful sign-in, and the tests that ask for business 1 stand before the one that
 * ends by deleting it. The requests go out as the user who signed in last.
 */
import assert from 'node:assert/strict';
import { after, describe, it } from 'node:test';
import { startTestServer } from './testing';

const server = await startTestServer();
after(() => server.close());

describe('sign-in and rights', () => {
  it('refuses a wrong password, a blocked account and a request without a token', async () => {
    const wrong = { grant_type: 'password', username: 'owner@varnel.test', password: 'guess' };

    assert.equal((await server.request('POST', 'oauth/token', wrong)).status, 401);
    // A blocked account gets 400, which tells it from the 401 of a wrong password.
    assert.equal((await server.signIn('blocked')).status, 400);
    // Nobody has signed in successfully yet, so no token goes along. The countries below are given
    // out even so.
    assert.equal((await server.request('GET', 'v1/businesses')).status, 401);
    assert.equal((await server.request('GET', 'v1/countries')).status, 200);
  });

  it('gives the signed-in user under the id "me" with their businesses', async () => {
    await server.signIn('reception');
    const { body } = await server.request('GET', 'v1/users/me?include=businesses,settings');

    assert.deepEqual([body.data.id, body.data.attributes['user_id']], ['me', 2]);
    // `included` mixes businesses and settings in one list, so the type has to be filtered before
    // names are compared.
    const named = body.included.filter(({ type }) => type === 'businesses').map(({ attributes }) => attributes['name']);
    assert.deepEqual(named, ['Studio Varnel', 'Chain of Salons']);
    assert.ok(!body.included.some(({ attributes }) => attributes['key'] === 'week_start_day'));
  });

  it('shows a business only to those who work there, each with their own permissions', async () => {
    // Reads the names for whoever is signed in at the moment of the call, so the same request
    // serves owner and stylist.
    const permissions = async () => {
      const { body } = await server.request('GET', 'v1/businesses/1?include=permissions');
      return body.included.map(({ attributes }) => attributes['name']);
    };
    await server.signIn('owner');
    const all = await permissions();
    await server.signIn('stylist');
    const some = await permissions();

    assert.ok(all.includes('v1.employees.reception') && all.length > some.length);
    const missing = ['v1.employees.reception', 'v1.client-groups.index', 'v1.clients.show-sensitive-information'];
    // Keeps the names that the stylist has against the rule, so a failure shows which ones they
    // are.
    assert.deepEqual(
      missing.filter((name) => some.includes(name)),
      [],
    );
    // What belongs to a business where the user does not work is answered with 404, not 403, for
    // reading and writing alike. The answer does not tell that it exists.
    assert.equal((await server.request('GET', 'v1/businesses/2')).status, 404);
    assert.equal((await server.request('GET', 'v1/locations/4')).status, 404);
    assert.equal(
      (await server.request('PATCH', 'v1/locations/4', { data: { attributes: { name: 'x' } } })).status,
      404,
    );
  });

  it('lets others than the owner write only with the permission, but always save settings', async () => {
    const business = { data: { type: 'businesses', id: '1' } };
    const create = (type: string) =>
      server.request('POST', `v1/${type}`, { data: { attributes: { name: 'New' }, relationships: { business } } });
    // Settings travel as a relationship inside the attributes of the business.
    const setting = { attributes: { group: 'payments', key: 'required_cash_register', value: true } };
    const relationships = { settings: { data: [setting] } };
    await server.signIn('stylist');
    const answers = [
      await create('services'),
      await server.request('DELETE', 'v1/services/1'),
      await server.request('PATCH', 'v1/locations/1', { data: { attributes: { name: 'Mine' } } }),
      await server.request('PATCH', 'v1/businesses/1', { data: { attributes: { relationships } } }),
      await server.request('PATCH', 'v1/clients/1', { data: { attributes: { favorite: true } } }),
    ];
    await server.signIn('owner');
    answers.push(await create('services'), await create('countries'));

    // The first five are the stylist's: creating, deleting and renaming end in 403, while settings
    // and a client's `favorite` pass. The last two are the owner's: his service is created with
    // 201, but countries are closed even to him.
    assert.deepEqual(
      answers.map(({ status }) => status),
      [403, 403, 403, 200, 200, 201, 403],
    );
  });

  it('leaves the business itself to its owner', async () => {
    const rename = { data: { attributes: { name: 'Mine' } } };
    const channels = { data: { relationships: { notificationChannels: { data: [] } } } };
    const tax = {
      data: {
        attributes: { tax_apply_to_all_products: false, tax_apply_to_all_services: false },
        relationships: { taxProducts: { data: { type: 'taxes', id: '1' } } },
      },
    };
    const currency = { data: { relationships: { currency: { data: { type: 'currencies', id: '1' } } } } };
    const wallet = { data: { attributes: { relationships: { wallet: { data: null } } } } };
    const statuses: number[] = [];
    // The owner has to come second, since his round ends with the business deleted.
    for (const user of ['reception', 'owner'] as const) {
      await server.signIn(user);
      for (const body of [channels, tax, rename, currency, wallet]) {
        statuses.push((await server.request('PATCH', 'v1/businesses/1', body)).status);
      }
      statuses.push((await server.request('DELETE', 'v1/businesses/1')).status);
    }

    // Six answers for each user. Reception may change the channels and the taxes, but gets 403 for
    // name, currency, wallet and deletion. The owner gets 200 for all five changes and 204 for the
    // deletion.
    assert.deepEqual(statuses, [200, 200, 403, 403, 403, 403, 200, 200, 200, 200, 200, 204]);
  });

  it('lets nobody but the owner give himself permissions, or others what he lacks', async () => {
    const { store } = server;
    const byName = (name: string) =>
      store.rows('permissions').find(({ attributes }) => attributes['name'] === name)!.id;
    const [edit, read, merge] = ['v1.employees.update', 'v1.clients.read', 'v1.clients.merge'].map(byName);
    const find = (name: string) => store.rows('employees').find(({ attributes }) => attributes['first_name'] === name)!;
    const [martin, maria] = [find('Martin'), find('Maria')];
    // Sends the whole list of permissions, not an addition: an id left out is one taken away.
    const grant = async (employee: typeof martin, ...ids: (string | undefined)[]) => {
      const data = { relationships: { permissions: { data: ids.map((id) => ({ type: 'permissions', id })) } } };
      return (await server.request('PATCH', `v1/employees/${employee.id}`, { data })).status;
    };
    // Written straight into the store, past the rights under test. Martin, who signs in as the
    // stylist, may now edit employees and read clients; Maria has `merge`, which he lacks.
    store.link(martin, 'permissions', [edit!, read!]);
    store.link(maria, 'permissions', [merge!]);
    await server.signIn('stylist');

    // Martin may send his own list back unchanged, but neither add `merge` nor drop `read`. Maria
    // can be given `read`, which he has himself, and keeps `merge` although he lacks it.
    // `v1.sales.read` is refused, being neither his nor hers.
    assert.deepEqual(
      [
        await grant(martin, edit, read),
        await grant(martin, edit, read, merge),
        await grant(martin, edit),
        await grant(maria, merge, read),
        await grant(maria, merge, byName('v1.sales.read')),
      ],
      [200, 403, 403, 200, 403],
    );
    // The refused requests must have changed nothing: Martin's list is the one from the start, and
    // Maria's is that of the fourth request.
    assert.deepEqual(
      [martin, maria].map(({ links }) => links['permissions']),
      [
        [edit, read],
        [merge, read],
      ],
    );
    await server.signIn('owner');
    assert.equal(await grant(martin, merge), 200);
  });

  it('ends one sign-in or all of a user', async () => {
    await server.signIn('owner');
    // Kept aside, because the next sign-in gives the helper a new token.
    const first = server.token();
    await server.signIn('owner');
    await server.request('POST', 'auth/logout', { platforms: [], device: 'all' });

    // Sent without the helper, which would use the newer token. The logout was asked for with that
    // one, so 401 here shows that `all` reaches the user's other sign-ins.
    const { status } = await fetch(`${server.apiUrl}v1/users/me`, { headers: { Authorization: `Bearer ${first}` } });
    assert.equal(status, 401);
  });
});
