import { dirname, join, normalize } from 'node:path/posix';
import { importsOf } from './imports';

/** The layers of the client, lowest first. A file imports from its own layer and from those before it. */
const LAYERS = ['src/engine', 'src/framework', 'src/platform', 'src/common', 'src/login', 'src/game/module'];
const SHARED_BY_MODULES = /(Config|Const)$/;

/**
 * Names each import that breaks the order of the layers, a line each: file, line and rule. What lies in
 * `src` outside the layers (the game entry, the gallery) ties them together and may import them all. Tests
 * are free, since nothing of them ships.
 */
export function layerBreaks(path: string, source: string): string[] {
  if (!path.startsWith('src/') || /\.test\.ts$/.test(path)) return [];
  return importsOf(path, source).flatMap(({ target, line }) => {
    const rule = brokenRule(path, resolve(path, target));
    return rule ? [`${path}:${line}: imports ${target}, but ${rule}`] : [];
  });
}

function resolve(from: string, target: string): string {
  if (target.startsWith('@/')) return `src/${target.slice(2)}`;
  if (target.startsWith('.')) return normalize(join(dirname(from), target));
  return target;
}

function brokenRule(from: string, target: string): string | undefined {
  if (/^(sandbox|tools|test)\//.test(target)) return 'src never imports from sandbox, tools or test';
  if (!target.startsWith('src/')) return undefined;

  const own = LAYERS.findIndex((layer) => isIn(layer, from));
  const other = LAYERS.findIndex((layer) => isIn(layer, target));
  if (own === -1) return undefined;
  if (other === -1) return `${LAYERS[own]} never imports what ties the layers together`;
  if (other > own) {
    return `${LAYERS[own]} never imports from ${LAYERS[other]}; use a slot in src/framework/services.ts`;
  }
  if (moduleOf(from) !== moduleOf(target) && other === LAYERS.length - 1) {
    const name = target.replace(/\.ts$/, '');
    if (!SHARED_BY_MODULES.test(name)) {
      return 'a module takes from another one only Config classes, Const tables and types';
    }
  }
  return undefined;
}

function isIn(folder: string, path: string): boolean {
  return path === folder || path.startsWith(`${folder}/`);
}

function moduleOf(path: string): string | undefined {
  return /^src\/game\/module\/([^/]+)/.exec(path)?.[1];
}
