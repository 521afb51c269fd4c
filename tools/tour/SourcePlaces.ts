import { readFileSync } from 'node:fs';
import { SourceMap, type SourceMapPayload } from 'node:module';
import type { ViteDevServer } from 'vite';
import type { Theme } from '@/engine/ui/theme';
import { ROOT } from '../command';
import { missingPart } from './missingPart';

interface Frame {
  file: string;
  line: number;
  column: number;
}

/** What serves the screens; whoever looks for a fault of a screen starts above it. */
const GROUND = /^(src\/(engine|framework)|tools)\//;

/** Finds where in the sources an error of a served page began. */
export class SourcePlaces {
  readonly #server: ViteDevServer;

  constructor(server: ViteDevServer) {
    this.#server = server;
  }

  /** The first line of an error and the place in our own code that its stack names first, best that of a screen. */
  async shorten(error: string): Promise<string> {
    const [message = ''] = error.split('\n', 1);
    const frames = framesIn(error);
    const frame = frames.find(({ file }) => !GROUND.test(file)) ?? frames[0];
    if (!frame) return message;
    const { file } = frame;
    const line = await this.#originalLine(frame);
    const source = readFileSync(`${ROOT}/${file}`, 'utf8');
    const part = missingPart(message, source, line, partsOf);
    return `${part ? message.replace(/\w*Error: .*/, part) : message} (${file}:${line})`;
  }

  async #originalLine({ file, line, column }: Frame): Promise<number> {
    const module = await this.#server.environments.client.moduleGraph.getModuleByUrl(`/${file}`);
    const map = module?.transformResult?.map;
    if (!map || !('version' in map)) return line;
    const entry = new SourceMap(map as unknown as SourceMapPayload).findEntry(line - 1, column - 1);
    return 'originalLine' in entry ? entry.originalLine + 1 : line;
  }
}

function partsOf(skin: string): Set<string> {
  const { skins } = JSON.parse(readFileSync(`${ROOT}/.generated/default.thm.json`, 'utf8')) as Theme;
  const ids = JSON.stringify(skins[skin] ?? {}).matchAll(/"id":"(\w+)"/g);
  return new Set([...ids].map(([, id = '']) => id));
}

function framesIn(error: string): Frame[] {
  const found = error.matchAll(/\/((?:src|sandbox|tools|resource)\/[^\s?:]+)[^\s:]*:(\d+):(\d+)/g);
  return [...found].map(([, file = '', line, column]) => ({
    file,
    line: Number(line),
    column: Number(column),
  }));
}
