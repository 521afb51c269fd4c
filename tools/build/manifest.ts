/** What the build says of one script. */
export interface BuiltScript {
  fileName: string;
  /** Files that the script imports when it runs. */
  imports: string[];
  /** Files that the script asks for later, if at all. */
  dynamicImports: string[];
}

/**
 * The script lists of a page, each script after all that it needs: what the boot page loads first (`initial`
 * what the login stage shares or uses, `game` the login stage itself), and what is added when the player
 * presses start.
 */
export interface ScriptManifest {
  initial: string[];
  game: string[];
  start: string[];
}

export function scriptManifest(scripts: BuiltScript[], login: string, game: string): ScriptManifest {
  const before = withNeeds(scripts, login);
  return {
    initial: before.slice(0, -1),
    game: before.slice(-1),
    start: withNeeds(scripts, game).filter((fileName) => !before.includes(fileName)),
  };
}

/** For each script that is only asked for later, all files to fetch for it. */
export function laterNeeds(scripts: BuiltScript[]): Record<string, string[]> {
  const later = new Set(scripts.flatMap((script) => script.dynamicImports));
  return Object.fromEntries([...later].map((fileName) => [fileName, withNeeds(scripts, fileName)]));
}

/** The script and all that it imports, each after what it needs itself. */
function withNeeds(scripts: BuiltScript[], fileName: string, found = new Set<string>()): string[] {
  const ordered: string[] = [];
  const visit = (name: string) => {
    if (found.has(name)) return;
    found.add(name);
    const script = scripts.find((candidate) => candidate.fileName === name);
    script?.imports.forEach(visit);
    ordered.push(name);
  };
  visit(fileName);
  return ordered;
}
