/**
 * Says which part a skin lacks when that made a line of a screen fail: the part is undefined there, and using it throws.
 * `source` is the file and `line` counts from 1; `partsOf` gives the parts of a skin by its name.
 */
export function missingPart(
  message: string,
  source: string,
  line: number,
  partsOf: (skin: string) => ReadonlySet<string>,
): string | undefined {
  const [, property] = /of undefined \((?:reading|setting) '(\w+)'\)/.exec(message) ?? [];
  const lines = source.split('\n');
  const [, skin] =
    [
      ...lines
        .slice(0, line)
        .join('\n')
        .matchAll(/skinned\(\s*\w+,\s*'(\w+)'/g),
    ].at(-1) ?? [];
  if (!property || !skin) return undefined;
  // Used right there, or handed to somebody who used it.
  const used = new RegExp(`this\\.(\\w+)(?=\\.${property}\\b|\\s*[,)\\]])`, 'g');
  const parts = partsOf(skin);
  for (const [, name = ''] of (lines[line - 1] ?? '').matchAll(used)) {
    const isOwn = new RegExp(`^  .*\\b${name}\\b *[?!=:;(]`, 'm').test(membersOf(source));
    if (!parts.has(name) && !isOwn) return `${skin} has no part "${name}"`;
  }
  return undefined;
}

/** The lines on which the classes of a file declare their members. */
function membersOf(source: string): string {
  return source
    .split('\n')
    .filter((line) => /^ {2}[\w#]/.test(line))
    .join('\n');
}
