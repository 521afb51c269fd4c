import { build, type Rolldown } from 'vite';
import { ROOT } from '../command';

/** The scripts of a bundle by their path, each with its source map. */
export type Scripts = ReadonlyMap<string, Rolldown.OutputChunk>;

/**
 * Bundles scripts of the project, named by their paths as `/src/game/main.ts`. That takes a fraction of the time in which
 * a browser fetches thousands of sources one by one.
 */
export async function bundle(sources: readonly string[]): Promise<Scripts> {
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
        input: Object.fromEntries(sources.map((source) => [nameOf(source), ROOT + source])),
        treeshake: false,
        preserveEntrySignatures: 'exports-only',
        output: {
          entryFileNames: 'bundle/[name].mjs',
          chunkFileNames: 'bundle/[name]-[hash].mjs',
          keepNames: true,
        },
      },
    },
  });
  const chunks = (built as Rolldown.RolldownOutput).output.filter((file) => file.type === 'chunk');
  return new Map(chunks.map((chunk) => [`/${chunk.fileName}`, chunk]));
}

/** Where the bundle has what becomes of a source. */
export function bundled(source: string): string {
  return `/bundle/${nameOf(source)}.mjs`;
}

function nameOf(source: string): string {
  return source.replace(/^\/|\.ts$/g, '');
}
