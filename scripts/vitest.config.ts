import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    // Each file has its modules for itself: a dialog's code that still arrives as one file ends would be missing in others.
    isolate: true,
  },
});
