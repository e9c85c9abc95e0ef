/*
 * Wires one store, file holder, token list, password list and realtime channel into an HTTP API,
 * and answers each request from them. A request gets its cross-origin headers and language first,
 * then its endpoint and user, and the result or error goes out translated. Start-up order matters:
 * the settings contain the API's port, which is known only once it listens. All state is created
 * inside the start call, so servers started in one process share none through this code. An
 * optional second listener serves the application with the same settings script.
 */
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { settingsScript } from '../scripts/settings';
import { defaultSettings, type Settings } from '../src/core/environment/settings';
import { accountEndpoints } from './account';
import { authEndpoints, Tokens } from './auth';
import { seed } from './data/seed';
import { Files } from './files';
import { matchPath, readBody, send, type Endpoint } from './http';
import { ApiError, notFound, unauthenticated } from './json-api/api-error';
import type { Context } from './json-api/context';
import { Store } from './json-api/store';
import { Passwords } from './passwords';
import { Realtime } from './realtime';
import { recordEndpoints } from './records';
import { serveSite } from './site';
import { languageOf, translateAnswer } from './texts/translate';
import { recordTypes, specialEndpoints } from './types';

export interface ServerOptions {
  /** The API's port; a free one unless given. */
  port?: number;
  /** The folder of a built application to serve beside the API, on a free port of its own. */
  site?: string;
  /** What the application gets in its `settings.js` besides the addresses of this server. */
  settings?: Partial<Settings>;
}

/**
 * Holds the live objects that the endpoints use, not copies, so a change made in `store` shows in
 * the next answer.
 */
export interface StandInServer {
  /**
   * Ends in a slash unless the given settings replace it, so paths such as `v1/taxes` are appended
   * without one.
   */
  apiUrl: string;
  /** The application's address; empty when no site is served. */
  siteUrl: string;
  store: Store;
  realtime: Realtime;
  close(): Promise<void>;
}

/** Starts a server of its own with fresh data: the API, its realtime channel and, if wanted, the application. */
export async function startServer(options: ServerOptions = {}): Promise<StandInServer> {
  const api = createServer((request, response) => void answer(request, response));
  const realtime = new Realtime(api);
  // Port 0 lets the system choose, and the port really taken comes back. No other `await` may
  // stand between this one and the end of `endpoints`: a request arriving in the gap would reach
  // `answer` before its constants exist.
  const port = await listen(api, options.port ?? 0);
  const apiOrigin = `http://localhost:${port}`;
  // The given settings are spread last and win. The merge is shallow, so a given `pusher` replaces
  // the whole object.
  const settings: Settings = {
    ...defaultSettings,
    apiUrl: `${apiOrigin}/`,
    pusher: { key: realtime.key, cluster: 'eu', host: 'localhost', port },
    ...options.settings,
  };
  const script = settingsScript(settings);

  const store = new Store(recordTypes);
  const files = new Files(settings.apiUrl);
  // Seeding runs with no user and in English; requests get copies of this with their own values.
  const context: Context = { store, files, events: realtime, user: null, language: 'en' };
  seed(context);
  const tokens = new Tokens();
  const passwords = new Passwords();
  // The first match wins, so the special endpoints must stay ahead of the general record
  // endpoints.
  const endpoints: Endpoint[] = [
    files.endpoint,
    ...accountEndpoints(tokens, passwords),
    ...authEndpoints(tokens, passwords, { botCheck: Boolean(settings.googleRecaptchaSiteKey) }),
    realtime.endpoint,
    ...specialEndpoints,
    ...recordEndpoints,
  ];

  let site: Server | undefined;
  let siteUrl = '';
  if (options.site) {
    const serve = serveSite(options.site, apiOrigin, script);
    site = createServer((request, response) => void serve(request, response));
    siteUrl = `http://localhost:${await listen(site, 0)}/`;
  }
  return { apiUrl: settings.apiUrl, siteUrl, store, realtime, close };

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    // Set before anything can fail, because a browser hides an error answer from the application
    // when these headers are missing.
    allowOtherOrigins(request, response);
    const language = languageOf(request.headers['accept-language']);
    try {
      // A browser's preflight carries no token, so it has to be answered before the user is
      // checked.
      if (request.method === 'OPTIONS') return send(response, 204);
      const { pathname, searchParams } = new URL(request.url ?? '/', apiOrigin);
      if (pathname === '/settings.js') {
        response.writeHead(200, { 'Content-Type': 'text/javascript', 'Cache-Control': 'no-cache' }).end(script);
        return;
      }
      const body = await readBody(request);
      const { endpoint, path } = findEndpoint(request.method ?? 'GET', pathname.slice(1));
      const token = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1] ?? '';
      const user = tokens.user(token);
      // The endpoint is looked up first, so an unknown path gives "not found" even to someone who
      // is not signed in. Open endpoints still get the user if the token is known.
      if (!user && !endpoint.open) throw unauthenticated();
      const asked = { ...context, user, language, token, path, parameters: searchParams, body };
      const result = await endpoint.answer(asked);
      // An endpoint that returns `undefined` gives 204 even when it names a status of its own.
      send(response, result === undefined ? 204 : (endpoint.status ?? 200), translateAnswer(result, language));
    } catch (err) {
      // Only unexpected errors are logged; the caller gets a general message instead of their
      // details.
      if (!(err instanceof ApiError)) console.error(err);
      const { status, body } = err instanceof ApiError ? err : new ApiError(500, { message: 'Server Error' });
      send(response, status, translateAnswer(body, language));
    }
  }

  function findEndpoint(method: string, pathname: string) {
    for (const endpoint of endpoints) {
      // A known path with another method counts as no match, so it ends as "not found".
      const path = endpoint.method === method && matchPath(endpoint.path, pathname);
      if (path) return { endpoint, path };
    }
    throw notFound();
  }

  async function close(): Promise<void> {
    // Goes first because `closeAllConnections` leaves upgraded sockets open, and stopping the API
    // waits until every socket has ended.
    realtime.close();
    await stop(api);
    if (site) await stop(site);
  }
}

/** The application comes from another address than the API, as on real sites. */
function allowOtherOrigins(request: IncomingMessage, response: ServerResponse): void {
  response.setHeader('Access-Control-Allow-Origin', '*');
  response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PATCH, DELETE');
  // Echoes the headers asked for, since a `*` does not cover `Authorization`.
  response.setHeader('Access-Control-Allow-Headers', request.headers['access-control-request-headers'] ?? '*');
  response.setHeader('Access-Control-Max-Age', '600');
}

function listen(server: Server, port: number): Promise<number> {
  return new Promise((resolve, reject) => {
    // Without this, a port already in use would leave the caller waiting for ever.
    server.once('error', reject);
    server.listen(port, 'localhost', () => resolve((server.address() as AddressInfo).port));
  });
}

function stop(server: Server): Promise<void> {
  return new Promise((resolve) => {
    server.close(() => resolve());
    // Idle keep-alive connections would otherwise delay the callback of `close`. It comes second,
    // when no new connection can be accepted.
    server.closeAllConnections();
  });
}
