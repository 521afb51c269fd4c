import type { Plugin, PreviewServer, ViteDevServer } from 'vite';
import { createSandbox } from '@sandbox/server';

/** Puts the stand-ins for the account, game and resource servers in front of the pages. */
export function standIns(): Plugin {
  const sandbox = createSandbox();

  const attach = ({ middlewares, httpServer }: ViteDevServer | PreviewServer) => {
    middlewares.use((request, response, next) => {
      // The page scripts share the resource folder with what the resource server delivers.
      if (request.url?.startsWith('/resource/js/')) return next();
      sandbox.handle(request, response).then((handled) => handled || next(), next);
    });
    httpServer?.on('upgrade', (request, socket, head) => {
      if (request.headers['sec-websocket-protocol']?.startsWith('vite-')) return;
      if (!sandbox.upgrade(request, socket, head)) socket.destroy();
    });
  };

  return { name: 'stand-ins', configureServer: attach, configurePreviewServer: attach };
}
