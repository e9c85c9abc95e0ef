/*
 * Builds a request handler that answers from a folder on disk, except for the settings script,
 * which it holds in memory. Each path is turned into content and an extension, and the extension
 * decides the media type and whether gzip is used. The security policy is worked out once per
 * handler, because it depends on the API's origin alone.
 */
import { readFile } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { gzipSync } from 'node:zlib';

const mediaTypes: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain',
  '.webmanifest': 'application/manifest+json',
  '.woff2': 'font/woff2',
};

/**
 * PNG and WOFF2 are left out because they are compressed already.
 */
const compressed = new Set(['.css', '.html', '.js', '.json', '.svg', '.txt', '.webmanifest']);

/** Names with a hash, such as `/chunk-0yBz8v6R.js`. */
const hashed = /^\/(media\/)?[\w-]+-[\w-]{8}\.\w+$/;

/**
 * Serves the built application the way a real site does: unknown paths get the application, hashed files may be kept
 * for ever, all others are asked for again, and scripts come from the site alone.
 */
export function serveSite(folder: string, apiOrigin: string, settingsScript: string) {
  const policy = contentSecurityPolicy(apiOrigin);
  return async (request: IncomingMessage, response: ServerResponse): Promise<void> => {
    const { pathname } = new URL(request.url ?? '/', 'http://localhost');
    const path = normalize(decodeURIComponent(pathname));
    const file = await read(folder, path, settingsScript);
    if (!file) {
      response.writeHead(404).end();
      return;
    }
    // A missing header becomes the text `undefined`, which does not match, so the file goes out
    // uncompressed.
    const zip = compressed.has(file.extension) && /\bgzip\b/.test(String(request.headers['accept-encoding']));
    response.writeHead(200, {
      'Content-Type': mediaTypes[file.extension] ?? 'application/octet-stream',
      'Content-Security-Policy': policy,
      'X-Content-Type-Options': 'nosniff',
      'Referrer-Policy': 'same-origin',
      'Cache-Control': hashed.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache',
      ...(zip ? { 'Content-Encoding': 'gzip' } : {}),
    });
    response.end(zip ? gzipSync(file.content) : file.content);
  };
}

export function contentSecurityPolicy(apiOrigin: string): string {
  return [
    "default-src 'self'",
    "script-src 'self'",
    // Components bring their styles as style elements.
    "style-src 'self' 'unsafe-inline'",
    `img-src 'self' data: blob: ${apiOrigin}`,
    `connect-src 'self' ${apiOrigin} ${apiOrigin.replace(/^http/, 'ws')}`,
    "object-src 'none'",
    "base-uri 'self'",
    "frame-ancestors 'none'",
  ].join('; ');
}

async function read(folder: string, path: string, settingsScript: string) {
  // Checked before the disk, so a `settings.js` in the folder is not used.
  if (path === '/settings.js') return { content: Buffer.from(settingsScript), extension: '.js' };
  const extension = extname(path);
  try {
    if (extension) return { content: await readFile(join(folder, path)), extension };
  } catch {
    // Becomes a 404: a missing script must not be answered with the HTML page.
    return null;
  }
  // Paths without an extension, such as `/calendar`, belong to the application's own router.
  return { content: await readFile(join(folder, 'index.html')), extension: '.html' };
}
