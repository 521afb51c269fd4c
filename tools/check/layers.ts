import { dirname, join, normalize } from 'node:path/posix';
import { importsOf } from './imports';

/** The layers of the client, lowest first. A file imports from its own layer and from those before it. */
const LAYERS = ['src/engine', 'src/framework', 'src/platform', 'src/common', 'src/login', 'src/game/module'];
/** What the player waits for before the login screen, and what brings most of the game with it. */
const LOADS_FIRST = /^src\/(platform\/|login\/[^/]+$)/;
const LOADS_LATER = /^src\/framework\/(App|view\/(Scope|Base\w+))(\.ts)?$/;
/** What leads to many modules, which file their own ways in. */
const HUBS = /\/(bottomButtons|BottomButton|HomeIconList|WorldView|ImmortalView)\.ts$/;
const SHARED_BY_MODULES = /(Config|Const)$/;

/**
 * Names each import that breaks the order of the layers, a line each: file, line and rule. The game entry ties them
 * together and may import them all. Tests and the client's own types are free, since nothing of them ships; but they too
 * leave their module or layer by an alias.
 */
export function layerBreaks(path: string, source: string): string[] {
  if (!path.startsWith('src/')) return [];
  const isTest = path.endsWith('.test.ts');
  return importsOf(path, source).flatMap(({ target, line, typesOnly }) => {
    const file = resolve(path, target);
    const isFree = isTest || (typesOnly && file.startsWith('src/'));
    const rule = (isFree ? undefined : brokenRule(path, file)) ?? brokenForm(path, target, file);
    return rule ? [`${path}:${line}: imports ${target}, but ${rule}`] : [];
  });
}

function resolve(from: string, target: string): string {
  if (target.startsWith('@/')) return `src/${target.slice(2)}`;
  if (/^@(sandbox|test)\//.test(target)) return target.slice(1);
  if (target.startsWith('.')) return normalize(join(dirname(from), target));
  return target;
}

function brokenForm(from: string, target: string, file: string): string | undefined {
  const home = moduleOf(from) ?? from.split('/', 2).join('/');
  if (!target.startsWith('.') || isIn(home, file) || !/^(src|sandbox|test)\//.test(file)) return undefined;
  return `what leaves its module or layer is written '@${file.replace(/^src/, '')}'`;
}

function brokenRule(from: string, target: string): string | undefined {
  if (/^(sandbox|tools|test)\/|^vitest$/.test(target)) return 'src never imports from sandbox, tools or test';
  if (!target.startsWith('src/')) return undefined;

  const own = LAYERS.findIndex((layer) => isIn(layer, from));
  const other = LAYERS.findIndex((layer) => isIn(layer, target));
  if (own === -1) return undefined;
  if (other === -1) return `${LAYERS[own]} never imports what ties the layers together`;
  if (other > own) {
    return `${LAYERS[own]} never imports from ${LAYERS[other]}; use a slot in src/framework/services.ts`;
  }
  if (LOADS_FIRST.test(from) && LOADS_LATER.test(target)) {
    return 'the login loads first and small; it has `services` and `Lifetime`';
  }
  if (HUBS.test(from) && isIn('src/framework/ids', target)) {
    return 'a hub names neither modules nor screens: they file their ways in (docs/module.md, "Ways in")';
  }
  if (other < LAYERS.length - 1 || moduleOf(from) === moduleOf(target)) return undefined;

  const area = from.split('/', 4).join('/');
  const isOpen = isIn(from === `${area}/modules.ts` ? area : `${area}/shared`, target);
  if (isOpen || SHARED_BY_MODULES.test(target.replace(/\.ts$/, ''))) return undefined;
  return "a module takes from others only Config classes, Const tables, types and its own area's shared";
}

function isIn(folder: string, path: string): boolean {
  return path === folder || path.startsWith(`${folder}/`);
}

/** The folder of the module that a file belongs to; an area's `shared` counts as one. */
function moduleOf(path: string): string | undefined {
  return /^src\/game\/module\/[^/]+\/[^/]+(?=\/)/.exec(path)?.[0];
}
