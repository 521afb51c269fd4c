import { SourceMap, type SourceMapPayload } from 'node:module';
import type { ViteDevServer } from 'vite';

/** Finds where in the sources an error of a served page began. */
export class SourcePlaces {
  readonly #server: ViteDevServer;

  constructor(server: ViteDevServer) {
    this.#server = server;
  }

  /** The first line of an error and the place in our own code that its stack names first. */
  async shorten(error: string): Promise<string> {
    const [message = ''] = error.split('\n', 1);
    const frame = /\/((?:src|sandbox|tools|resource)\/[^\s?:]+)[^\s:]*:(\d+):(\d+)/.exec(error);
    if (!frame) return message;
    const line = await this.#originalLine(`/${frame[1]}`, Number(frame[2]), Number(frame[3]));
    return `${message} (${frame[1]}:${line})`;
  }

  async #originalLine(url: string, line: number, column: number): Promise<number> {
    const module = await this.#server.environments.client.moduleGraph.getModuleByUrl(url);
    const map = module?.transformResult?.map;
    if (!map || !('version' in map)) return line;
    const entry = new SourceMap(map as unknown as SourceMapPayload).findEntry(line - 1, column - 1);
    return 'originalLine' in entry ? entry.originalLine + 1 : line;
  }
}
