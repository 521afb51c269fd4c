/*
 * Bundles the scripts of the chosen pages once and serves them from memory over plain HTTP. A
 * request is tried as a script, then as a page, and goes last to the sandbox, which here runs in
 * the same process. Sources that change later do not show until it is called again.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { noteExchange } from '@sandbox/game/exchanges';
import { createSandbox } from '@sandbox/server';
import { bundle, bundled, type Scripts } from './bundle';
import { PAGES, shell } from './pages';

export interface BundleServer {
  /** Where the pages are, without the last slash. */
  address: string;
  scripts: Scripts;
  close(): void;
}

/** Serves pages of the development server, bundled as they are now, with the stand-ins for the servers. */
export async function serveBundle(pages: readonly string[]): Promise<BundleServer> {
  const sandbox = createSandbox({ heard: noteExchange });
  const scripts = await bundle(pages.map((page) => PAGES[page]!));

  const server = createServer(async (request, response) => {
    const path = (request.url ?? '').split('?')[0]!;
    const send = (type: string, text: string) =>
      response.setHeader('Content-Type', `${type}; charset=utf-8`).end(text);
    const script = scripts.get(path);
    try {
      if (script) send('text/javascript', script.code);
      else if (pages.includes(path)) send('text/html', shell([bundled(PAGES[path]!)]));
      else if (!(await sandbox.handle(request, response))) response.writeHead(404).end();
    } catch (error) {
      console.error(`${path}: ${error}`);
      response.writeHead(500).end();
    }
  });
  // Node leaves an upgraded socket to this listener, so one that the sandbox turns down must be
  // destroyed here.
  server.on('upgrade', (request, socket, head) => sandbox.upgrade(request, socket, head) || socket.destroy());
  // Port 0 lets the system pick a free one, so the address can be read only after this wait.
  await new Promise<void>((listens) => server.listen(0, '127.0.0.1', listens));

  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    scripts,
    close: () => server.close().closeAllConnections(),
  };
}
