/** Something that built code expects and doesn't find. */
export interface Entry {
  /** Who is to bring it, by its name in `ControllerConst`; undefined where nothing tells. */
  module: string | undefined;
  kind: 'screen' | 'gate' | 'jump' | 'request' | 'slot' | 'module';
  what: string;
  /** The file and line that expects it. */
  place: string;
}

const UNKNOWN = '(module unknown)';

/** The entries under their modules, those that hold any of the words; one that many places expect stands once. */
export function report(entries: readonly Entry[], words: readonly string[] = []): string[] {
  const modules = new Map<string, Map<string, Set<string>>>();
  for (const { module = UNKNOWN, kind, what, place } of entries) {
    const text = `${module} ${kind} ${what}`.toLowerCase();
    if (words.length && !words.some((word) => text.includes(word.toLowerCase()))) continue;
    const lines = modules.get(module) ?? new Map<string, Set<string>>();
    const line = `${kind.padEnd(7)} ${what}`;
    modules.set(module, lines.set(line, (lines.get(line) ?? new Set<string>()).add(place)));
  }
  return [...modules]
    .sort(([a], [b]) => a.localeCompare(b))
    .flatMap(([module, lines]) => [
      module,
      ...[...lines].map(([line, places]) => `  ${line} | ${[...places].join(', ')}`).sort(),
    ]);
}
