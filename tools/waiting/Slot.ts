import { pathToFileURL } from 'node:url';
import { nameOf, type SourceFile } from '../check/SourceFile';
import { ROOT } from '../command';
import type { Entry } from './Entry';

const TAG = /@filledBy (\w+(?:, \w+)*)/;

/** A function to replace or a registry to add to, whose doc comment says who does so: `@filledBy Pet, Child`. */
export class Slot {
  #exports: unknown;
  #last: unknown;
  #missing: readonly string[];

  private constructor(
    private readonly file: SourceFile,
    private readonly start: number,
    /** The names that lead to it from the exports of its file. */
    private readonly way: readonly string[],
    private readonly owners: readonly string[],
  ) {
    this.#missing = owners;
  }

  static in(file: SourceFile): Slot[] {
    if (!TAG.test(file.text)) return [];
    const named: { name: string | undefined; start: number; end: number }[] = [];
    file.visit({
      VariableDeclarator: ({ id, start, end }) => void named.push({ name: nameOf(id), start, end }),
      ClassDeclaration: ({ id, start, end }) => void named.push({ name: nameOf(id), start, end }),
      Property: ({ key, start, end }) => void named.push({ name: nameOf(key), start, end }),
      PropertyDefinition: ({ key, start, end }) => void named.push({ name: nameOf(key), start, end }),
    });
    return file.parsed.comments.flatMap((comment) => {
      const owners = TAG.exec(comment.value)?.[1]?.split(', ');
      const slot = named.find(({ start }) => start >= comment.end);
      if (!owners || !slot) return [];
      const around = named.filter(({ start, end }) => start <= slot.start && end >= slot.end);
      return new Slot(
        file,
        slot.start,
        around.map(({ name = '' }) => name),
        owners,
      );
    });
  }

  /** Takes note of it as it is before any module has run. */
  async load(): Promise<void> {
    this.#exports = await import(pathToFileURL(`${ROOT}/${this.file.path}`).href);
    this.#last = this.#state();
    if (this.#last === undefined)
      throw new Error(`${this.file.placeOf(this.start)}: the slot isn't exported`);
  }

  /** A module has started. What one alone is to fill counts whoever fills it. */
  look(module?: string): void {
    const state = this.#state();
    if (state === this.#last) return;
    this.#last = state;
    this.#missing = this.#missing.filter((owner) => this.owners.length > 1 && owner !== module);
  }

  get entries(): Entry[] {
    const place = this.file.placeOf(this.start);
    return this.#missing.map((module) => ({ module, kind: 'slot', what: this.way.join('.'), place }));
  }

  #state(): unknown {
    const value = this.way.reduce((owner, name) => Reflect.get(Object(owner), name), this.#exports);
    return value instanceof Map || value instanceof Set ? value.size : value;
  }
}
