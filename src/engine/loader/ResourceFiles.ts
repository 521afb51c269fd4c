import type { Texture } from 'pixi.js';
import { host } from '../host/host';
import type { LoadQueue, Urgency } from './LoadQueue';

/** Turns the address of a resource into the one to ask for, with its version. */
export interface VersionController {
  /** Called once, before the first file is asked for. */
  init(): Promise<unknown>;
  getVirtualUrl(url: string): string;
}

/** What a resource is read through: brings files in their turn and asks a second time when one fails. */
export class ResourceFiles {
  constructor(
    private readonly queue: LoadQueue,
    private readonly urgency: Urgency,
    private readonly versioned: (url: string) => Promise<string>,
    private readonly loadTexture: (url: string) => Promise<Texture>,
  ) {}

  texture(url: string): Promise<Texture> {
    return this.#bring(url, this.loadTexture);
  }

  bytes(url: string): Promise<Uint8Array> {
    return this.#bring(url, async (address) => (await request(address, true)).bytes!);
  }

  text(url: string): Promise<string> {
    return this.#bring(url, async (address) => (await request(address, false)).text);
  }

  async json(url: string): Promise<unknown> {
    const text = await this.text(url);
    try {
      return JSON.parse(text);
    } catch (cause) {
      throw new Error(`${url}: ${(cause as Error).message}`, { cause });
    }
  }

  async #bring<Result>(url: string, load: (address: string) => Promise<Result>): Promise<Result> {
    const address = await this.versioned(url);
    return this.queue.run(this.urgency, () => load(address).catch(() => load(address)));
  }
}

async function request(url: string, binary: boolean) {
  const reply = await host().request({ url, binary });
  if (reply.status >= 300) throw new Error(`${url}: status ${reply.status}`);
  return reply;
}
