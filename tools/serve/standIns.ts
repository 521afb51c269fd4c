import { resolve, sep } from 'node:path';
import type { Plugin, PreviewServer, ViteDevServer } from 'vite';
import { ROOT } from '../command';
import { SandboxProcess } from './SandboxProcess';

/** What the stand-ins answer. The page scripts share the resource folder with them, the sources the sandbox's. */
const THEIRS = /^\/(account\/|resource\/(?!js\/|skins\/)|(config\.js|art|sandbox(\/[a-z]*)?)(\?|$))/;

/** Milliseconds without a further change, so that saving many files starts the sandbox once. */
const CALM = 200;

/**
 * Puts the stand-ins for the account, game and resource servers in front of the pages. A change in `sandbox` starts
 * them anew and reloads the open games.
 */
export function standIns(): Plugin {
  const sandbox = new SandboxProcess();

  const attach = ({ middlewares, httpServer }: ViteDevServer | PreviewServer) => {
    void sandbox.start();
    middlewares.use((request, response, next) => {
      if (THEIRS.test(request.url ?? '')) sandbox.forward(request, response).catch(next);
      else next();
    });
    httpServer?.on('upgrade', (request, socket, head) => {
      if (request.headers['sec-websocket-protocol']?.startsWith('vite-')) return;
      void sandbox.forwardSocket(request, socket, head);
    });
    httpServer?.on('close', () => sandbox.stop());
  };

  const follow = ({ watcher, ws }: ViteDevServer) => {
    let waiting: NodeJS.Timeout | undefined;
    watcher.on('all', (_, path) => {
      if (!isOfSandbox(path)) return;
      clearTimeout(waiting);
      waiting = setTimeout(async () => {
        if (await sandbox.start()) ws.send({ type: 'full-reload' });
      }, CALM);
    });
  };

  return {
    name: 'stand-ins',
    configureServer(server) {
      attach(server);
      follow(server);
    },
    configurePreviewServer: attach,
    // A page that has read a module's visits would reload before the sandbox is back.
    hotUpdate: ({ file }) => (isOfSandbox(file) ? [] : undefined),
  };
}

function isOfSandbox(path: string): boolean {
  return resolve(path).startsWith(resolve(ROOT, 'sandbox') + sep) && !path.endsWith('.test.ts');
}
