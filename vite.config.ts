import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vite';

const folder = (name: string) => fileURLToPath(new URL(name, import.meta.url));

/** What the development server and the builds have in common; the rest is in `tools`. */
export default defineConfig({
  appType: 'mpa',
  cacheDir: '.cache/vite',
  publicDir: false,
  resolve: { alias: { '@': folder('src'), '@sandbox': folder('sandbox'), '@test': folder('test') } },
  // The pages load a bundle.
  optimizeDeps: { noDiscovery: true },
});
