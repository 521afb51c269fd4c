import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { expect, test } from 'vitest';

const quoted = (text = '') => [...text.matchAll(/`([^`]+)`/g)].map((match) => match[1]!);

/** The lines of the toolbox. A bare file name lies beside the first file of its line. */
const entries = readFileSync('docs/toolbox.md', 'utf8')
  .split('\n')
  .filter((line) => line.startsWith('- '))
  .map((line) => {
    const paths = quoted(/\([^()]+\)$/.exec(line)?.[0]);
    return {
      names: quoted(line.split(' — ')[0]),
      paths: paths.map((path) => (path.includes('/') ? path : join(dirname(paths[0]!), path))),
    };
  });

/** The names and contents of a file, or of all in a folder but the tests. */
function textAt(path: string): string {
  if (!existsSync(path) || path.endsWith('.test.ts')) return '';
  if (statSync(path).isFile()) return `${path}\n${readFileSync(path, 'utf8')}`;
  return readdirSync(path)
    .map((name) => textAt(join(path, name)))
    .join('\n');
}

test('every file of the toolbox exists, and holds the names of its line', () => {
  const faults = entries.flatMap(({ names, paths }) => {
    const words = new Set(paths.map(textAt).join('\n').match(/\w+/g));
    const isThere = (name: string) => name.match(/\w+/g)?.every((word) => words.has(word));
    return [...paths.filter((path) => !existsSync(path)), ...names.filter((name) => !isThere(name))];
  });
  expect(faults).toEqual([]);
});

test('no piece stands in the toolbox twice', () => {
  const pieces = entries.flatMap(({ names, paths }) => names.map((name) => `${name} in ${paths[0]}`));
  expect(pieces.filter((piece, index) => pieces.indexOf(piece) !== index)).toEqual([]);
});
