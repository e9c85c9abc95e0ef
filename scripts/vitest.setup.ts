import { webcrypto } from 'node:crypto';
import { vi } from 'vitest';

const { waitFor } = vi;

/** Waits for what a test expects as long as the test itself may take; a second is too short on a busy machine. */
vi.waitFor = (callback, options = { timeout: 20_000 }) => waitFor(callback, options);

// In this pool jsdom's window has its own `crypto`, which cannot encrypt.
if (!globalThis.crypto.subtle) Object.defineProperty(globalThis, 'crypto', { value: webcrypto });

// jsdom has loaded no files and keeps no list of them.
performance.getEntriesByType ??= () => [];
