import { defineConfig } from 'vitest/config';
import pages from './vite.config.ts';

// Tests let hours pass, and a day that ends meanwhile gives back what they have used up. So they begin at four in the
// afternoon, wherever and whenever they run.
const west = ((new Date().getUTCHours() + 20) % 24) - 12;
process.env.TZ = `Etc/GMT${west < 0 ? west : `+${west}`}`;

export default defineConfig({
  resolve: pages.resolve,
  // Outside node_modules, which checkouts may share.
  cacheDir: '.cache/test',
  test: {
    include: ['{src,sandbox,tools,resource}/**/*.test.ts'],
    globalSetup: ['test/compileSkins.ts'],
    setupFiles: ['test/setup.ts'],
    environment: 'node',
    silent: 'passed-only',
    // Every test file loads PixiJS and many load the whole game: the one is bundled, the other translated only once.
    deps: { optimizer: { ssr: { enabled: true, include: ['pixi.js', 'pixi.js/events'] } } },
    experimental: { fsModuleCache: true, fsModuleCachePath: '.cache/test/modules' },
    // What hangs ends by itself; these only have to outlast the first translation of the game on a busy machine.
    testTimeout: 900_000,
    hookTimeout: 900_000,
  },
});
