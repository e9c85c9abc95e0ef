/*
 * Checks over HTTP how an account is made, changed and ended. Each test gets a server of its own,
 * because the tests change users, addresses and passwords that others would sign in with. Most
 * follow one path: sign up or sign in, send the change, then sign in again to see what holds now.
 */
import assert from 'node:assert/strict';
import { afterEach, beforeEach, describe, it } from 'node:test';
import { startTestServer, type TestServer } from './testing';

describe('an account', () => {
  let server: TestServer;
  beforeEach(async () => {
    server = await startTestServer();
  });
  afterEach(() => server.close());
  // The given attributes are spread last, so a test can replace a default, as the short password
  // does. The e-mail has no default and must be given.
  const signUp = (attributes: object) =>
    server.request('POST', 'v1/users', {
      data: {
        type: 'users',
        attributes: {
          first_name: 'Rada',
          last_name: 'Mileva',
          password: 'very secret',
          business_name: 'Rada’s',
          ...attributes,
        },
        relationships: { currency: { data: { type: 'currencies', id: '2' } } },
      },
    });

  it('comes with a first business, its location and settings, a way to be paid, and its owner at work there', async () => {
    const created = await signUp({ email: 'Rada@example.com', timezone: 'Europe/Athens' });
    // Signed up as `Rada@` and signed in as `rada@`: capitals in an address must make no
    // difference.
    const signedIn = await server.signIn('rada@example.com', 'very secret');
    const { body } = await server.request(
      'GET',
      'v1/users/me?include=businesses.locations.settings,businesses.currency,businesses.employees',
    );
    const find = (type: string) => body.included.filter((row) => row.type === type);

    assert.deepEqual([created.status, signedIn.status], [201, 200]);
    const [business] = find('businesses');
    assert.deepEqual([business!.attributes['name'], business!.attributes['timezone']], ['Rada’s', 'Europe/Athens']);
    // The profile's `id` is the word "me", so the owner is compared with the number in `user_id`.
    assert.equal(business!.attributes['owner_id'], body.data.attributes['user_id']);
    assert.deepEqual([find('locations').length, find('currencies')[0]!.id], [1, '2']);
    assert.deepEqual(
      find('employees').map(({ attributes }) => attributes['first_name']),
      ['Rada'],
    );
    assert.ok(find('settings').length > 10, 'the location has settings');
    const methods = await server.request(
      'GET',
      `v1/payment-methods?filter[active]=1&filter[business_id]=${business!.id}`,
    );
    assert.deepEqual(
      methods.body.data.map(({ attributes }) => [attributes['name'], attributes['default']]),
      [['Cash', true]],
    );
  });

  it('is refused for an address that is taken or none, and for a short password', async () => {
    // Differs from the existing owner's address only in its capitals and still has to count as
    // taken.
    const taken = await signUp({ email: 'OWNER@varnel.test' });
    const noAddress = await signUp({ email: 'not-an-email' });
    const short = await signUp({ email: 'new@example.com', password: 'short' });

    assert.deepEqual([taken.status, noAddress.status, short.status], [422, 422, 422]);
    // The merged keys show that the two answers name the field at fault and no other.
    assert.deepEqual(Object.keys({ ...(taken.body.errors as object), ...(short.body.errors as object) }), [
      'email',
      'password',
    ]);
  });

  it('gets a new e-mail with the password and the code, and a new password with the old one', async () => {
    await server.signIn('stylist');
    // A wrong password, a code while no address waits, and a wrong old password. The code in the
    // second is the right one; it is refused because the request before it left no address
    // waiting. These must come before the good requests below.
    const refused = [
      await server.request('POST', 'auth/change-email', { password: 'guess', new_email: 'martin@example.com' }),
      await server.request('PATCH', 'auth/change-email', { token: '0123' }),
      await server.request('PATCH', 'auth/change-password', { old_password: 'guess', new_password: 'x' }),
    ];
    await server.request('POST', 'auth/change-email', { password: 'password', new_email: 'martin@example.com' });
    await server.request('PATCH', 'auth/change-email', { token: '0123' });
    const passwords = { old_password: 'password', new_password: 'longer one', new_password_confirmation: 'longer one' };
    await server.request('PATCH', 'auth/change-password', passwords);

    assert.deepEqual(
      refused.map(({ status }) => status),
      [422, 422, 422],
    );
    // The new address is in force, but the password the helper sends by itself no longer opens the
    // account.
    assert.equal((await server.signIn('martin@example.com')).status, 401);
    assert.equal((await server.signIn('martin@example.com', 'longer one')).status, 200);
  });

  // The status is that of the next sign-in: 200 opens a deactivated account again, 401 refuses a
  // deleted one.
  for (const [mode, status] of [
    ['deactivate', 200],
    ['delete', 401],
  ] as const) {
    it(`ends every sign-in when its owner chooses to ${mode} it`, async () => {
      await server.signIn('stylist');
      const answer = await server.request('DELETE', 'v1/users/me', { data: { mode, password: 'password' } });

      assert.deepEqual([answer.status, answer.body], [204, null]);
      // Still sent with the token from before the request, so 401 shows that it was revoked.
      assert.equal((await server.request('GET', 'v1/users/me')).status, 401);
      assert.equal((await server.signIn('stylist')).status, status);
    });
  }
});
