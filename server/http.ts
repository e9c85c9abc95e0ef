import type { IncomingMessage, ServerResponse } from 'node:http';
import { ApiError } from './json-api/api-error';
import type { Context } from './json-api/context';

export interface ApiRequest extends Context {
  /** The parts of the path that the endpoint leaves open, such as `id`. */
  path: Record<string, string>;
  parameters: URLSearchParams;
  body: Record<string, unknown>;
  /** The bearer token; empty without one. */
  token: string;
}

export interface Endpoint {
  method: 'GET' | 'POST' | 'PATCH' | 'DELETE';
  /** Below the API's address; a segment such as ":id" is open. */
  path: string;
  /** Answers without a signed-in user too. */
  open?: boolean;
  /** Gives the answer's JSON body, or a `Content`; nothing becomes 204. */
  answer(request: ApiRequest): unknown;
  status?: number;
}

/** An answer that is no JSON: a picture, a document, a page. */
export class Content {
  readonly bytes: Buffer;

  constructor(
    bytes: Buffer | string,
    readonly type = 'application/octet-stream',
  ) {
    this.bytes = typeof bytes === 'string' ? Buffer.from(bytes) : bytes;
  }
}

const bodyLimit = 280 * 1024 * 1024;

export async function readBody(request: IncomingMessage): Promise<Record<string, unknown>> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    if (size > bodyLimit) throw new ApiError(413, { message: 'Payload Too Large' });
    chunks.push(chunk);
  }
  if (!size) return {};
  const text = Buffer.concat(chunks).toString();
  // The realtime client asks for its permission in this form.
  if (request.headers['content-type']?.startsWith('application/x-www-form-urlencoded')) {
    return Object.fromEntries(new URLSearchParams(text));
  }
  try {
    return JSON.parse(text) as Record<string, unknown>;
  } catch {
    throw new ApiError(400, { message: 'The body is no JSON.' });
  }
}

/** The open parts of a path that fits the pattern, else null. */
export function matchPath(pattern: string, path: string): Record<string, string> | null {
  const wanted = pattern.split('/');
  const given = path.split('/');
  if (wanted.length !== given.length) return null;
  const open: Record<string, string> = {};
  for (const [index, part] of wanted.entries()) {
    const value = decodeURIComponent(given[index]!);
    if (part.startsWith(':')) open[part.slice(1)] = value;
    else if (part !== value) return null;
  }
  return open;
}

/** Uploaded pictures may hold scripts. */
const uploadsRunNothing = {
  'Content-Security-Policy': "default-src 'none'; img-src data:; style-src 'unsafe-inline'; form-action 'self'",
  'X-Content-Type-Options': 'nosniff',
};

export function send(response: ServerResponse, status: number, body?: unknown): void {
  if (body instanceof Content) {
    response.writeHead(status, { 'Content-Type': body.type, ...uploadsRunNothing }).end(body.bytes);
  } else if (body === undefined) {
    response.writeHead(status).end();
  } else {
    response.writeHead(status, { 'Content-Type': 'application/vnd.api+json' }).end(JSON.stringify(body));
  }
}
