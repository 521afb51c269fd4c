import { readdirSync, readFileSync } from 'node:fs';
import { type ESTree, parseSync, Visitor } from 'vite';
import { ROOT } from '../command';

/** A file of the client, for tools that read what it says without running it. */
export class SourceFile {
  #parsed: ReturnType<typeof parseSync> | undefined;

  /** The path begins at the project's folder. */
  constructor(
    readonly path: string,
    readonly text = readFileSync(`${ROOT}/${path}`, 'utf8'),
  ) {}

  /** The client's own code, without tests. */
  static ofClient(): SourceFile[] {
    return SourceFile.below('src', /(?<!\.test)\.ts$/);
  }

  static below(folder: string, name: RegExp): SourceFile[] {
    return readdirSync(`${ROOT}/${folder}`, { recursive: true, encoding: 'utf8' })
      .filter((path) => name.test(path))
      .sort()
      .map((path) => new SourceFile(`${folder}/${path.replaceAll('\\', '/')}`));
  }

  get parsed(): ReturnType<typeof parseSync> {
    this.#parsed ??= parseSync(this.path, this.text);
    return this.#parsed;
  }

  /** Calls back at the nodes of the kinds that are named. */
  visit(callbacks: ConstructorParameters<typeof Visitor>[0]): void {
    new Visitor(callbacks).visit(this.parsed.program);
  }

  /** The place in the text of a line and column that are counted from 1. */
  offsetOf(line: number, column: number): number {
    const before = this.text.split('\n').slice(0, line - 1);
    return before.reduce((length, { length: more }) => length + more + 1, column - 1);
  }

  /** "src/game/main.ts:12" for a place in the text. */
  placeOf(offset: number): string {
    return `${this.path}:${this.text.slice(0, offset).split('\n').length}`;
  }
}

/** The name of an identifier, or the last one of `a.b.c`. */
export function nameOf(node: ESTree.Node | null | undefined): string | undefined {
  if (node?.type === 'MemberExpression' && !node.computed) return nameOf(node.property);
  return node?.type === 'Identifier' ? node.name : undefined;
}

/** The properties of an object literal or pattern that have plain names, with their values. */
export function entriesOf(node: ESTree.Node | undefined): [name: string, value: ESTree.Node][] {
  if (node?.type !== 'ObjectExpression' && node?.type !== 'ObjectPattern') return [];
  return node.properties.flatMap((entry): [string, ESTree.Node][] =>
    entry.type === 'Property' && !entry.computed && entry.key.type === 'Identifier'
      ? [[entry.key.name, entry.value]]
      : [],
  );
}
