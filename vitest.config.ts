import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  test: {
    include: ['{src,sandbox,tools,resource}/**/*.test.ts'],
    setupFiles: ['test/setup.ts'],
    environment: 'node',
    // What hangs ends by itself; these only have to outlast a busy machine.
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
