/*
 * Answers the requests with which signed-in users read, change and end their own account, and
 * checks addresses and passwords. Refusals are thrown as `invalid`, with the field at fault as the
 * key. A new e-mail takes two requests: the first keeps the address in memory, the second brings
 * the code and writes it to the user.
 */
import type { Tokens } from './auth';
import type { ApiRequest, Endpoint } from './http';
import { invalid } from './json-api/api-error';
import { toDocument } from './json-api/document';
import { parseQuery } from './json-api/query';
import { remove, save } from './json-api/save';
import type { Row } from './json-api/store';
import { everyCode, type Passwords } from './passwords';
import { sentData } from './records';

const shortestPassword = 8;

/** What signed-in users do with their own account. */
export function accountEndpoints(tokens: Tokens, passwords: Passwords): Endpoint[] {
  /** Addresses that wait for the code of their mail. */
  const newEmails = new WeakMap<Row, string>();
  // The handlers are function declarations, so they can be named here before they appear. They lie
  // inside to share `newEmails`, `tokens` and `passwords`.
  return [
    { method: 'GET', path: 'v1/users/me', answer: profile },
    { method: 'PATCH', path: 'v1/users/me', answer: saveProfile },
    { method: 'DELETE', path: 'v1/users/me', answer: leave },
    { method: 'POST', path: 'auth/change-email', answer: askForEmail },
    { method: 'PATCH', path: 'auth/change-email', answer: changeEmail },
    { method: 'PATCH', path: 'auth/change-password', answer: changePassword },
  ];

  /** A deactivated account opens again with the next sign-in, a deleted one never. */
  function leave({ body, user, ...context }: ApiRequest): void {
    const { mode, password } = body['data'] as { mode: string; password: string };
    // Comes first, so that a wrong password leaves both the account and its sign-ins as they were.
    demandPassword(user!, password);
    if (mode === 'delete') remove(user!, { ...context, user });
    tokens.revokeAll(user!);
  }

  function askForEmail({ body, store, user }: ApiRequest) {
    demandPassword(user!, body['password']);
    checkEmail(body['new_email'], 'new_email');
    const email = String(body['new_email']).toLowerCase();
    if (store.rows('users').some(({ attributes }) => attributes['email'] === email)) {
      throw invalid({ new_email: 'The new email has already been taken.' });
    }
    // A second request replaces the address of the first. The user's row stays unchanged until the
    // code arrives.
    newEmails.set(user!, email);
    return { data: null };
  }

  function changeEmail({ body, user }: ApiRequest) {
    const email = newEmails.get(user!);
    if (!email || body['token'] !== everyCode) throw invalid({ token: 'The verification code is wrong.' });
    user!.attributes['email'] = email;
    // The code works once for each request: a repeated one finds no address and is refused.
    newEmails.delete(user!);
    return { data: null };
  }

  // The checks stop at the first that fails, so one field is named at a time, and the password is
  // replaced only after all three.
  function changePassword({ body, user }: ApiRequest) {
    const { old_password: old, new_password: chosen, new_password_confirmation: again } = body;
    demandPassword(user!, old, 'old_password');
    checkNewPassword(chosen, 'new_password');
    if (chosen !== again) throw invalid({ new_password: 'The new password confirmation does not match.' });
    passwords.choose(user!, String(chosen));
    return { data: null };
  }

  // `field` is the name the password has in the request, so that the error lands on the right
  // input.
  function demandPassword(user: Row, password: unknown, field = 'password'): void {
    if (!passwords.fits(user, password)) throw invalid({ [field]: 'The password is incorrect.' });
  }
}

/**
 * Asks only for an `@` with something on both sides and no spaces: `a@b` passes, while null
 * becomes an empty text and is refused. In the message `new_email` reads "new email".
 */
export function checkEmail(email: unknown, field: string): void {
  if (/^\S+@\S+$/.test(String(email ?? ''))) return;
  throw invalid({ [field]: `The ${field.replace('_', ' ')} must be a valid email address.` });
}

export function checkNewPassword(password: unknown, field: string): void {
  if (String(password ?? '').length >= shortestPassword) return;
  throw invalid({ [field]: `The ${field.replace('_', ' ')} must be at least ${shortestPassword} characters.` });
}

/**
 * The spread makes new objects, so "me" replaces the id in the answer and not in the user's row.
 */
function profile(request: ApiRequest) {
  const document = toDocument(request.user!, parseQuery(request.parameters), request);
  return { ...document, data: { ...document.data, id: 'me' } };
}

/**
 * The answer is built after saving and so shows the new values.
 */
function saveProfile(request: ApiRequest) {
  save('users', sentData(request), request, request.user!);
  return profile(request);
}
