import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vite';

/** What the development server and the builds have in common; the rest is in `tools`. */
export default defineConfig({
  appType: 'mpa',
  cacheDir: '.cache/vite',
  publicDir: false,
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  // What all pages import is found before the first one opens; found later, it would reload the open page.
  optimizeDeps: { entries: ['src/{login,game,gallery}/main.ts', 'tools/bench/page.ts'] },
});
