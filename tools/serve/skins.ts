import type { Plugin } from 'vite';
import { compileSkins } from '../command';

/** Compiles the skins again when one changes, then reloads the open pages. */
export function skins(): Plugin {
  return {
    name: 'skins',
    configureServer({ watcher, ws }) {
      let compiling = Promise.resolve();
      watcher.on('all', (_, path) => {
        if (!/[/\\]resource[/\\]skins[/\\].*\.xml$/.test(path)) return;
        compiling = compiling.then(async () => {
          const { passed, output } = await compileSkins();
          if (passed) ws.send({ type: 'full-reload' });
          else console.error(output.trim());
        });
      });
    },
  };
}
