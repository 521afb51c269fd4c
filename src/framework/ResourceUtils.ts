import { clock } from '@/engine/clock';
import type { ProgressReporter } from '@/engine/loader/ResourceLoader';
import { resources } from '@/engine/loader/resources';
import { BaseClass } from './BaseClass';

interface Use {
  /** How many open screens use the resource; below 0 when it was given back more often than taken. */
  ref: number;
  /** The time of the last change. */
  t: number;
}

/** Loads groups of resources and counts which of them open screens use, so that the others can be freed. */
export class ResourceUtils extends BaseClass {
  readonly #uses = new Map<string, Use>();
  #configs: [file: string, base: string][] = [];
  #madeUp = 0;

  addConfig(file: string, base: string): void {
    this.#configs.push([file, base]);
  }

  /** Loads the configurations added so far. */
  async loadConfig(): Promise<void> {
    const configs = this.#configs;
    this.#configs = [];
    await Promise.all(configs.map(([file, base]) => resources.loadConfig(file, base)));
  }

  loadGroup(name: string, reporter?: ProgressReporter): Promise<string[]> {
    return resources.loadGroup(name, 0, reporter);
  }

  /** Makes a group of these groups, in place of one of that name, and loads it. */
  loadGroups(name: string, groups: readonly string[], reporter?: ProgressReporter): Promise<string[]> {
    resources.createGroup(name, groups, true);
    return resources.loadGroup(name, 0, reporter);
  }

  /** Loads resources that no group holds, under a group of their own. */
  loadResource(first: readonly string[] = [], second: readonly string[] = [], reporter?: ProgressReporter) {
    return this.loadGroups(`loadGroup${this.#madeUp++}`, [...first, ...second], reporter);
  }

  createGroup(name: string, keys: readonly string[]): void {
    resources.createGroup(name, keys, true);
  }

  /** One more user of every resource of the group. */
  recodeGroup(group: string): void {
    for (const { name } of resources.getGroupByName(group)) this.#count(name, 1);
  }

  /** One user less of every resource of the group; with mode 2 they are freed at once. */
  destroyGroup(group: string, mode = 1): void {
    for (const { name } of resources.getGroupByName(group)) {
      if (mode === 2) resources.destroyRes(name);
      else this.#count(name, -1);
    }
  }

  /** Frees what no open screen uses and nothing has taken for longer than this. */
  destroyRes(age = 8000): void {
    for (const [name, { ref, t }] of this.#uses) {
      if (ref > 0 || clock.now() - t <= age) continue;
      this.#uses.delete(name);
      resources.destroyRes(name);
    }
  }

  #count(name: string, change: number): void {
    const use = this.#uses.get(name);
    const ref = (use?.ref ?? 0) + change;
    this.#uses.set(name, { ref: use ? ref : Math.max(0, ref), t: clock.now() });
  }
}
