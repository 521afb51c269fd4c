import { readFileSync } from 'node:fs';
import { SourceMap } from 'node:module';
import { relative, resolve } from 'node:path';
import type { Theme } from '@/engine/ui/theme';
import { ROOT } from '../command';
import type { BundleServer } from '../serve/serveBundle';
import { missingPart } from './missingPart';

interface Frame {
  file: string;
  line: number;
}

const OURS = /^(src|sandbox|tools|resource)\//;
/** What serves the screens; whoever looks for a fault of a screen starts above it. */
const GROUND = /^(src\/(engine|framework)|tools)\//;

/** Finds where in the sources an error of a served page began. */
export class SourcePlaces {
  readonly #scripts: BundleServer['scripts'];
  readonly #maps = new Map<string, SourceMap>();

  constructor({ scripts }: BundleServer) {
    this.#scripts = scripts;
  }

  /** The first line of an error and the place in our own code that its stack names first, best that of a screen. */
  shorten(error: string): string {
    const [message = ''] = error.split('\n', 1);
    const frames = this.#framesIn(error);
    const frame = frames.find(({ file }) => !GROUND.test(file)) ?? frames[0];
    if (!frame) return message;
    const { file, line } = frame;
    const source = readFileSync(`${ROOT}/${file}`, 'utf8');
    const part = missingPart(message, source, line, partsOf);
    return `${part ? message.replace(/\w*Error: .*/, part) : message} (${file}:${line})`;
  }

  #framesIn(error: string): Frame[] {
    return [...error.matchAll(/(\/bundle\/[^\s:]+):(\d+):(\d+)/g)].flatMap(([, path = '', line, column]) => {
      const entry = this.#mapOf(path)?.findEntry(Number(line) - 1, Number(column) - 1);
      if (!entry || !('originalSource' in entry)) return [];
      const file = relative(ROOT, resolve(ROOT, 'dist/bundle', entry.originalSource));
      return OURS.test(file) ? { file, line: entry.originalLine + 1 } : [];
    });
  }

  #mapOf(path: string): SourceMap | undefined {
    const map = this.#scripts.get(path)?.map;
    if (map && !this.#maps.has(path)) this.#maps.set(path, new SourceMap(JSON.parse(map.toString())));
    return this.#maps.get(path);
  }
}

function partsOf(skin: string): Set<string> {
  const { skins } = JSON.parse(readFileSync(`${ROOT}/.generated/default.thm.json`, 'utf8')) as Theme;
  const ids = JSON.stringify(skins[skin] ?? {}).matchAll(/"id":"(\w+)"/g);
  return new Set([...ids].map(([, id = '']) => id));
}
