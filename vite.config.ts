import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vite';
import project from './package.json' with { type: 'json' };

/** What the development server and the builds have in common; the rest is in `tools`. */
export default defineConfig({
  appType: 'mpa',
  cacheDir: '.cache/vite',
  publicDir: false,
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  // Named here, no package is discovered late, which would reload an open page.
  optimizeDeps: { entries: [], include: Object.keys(project.dependencies) },
});
