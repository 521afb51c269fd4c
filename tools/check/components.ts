import { entriesOf, nameOf, type SourceFile } from './SourceFile';

/** A component with its prefix, or the cell of a list. */
const NAMED = /(?:<(?=\w+:)|\bitemCell(?:\.\w+)?=")([\w:]+)/g;

/** The cells and components that skins name and no file registers, a line each. */
export function unregisteredComponents(skins: readonly SourceFile[], files: readonly SourceFile[]): string[] {
  const registered = new Set(files.flatMap(componentsOf));
  return skins.flatMap((skin) =>
    [...skin.text.matchAll(NAMED)]
      .filter(([, tag = '']) => !registered.has(tag))
      .map(({ 1: tag, index }) => `${skin.placeOf(index)}: no registerComponents names ${tag}`),
  );
}

function componentsOf(file: SourceFile): string[] {
  const tags: string[] = [];
  if (!file.text.includes('registerComponents(')) return tags;
  file.visit({
    CallExpression({ callee, arguments: [prefix, classes] }) {
      if (nameOf(callee) !== 'registerComponents' || prefix?.type !== 'Literal') return;
      for (const [name] of entriesOf(classes)) tags.push(prefix.value ? `${prefix.value}:${name}` : name);
    },
  });
  return tags;
}
