/*
 * Starts a real server and talks to it over HTTP with `fetch`. One variable holds the current
 * token: signing in replaces it, and later requests carry it.
 */
import type { ResourceObject } from './json-api/document';
import { everyPassword } from './passwords';
import { startServer, type ServerOptions } from './server';

export interface Answer {
  status: number;
  body: {
    /**
     * An intersection, so that tests can read one record or a list without a cast; a real answer
     * has one of the two.
     */
    data: ResourceObject & ResourceObject[];
    included: ResourceObject[];
    meta: { page: Record<string, number> };
    errors: unknown;
    message: string;
    access_token: string;
  };
}

export type TestServer = Awaited<ReturnType<typeof startTestServer>>;

/** A server for a test, with requests as the person who signed in last. Whoever starts it closes it. */
export async function startTestServer(options: ServerOptions = {}) {
  const server = await startServer(options);
  let token = '';

  async function request(method: string, path: string, body?: unknown, language = 'en'): Promise<Answer> {
    const response = await fetch(`${server.apiUrl}${path}`, {
      method,
      headers: { 'Accept-Language': language, ...(token ? { Authorization: `Bearer ${token}` } : {}) },
      ...(body === undefined ? {} : { body: JSON.stringify(body) }),
    });
    // A 204 has no text, and parsing that would throw, so its body is `null`.
    const text = await response.text();
    return { status: response.status, body: (text ? JSON.parse(text) : null) as Answer['body'] };
  }

  async function signIn(name: string, password = everyPassword): Promise<Answer> {
    const username = name.includes('@') ? name : `${name}@varnel.test`;
    const answer = await request('POST', 'oauth/token', { grant_type: 'password', username, password });
    // A refused sign-in clears the token, so later requests are anonymous rather than made as the
    // previous person.
    token = answer.body.access_token ?? '';
    return answer;
  }

  // A function, because a plain value would stay as it was at the start.
  return { ...server, request, signIn, token: () => token };
}
