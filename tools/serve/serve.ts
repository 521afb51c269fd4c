import { createServer, type InlineConfig, type PreviewServer, preview, type ViteDevServer } from 'vite';
import { ROOT } from '../command';
import { liveBundle } from './liveBundle';
import { BOOT, GAME, LOGIN, PAGES, pages } from './pages';
import { skins } from './skins';
import { standIns } from './standIns';

// This machine alone is served; a port that is taken makes way for the next free one.
const place = { host: '127.0.0.1', port: Number(process.env.PORT) || 5173 };

/** The scripts of the game and the gallery. */
const OPENED = [BOOT, LOGIN, GAME, PAGES['/gallery.html']!];

/** Serves the client, bundled, and the stand-ins for its servers. Open pages follow each change. */
export function serveClient(): Promise<ViteDevServer> {
  return serve([...OPENED, PAGES['/play.html']!], {
    logLevel: 'info',
    server: { ...place, watch: { ignored: ['**/{.cache,.generated,dist}/**'] }, preTransformRequests: false },
  });
}

/** Serves the client as it is now. In the page, tools reach into these sources by `import('/src/engine/Stage.ts')`. */
export function serveSources(reached: readonly string[]): Promise<ViteDevServer> {
  return serve([...OPENED, ...reached], {
    logLevel: 'warn',
    server: { ...place, watch: null, hmr: false, preTransformRequests: false },
  });
}

async function serve(sources: readonly string[], options: InlineConfig): Promise<ViteDevServer> {
  const plugins = [standIns(), liveBundle(sources), pages(), skins()];
  const server = await createServer({ root: ROOT, ...options, plugins });
  return server.listen();
}

/** Serves what the build made in this folder, with the same stand-ins. */
export function serveBuild(folder = 'dist'): Promise<PreviewServer> {
  return preview({
    root: ROOT,
    logLevel: 'warn',
    build: { outDir: `${folder}/classic` },
    preview: place,
    plugins: [standIns()],
  });
}

/** Where the server's pages are, without the last slash. */
export function addressOf({ resolvedUrls }: ViteDevServer | PreviewServer): string {
  return resolvedUrls!.local[0]!.replace(/\/$/, '');
}
