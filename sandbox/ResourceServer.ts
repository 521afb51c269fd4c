import { createHash } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { gzipSync } from 'node:zlib';
import { type Asset, assetOf, subjectOf } from './art/assets';
import { contactSheet } from './art/contactSheet';
import type { Size } from './art/Kind';
import { Wishes } from './art/Wishes';
import { Cache } from './Cache';
import type { Content } from './content';
import { type ResourceFiles, resourceFiles } from './resources';
import { Spoils } from './Spoils';
import type { SandboxPart } from './server';

const folder = '/resource/';
/** What the project serves itself from the folder of the same name. */
const notMade = /^(js|skins)\//;

const types: Record<string, string> = { json: 'application/json', bz: 'application/octet-stream' };

/**
 * Stands in for the resource server: configurations and tables, and art made from the name that is asked for. To see how
 * the client takes files that come wrong, open `/sandbox/spoil`; the fields of `Spoil` are the parameters, as in
 * `/sandbox/spoil?path=config/config.bz&as=page`.
 */
export class ResourceServer implements SandboxPart {
  readonly #assets = new Cache<Asset | undefined>(2000);
  #files: ResourceFiles | undefined;
  #wishes: Wishes | undefined;
  readonly #spoils = new Spoils();

  constructor(private readonly content: Promise<Content>) {}

  async handle(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    const { pathname, searchParams } = new URL(`http://localhost${request.url}`);
    if (pathname === '/sandbox/spoil') return this.#spoil(response, searchParams);
    if (pathname === '/art') return this.#send(request, response, 'text/html; charset=utf-8', contactSheet());
    if (!pathname.startsWith(folder)) return false;
    const path = decode(pathname.slice(folder.length));
    if (path === undefined || notMade.test(path)) return false;

    const content = await this.content;
    this.#files ??= resourceFiles(content);
    const whole = async () => String(await this.#files?.[path]?.());
    if (this.#spoils.answer(path, request, response, whole)) return true;
    if (Object.hasOwn(this.#files, path)) return this.#sendFile(request, response, path, this.#files[path]!);
    const name = nameOf(path);
    const size = sizeIn(searchParams);
    this.#wishes ??= new Wishes(content.pictures);
    const wish = { ...this.#wishes.of(subjectOf(name)), ...(size && { size }) };
    const asset = this.#assets.get(`${name} ${size}`, () => assetOf(name, wish));
    if (!asset) return false;
    if (asset.lacks) response.setHeader('X-Picture-Lacks', asset.lacks);
    return this.#send(request, response, asset.type, asset.content);
  }

  #spoil(response: ServerResponse, parameters: URLSearchParams): true {
    const { path = '', as = '', times = '1', lacks = '', page = '' } = Object.fromEntries(parameters);
    const isKnown = this.#spoils.add({ path, as, times: Number(times), lacks, page });
    response.writeHead(isKnown ? 200 : 400, { 'Content-Type': 'text/plain' });
    response.end(isKnown ? `${path}: ${as} × ${times}` : `Nothing is known as "${as}".`);
    return true;
  }

  async #sendFile(
    request: IncomingMessage,
    response: ServerResponse,
    path: string,
    read: ResourceFiles[string],
  ): Promise<boolean> {
    const content = await read().catch((error: Error) => error);
    if (!(content instanceof Error)) {
      return this.#send(request, response, types[path.split('.').at(-1) ?? ''] ?? 'text/plain', content);
    }
    console.error(`${path}: ${content.message}`);
    response.writeHead(404).end();
    return true;
  }

  #send(request: IncomingMessage, response: ServerResponse, type: string, content: string | Buffer): true {
    const tag = `"${createHash('md5').update(content).digest('hex')}"`;
    // Art changes while it is worked on: browsers keep it, but ask each time whether it is still the same.
    const headers = { 'Content-Type': type, 'Cache-Control': 'no-cache', ETag: tag };
    if (request.headers['if-none-match'] === tag) response.writeHead(304, headers).end();
    else if (type === types.json && /\bgzip\b/.test(String(request.headers['accept-encoding'])))
      response.writeHead(200, { ...headers, 'Content-Encoding': 'gzip' }).end(gzipSync(content));
    else response.writeHead(200, headers).end(content);
    return true;
  }
}

function decode(path: string): string | undefined {
  try {
    return decodeURIComponent(path);
  } catch {
    return undefined;
  }
}

/** The resource name of a file: "sounds/base1.mp3" is `base1_mp3`. */
function nameOf(path: string): string {
  return (path.split('/').at(-1) ?? '').replace(/\.(png|jpg|mp3)$/, '_$1');
}

/** The size wished for in the address (`?w=300&h=80`). */
function sizeIn(parameters: URLSearchParams): Size | undefined {
  const [width, height] = [Number(parameters.get('w')), Number(parameters.get('h'))];
  return width > 0 && height > 0 ? [width, height] : undefined;
}
