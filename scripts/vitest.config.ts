import { join } from 'node:path';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    // Each file has its modules for itself: code that still arrives as one file ends would be missing in others.
    isolate: true,
    // Takes half the time of a new process for each file.
    pool: 'vmThreads',
    // Busy machines take seconds to fetch a dialog's code.
    testTimeout: 30_000,
    setupFiles: [join(import.meta.dirname, 'vitest.setup.ts')],
  },
});
