import { relative, sep } from 'node:path';
import type { Plugin } from 'vite';
import { ROOT } from '../command';
import { bundle, bundled, type Scripts } from './bundle';

/** What the scripts are made of; the stand-ins reload the pages themselves when they are back. */
const SOURCES = /^(src|sandbox|resource\/js|tools\/play)\/(?!.*\.test\.ts$)/;
const STAND_INS = /^sandbox\//;

/** Milliseconds without a further change, so that saving many files makes one bundle. */
const CALM = 200;

/** Serves the bundle of these sources. It is made anew when a source changes, then the open pages load again. */
export function liveBundle(sources: readonly string[]): Plugin {
  let scripts: Scripts = new Map();
  return {
    name: 'live-bundle',
    configureServer({ middlewares, watcher, ws }) {
      const make = async (): Promise<boolean> => {
        try {
          scripts = await bundle(sources);
          return true;
        } catch (error) {
          const { message } = error as Error;
          console.error(message);
          ws.send({ type: 'error', err: { message, stack: '' } });
          return false;
        }
      };
      let making = make();
      let waiting: NodeJS.Timeout | undefined;
      watcher.on('all', (_, file) => {
        const path = relative(ROOT, file).replaceAll(sep, '/');
        if (!SOURCES.test(path)) return;
        clearTimeout(waiting);
        waiting = setTimeout(async () => {
          making = making.then(make);
          if ((await making) && !STAND_INS.test(path)) ws.send({ type: 'full-reload' });
        }, CALM);
      });

      middlewares.use(async (request, response, next) => {
        const [path = '', query] = (request.url ?? '').split('?');
        const send = (code: string) =>
          response
            .setHeader('Content-Type', 'text/javascript; charset=utf-8')
            .setHeader('Cache-Control', 'no-cache')
            .end(code);
        // A module under two addresses would run twice.
        if (sources.includes(path)) return send(`export * from '${bundled(path)}';`);
        if (!path.startsWith('/bundle/')) return next();
        await making;
        const script = scripts.get(path.replace(/\.map$/, ''));
        if (!script) return response.writeHead(404).end();
        if (path.endsWith('.map')) return response.end(script.map?.toString());
        send(query ? `import '${path}';` : `${script.code}\n//# sourceMappingURL=${path}.map`);
      });
    },
  };
}
