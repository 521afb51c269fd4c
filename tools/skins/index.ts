import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join, relative } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { SkinData } from '../../src/engine/ui/theme';
import { checkSkinTypes } from '../check/checkTypes';
import { type CompiledSkin, compileSkin } from './compile';
import { SkinError } from './xml';

const ROOT = fileURLToPath(new URL('../..', import.meta.url));
const SKINS = join(ROOT, 'resource/skins');
const MODULES = 'src/game/module';
const OUT = join(ROOT, '.generated');

/** Where the class of a tag lives: files are named after their class, prefixes after their folder. */
const FOLDERS: Record<string, string> = { '': 'src/engine', com: 'src/common', login: 'src/login' };

/** The login stage loads before the game and the gallery never with it, so they have themes of their own. */
const THEMES: Record<string, (folder: string) => boolean> = {
  'start.thm.json': (folder) => folder === 'login',
  'gallery.thm.json': (folder) => folder === 'gallery',
  'default.thm.json': (folder) => folder !== 'login' && folder !== 'gallery',
};

/**
 * Compiles all skins of `resource/skins` into the theme files, and into types of their parts and checks of
 * their properties under `.generated/skins`. Returns the errors, each with file and line.
 */
export function compileSkins(): string[] {
  const errors: string[] = [];
  const skins = new Map<string, CompiledSkin & { file: string }>();
  const types = new TypeFinder();
  for (const path of filesBelow(SKINS, '.xml')) {
    const file = relative(ROOT, path);
    try {
      const skin = compileSkin(readFileSync(path, 'utf8'), (tag) => types.typeOf(tag));
      if (`${skin.name}.xml` !== basename(path)) errors.push(`${file}:1: the skin is named ${skin.name}`);
      const twin = skins.get(skin.name);
      if (twin) errors.push(`${file}:1: the skin "${skin.name}" stands in ${twin.file} too`);
      skins.set(skin.name, { ...skin, file });
    } catch (error) {
      if (!(error instanceof SkinError)) throw error;
      errors.push(`${file}:${error.line}: ${error.message}`);
    }
  }
  for (const { file, uses } of skins.values()) {
    for (const { name, line } of uses) {
      if (name && !skins.has(name)) errors.push(`${file}:${line}: unknown skin "${name}"`);
    }
  }
  write([...skins.values()], types);
  return errors;
}

function write(skins: (CompiledSkin & { file: string })[], types: TypeFinder): void {
  mkdirSync(join(OUT, 'skins'), { recursive: true });
  for (const [theme, belongs] of Object.entries(THEMES)) {
    const entries = skins.filter(({ file }) => belongs(folderOf(file)));
    const data: Record<string, SkinData> = Object.fromEntries(entries.map((skin) => [skin.name, skin.data]));
    writeIfChanged(join(OUT, theme), JSON.stringify({ skins: data }));
  }
  const kept = new Set(['parts.ts']);
  for (const { file, check } of skins) {
    const name = `${relative('resource/skins', file)
      .replace(/\.xml$/, '')
      .replaceAll('/', '.')}.ts`;
    kept.add(name);
    const header = `import type { Attributes } from '../../src/engine/ui/attributes'; declare const bound: never; `;
    writeIfChanged(join(OUT, 'skins', name), `${header}${check}\nexport {};\n`);
  }
  for (const name of readdirSync(join(OUT, 'skins'))) if (!kept.has(name)) rmSync(join(OUT, 'skins', name));
  const members = skins.map(({ name, parts }) => {
    const list = Object.entries(parts).map(([id, tag]) => `${id}: ${types.typeOf(tag)};`);
    return `    ${name}: { ${list.join(' ')} };`;
  });
  const body = `declare module '../../src/engine/ui/Component' {\n  interface SkinParts {\n${members.join('\n')}\n  }\n}\n`;
  writeIfChanged(join(OUT, 'skins/parts.ts'), `import '../../src/engine/ui/Component';\n${body}`);
}

class TypeFinder {
  readonly #files = new Map<string, string>();
  readonly #types = new Map<string, string | undefined>();

  typeOf(tag: string): string | undefined {
    if (!this.#types.has(tag)) this.#types.set(tag, this.#find(tag));
    return this.#types.get(tag);
  }

  #find(tag: string): string | undefined {
    const [name = '', prefix = ''] = tag.split(':').reverse();
    if (!this.#files.has(`${prefix}:`)) {
      this.#files.set(`${prefix}:`, '');
      for (const path of foldersOf(prefix).flatMap((folder) => filesBelow(join(ROOT, folder), '.ts'))) {
        this.#files.set(`${prefix}:${basename(path, '.ts')}`, relative(ROOT, path));
      }
    }
    const file = this.#files.get(`${prefix}:${name}`);
    return file && `import('../../${file.replace(/\.ts$/, '')}').${name}`;
  }
}

/** A prefix names a layer, a module of any area, or an area for what its modules share. */
function foldersOf(prefix: string): string[] {
  const layer = FOLDERS[prefix];
  if (layer) return [layer];
  const areas = readdirSync(join(ROOT, MODULES));
  return [`${MODULES}/${prefix}/shared`, ...areas.map((area) => `${MODULES}/${area}/${prefix}`)];
}

function filesBelow(folder: string, ending: string): string[] {
  if (!existsSync(folder)) return [];
  const entries = readdirSync(folder, { recursive: true, withFileTypes: true });
  return entries
    .filter((entry) => entry.isFile() && entry.name.endsWith(ending) && !entry.name.endsWith('.test.ts'))
    .map((entry) => join(entry.parentPath, entry.name))
    .sort();
}

function folderOf(file: string): string {
  return relative('resource/skins', file).split('/')[0]!;
}

/** Unchanged files keep their time, so that nothing that watches them wakes up. */
function writeIfChanged(path: string, text: string): void {
  if (existsSync(path) && readFileSync(path, 'utf8') === text) return;
  writeFileSync(path, text);
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const errors = compileSkins();
  // Properties are checked by their types, which takes a while, so only a call by hand waits for that.
  if (process.argv.includes('--types')) errors.push(...(await checkSkinTypes()));
  for (const error of errors) console.error(error);
  process.exitCode = errors.length ? 1 : 0;
}
