import type { Texture } from 'pixi.js';
import { type Copies, host } from '../host/host';
import type { LoadQueue, Urgency } from './LoadQueue';

/** Turns the address of a resource into the one to ask for, with its version. */
export interface VersionController {
  /** Called once, before the first file is asked for. */
  init(): Promise<unknown>;
  getVirtualUrl(url: string): string;
  /** Whether that address changes with the file, so that a copy under it is never out of date. */
  hasVersion(url: string): boolean;
}

/** Where a file is asked for, and what copies of it that the browser keeps are good for. */
export interface FileAddress {
  address: string;
  copies?: Copies | undefined;
}

/** Milliseconds for which a server may say nothing at all. A large file may take as long as it goes on coming. */
const SILENCE = 30_000;

type Read<Result> = (address: string, copies: Copies | undefined) => Promise<Result>;

/**
 * What a resource is read through: brings files in their turn. One that fails or can't be read is asked for a second time,
 * past the browser's copies: what somebody on the way once sent in its place may be kept there for a year.
 */
export class ResourceFiles {
  constructor(
    private readonly queue: LoadQueue,
    private readonly urgency: Urgency,
    private readonly versioned: (url: string) => Promise<FileAddress>,
    private readonly loadTexture: (url: string) => Promise<Texture>,
  ) {}

  texture(url: string): Promise<Texture> {
    return this.#bring(url, async (address, copies) => {
      // A picture comes from the browser's copy whatever one does, so that is renewed first.
      if (copies === 'refused') await request(address, copies, true);
      return this.loadTexture(address);
    });
  }

  bytes(url: string): Promise<Uint8Array> {
    return this.#bring(url, async (address, copies) => (await request(address, copies, true)).bytes!);
  }

  text(url: string): Promise<string> {
    return this.#bring(url, async (address, copies) => (await request(address, copies)).text);
  }

  /** What `read` makes of the content; it throws when that is of no use. */
  json<Content>(url: string, read: (content: unknown) => Content): Promise<Content> {
    return this.#bring(url, async (address, copies) => {
      const { text } = await request(address, copies);
      try {
        return read(JSON.parse(text));
      } catch (cause) {
        throw new Error(`${url}: ${(cause as Error).message}`, { cause });
      }
    });
  }

  async #bring<Result>(url: string, read: Read<Result>): Promise<Result> {
    const { address, copies } = await this.versioned(url);
    return this.queue.run(this.urgency, () => read(address, copies).catch(() => read(address, 'refused')));
  }
}

async function request(url: string, copies: Copies | undefined, binary = false) {
  const reply = await host().request({ url, binary, timeout: SILENCE, ...(copies && { copies }) });
  if (reply.status >= 300) throw new Error(`${url}: status ${reply.status}`);
  return reply;
}
