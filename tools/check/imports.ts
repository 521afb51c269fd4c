import { parseSync } from 'vite';

/** One import of a source file that is still there when the types are gone. */
export interface SourceImport {
  target: string;
  line: number;
}

/** Every import, re-export and `import()` of a file that brings in code, not only types. */
export function importsOf(path: string, source: string): SourceImport[] {
  const { staticImports, staticExports, dynamicImports } = parseSync(path, source).module;
  const found: { target: string; start: number }[] = [];

  for (const { moduleRequest, entries, start } of staticImports) {
    const typesOnly = entries.length > 0 && entries.every((entry) => entry.isType);
    if (!typesOnly) found.push({ target: moduleRequest.value, start });
  }
  for (const { entries, start } of staticExports) {
    const request = entries.find((entry) => !entry.isType)?.moduleRequest;
    if (request) found.push({ target: request.value, start });
  }
  for (const { moduleRequest, start } of dynamicImports) {
    const text = source.slice(moduleRequest.start, moduleRequest.end);
    const literal = /^(['"`])([^$]*)\1$/.exec(text);
    if (literal) found.push({ target: literal[2]!, start });
  }
  return found.map(({ target, start }) => ({ target, line: source.slice(0, start).split('\n').length }));
}
