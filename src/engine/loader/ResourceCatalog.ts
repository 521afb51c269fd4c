import { isAddress, resolveAddress, typeOfAddress } from './address';
import type { Resource, ResourceConfiguration, ResourceType } from './Resource';

/** What a resource that no configuration lists is, by the end of its name. */
const UNLISTED: [ending: RegExp, type: ResourceType][] = [
  [/_(png|jpg)$/, 'image'],
  [/_mp3$/, 'sound'],
  [/_fnt$/, 'font'],
  [/_ske_json$/, 'skeleton'],
  [/_json$/, 'clip'],
];

/** A resource, and the frame of it when the name was that of a frame. */
export interface Place {
  resource: Resource;
  frame?: string;
}

/** Which file stands behind a name, and which names make up a group. Loads nothing itself. */
export class ResourceCatalog {
  #resources = new Map<string, Resource>();
  #groups = new Map<string, string[]>();
  #sheetOfFrame = new Map<string, string>();
  #unlistedBase: string | undefined;

  /** Adds the resources and groups of a configuration; a name that is known already is replaced. */
  add(configuration: ResourceConfiguration, base: string): void {
    for (const resource of configuration.resources) {
      this.#resources.set(resource.name, { ...resource, url: resolveAddress(resource.url, base) });
      if (resource.frames) this.addFrames(resource.name, resource.frames);
    }
    for (const { name, keys } of configuration.groups) this.#groups.set(name, keys);
    this.#unlistedBase = `${base}assets/`;
  }

  /** Makes frames known by their own names, unless those are taken. */
  addFrames(sheet: string, frames: string[]): void {
    for (const frame of frames) {
      if (!this.#sheetOfFrame.has(frame)) this.#sheetOfFrame.set(frame, sheet);
    }
  }

  /**
   * Finds what a name stands for: a resource, a frame (`frame` or `sheet.frame`), an address, or something
   * that no configuration lists, which is looked for under its name in the folder `assets`.
   */
  find(name: string): Place | undefined {
    const resource = this.#resources.get(name);
    if (resource) return { resource };
    const sheet = this.#resources.get(this.#sheetOfFrame.get(name) ?? '');
    if (sheet) return { resource: sheet, frame: name };
    if (isAddress(name)) return { resource: { name, type: typeOfAddress(name), url: name } };
    const [, prefix = '', frame] = /^([^.]+)\.(.+)$/.exec(name) ?? [];
    const owner = this.#resources.get(prefix);
    if (owner) return { resource: owner, frame };
    const type = UNLISTED.find(([ending]) => ending.test(name))?.[1];
    if (!type || this.#unlistedBase === undefined) return undefined;
    return { resource: { name, type, url: this.#unlistedBase + name } };
  }

  createGroup(name: string, keys: readonly string[]): void {
    // Taken apart now, so that a group may be made from its own former self.
    this.#groups.set(name, this.#namesOf(keys));
  }

  /** The names of the resources in a group, groups within it included; undefined when there is no such group. */
  group(name: string): string[] | undefined {
    const keys = this.#groups.get(name);
    return keys && this.#namesOf(keys);
  }

  #namesOf(keys: readonly string[], outer: ReadonlySet<string> = new Set()): string[] {
    const names = new Set<string>();
    for (const key of keys) {
      const inner = outer.has(key) ? undefined : this.#groups.get(key);
      if (!inner) names.add(key);
      else for (const name of this.#namesOf(inner, new Set(outer).add(key))) names.add(name);
    }
    return [...names];
  }
}
