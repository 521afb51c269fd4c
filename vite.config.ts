import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vite';

const folder = (name: string) => fileURLToPath(new URL(name, import.meta.url));

/** What the development server and the builds have in common; the rest is in `tools`. */
export default defineConfig({
  appType: 'mpa',
  cacheDir: '.cache/vite',
  publicDir: false,
  resolve: { alias: { '@': folder('src'), '@sandbox': folder('sandbox'), '@test': folder('test') } },
  // What all pages import is found before the first one opens; found later, it would reload the open page.
  optimizeDeps: { entries: ['src/{login,game,gallery}/main.ts', 'tools/bench/page.ts'] },
});
