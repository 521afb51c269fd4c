import { Spritesheet, type Texture } from 'pixi.js';
import { clock } from '../clock';
import type { Copies } from '../host/host';
import { LoadQueue, type Urgency } from './LoadQueue';
import { loadTexture } from './loadTexture';
import type { Resource, ResourceConfiguration, ResourceType } from './Resource';
import { ResourceCache } from './ResourceCache';
import { ResourceCatalog } from './ResourceCatalog';
import { type FileAddress, ResourceFiles, type VersionController } from './ResourceFiles';
import { readConfiguration } from './readConfiguration';
import { readResource } from './readResource';
import { Wanted } from './Wanted';

/** Is told how far the loading of a group is; `loaded` equals `total` once, at its end. */
export interface ProgressReporter {
  onProgress?(loaded: number, total: number, item?: Resource): void;
}

interface Load extends Urgency {
  result: unknown;
}

const FILES_AT_A_TIME = 10;
/** A screen waits for what is asked for by name, so it goes before the groups that are loaded ahead. */
const SINGLE_PRIORITY = 1;
/** Milliseconds for which a resource that failed isn't asked for again: many cells may want one picture. */
const FAILURE_REST = 5000;
/** Milliseconds without a further file after which a group leaves out what the game can go on without. */
const PATIENCE = 10_000;
const HANGS = Symbol('hangs');
/** The types that it can't go on without. */
const NEEDED: readonly ResourceType[] = ['json', 'text', 'bin'];
/** Milliseconds for which `sweep` leaves what nobody uses, for a screen that is opened again. */
const REST = 8000;
const SOUND_REST = 180_000;

/**
 * Brings resources by name, each once, and keeps them while somebody holds them and a little longer. A resource that
 * can't be had is named once in the log and is `undefined` for whoever asked, so a screen goes on without it.
 */
export class ResourceLoader {
  /** How a picture becomes a texture; tests put their own. */
  loadTexture: (url: string) => Promise<Texture> = loadTexture;
  #catalog = new ResourceCatalog();
  #queue = new LoadQueue(FILES_AT_A_TIME);
  #cache = new ResourceCache();
  #wanted = new Wanted(async (name) => {
    // It has had its rest.
    this.#failures.delete(this.#catalog.find(name)?.resource.name ?? name);
    return (await this.getResAsync(name)) !== undefined;
  });
  #loads = new Map<string, Load>();
  #failures = new Map<string, number>();
  #reported = new Set<string>();
  /** What a group has once waited for in vain, and no other does. */
  #hanging = new Set<string>();
  /** What came and was of no use. */
  #discarded = new Set<string>();
  #versions: VersionController | undefined;
  #versionsReady: Promise<unknown> | undefined;

  /** The names of the resources in memory. */
  get loaded(): string[] {
    return this.#cache.names;
  }

  /** Installs what gives each address its version; it is made ready before the first file is asked for. */
  setVersionController(versions: VersionController): void {
    this.#versions = versions;
    this.#versionsReady = undefined;
  }

  /** Loads a configuration file and adds what it lists; rejects, naming the file, when it is missing or broken. */
  async loadConfig(file: string, base: string): Promise<void> {
    const files = this.#files({ priority: SINGLE_PRIORITY });
    this.addConfig(await files.json(base + file, (content) => readConfiguration(content, file)), base);
  }

  /** Adds the resources and groups of a configuration whose addresses are relative to the base. */
  addConfig(configuration: ResourceConfiguration, base: string): void {
    this.#catalog.add(configuration, base);
  }

  /** Makes a group of resource and group names, in place of one of that name. */
  createGroup(name: string, keys: readonly string[]): void {
    this.#catalog.createGroup(name, keys);
  }

  /** The resources of a group, each once; none when there is no such group. */
  getGroupByName(name: string): Resource[] {
    const found = (this.#catalog.group(name) ?? []).map((key) => this.#catalog.find(key)?.resource);
    return [...new Set(found.filter((resource) => resource !== undefined))];
  }

  /** Whether the name stands for something that can be loaded. */
  hasRes(name: string): boolean {
    return this.#catalog.find(name) !== undefined;
  }

  /** Whether the resource is on its way. */
  isLoading(name: string): boolean {
    const resource = this.#catalog.find(name)?.resource;
    return resource !== undefined && this.#loads.has(resource.name);
  }

  /** The resource if it is in memory. */
  getRes<Value = unknown>(name: string): Value | undefined {
    const value = this.#cache.get(name);
    if (value !== undefined) return value as Value;
    const place = this.#catalog.find(name);
    if (place?.frame === undefined) return undefined;
    return frameOf(this.#cache.get(place.resource.name), place.frame) as Value | undefined;
  }

  /** Brings a resource by name or address; undefined when it can't be had. Never rejects. */
  async getResAsync<Value = unknown>(name: string, priority = SINGLE_PRIORITY): Promise<Value | undefined> {
    const place = this.#catalog.find(name);
    if (!place) {
      this.#report(name, 'no resource configuration lists it');
      return undefined;
    }
    const value = await this.#ask(place.resource, priority);
    if (place.frame === undefined || value === undefined) return value as Value | undefined;
    const frame = frameOf(value, place.frame);
    if (!frame) this.#report(name, `no such frame in "${place.resource.name}"`);
    return frame as Value | undefined;
  }

  /**
   * Loads all resources of a group. Resolves with the names of the ones that
   * couldn't be had; a group that doesn't exist is such a name itself. Never rejects.
   */
  async loadGroup(name: string, reporter?: ProgressReporter): Promise<string[]> {
    const keys = this.#catalog.group(name);
    if (!keys) this.#report(name, 'no such resource group');
    const missing = await this.loadAll(keys ?? [], 0, reporter);
    return keys ? missing : [name];
  }

  /**
   * The same for resources that are no group. When nothing has come for ten seconds, what is only seen or heard isn't waited
   * for any longer: it goes on loading, and shows when it comes.
   */
  async loadAll(
    names: readonly string[],
    priority = SINGLE_PRIORITY,
    reporter?: ProgressReporter,
  ): Promise<string[]> {
    const missing: string[] = [];
    let loaded = 0;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let giveUp = (): void => {};
    const isStuck = new Promise<typeof HANGS>((resolve) => {
      giveUp = () => resolve(HANGS);
    });
    const waitOn = (): void => {
      clearTimeout(timer);
      if (loaded < names.length) timer = setTimeout(giveUp, PATIENCE);
    };
    const bring = async (name: string): Promise<void> => {
      const resource = this.#catalog.find(name)?.resource;
      const load = this.getResAsync(name, priority);
      const isNeeded = !resource || NEEDED.includes(resource.type);
      const late = this.#hanging.has(name) ? HANGS : isStuck;
      const value = await (isNeeded ? load : Promise.race([load, late]));
      if (value === HANGS) {
        this.#hanging.add(name);
        void load.then(() => this.#hanging.delete(name));
      }
      if (value === undefined || value === HANGS) missing.push(name);
      loaded++;
      waitOn();
      tell(reporter, loaded, names.length, resource);
    };
    waitOn();
    // On a slow line the first would be freed before the last is there.
    const holds = names.map((name) => this.hold(name));
    await Promise.all(names.map(bring));
    for (const letGo of holds) letGo();
    // Who waits for the end of the loading looks at the numbers, so an empty group has to tell them too.
    if (!loaded) tell(reporter, 0, 0);
    return missing;
  }

  /**
   * Keeps a resource in memory until the function that it returns is called: one by its name, which may still have to
   * come, or what has come of it, such as a picture that is shown.
   */
  hold(what: string | object): () => void {
    return this.#cache.hold(
      typeof what === 'string' ? (this.#catalog.find(what)?.resource.name ?? what) : what,
    );
  }

  /**
   * Calls back once a resource that couldn't be had is there, unless the function that it returns is called before. Until
   * then it is asked for anew, ever more rarely: for what would be seen if it came.
   */
  want(name: string, come: () => void): () => void {
    return this.hasRes(name) ? this.#wanted.add(name, come) : () => {};
  }

  /** Frees what nobody holds and nobody has asked for in so many milliseconds; sounds get longer unless told. */
  sweep(rest?: number): void {
    const isSound = (name: string): boolean => this.#catalog.find(name)?.resource.type === 'sound';
    this.#cache.sweep((name) => rest ?? (isSound(name) ? SOUND_REST : REST));
  }

  /**
   * Frees a resource at once; one that is still on its way reaches those who wait for it and isn't kept. Whatever shows
   * the picture goes on showing it.
   */
  destroyRes(name: string): boolean {
    this.#failures.delete(name);
    const wasLoading = this.#loads.delete(name);
    return this.#cache.free(name) || wasLoading;
  }

  /** Frees what has come under this name and was of no use, so that the next who asks gets no copy of it either. */
  discard(name: string): void {
    this.destroyRes(name);
    this.#discarded.add(name);
  }

  /** The resource, from memory, from a load that is under way, or from a new one. */
  #ask(resource: Resource, priority: number): unknown {
    const { name } = resource;
    const value = this.#cache.get(name);
    if (value !== undefined) return value;
    const running = this.#loads.get(name);
    if (running) {
      running.priority = Math.max(running.priority, priority);
      return running.result;
    }
    if (clock.now() < (this.#failures.get(name) ?? 0)) return undefined;
    const load: Load = { priority, result: undefined };
    this.#loads.set(name, load);
    load.result = this.#load(resource, load);
    return load.result;
  }

  async #load(resource: Resource, load: Load): Promise<unknown> {
    const { name, type, url } = resource;
    const isWanted = (): boolean => this.#loads.get(name) === load;
    try {
      const copies = this.#discarded.has(name) ? 'refused' : undefined;
      const value = await readResource[type](url, this.#files(load, copies));
      this.#discarded.delete(name);
      // Who asked gets it all the same: a screen may have come to need what nobody seemed to use.
      if (!isWanted()) return value;
      this.#cache.put(name, value);
      this.#failures.delete(name);
      if (type === 'sheet') this.#catalog.addFrames(name, Object.keys((value as Spritesheet).textures));
      return value;
    } catch (error) {
      if (isWanted()) {
        this.#failures.set(name, clock.now() + FAILURE_REST);
        this.#report(name, error);
      }
      return undefined;
    } finally {
      if (isWanted()) this.#loads.delete(name);
    }
  }

  #files(urgency: Urgency, copies?: Copies): ResourceFiles {
    const versioned = (url: string) => this.#versioned(url, copies);
    return new ResourceFiles(this.#queue, urgency, versioned, this.loadTexture);
  }

  async #versioned(url: string, copies: Copies | undefined): Promise<FileAddress> {
    const versions = this.#versions;
    if (!versions || url.startsWith('data:')) return { address: url, copies };
    this.#versionsReady ??= versions.init().catch((error) => console.error('resource versions:', error));
    await this.#versionsReady;
    const address = versions.getVirtualUrl(url);
    return { address, copies: copies ?? (versions.hasVersion(url) ? undefined : 'checked') };
  }

  #report(name: string, reason: unknown): void {
    if (this.#reported.has(name)) return;
    this.#reported.add(name);
    console.warn(`resource "${name}" is missing:`, reason);
  }
}

function frameOf(value: unknown, frame: string): Texture | undefined {
  const isThere = value instanceof Spritesheet && Object.hasOwn(value.textures, frame);
  return isThere ? value.textures[frame] : undefined;
}

function tell(reporter: ProgressReporter | undefined, loaded: number, total: number, item?: Resource): void {
  try {
    reporter?.onProgress?.(loaded, total, item);
  } catch (error) {
    console.error(error);
  }
}
