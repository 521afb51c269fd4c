import { Spritesheet, Texture } from 'pixi.js';
import { clock } from '../clock';
import type { SkeletonResource } from './readResource';

interface Kept {
  /** Undefined while it has to be loaded first. */
  value: unknown;
  users: number;
  lastUsed: number;
}

/** Where something came from: a picture is a resource itself, or a frame of one. */
interface Origin {
  name: string;
  value: unknown;
}

const letGoOfNothing = (): void => {};

/** What is in memory by name, with how many use it. What nobody uses goes after a while. */
export class ResourceCache {
  readonly #kept = new Map<string, Kept>();
  readonly #origins = new WeakMap<object, Origin>();

  /** The names of all that is there. */
  get names(): string[] {
    return [...this.#kept].filter(([, { value }]) => value !== undefined).map(([name]) => name);
  }

  get(name: string): unknown {
    const kept = this.#kept.get(name);
    if (kept) kept.lastUsed = clock.now();
    return kept?.value;
  }

  put(name: string, value: unknown): void {
    this.#keptOf(name).value = value;
    const frames = value instanceof Spritesheet ? Object.values(value.textures) : [];
    for (const part of [value, ...frames]) {
      if (part instanceof Object) this.#origins.set(part, { name, value });
    }
  }

  /**
   * Counts one more user of a name, or of what has come of it, until the function that it returns is called. What was
   * given back while its user was away, as in a closed screen that is kept, is there again for all.
   */
  hold(what: string | object): () => void {
    const origin = typeof what === 'string' ? { name: what, value: undefined } : this.#origins.get(what);
    if (!origin) return letGoOfNothing;
    const kept = this.#keptOf(origin.name);
    kept.value ??= origin.value;
    kept.users++;
    let isHeld = true;
    return () => {
      if (!isHeld) return;
      isHeld = false;
      kept.users--;
      kept.lastUsed = clock.now();
    };
  }

  /** Frees it, whoever uses it. Whatever shows the picture goes on showing it. */
  free(name: string): boolean {
    const kept = this.#kept.get(name);
    if (!kept) return false;
    const { value } = kept;
    unload(value);
    kept.value = undefined;
    if (!kept.users) this.#kept.delete(name);
    return value !== undefined;
  }

  /** Frees what nobody uses or has asked for in the milliseconds that are set for its name. */
  sweep(restOf: (name: string) => number): void {
    const now = clock.now();
    for (const [name, { users, lastUsed }] of this.#kept) {
      if (!users && now - lastUsed > restOf(name)) this.free(name);
    }
  }

  #keptOf(name: string): Kept {
    let kept = this.#kept.get(name);
    if (!kept) {
      kept = { value: undefined, users: 0, lastUsed: 0 };
      this.#kept.set(name, kept);
    }
    kept.lastUsed = clock.now();
    return kept;
  }
}

/** Takes pictures out of the graphics memory. They aren't destroyed: one still on the screen comes back there. */
function unload(value: unknown): void {
  const picture = (value as Partial<SkeletonResource> | undefined)?.sheet ?? value;
  if (picture instanceof Texture) picture.source.unload();
  else if (picture instanceof Spritesheet) picture.textureSource.unload();
}
