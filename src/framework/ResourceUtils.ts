import type { ProgressReporter } from '@/engine/loader/ResourceLoader';
import { resources } from '@/engine/loader/resources';
import { BaseClass } from './BaseClass';

/** Loads groups of resources and counts which of them open screens use, so that the others can be freed. */
export class ResourceUtils extends BaseClass {
  /** What lets go of a group's resources, by group, for each of its users. */
  readonly #uses = new Map<string, (() => void)[][]>();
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
    return resources.loadGroup(name, reporter);
  }

  /** Makes a group of these groups, in place of one of that name, and loads it. */
  loadGroups(name: string, groups: readonly string[], reporter?: ProgressReporter): Promise<string[]> {
    resources.createGroup(name, groups);
    return resources.loadGroup(name, reporter);
  }

  /** Loads resources that no group holds, under a group of their own. */
  loadResource(first: readonly string[] = [], second: readonly string[] = [], reporter?: ProgressReporter) {
    return this.loadGroups(`loadGroup${this.#madeUp++}`, [...first, ...second], reporter);
  }

  createGroup(name: string, keys: readonly string[]): void {
    resources.createGroup(name, keys);
  }

  /** One more user of every resource of the group. */
  recodeGroup(group: string): void {
    const holds = resources.getGroupByName(group).map(({ name }) => resources.hold(name));
    this.#uses.set(group, [...(this.#uses.get(group) ?? []), holds]);
  }

  /** One user less of every resource of the group; with mode 2 they are freed at once. */
  destroyGroup(group: string, mode = 1): void {
    if (mode === 2) for (const { name } of resources.getGroupByName(group)) resources.destroyRes(name);
    else for (const letGo of this.#uses.get(group)?.pop() ?? []) letGo();
  }

  /** Frees what nothing shows or holds and nothing has asked for in 8 seconds, sounds in 180, or in this time. */
  destroyRes(age?: number): void {
    resources.sweep(age);
  }
}
