import type { Plugin } from 'vite';
import { bundled } from './bundle';

/** Pages of the development server besides the game: the address and the script that fills the page. */
export const PAGES: Record<string, string> = {
  '/gallery.html': '/tools/gallery/main.ts',
  '/play.html': '/tools/play/page.ts',
  '/tour.html': '/tools/tour/page/index.ts',
};

/** The scripts of the game's own page. */
export const BOOT = '/resource/js/boot.ts';
export const LOGIN = '/src/login/main.ts';
export const GAME = '/src/game/main.ts';

/** Serves the pages above and the script manifest of the game's own page, all with bundled scripts. */
export function pages(): Plugin {
  return {
    name: 'pages',
    transformIndexHtml: { order: 'pre', handler: (html) => html.replace(BOOT, bundled(BOOT)) },
    configureServer(server) {
      server.middlewares.use(async (request, response, next) => {
        const path = (request.url ?? '').split('?')[0]!;
        if (path === '/manifest.json') {
          const manifest = { initial: [], game: [bundled(LOGIN)], start: [bundled(GAME)] };
          response.setHeader('Content-Type', 'application/json').end(JSON.stringify(manifest));
          return;
        }
        const script = PAGES[path];
        if (!script) return next();
        response.setHeader('Content-Type', 'text/html; charset=utf-8');
        response.end(await server.transformIndexHtml(path, shell([bundled(script)])));
      });
    },
  };
}

/** An empty page that runs scripts, one after another. */
export function shell(scripts: readonly string[], type = 'module'): string {
  const tags = scripts.map((path) => `<script type="${type}" src="${path}"></script>`);
  return `<!doctype html>
<html lang="zh">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1, user-scalable=no" />
    <link rel="icon" href="data:," />
    <style>
      html, body { margin: 0; height: 100%; overflow: hidden; background: #1d1a17; }
    </style>
  </head>
  <body>
    ${tags.join('\n    ')}
  </body>
</html>
`;
}
