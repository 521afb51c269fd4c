import { defineConfig } from 'vitest/config';
import pages from './vite.config.ts';

export default defineConfig({
  resolve: pages.resolve,
  test: {
    include: ['{src,sandbox,tools,resource}/**/*.test.ts'],
    setupFiles: ['test/setup.ts'],
    environment: 'node',
    // What hangs ends by itself; these only have to outlast a busy machine.
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
