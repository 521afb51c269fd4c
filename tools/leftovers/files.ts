/** Files, paths and texts for development scripts. Paths may be written with either slash, and come back with "/". */
import { existsSync, lstatSync, readdirSync, rmdirSync, statSync, unlinkSync } from 'node:fs';
import { join } from 'node:path';

export function escapePath(path?: string): string {
  return path?.replaceAll('\\', '/') ?? '';
}

export function joinPath(folder: string, ...names: string[]): string {
  return escapePath(join(...[folder, ...names].map(escapePath)));
}

export function exists(path: string): boolean {
  return existsSync(escapePath(path));
}

export function isDirectory(path: string): boolean {
  return attempt(() => statSync(escapePath(path)).isDirectory()) ?? false;
}

/**
 * Deletes a file, or a folder with all in it, as far as it can. A link is deleted, not followed. Nothing is deleted by
 * the name ".." or ".": behind a link that is a folder elsewhere.
 */
export function remove(path: string): void {
  // A link with a slash behind it would be followed.
  const entry = escapePath(path).replace(/(?<=[^:/])(\/\.?)+$/, '');
  if (!/(^|\/)\.\.?$/.test(entry)) removeEntry(entry);
}

/** Takes the path as it is: outside Windows a name may hold a backslash. */
function removeEntry(path: string): void {
  attempt(() => {
    if (!lstatSync(path).isDirectory()) return unlinkSync(path);
    for (const name of readdirSync(path).sort()) removeEntry(join(path, name));
    rmdirSync(path);
  });
}

/** The last name of a path: a folder's, or a file's without its extension. */
export function getFileName(path: string): string {
  const escaped = escapePath(path);
  const name = escaped.replace(/\/+$/, '').split('/').at(-1) ?? '';
  return escaped.endsWith('/') || isDirectory(escaped) ? name : name.replace(/\.[^.]*$/, '');
}

/** What lies in a folder, without hidden names, sorted by character code. */
export function getDirectoryListing(path: string, relative = false): string[] {
  const folder = escapePath(path);
  const names = (attempt(() => readdirSync(folder)) ?? []).filter((name) => !name.startsWith('.')).sort();
  return relative ? names : names.map((name) => joinPath(folder, name));
}

/** Every file below a folder, depth first. What is no folder stands for itself. */
export function getDirectoryAllListing(path: string): string[] {
  return isDirectory(path) ? getDirectoryListing(path).flatMap(getDirectoryAllListing) : [path];
}

/** The files below a folder that the filter accepts. With `filtersFolders` it is also asked of the topmost folders. */
export function searchByFunction(
  folder: string,
  filter: (path: string) => boolean = () => true,
  filtersFolders = false,
): string[] {
  return getDirectoryListing(folder)
    .filter(exists)
    .flatMap((path) => {
      if (!isDirectory(path)) return filter(path) ? [path] : [];
      return filtersFolders && !filter(path) ? [] : searchByFunction(path, filter);
    });
}

export function removeSpace(text: string): string {
  return text.replace(/\s/g, '');
}

export function removeSymbol(text: string): string {
  return text.replace(/[&|\\*^%$#@, -]/g, '');
}

function attempt<Result>(step: () => Result): Result | undefined {
  try {
    return step();
  } catch {
    return undefined;
  }
}
