/*
 * Parses a source with Vite's parser and lists what it imports, from where and on which line.
 * Static imports, exports and `import()` are gathered one kind after the other with their offsets,
 * which become line numbers at the end. The result is therefore ordered by kind, not by place in
 * the file.
 */
import { parseSync } from 'vite';

/** One import of a source file. */
export interface SourceImport {
  target: string;
  line: number;
  /** It is gone when the types are. */
  typesOnly: boolean;
}

/** Every import, re-export and `import()` of a file. */
export function importsOf(path: string, source: string): SourceImport[] {
  const { staticImports, staticExports, dynamicImports } = parseSync(path, source).module;
  const found: { target: string; start: number; typesOnly?: boolean }[] = [];

  for (const { moduleRequest, entries, start } of staticImports) {
    // `import './a'` has no entries, and `every` is true of an empty list; without the check of
    // the length, an import that runs code would pass for types.
    const typesOnly = entries.length > 0 && entries.every((entry) => entry.isType);
    found.push({ target: moduleRequest.value, start, typesOnly });
  }
  for (const { entries, start } of staticExports) {
    // What a file exports of its own has no `moduleRequest` and is passed over.
    const request = entries[0]?.moduleRequest;
    const typesOnly = entries.every((entry) => entry.isType);
    if (request) found.push({ target: request.value, start, typesOnly });
  }
  for (const { moduleRequest, start } of dynamicImports) {
    const text = source.slice(moduleRequest.start, moduleRequest.end);
    // Only a fixed target counts: `$` is refused between the quotes, so a template with a value in
    // it is left out.
    const literal = /^(['"`])([^$]*)\1$/.exec(text);
    if (literal) found.push({ target: literal[2]!, start });
  }
  return found.map(({ target, start, typesOnly = false }) => ({
    target,
    typesOnly,
    line: source.slice(0, start).split('\n').length,
  }));
}
