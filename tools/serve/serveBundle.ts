import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { build, type Rolldown } from 'vite';
import { noteExchange } from '@sandbox/game/exchanges';
import { createSandbox } from '@sandbox/server';
import { ROOT } from '../command';
import { PAGES, shell } from './pages';

export interface BundleServer {
  /** Where the pages are, without the last slash. */
  address: string;
  /** The scripts by their path, each with its source map. */
  scripts: ReadonlyMap<string, Rolldown.OutputChunk>;
  close(): void;
}

/**
 * Serves pages of the development server, bundled as they are now, with the stand-ins for the servers. Bundling takes
 * a fraction of the time in which a browser fetches thousands of sources one by one.
 */
export async function serveBundle(pages: readonly string[]): Promise<BundleServer> {
  const sandbox = createSandbox({ heard: noteExchange });
  const chunks = await bundle(pages);
  const scripts = new Map(chunks.map((chunk) => [`/${chunk.fileName}`, chunk]));

  const server = createServer(async (request, response) => {
    const path = (request.url ?? '').split('?')[0]!;
    const send = (type: string, text: string) =>
      response.setHeader('Content-Type', `${type}; charset=utf-8`).end(text);
    const script = scripts.get(path);
    try {
      if (script) send('text/javascript', script.code);
      else if (pages.includes(path)) send('text/html', shell(`/bundle/${nameOf(path)}.js`));
      else if (!(await sandbox.handle(request, response))) response.writeHead(404).end();
    } catch (error) {
      console.error(`${path}: ${error}`);
      response.writeHead(500).end();
    }
  });
  server.on('upgrade', (request, socket, head) => sandbox.upgrade(request, socket, head) || socket.destroy());
  await new Promise<void>((listens) => server.listen(0, '127.0.0.1', listens));

  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    scripts,
    close: () => server.close().closeAllConnections(),
  };
}

async function bundle(pages: readonly string[]): Promise<Rolldown.OutputChunk[]> {
  const built = await build({
    root: ROOT,
    logLevel: 'error',
    define: { 'import.meta.env.DEV': 'true' },
    build: {
      write: false,
      minify: false,
      sourcemap: 'hidden',
      target: 'esnext',
      modulePreload: false,
      reportCompressedSize: false,
      rolldownOptions: {
        input: Object.fromEntries(pages.map((page) => [nameOf(page), `${ROOT}${PAGES[page]}`])),
        treeshake: false,
        output: {
          entryFileNames: 'bundle/[name].js',
          chunkFileNames: 'bundle/[name]-[hash].js',
          keepNames: true,
          sourcemapExcludeSources: true,
        },
      },
    },
  });
  return (built as Rolldown.RolldownOutput).output.filter((file) => file.type === 'chunk');
}

function nameOf(page: string): string {
  return page.replace(/^\/|\.html$/g, '');
}
