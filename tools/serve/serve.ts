import { createServer, type PreviewServer, preview, type ViteDevServer } from 'vite';
import { ROOT } from '../command';
import { pages } from './pages';
import { skins } from './skins';
import { standIns } from './standIns';

// This machine alone is served; a port that is taken makes way for the next free one.
const place = { host: '127.0.0.1', port: Number(process.env.PORT) || 5173 };

/** Serves the sources and the stand-ins for the servers; a steady server leaves open pages alone. */
export async function serveSources({ steady = false } = {}): Promise<ViteDevServer> {
  const changes = steady
    ? { watch: null, hmr: false }
    : { watch: { ignored: ['**/{.cache,.generated,dist}/**'] } };
  const server = await createServer({
    root: ROOT,
    logLevel: steady ? 'warn' : 'info',
    server: { ...place, ...changes },
    plugins: [standIns(), pages(), skins()],
  });
  return server.listen();
}

/** Serves what the build made, with the same stand-ins. */
export function serveBuild(): Promise<PreviewServer> {
  return preview({ root: ROOT, build: { outDir: 'dist/classic' }, preview: place, plugins: [standIns()] });
}

/** Where the server's pages are, without the last slash. */
export function addressOf({ resolvedUrls }: ViteDevServer | PreviewServer): string {
  return resolvedUrls!.local[0]!.replace(/\/$/, '');
}
