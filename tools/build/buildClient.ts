import { createHash } from 'node:crypto';
import {
  copyFileSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { transform } from 'esbuild';
import { build, minifySync, type Plugin, type Rolldown } from 'vite';
import { ROOT } from '../command';
import { laterNeeds, type ScriptManifest, scriptManifest } from './manifest';

export interface ClientSources {
  root: string;
  /** The boot page. The page scripts that it names are built into it. */
  page: string;
  login: string;
  game: string;
  /** The skins of the game, which the page asks for beside itself. */
  theme: string;
}

/** What players get. */
export const CLIENT: ClientSources = {
  root: ROOT,
  page: 'index.html',
  login: 'src/login/main.ts',
  game: 'src/game/main.ts',
  theme: '.generated/default.thm.json',
};

const THEME = 'resource/default.thm.json';

/** Phones keep a web view for years, so the scripts make do with one of 2020. */
const TARGET = ['chrome84', 'safari15'];
/** Otherwise it would shorten what was just translated to what such a web view lacks. */
const MINIFY = { compress: { target: TARGET } };
/**
 * What drawing starts with is fetched by itself, piece by piece, unless it stands in one script. That script runs before
 * all others, so it begins with what older web views lack.
 */
const ENGINE =
  /host\/newerFunctions\.|pixi\.js\/lib\/(environment-browser\/browserAll|rendering\/renderers\/gl\/WebGLRenderer)\./;

/**
 * Builds the client twice below the folder: `classic` for pages that add one plain script after another,
 * `module` for those that load modules. Gives the gzipped bytes of each list of the classic manifest.
 */
export async function buildClient(sources: ClientSources, folder: string): Promise<Record<string, number>> {
  const { root, login, game } = sources;
  const [classic, module] = await buildScripts(root, { login, game }, folder);
  const page = await buildPage(sources);
  const manifest = manifestOf(classic!);
  manifest.initial.unshift(writeRegistry(join(folder, 'classic'), classic!));
  writePage(join(folder, 'classic'), page, manifest);
  writePage(join(folder, 'module'), page, moduleManifest(join(folder, 'module'), module!));
  rmSync(join(folder, 'maps'), { recursive: true, force: true });
  for (const kind of ['classic', 'module']) {
    const copy = join(folder, kind, THEME);
    mkdirSync(dirname(copy), { recursive: true });
    copyFileSync(join(sources.root, sources.theme), copy);
    moveMaps(join(folder, kind, 'js'), join(folder, 'maps', kind));
  }

  const size = (path: string) => gzipSync(readFileSync(join(folder, 'classic', path))).length;
  return Object.fromEntries(
    Object.entries(manifest).map(([list, paths]) => [
      list,
      paths.reduce((sum: number, path: string) => sum + size(path), 0),
    ]),
  );
}

/**
 * Builds the client once more with a script that finds its parts by importing them; all else is as players get it. Gives
 * the scripts that a page adds to run that one, in their order.
 */
export async function buildWithClient(script: string, folder: string): Promise<string[]> {
  const { root, login, game } = CLIENT;
  const [classic] = await buildScripts(root, { login, game, script }, folder);
  const entry = entryOf(classic!, 'script');
  const { initial, game: last } = scriptManifest(chunksOf(classic!), entry, entry);
  return [writeRegistry(join(folder, 'classic'), classic!), ...initial, ...last];
}

/**
 * Pages draw with WebGL. Of its shaders for WebGPU, PixiJS then only reads the declarations, which name the settings of a
 * filter; their code stays out.
 */
const withoutGpuCode: Plugin = {
  name: 'without-gpu-code',
  transform: (code, id) =>
    id.endsWith('.wgsl.mjs')
      ? { code: code.replace(/\\n(?:fn |@vertex|@fragment).*";/, '";'), map: null }
      : undefined,
};

/**
 * Translates what the web views lack. The bundler would do it too, but takes private members for newer than they are and
 * makes each a lookup in a map, which costs a screen a third of its time.
 */
const forWebViews: Plugin = {
  name: 'for-web-views',
  async renderChunk(code) {
    const translated = await transform(code, { target: TARGET, sourcemap: 'external' });
    return { code: translated.code, map: translated.map };
  },
};

async function buildScripts(root: string, entry: Record<string, string>, folder: string) {
  const output = (kind: string, ending: string) => ({
    dir: join(folder, kind),
    entryFileNames: `js/[name]-[hash].${ending}`,
    chunkFileNames: `js/[name]-[hash].${ending}`,
    minify: MINIFY,
    codeSplitting: { groups: [{ name: 'engine', test: ENGINE }] },
  });
  const built = await build({
    root,
    logLevel: 'warn',
    define: { 'process.env.NODE_ENV': '"production"' },
    plugins: [withoutGpuCode, forWebViews],
    build: {
      target: 'esnext',
      sourcemap: 'hidden',
      license: { fileName: 'licenses.md' },
      emptyOutDir: true,
      outDir: folder,
      lib: { entry },
      rolldownOptions: {
        output: [
          {
            ...output('classic', 'js'),
            format: 'cjs',
            // In parentheses, so that the browser compiles the function while the script comes, not when it is called.
            postBanner: ({ fileName, isEntry }) =>
              `defineScript("${requireName(fileName)}",${isEntry},(function(require,exports){"use strict";`,
            postFooter: '}));',
          },
          { ...output('module', 'mjs'), format: 'es' },
        ],
      },
    },
  });
  return built as Rolldown.RolldownOutput[];
}

/** The boot page with its scripts inside, so that they need no module support and no request. */
async function buildPage({ root, page }: ClientSources): Promise<string> {
  let html = readFileSync(join(root, page), 'utf8');
  for (const [tag, path] of html.matchAll(/<script type="module" src="\/?([^"]+)"><\/script>/g)) {
    const built = (await build({
      root,
      logLevel: 'warn',
      plugins: [forWebViews],
      build: {
        target: 'esnext',
        write: false,
        lib: { entry: path!, formats: ['iife'], name: 'pageScript' },
        rolldownOptions: { output: { minify: MINIFY } },
      },
    })) as Rolldown.RolldownOutput[];
    const code = built[0]!.output[0].code.trim().replaceAll('</script', '<\\/script');
    html = html.replace(tag, () => `<script>${code}</script>`);
  }
  return html;
}

/** Writes the script that the others of a classic page share their code through, and gives its path. */
function writeRegistry(folder: string, scripts: Rolldown.RolldownOutput): string {
  const needs = Object.entries(laterNeeds(chunksOf(scripts))).map(([name, others]) => [
    requireName(name),
    others.map(requireName),
  ]);
  const source = readFileSync(new URL('./scripts.js', import.meta.url), 'utf8');
  const code = source.replace(/NEEDS\);\s*$/, () => `${JSON.stringify(Object.fromEntries(needs))});`);
  const path = `js/scripts-${createHash('md5').update(code).digest('hex').slice(0, 8)}.js`;
  writeFileSync(join(folder, path), minifySync('scripts.js', code, MINIFY).code);
  return path;
}

function manifestOf(scripts: Rolldown.RolldownOutput): ScriptManifest {
  return scriptManifest(chunksOf(scripts), entryOf(scripts, 'login'), entryOf(scripts, 'game'));
}

/**
 * Modules fetch what they need themselves. The page may add a version to the addresses it loads, and a module
 * under two addresses would run twice, so it gets files of their own that only import the entries.
 */
function moduleManifest(folder: string, scripts: Rolldown.RolldownOutput): ScriptManifest {
  const start = (name: string) => {
    const entry = entryOf(scripts, name);
    const path = entry.replace(/\.mjs$/, '.start.mjs');
    writeFileSync(join(folder, path), `import '${requireName(entry)}';\n`);
    return path;
  };
  return { initial: [], game: [start('login')], start: [start('game')] };
}

function entryOf(scripts: Rolldown.RolldownOutput, name: string): string {
  return chunksOf(scripts).find((chunk) => chunk.isEntry && chunk.name === name)!.fileName;
}

function chunksOf({ output }: Rolldown.RolldownOutput): Rolldown.OutputChunk[] {
  return output.filter((file) => file.type === 'chunk');
}

/** Source maps hold the sources, so they don't stay where players could get them. */
function moveMaps(from: string, to: string): void {
  mkdirSync(to, { recursive: true });
  for (const name of readdirSync(from))
    if (name.endsWith('.map')) renameSync(join(from, name), join(to, name));
}

function writePage(folder: string, page: string, manifest: ScriptManifest): void {
  writeFileSync(join(folder, 'index.html'), page);
  writeFileSync(join(folder, 'manifest.json'), JSON.stringify(manifest, null, 2));
}

/** The name by which the scripts of one folder ask for each other. */
function requireName(fileName: string): string {
  return `./${basename(fileName)}`;
}
