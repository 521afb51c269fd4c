/*
 * Builds the client into a temporary folder and searches its scripts for syntax that web views of
 * 2020 can't read or are slow at. `faultsOf` parses one script and gives a line for each finding,
 * so the first test expects an empty list over both builds and the scripts inside their pages. The
 * second test hands it a class with each kind of fault, since an empty list proves nothing unless
 * faults are found.
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { parseSync, Visitor } from 'vite';
import { afterAll, expect, test } from 'vitest';
import { buildClient, CLIENT } from './buildClient';

const root = mkdtempSync(join(tmpdir(), 'web-views-'));
afterAll(() => rmSync(root, { recursive: true }));

/** What a web view of 2020 can't read in a script, or is slow at. */
function faultsOf(code: string): string[] {
  const faults: string[] = [];
  const note = (fault: string, { start, end }: { start: number; end: number }) =>
    faults.push(`${fault}: ${code.slice(start, Math.min(end, start + 100))}`);
  new Visitor({
    AssignmentExpression: (node) =>
      void (/\?\?|\|\||&&/.test(node.operator) && note('assigns on a condition', node)),
    StaticBlock: (node) => void note('has a static block', node),
    BinaryExpression: (node) =>
      void (String(node.left.type) === 'PrivateIdentifier' && note('looks for a private member', node)),
    // Safari 15 may not find the names of other scopes there. They can be set in the constructor.
    PropertyDefinition: (node) =>
      void (hasParentheses(node.value) && note('has parentheses in the first value of a field', node)),
  }).visit(parseSync('script.js', code).program);
  // So the maps complain. `#x in object` and a static block make a translator keep all members of their class in such.
  if (/private (member|field|element)/i.test(code)) faults.push('keeps private members in maps');
  return faults;
}

function hasParentheses(node: unknown): boolean {
  if (!node || typeof node !== 'object') return false;
  const type = 'type' in node ? String(node.type) : '';
  if (type === 'ParenthesizedExpression') return true;
  // Functions and classes end the search, as parentheses inside them do no harm: `(row) => (row ??
  // first).id` passes, while `(row ?? first).id` straight among the arguments counts.
  return !/^(Arrow)?Function|^Class/.test(type) && Object.values(node).some(hasParentheses);
}

test('web views of 2020 can read the scripts of the client, and find private members without maps', async () => {
  await buildClient(CLIENT, root);
  const paths = readdirSync(root, { recursive: true, encoding: 'utf8' });
  const read = (ending: RegExp) =>
    paths.filter((path) => ending.test(path)).map((path) => readFileSync(join(root, path), 'utf8'));
  // The match ends at the first closing tag, which works because `buildPage` escapes those within
  // the code.
  const inPage = read(/\.html$/).flatMap((page) => [...page.matchAll(/<script>(.*?)<\/script>/gs)]);
  const scripts = [...read(/\.m?js$/), ...inPage.map(([, code]) => code!)];
  // Private members must still be there as such. Without this, a build that had translated them
  // away, or gave no scripts, could pass the next line.
  expect(scripts.filter((code) => /this\.#/.test(code)).length).toBeGreaterThan(2);
  expect(scripts.flatMap(faultsOf)).toEqual([]);
});

test('what they can not read is noticed', () => {
  const code = `class Field {
    static { this.made = 0 }
    #row = f(table, (row ?? first).id);
    fine = f(table, (row) => (row ?? first).id);
    is(other) { return #row in other }
    get() { this.row ??= 1; throw TypeError('Cannot add the same private member more than once') }
  }`;
  // Faults come in the order of the source, the one about maps last, since it is looked for after
  // the visit.
  expect(faultsOf(code).map((fault) => fault.replace(/:.*/, ''))).toEqual([
    'has a static block',
    'has parentheses in the first value of a field',
    'looks for a private member',
    'assigns on a condition',
    'keeps private members in maps',
  ]);
});
