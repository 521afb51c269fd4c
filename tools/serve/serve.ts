import { createServer, type PreviewServer, preview, type ViteDevServer } from 'vite';
import { ROOT } from '../command';
import { bundled } from './bundle';
import { liveBundle } from './liveBundle';
import { BOOT, GAME, LOGIN, PAGES, pages } from './pages';
import { skins } from './skins';
import { standIns } from './standIns';

// This machine alone is served; a port that is taken makes way for the next free one.
const place = { host: '127.0.0.1', port: Number(process.env.PORT) || 5173 };

/** Pages that people open; the others belong to tools. */
const OPENED = [BOOT, LOGIN, GAME, PAGES['/gallery.html']!, PAGES['/play.html']!];

/** Serves the client, bundled, and the stand-ins for its servers. Open pages follow each change. */
export async function serveClient(): Promise<ViteDevServer> {
  const server = await createServer({
    root: ROOT,
    server: {
      ...place,
      watch: { ignored: ['**/{.cache,.generated,dist}/**'] },
      preTransformRequests: false,
    },
    optimizeDeps: { noDiscovery: true },
    plugins: [standIns(), liveBundle(OPENED), pages(bundled), skins()],
  });
  return server.listen();
}

/** Serves the sources one by one, for tools that reach into them, and the stand-ins. Changes leave open pages alone. */
export async function serveSources(): Promise<ViteDevServer> {
  const server = await createServer({
    root: ROOT,
    logLevel: 'warn',
    server: { ...place, watch: null, hmr: false },
    plugins: [standIns(), pages()],
  });
  return server.listen();
}

/** Serves what the build made in this folder, with the same stand-ins. */
export function serveBuild(folder = 'dist'): Promise<PreviewServer> {
  return preview({
    root: ROOT,
    build: { outDir: `${folder}/classic` },
    preview: place,
    plugins: [standIns()],
  });
}

/** Where the server's pages are, without the last slash. */
export function addressOf({ resolvedUrls }: ViteDevServer | PreviewServer): string {
  return resolvedUrls!.local[0]!.replace(/\/$/, '');
}
