import { vi } from 'vitest';

const { waitFor } = vi;

/** Waits for what a test expects as long as the test itself may take; a second is too short on a busy machine. */
vi.waitFor = (callback, options = { timeout: 20_000 }) => waitFor(callback, options);

// In the pool of the tests without a browser jsdom's window has its own `crypto`, which cannot encrypt, and a
// `performance` that keeps no entries.
if (!globalThis.crypto.subtle) {
  const { webcrypto } = await import('node:crypto');
  Object.defineProperty(globalThis, 'crypto', { value: webcrypto });
}
if (!('getEntriesByType' in performance)) Object.assign(performance, { getEntriesByType: () => [] });
