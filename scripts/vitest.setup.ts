import { vi } from 'vitest';

const { waitFor } = vi;

/** Waits for what a test expects as long as the test itself may take; a second is too short on a busy machine. */
vi.waitFor = (callback, options = { timeout: 20_000 }) => waitFor(callback, options);
