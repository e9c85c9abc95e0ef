/*
 * Keeps bearer tokens in memory and lists the HTTP endpoints for signing in and up, signing out,
 * password help and user tokens. The handlers inside authEndpoints share the tokens and passwords
 * objects passed to it. Sign-up stores the user and the password but issues no token, so a sign-in
 * has to follow.
 */
import { randomBytes } from 'node:crypto';
import { checkEmail, checkNewPassword } from './account';
import type { ApiRequest, Endpoint } from './http';
import { ApiError, invalid } from './json-api/api-error';
import { save } from './json-api/save';
import type { Row, Store } from './json-api/store';
import type { Passwords } from './passwords';
import { one, sentData } from './records';

/** Who is signed in, by token. */
export class Tokens {
  private readonly users = new Map<string, Row>();

  issue(user: Row): string {
    const token = randomBytes(24).toString('hex');
    this.users.set(token, user);
    return token;
  }

  user(token: string): Row | null {
    return this.users.get(token) ?? null;
  }

  revoke(token: string): void {
    this.users.delete(token);
  }

  /**
   * Compares owners by object identity, so it needs the very row given to issue; a copy with the
   * same id would match nothing. Deleting entries while iterating a Map is allowed.
   */
  revokeAll(user: Row): void {
    for (const [token, owner] of this.users) if (owner === user) this.users.delete(token);
  }
}

export interface AuthOptions {
  /** With a bot-check site key every sign-in must bring a token of the check. */
  botCheck: boolean;
}

export function authEndpoints(tokens: Tokens, passwords: Passwords, options: AuthOptions): Endpoint[] {
  return [
    { method: 'POST', path: 'oauth/token', open: true, answer: signIn },
    { method: 'POST', path: 'auth/logout', answer: signOut },
    { method: 'POST', path: 'auth/forgot-password', open: true, answer: forgotPassword },
    { method: 'POST', path: 'auth/resend-verification', answer: () => ['ok'] },
    { method: 'POST', path: 'auth/user-token', answer: addToken },
    { method: 'GET', path: 'locale', open: true, answer: () => ({ data: locale }) },
    { method: 'POST', path: 'v1/users', open: true, status: 201, answer: signUp },
  ];

  function signIn({ body, store }: ApiRequest) {
    checkForBots(body);
    const user = findUser(store, body['username']);
    if (!user || !passwords.fits(user, body['password']) || body['grant_type'] !== 'password') {
      throw new ApiError(401, { error: 'invalid_grant', message: 'The user credentials were incorrect.' });
    }
    // Comes after the credentials check, so the blocked message is given only to somebody who
    // knows the password.
    if (user.attributes['blocked']) throw new ApiError(400, { message: 'This account is blocked.' });
    return { token_type: 'Bearer', access_token: tokens.issue(user) };
  }

  /** The document of a new user, who may name a first business. */
  function signUp(request: ApiRequest) {
    const sent = sentData(request);
    checkForBots(sent.attributes ?? {});
    const password = sent.attributes?.['password'];
    checkEmail(sent.attributes?.['email'], 'email');
    checkNewPassword(password, 'password');
    const user = save('users', sent, request);
    // Needs the stored row, so it can only follow save.
    passwords.choose(user, String(password));
    return one(user, request);
  }

  function checkForBots(sent: Record<string, unknown>): void {
    if (options.botCheck && !sent['g-recaptcha']) throw new ApiError(400, { message: 'The bot check is missing.' });
  }

  function signOut({ body, token, user }: ApiRequest) {
    // "all" also ends the session that asks; any other value, or none, ends just the token of this
    // request.
    if (body['device'] === 'all') tokens.revokeAll(user!);
    else tokens.revoke(token);
    return { data: null };
  }
}

const locale = { country: 'BG', timezone: 'Europe/Sofia', city: 'Sofia' };

function findUser(store: Store, email: unknown): Row | undefined {
  // Only the sent address is lowercased, so stored addresses must already be in lower case to be
  // found.
  const wanted = String(email).toLowerCase();
  return store.rows('users').find((user) => user.attributes['email'] === wanted && !user.attributes['deleted_at']);
}

function forgotPassword({ body, store }: ApiRequest) {
  if (!findUser(store, body['email'])) throw invalid({ email: 'We can’t find a user with that email address.' });
  return { message: 'We have emailed your password reset link!' };
}

function addToken({ body, store, user }: ApiRequest) {
  const tokens = store.linked(user!, 'userTokens');
  // A provider the user already has adds nothing, so repeating the request leaves one row for it.
  if (!tokens.some((token) => token.attributes['provider'] === body['provider'])) {
    const token = store.add('user-tokens', { provider: body['provider'] });
    // Passes the whole list, earlier ids first, and not just the new id.
    store.link(user!, 'userTokens', [...tokens.map(({ id }) => id), token.id]);
  }
  return { data: null };
}
