import { createServer, preview } from 'vite';
import { ROOT } from '../command';
import { pages } from './pages';
import { skins } from './skins';
import { standIns } from './standIns';

export interface ServeOptions {
  /** Serves this folder of finished files instead of the sources. */
  built?: string;
  /** Leaves open pages alone when a source changes. */
  steady?: boolean;
}

/** Serves the client and the stand-ins for its servers from one process, to this machine alone. */
export async function serve({ built, steady = false }: ServeOptions = {}) {
  // A port that is taken makes way for the next free one.
  const place = { host: '127.0.0.1', port: Number(process.env.PORT) || 5173 };
  if (built) {
    return preview({ root: ROOT, build: { outDir: built }, preview: place, plugins: [standIns()] });
  }
  const server = await createServer({
    root: ROOT,
    server: {
      ...place,
      ...(steady ? { watch: null, hmr: false } : { watch: { ignored: ['**/{.cache,.generated,dist}/**'] } }),
    },
    plugins: [standIns(), pages(), skins()],
  });
  return server.listen();
}
